#pragma once

#include <map>
#include <string>
#include <string_view>

using KeyValueTable = std::map<std::string, std::string, std::less<>>;

// Reads "key=value" lines. "#" begins a comment, in a value too; blanks count; the first line of a key wins.
KeyValueTable readKeyValueFile(std::string_view fileName);
