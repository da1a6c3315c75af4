/*
 * Colours parts of a label's text by giving the label runs, each a range of bytes with one colour.
 * The text is UTF-8 while the wanted letters are whole code points, so lettersOf first splits it
 * and remembers where each letter begins and ends. The colouring functions then walk through the
 * letters, collect the runs in text order and hand them over in a single setRuns.
 */
#include "LibZelkor/Util/UIUtil.h"

#include "text/TextLayout.h"

namespace {

struct Letter {
    unsigned begin, end; // bytes of the text
    char32_t sign;
};

std::vector<Letter> lettersOf(std::string_view text)
{
    std::vector<Letter> letters;
    for (unsigned at = 0; at < text.size();) {
        const auto first = std::uint8_t(text[at]);
        // The first byte tells the length, and the mask below strips its length bits. For the
        // bytes c3 a9 the length is 2, c3 & 1f is 3, and 3 << 6 | 29 gives e9, the letter é.
        const unsigned length = first < 0x80 ? 1 : first < 0xe0 ? 2 : first < 0xf0 ? 3 : 4;
        char32_t sign = length == 1 ? first : first & (0x7f >> length);
        for (unsigned i = 1; i < length && at + i < text.size(); ++i)
            sign = sign << 6 | (std::uint8_t(text[at + i]) & 0x3f);
        // The end is capped for a text that breaks off inside a letter.
        letters.push_back({at, std::min<unsigned>(at + length, unsigned(text.size())), sign});
        at += length;
    }
    return letters;
}

bool has(std::u32string_view letters, char32_t sign) { return letters.find(sign) != letters.npos; }

} // namespace

void UIUtil::setLabelLetterColor(Label* label, std::u32string_view letters, Color3 color)
{
    setLabelLetterLineColor(label, letters, {color});
}

void UIUtil::setLabelWordColorForEnglish(Label* label, std::string_view word, Color3 color)
{
    // find and the runs both count bytes, so no splitting is needed. An empty word would be found
    // at 0, hence the check below.
    const std::size_t at = label ? label->text().find(word) : std::string::npos;
    if (at != std::string::npos && !word.empty())
        label->setRuns({{.begin = unsigned(at), .end = unsigned(at + word.size()), .color = color}});
}

void UIUtil::setLabelLetterLineColor(
    Label* label, std::u32string_view letters, const std::vector<Color3>& lineColors)
{
    if (!label || lineColors.empty())
        return;
    std::vector<TextRun> runs;
    std::size_t line = 0;
    for (const Letter& letter : lettersOf(label->text())) {
        // A line break moves on to the next colour and gets no run itself.
        if (letter.sign == U'\n')
            line = std::min(line + 1, lineColors.size() - 1); // the last colour serves all further lines
        else if (has(letters, letter.sign))
            runs.push_back({.begin = letter.begin, .end = letter.end, .color = lineColors[line]});
    }
    label->setRuns(std::move(runs));
}

void UIUtil::setLabelLineColor(Label* label, Color3 otherwise, const std::vector<LineColor>& colors)
{
    if (!label)
        return;
    std::vector<TextRun> runs;
    const auto letters = lettersOf(label->text());
    for (std::size_t i = 0; i < letters.size(); ++i) {
        if (letters[i].sign == U'\n')
            continue;
        const bool startsLine = i == 0 || letters[i - 1].sign == U'\n';
        if (!startsLine) {
            // There is a run to extend here: the first letter of each line has pushed one, and
            // line breaks are skipped.
            runs.back().end = letters[i].end;
            continue;
        }
        // A line is known by its first letter, or by the second when it begins with a blank.
        const bool isBlank = letters[i].sign == U' ' && i + 1 < letters.size();
        const char32_t deciding = letters[isBlank ? i + 1 : i].sign;
        // The first entry that fits wins, so the order of colors matters. For " A" the A decides,
        // but the run still begins at the blank.
        const auto found = std::ranges::find_if(
            colors, [&](const LineColor& line) { return has(line.firstLetters, deciding); });
        runs.push_back({.begin = letters[i].begin,
            .end = letters[i].end,
            .color = found == colors.end() ? otherwise : found->color});
    }
    label->setRuns(std::move(runs));
}
