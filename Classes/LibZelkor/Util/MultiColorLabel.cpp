/*
 * Turns markup into labels whose runs differ in colour, size and font, and reports taps on tagged
 * pieces. ColorText::read makes the pieces and ColorText::show puts them on a label; the single
 * line needs just these two. The window stacks one label for each block and keeps its pieces,
 * since taps are looked up in them and colours restored from them. A touch goes through tagAt to
 * press, which recolours, and at its end to click, which calls the handler.
 */
#include "LibZelkor/Util/MultiColorLabel.h"

#include "LibZelkor/Util/StringUtil.h"
#include "text/Fonts.h"
#include "text/TextLayout.h"

static std::vector<std::string> piecesOf(std::string_view text, std::string_view separator)
{
    std::vector<std::string> pieces;
    StringUtil::splitString(text, separator, pieces);
    // Without the empty pieces the later ones move forward, so an empty field would shift the
    // meaning of those after it.
    std::erase(pieces, "");
    return pieces;
}

Color3 MultiColorLabel::stringColorToRgb(std::string_view text) { return colorOf(piecesOf(text, ",")); }

Color3 MultiColorLabel::colorOf(const std::vector<std::string>& parts)
{
    // The cast keeps the lowest eight bits: 300 becomes 44.
    const auto part = [&](std::size_t i) { return std::uint8_t(Value(parts[i]).toInt()); };
    return parts.size() < 3 ? Color3() : Color3{part(0), part(1), part(2)};
}

std::vector<ColorText> ColorText::read(
    std::string_view markup, const ColorText& usual, std::size_t longestPlaceholder)
{
    std::vector<ColorText> pieces;
    for (const std::string& segment : piecesOf(markup, "||")) {
        auto fields = piecesOf(segment, "|");
        // Missing fields become empty texts, so the fixed indices below are valid; fields after
        // the sixth are dropped.
        fields.resize(6);
        ColorText piece = usual;
        piece.text = fields[0];
        // With the usual limit of 4 a "0" keeps the usual colour, while "0,0,0", the shortest full
        // one, has five letters and is read. With a limit of 0 any text here is read as a colour.
        if (fields[1].size() > longestPlaceholder)
            piece.color = MultiColorLabel::stringColorToRgb(fields[1]);
        if (const int size = Value(fields[2]).toInt(); size != 0)
            piece.size = float(size);
        if (!fields[3].empty())
            piece.font = fields[3];
        piece.tag = Value(fields[4]).toInt();
        piece.isCentered = Value(fields[5]).toInt() != 0;
        pieces.push_back(std::move(piece));
    }
    return pieces;
}

void ColorText::show(Label& label, const std::vector<ColorText>& pieces)
{
    std::string text;
    std::vector<TextRun> runs;
    for (const ColorText& piece : pieces) {
        // Runs count bytes and end before their last index: "ab" and "cde" give 0 to 2 and 2 to 5.
        // Size 15 on a label of size 30 gives the scale 0.5.
        const auto begin = unsigned(text.size());
        text += piece.text;
        runs.push_back({.begin = begin,
            .end = unsigned(text.size()),
            .color = piece.color,
            .scale = piece.size / label.fontSize(),
            .family = fonts::family(piece.font)});
    }
    label.setText(text);
    label.setRuns(std::move(runs));
}

RefPtr<Node> ColorLineLabel::create(
    std::string_view text, const std::string& font, float fontSize, Color3 color)
{
    auto label = Label::create({}, fontSize, font);
    auto pieces = ColorText::read(text, {.color = color, .size = fontSize, .font = font}, 0);
    for (ColorText& piece : pieces)
        piece.size = std::min(piece.size, fontSize);
    ColorText::show(*label, pieces);
    // The label must have its text by now, since its width becomes that of the line.
    const auto line = createObject<Node>();
    line->setSize({label->size().width, fontSize});
    label->setPosition(line->size().width / 2, fontSize / 2);
    line->addChild(label);
    return line;
}

// --- The window

RefPtr<MultiColorLabel> MultiColorLabel::create(const std::string& text, float width, float height,
    Color3 color, const std::string& font, float fontSize, OnClick onClick)
{
    auto label = createObject<MultiColorLabel>();
    label->setViewSize({width, height});
    label->m_usual = {.color = color, .size = fontSize, .font = font};
    label->m_onClick = std::move(onClick);
    label->setString(text);
    return label;
}

