#pragma once

#include <cstdlib>
#include <filesystem>
#include <string>
#include <system_error>

// A test's own folder, which goes with it. It is new, even if another test was killed and left one behind.
class TemporaryFolder {
public:
    explicit TemporaryFolder(const std::filesystem::path& parent = std::filesystem::temp_directory_path())
        : path(make(parent))
    {
    }
    ~TemporaryFolder()
    {
        std::error_code ignored;
        std::filesystem::remove_all(path, ignored);
    }

    const std::filesystem::path path;

private:
    static std::filesystem::path make(const std::filesystem::path& parent)
    {
        std::string name = parent / "rollmarch-XXXXXX";
        if (!mkdtemp(name.data()))
            throw std::system_error(errno, std::generic_category(), name);
        return name;
    }
};
