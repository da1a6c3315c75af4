#pragma once

#include <cstdlib>
#include <filesystem>
#include <string>
#include <system_error>

// A test's own folder, which goes with it. It is new, even if another test was killed and left one behind.
class TemporaryFolder {
public:
    ~TemporaryFolder() { std::filesystem::remove_all(path); }

    const std::filesystem::path path = make();

private:
    static std::filesystem::path make()
    {
        std::string name = std::filesystem::temp_directory_path() / "rollmarch-XXXXXX";
        if (!mkdtemp(name.data()))
            throw std::system_error(errno, std::generic_category(), name);
        return name;
    }
};