void MultiColorLabel::setString(const std::string& text)
{
    m_text = text;
    // A tag pressed in the old text must not count in the new one.
    m_pressed = 0;
    m_blocks.clear();
    content()->removeAllChildren();
    std::vector<ColorText> flowing;
    for (ColorText& piece : ColorText::read(text, m_usual)) {
        if (!piece.isCentered) {
            flowing.push_back(std::move(piece));
            continue;
        }
        // What has gathered so far goes before the centred piece. If b is centred, a, b and c give
        // three blocks. The exchange leaves an empty list, and addBlock ignores one, so
        // neighbouring centred pieces get no blank block between them.
        addBlock(std::exchange(flowing, {}));
        addBlock({std::move(piece)});
    }
    addBlock(std::move(flowing));

    // The heights are summed first, because y grows upwards and the first block hangs from the
    // top. Blocks of 40 and 20 make 60, with their upper edges at 60 and 20.
    float height = 0;
    for (const Block& block : m_blocks)
        height += block.label->size().height;
    setContentSize({viewSize().width, height});
    for (const Block& block : m_blocks) {
        block.label->setPosition(0, height);
        height -= block.label->size().height;
    }
    scrollToTop();
}

void MultiColorLabel::addBlock(std::vector<ColorText> pieces)
{
    if (pieces.empty())
        return;
    // The listeners keep the index, not a reference, since m_blocks may move its elements as it
    // grows. It is read before push_back and so belongs to this block.
    const std::size_t index = m_blocks.size();
    const auto label = Label::create({}, m_usual.size, m_usual.font);
    // The position is the upper left corner, as setString counts on.
    label->setAnchor({0, 1});
    label->setBreaksAnywhere(true);
    label->setBox({viewSize().width, 0});
    label->setAlign(pieces.front().isCentered ? Align::Center : Align::Left);
    ColorText::show(*label, pieces);
    content()->addChild(label);
    m_blocks.push_back({label, std::move(pieces)});

    const auto listener = TouchListener::create(TouchMode::Pass);
    // True just for a touch on a tagged piece.
    listener->began = [this, index](const Touch& touch) {
        const int tag = tagAt(m_blocks[index], touch);
        if (tag != 0)
            press(tag);
        return tag != 0;
    };
    // A finger that leaves the piece lets go of it for good: m_pressed is 0 then, and coming back
    // doesn't press again.
    listener->moved = [this, index](const Touch& touch) {
        if (m_pressed != 0 && tagAt(m_blocks[index], touch) != m_pressed)
            press(0);
    };
    listener->ended = [this](const Touch&) { click(); };
    listener->cancelled = [this](const Touch&) { press(0); };
    label->listen(listener);
}

// --- Taps

int MultiColorLabel::tagAt(const Block& block, const Touch& touch) const
{
    const auto letter = block.label->letterAt(touch.pointIn(*block.label));
    // Adds up the pieces' lengths until the letter lies before the end. With "ab" and "cde",
    // letter 3 isn't below 2 but is below 5, so the second piece's tag counts.
    std::size_t end = 0;
    for (const ColorText& piece : block.pieces)
        if (letter && *letter < (end += piece.text.size()))
            return piece.tag;
    return 0;
}

void MultiColorLabel::press(int tag)
{
    if (m_pressed == tag)
        return;
    m_pressed = tag;
    for (const Block& block : m_blocks) {
        // Only a copy is recoloured. The block keeps its resting colours, so press(0) restores
        // them through the same loop.
        auto pieces = block.pieces;
        for (ColorText& piece : pieces)
            if (tag != 0 && piece.tag == tag)
                piece.color = piece.color.r > 128 ? Color3{0, 255, 0} : Color3{255, 255, 0};
        ColorText::show(*block.label, pieces);
    }
}

void MultiColorLabel::click()
{
    // Read before press(0) clears it.
    const int tag = m_pressed;
    press(0);
    std::string text;
    for (const Block& block : m_blocks)
        for (const ColorText& piece : block.pieces)
            if (piece.tag == tag)
                text += piece.text;
    // The copy keeps the function alive even if the call releases this window.
    if (const auto handler = m_onClick; handler && tag != 0 && isVisible())
        handler(tag, text);
}

// To be called again after setString, which changes the content's height but not the window's.
void MultiColorLabel::autoSetHeight() { setViewSize({viewSize().width, contentSize().height}); }
