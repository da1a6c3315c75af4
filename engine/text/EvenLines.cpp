/*
 * Turns some blanks of an already wrapped Pango layout into line feeds, so that a paragraph keeps
 * its number of lines but spreads its words more evenly. The layout is first taken apart into
 * words with their widths, then a table of smallest sums picks the breaks of each paragraph on its
 * own. Positions are byte indexes into the layout's text; they stay true during the edit because
 * one byte replaces one byte. If the line count comes out different, the former text is put back.
 */
#include "text/EvenLines.h"

#include <limits>
#include <string>
#include <vector>

namespace engine {

namespace {
struct Word {
    int width;
    int end; // the blank behind it, or the end of the paragraph
};

struct Paragraph {
    std::vector<Word> words;
    int lines = 0;
};

// The blanks at which a line may end.
std::vector<int> breaksOf(PangoLayout* layout)
{
    std::vector<int> blanks;
    int count = 0;
    const PangoLogAttr* before = pango_layout_get_log_attrs_readonly(layout, &count);
    const char *text = pango_layout_get_text(layout), *letter = text;
    for (int i = 1; i < count; ++i) {
        const bool isBlank = *letter == ' ';
        letter = g_utf8_next_char(letter);
        // The attributes at i belong to the place before character i, so the blank in question is
        // the character before it: in "ab cd" the break is at i = 3 and the blank at byte 2.
        if (isBlank && before[i].is_line_break)
            blanks.push_back(int(letter - text) - 1);
    }
    return blanks;
}

int placeOf(PangoLayoutLine* line, int index)
{
    int x = 0;
    pango_layout_line_index_to_x(line, index, FALSE, &x);
    return x;
}

// None when a word had to be broken.
std::vector<Paragraph> paragraphsOf(PangoLayout* layout, int& blankWidth)
{
    std::vector<Paragraph> paragraphs;
    const char* text = pango_layout_get_text(layout);
    const auto blanks = breaksOf(layout);
    auto blank = blanks.begin();
    for (GSList* item = pango_layout_get_lines_readonly(layout); item; item = item->next) {
        auto* line = static_cast<PangoLayoutLine*>(item->data);
        int begin = line->start_index;
        const int end = begin + line->length;
        if (line->is_paragraph_start)
            paragraphs.emplace_back();
        else if (text[begin - 1] != ' ')
            return {};
        Paragraph& paragraph = paragraphs.back();
        ++paragraph.lines;
        // The width is a distance without its sign, because x falls along right-to-left text.
        const auto add = [&](int wordEnd) {
            paragraph.words.push_back({std::abs(placeOf(line, wordEnd) - placeOf(line, begin)), wordEnd});
        };
        // Blanks and lines both run in byte order, so one pass over the blanks serves all lines.
        for (; blank != blanks.end() && *blank < end; ++blank) {
            add(*blank);
            begin = *blank + 1;
            blankWidth = std::max(blankWidth, std::abs(placeOf(line, begin) - placeOf(line, *blank)));
        }
        if (begin < end)
            add(end);
    }
    return paragraphs;
}

// Where the lines end when the squares of their lengths make the smallest sum.
std::vector<int> evenBreaks(const Paragraph& paragraph, int blankWidth, int room)
{
    constexpr double impossible = std::numeric_limits<double>::infinity();
    const auto& words = paragraph.words;
    struct Way {
        double sum = impossible;
        std::size_t lastLine = 0; // its first word
    };
    // By lines, then by words on them.
    std::vector ways(std::size_t(paragraph.lines) + 1, std::vector<Way>(words.size() + 1));
    // With words of 50, 10 and 30, a blank of 10 and a room of 80, lines of 70 and 30 sum up to
    // 5800, but lines of 50 and 50 to 5000, so the break goes behind the first word.
    ways[0][0].sum = 0;
    for (std::size_t lines = 1; lines < ways.size(); ++lines)
        for (std::size_t end = lines; end <= words.size(); ++end) {
            // Begins at minus one blank, since n words on a line have n - 1 blanks between them.
            double length = -blankWidth;
            for (std::size_t first = end; first-- > 0;) {
                length += blankWidth + words[first].width;
                if (length > room)
                    break;
                const double sum = ways[lines - 1][first].sum + length * length;
                if (sum < ways[lines][end].sum)
                    ways[lines][end] = {sum, first};
            }
        }
    std::vector<int> breaks;
    std::size_t end = words.size();
    // A paragraph without words, or with a word wider than the room, ends here and keeps its own
    // wrapping.
    if (ways.back()[end].sum == impossible)
        return breaks;
    for (std::size_t lines = ways.size() - 1; lines > 1; --lines) {
        end = ways[lines][end].lastLine;
        breaks.push_back(words[end - 1].end);
    }
    return breaks;
}
} // namespace

void evenLines(PangoLayout* layout)
{
    if (!pango_layout_is_wrapped(layout))
        return;
    int blankWidth = 0;
    const int lines = pango_layout_get_line_count(layout);
    // A copy, since setting the text replaces the one that Pango lends out.
    const std::string before = pango_layout_get_text(layout);
    std::string text = before;
    for (const Paragraph& paragraph : paragraphsOf(layout, blankWidth))
        for (const int blank : evenBreaks(paragraph, blankWidth, pango_layout_get_width(layout)))
            text[std::size_t(blank)] = '\n';
    pango_layout_set_text(layout, text.data(), int(text.size()));
    if (pango_layout_get_line_count(layout) != lines)
        pango_layout_set_text(layout, before.data(), int(before.size()));
}

} // namespace engine
