#pragma once

#include "base/Geometry.h"

#include <memory>
#include <optional>
#include <pango/pangocairo.h>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// A stretch of a text that looks different from the rest; begin and end count bytes.
struct TextRun {
    unsigned begin = 0;
    unsigned end = 0;
    std::optional<Color3> color;
    float scale = 1; // of the label's font size
    float spacing = 0; // more room after each letter, in parts of the label's font size
    std::string family; // "": the label's
    bool bold = false, italic = false, underlined = false;
};

// A text as it was shaped and broken into lines, for a font size of 1: labels scale it, so that neither size
// nor colour shapes it anew. Labels with the same text share it.
class TextLayout {
public:
    struct Wrap {
        float width = 0; // 0: only where the text says so
        bool insideWords = true; // breaks a word that is wider than a line
        bool anywhere = false; // wherever a letter ends, vowel signs included
        bool even = false; // lines of about equal length, no more than else
    };
    static std::shared_ptr<const TextLayout> of(
        const std::string& text, const std::string& family, Wrap wrap, const std::vector<TextRun>& runs = {});
    static void forgetFonts(); // others have come

    // The same in all scripts, so that translations stand where the English text stands. Capitals are in the
    // middle of their line.
    static constexpr float lineHeight = 1.4f;
    static constexpr float baseline = 0.39f; // above the lower edge of a line that is 1.4 high

    struct Line {
        PangoLayoutLine* glyphs; // in units of `unit`
        float width;
        float scale; // of the largest letters in it
        Rect ink; // from the start of the baseline, y up

        std::optional<unsigned> letterAt(float x) const; // its first byte in the text
        std::optional<unsigned> endWithin(float room) const; // of the letters that fit; none: all do
    };
    static constexpr float unit = 64; // font size that the glyphs are shaped at
    const std::vector<Line>& lines() const { return m_lines; }
    float width() const { return m_width; }
    float height() const { return m_height; }

    TextLayout(
        const std::string& text, const std::string& family, Wrap wrap, const std::vector<TextRun>& runs);
    ~TextLayout();
    TextLayout(const TextLayout&) = delete;

private:
    PangoLayout* m_layout;
    std::vector<Line> m_lines;
    float m_width = 0;
    float m_height = 0;
};

} // namespace engine
