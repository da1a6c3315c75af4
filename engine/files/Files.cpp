/*
 * Finds, reads, writes and lists files. The folders are held in one place for the whole program,
 * and find turns a name into a path with their help, so they must be set before relative names are
 * looked up. Reading goes through find, while writing, removing and listing take paths as given.
 * Paths that were found but could not be read are remembered until the program ends, and write
 * refuses them.
 */
#include "files/Files.h"

#include "base/Log.h"

#include <algorithm>
#include <cerrno>
#include <cstdio>
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <functional>
#include <set>
#include <sys/stat.h>
#include <unistd.h>

namespace engine::files {

namespace fs = std::filesystem;

namespace {
struct Folders {
    std::string package;
    std::string writable;
    std::vector<std::string> search;
};

Folders& folders()
{
    static Folders folders;
    return folders;
}

std::string withSlash(std::string folder)
{
    // An empty name stays empty, as a slash alone would make it the root.
    if (!folder.empty() && !folder.ends_with('/'))
        folder += '/';
    return folder;
}

std::set<std::string>& unreadable()
{
    static std::set<std::string> paths;
    return paths;
}

bool readAll(int file, std::string& text)
{
    struct stat status { };
    ::fstat(file, &status);
    // A file of 100 bytes gets room for 101: the first read brings 100, and the second brings 0,
    // which tells the end.
    text.resize(std::size_t(status.st_size) + 1); // one more finds the end, or a fault
    std::size_t done = 0;
    for (;;) {
        const ssize_t more = ::read(file, text.data() + done, text.size() - done);
        if (more < 0 && errno == EINTR)
            continue;
        done += std::size_t(std::max<ssize_t>(more, 0));
        if (more <= 0 || done == text.size()) {
            text.resize(more < 0 ? 0 : done);
            return more >= 0;
        }
    }
}

bool writeAll(int file, std::string_view bytes)
{
    while (!bytes.empty()) {
        // The system may take only a part; the next round goes on with the rest.
        const ssize_t written = ::write(file, bytes.data(), bytes.size());
        if (written < 0 && errno == EINTR)
            continue;
        if (written <= 0)
            return false;
        bytes.remove_prefix(std::size_t(written));
    }
    return true;
}

// Hidden, and without the file's own extension: whoever lists a folder never takes it for the file. The same
// name each time, so that what a crash leaves is overwritten.
std::string temporaryName(const std::string& path)
{
    const fs::path file(path);
    return (file.parent_path() / ("." + std::to_string(std::hash<std::string>{}(file.filename())) + ".tmp"))
        .string();
}
} // namespace

void setPackageFolder(std::string folder) { folders().package = withSlash(std::move(folder)); }
void setWritableFolder(std::string folder)
{
    // Reading takes a relative path for one of the package's.
    folders().writable = withSlash(folder.empty() ? folder : fs::absolute(folder).string());
}
const std::string& packageFolder() { return folders().package; }
const std::string& writableFolder() { return folders().writable; }

void setSearchPaths(std::vector<std::string> paths)
{
    for (auto& path : paths)
        path = withSlash(std::move(path));
    folders().search = std::move(paths);
}

std::string find(std::string_view name)
{
    if (name.empty())
        return {};
    if (name.starts_with('/'))
        return fileExists(std::string(name)) ? std::string(name) : std::string();
    // With the package in /app/ and an entry hd/, a.png is looked for as /app/hd/a.png and then as
    // /app/a.png.
    for (const auto& folder : folders().search) {
        const std::string path =
            (folder.starts_with('/') ? folder : packageFolder() + folder) + std::string(name);
        if (fileExists(path))
            return path;
    }
    const std::string path = packageFolder() + std::string(name);
    return fileExists(path) ? path : std::string();
}

bool readText(std::string_view name, std::string& text)
{
    text.clear();
    const std::string path = find(name);
    if (path.empty())
        return false;
    const int file = ::open(path.c_str(), O_RDONLY | O_CLOEXEC);
    const bool done = file >= 0 && readAll(file, text);
    // find has seen the file, so a failure here means that it is there but can't be read. Its path
    // is kept for write and logged only the first time.
    if (!done && unreadable().insert(path).second)
        log("Can't read %s: %s", path.c_str(), std::strerror(errno));
    if (file >= 0)
        ::close(file);
    return done;
}

std::string readText(std::string_view name)
{
    std::string text;
    readText(name, text);
    return text;
}

bool hasUnreadable() { return !unreadable().empty(); }

bool write(const std::string& path, std::string_view bytes)
{
    // Paths are compared as text: one is recognised only when spelled as find returned it.
    if (unreadable().contains(path))
        return false;
    if (const std::string folder = fs::path(path).parent_path().string();
        !folder.empty() && !createFolder(folder))
        return false;
    // In the same folder, since a rename can't cross from one file system to another.
    const std::string temporary = temporaryName(path);
    const int file = ::open(temporary.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644);
    // Flushed before the rename, or a crash could leave the new name on a file without its
    // contents. Closing can report a failed write too, so it counts as well.
    bool done = file >= 0 && writeAll(file, bytes) && ::fsync(file) == 0;
    if (file >= 0)
        done = ::close(file) == 0 && done;
    if (done && rename(temporary, path))
        return true;
    log("Can't write %s: %s", path.c_str(), std::strerror(errno));
    ::unlink(temporary.c_str());
    return false;
}

bool fileExists(const std::string& path)
{
    struct stat status;
    // Links are followed: one that leads to a regular file counts as a file.
    return ::stat(path.c_str(), &status) == 0 && S_ISREG(status.st_mode);
}

bool folderExists(const std::string& path)
{
    struct stat status;
    return ::stat(path.c_str(), &status) == 0 && S_ISDIR(status.st_mode);
}

bool createFolder(const std::string& path)
{
    std::error_code error;
    fs::create_directories(path, error);
    // create_directories also returns false for a folder that was already there, so the outcome is
    // looked up instead.
    return folderExists(path);
}

// std::remove would delete an empty folder as well, hence the check.
bool removeFile(const std::string& path) { return !folderExists(path) && std::remove(path.c_str()) == 0; }

bool removeFolder(const std::string& path)
{
    std::error_code error;
    return folderExists(path) && fs::remove_all(path, error) != std::uintmax_t(-1) && !error;
}

bool rename(const std::string& from, const std::string& to)
{
    return std::rename(from.c_str(), to.c_str()) == 0;
}

std::vector<std::string> list(const std::string& folder)
{
    std::vector<std::string> paths;
    std::error_code error;
    // A folder that can't be opened gives no entries and so an empty list. The system hands
    // entries out in no fixed order, which is why they are sorted afterwards.
    for (const auto& entry : fs::directory_iterator(folder, error))
        if (entry.is_regular_file(error))
            paths.push_back(withSlash(folder) + entry.path().filename().string());
    std::sort(paths.begin(), paths.end());
    return paths;
}

} // namespace engine::files
