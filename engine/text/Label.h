#pragma once

#include "draw/Frame.h"
#include "stage/Node.h"

#include <optional>
#include <string>
#include <string_view>

namespace engine {

struct TextRun;

enum class Align { Left, Center, Right };

// A text in any of the game's scripts. Its size is right at once after every change.
class Label : public Node {
public:
    struct Outline {
        float width = 0;
        Color4 color;
        bool operator==(const Outline&) const = default;
    };
    struct Shadow {
        Vec2 offset; // y up
        float blur = 0;
        Color4 color{0, 0, 0, 0}; // alpha 0: none
        bool operator==(const Shadow&) const = default;
    };

    Label();
    ~Label() override;
    static RefPtr<Label> create(std::string_view text = {}, float fontSize = 30, std::string_view font = {});

    const std::string& text() const;
    void setText(std::string_view text);
    // Text, font and size in one; size 0 keeps the size, an empty font the font.
    void setText(std::string_view text, std::string_view font, float fontSize = 0);
    // One line that gets only a little smaller to fit into its room, then ends in "…".
    void setShortened(std::string_view text);
    float fontSize() const; // as set, whatever `room` made of it
    void setFontSize(float size);
    void setFont(std::string_view font);
    Color4 textColor() const;
    void setTextColor(Color4 color); // `setColor` tints on top of it
    void setAlign(Align align);
    void setBox(Size box); // wraps at its width; 0 = free
    void setBreaksAnywhere(bool breaks); // between any two letters, in place of words
    void setEvenLines(bool even); // about equally long, as usual; people's own words fill theirs
    void setLetterSpacing(float spacing); // more room between them
    void setLineSpacing(float spacing);
    // The text shrinks from its font size until it fits; height 0 = one line, whatever breaks are in it.
    // Words break rather than become illegible. Never grows.
    Size room() const;
    void setRoom(Size room);
    void setRuns(std::vector<TextRun> runs); // stretches that look different, until the next text
    void setOutline(Outline outline);
    void setShadow(Shadow shadow);
    float shrunkBy() const; // 1 = drawn at its font size
    std::optional<unsigned> letterAt(Vec2 point) const; // its first byte in the text; none beside the letters
    Vec2 endOfText() const; // the lower end of a caret behind the last letter
    static constexpr float legible = 16; // smaller than this nobody reads it: the layout test complains
    static std::string onOneLine(std::string text); // blanks in place of line breaks

    void draw(Renderer&, const Transform& stageTransform, float opacity) override;

protected:
    virtual Size measure(); // called after every change
    void remeasure();

    struct Parts;
    std::unique_ptr<Parts> m_parts;
};

// Digits cut from one picture. A font given to it changes only the text.
class DigitLabel : public Label {
public:
    static RefPtr<DigitLabel> create(std::string_view pictureFile, Size cell, char first = '0');

    void draw(Renderer&, const Transform& stageTransform, float opacity) override;

protected:
    Size measure() override;

private:
    RefPtr<Frame> m_picture;
    Size m_cell;
    char m_first = '0';
};

} // namespace engine
