#pragma once

#include <string>
#include <string_view>
#include <vector>

// The package, which is only read, and the player's writable folder.
namespace engine::files {

// Set once by the program. Folder names end with "/" whether or not they are given so.
void setPackageFolder(std::string folder);
void setWritableFolder(std::string folder);
const std::string& packageFolder();
const std::string& writableFolder();

// Relative names are looked up here in order, then in the package's root. Entries may be relative to it.
void setSearchPaths(std::vector<std::string> folders);

// The full path of an existing file, or "" when there is none. Absolute names stand for themselves.
std::string find(std::string_view name);

std::string readText(std::string_view name); // looked up with `find`; empty when missing
bool readText(std::string_view name, std::string& text); // tells an empty file from a missing one

// Beside the old file, flushed and renamed: a crash leaves the old one or the new one. Makes missing folders.
// Keeps its hands off a file that is there but could not be read: nobody knows what it holds.
bool write(const std::string& path, std::string_view bytes);
bool hasUnreadable(); // there was such a file since the start

bool fileExists(const std::string& path);
bool folderExists(const std::string& path);
bool createFolder(const std::string& path); // with its parents
bool removeFile(const std::string& path);
bool removeFolder(const std::string& path); // with all that it holds
bool rename(const std::string& from, const std::string& to);
// Files only, sorted by name; each path begins with exactly `folder`.
std::vector<std::string> list(const std::string& folder);

// Asked for by configurations whose pictures or maps are enciphered. Ours are plain: nothing reads these.
struct Ciphers {
    bool pictures = false;
    bool maps = false;
};
inline Ciphers ciphers;

} // namespace engine::files
