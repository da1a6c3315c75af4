#pragma once

#include "LibZelkor/Engine.h"
#include "controls/ScrollView.h"
#include "text/Label.h"

// One piece of a text whose pieces look different. In markup "||" parts the pieces and "|" their fields:
//
//     text|red,green,blue|size|font|tag|1
//
// A piece with a tag can be tapped; a 1 at the end puts it on a line of its own, in the middle. Later fields
// may be missing. No field can be empty: a 0 stands for the usual colour or size.
struct ColorText {
    std::string text;
    Color3 color;
    float size = 30;
    std::string font;
    int tag = 0;
    bool isCentered = false;

    // A colour of up to so many letters is a placeholder.
    static std::vector<ColorText> read(
        std::string_view markup, const ColorText& usual, std::size_t longestPlaceholder = 4);
    static void show(Label& label, const std::vector<ColorText>& pieces);
};

// Such a text in a window of fixed size, in which a finger moves it. Lines break after any letter.
class MultiColorLabel : public ScrollView {
public:
    using OnClick = std::function<void(int tag, const std::string& text)>; // all that has the tag

    static RefPtr<MultiColorLabel> create(const std::string& text, float width, float height, Color3 color,
        const std::string& font, float fontSize, OnClick onClick = {});
    static Color3 stringColorToRgb(std::string_view text); // "red,green,blue"; white for all else
    static Color3 colorOf(const std::vector<std::string>& parts);

    const std::string& getText() const { return m_text; }
    void setString(const std::string& text);
    void autoSetHeight(); // as high as its text

private:
    struct Block { // what flows, or stands alone in the middle
        RefPtr<Label> label;
        std::vector<ColorText> pieces;
    };

    void addBlock(std::vector<ColorText> pieces);
    int tagAt(const Block& block, const Touch& touch) const; // 0 for none
    void press(int tag); // 0 lets go
    void click();

    std::string m_text;
    ColorText m_usual;
    OnClick m_onClick;
    std::vector<Block> m_blocks;
    int m_pressed = 0;
};

// The same on one line, which is as high as the usual size; no piece is larger. A colour that is none is
// white.
class ColorLineLabel {
public:
    static RefPtr<Node> create(std::string_view text, const std::string& font, float fontSize, Color3 color);
};
