/*
 * Looks for forbidden words anywhere inside a text, minding upper and lower case; the list is read
 * anew for each text without blanks.
 */
#include "Service/Game/WordFilter.h"

#include "LibZelkor/Util/StringUtil.h"
#include "files/Files.h"

#include <algorithm>

bool WordFilter::checkWord(const std::string& text)
{
    if (text.find_first_of(" \r\n") != text.npos)
        return false;
    std::string file = engine::files::readText("filterword.txt");
    std::vector<std::string> words;
    StringUtil::splitString(StringUtil::replace_all_distinct(file, "\n", ""), "\r", words);
    // Empty pieces are skipped, since `find` meets them in any text.
    return std::ranges::none_of(
        words, [&](const std::string& word) { return !word.empty() && text.find(word) != text.npos; });
}
