/*
 * Cuts the file's text into lines and puts the part before the first "=" into a table as the key,
 * the rest as its value.
 */
#include "LibZelkor/Util/KeyValueFile.h"

#include "files/Files.h"

KeyValueTable readKeyValueFile(std::string_view fileName)
{
    const std::string text = engine::files::readText(fileName);
    std::string_view rest = text;
    KeyValueTable table;
    while (!rest.empty()) {
        std::string_view line = rest.substr(0, rest.find_first_of("\r\n"));
        // Takes one line break sign too. "\r\n" thus leaves an empty line, which has no key and is
        // skipped.
        rest.remove_prefix(std::min(line.size() + 1, rest.size()));
        line = line.substr(0, line.find('#'));
        std::string_view key = line.substr(0, line.find('='));
        // A line without "=" becomes a key with an empty value.
        if (!key.empty())
            table.try_emplace(std::string(key), line.substr(std::min(key.size() + 1, line.size())));
    }
    return table;
}
