#pragma once

#include "LibZelkor/Engine.h"
#include "TemporaryFolder.h"
#include "files/Files.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

// An empty package and an empty writable folder, without a screen. In memory: saving costs no disk time.
class StoreTest : public testing::Test {
protected:
    StoreTest()
    {
        files::setPackageFolder(m_folder.path / "package");
        files::setWritableFolder(m_folder.path / "player");
    }

    void ship(const std::string& name, std::string_view text)
    {
        files::write(files::packageFolder() + name, text);
    }
    void store(const std::string& name, std::string_view text)
    {
        files::write(files::writableFolder() + name, text);
    }
    std::string stored(const std::string& name) { return files::readText(files::writableFolder() + name); }

private:
    const TemporaryFolder m_folder{
        files::folderExists("/dev/shm") ? "/dev/shm" : std::filesystem::temp_directory_path()};
};
