/*
 * Builds a rich text from markup in one pass: create splits it into segments and fields, add turns
 * each segment into a break, a text or a node, and layOut arranges them at the end. The signs "#"
 * and "|" always split, so no text can contain them. Buttons are also kept in a list, through
 * which handlers are attached later.
 */
#include "LibZelkor/Util/RichLabel.h"

#include "LibZelkor/Util/MultiColorLabel.h"
#include "LibZelkor/Util/StringUtil.h"
#include "base/Value.h"
#include "draw/Sprite.h"
#include "text/Label.h"

namespace {

// One segment's fields by position; those that are missing are empty.
class Fields {
public:
    // Keeps a reference, so the texts must outlive this object.
    explicit Fields(const std::vector<std::string>& texts)
        : m_texts(texts)
    {
    }
    std::string text(std::size_t index) const
    {
        return index < m_texts.size() ? m_texts[index] : std::string();
    }
    int number(std::size_t index, int otherwise) const
    {
        return text(index).empty() ? otherwise : Value(text(index)).toInt();
    }
    Color3 color(std::size_t index) const // an empty part is 0
    {
        // Empty parts are kept here, unlike in stringColorToRgb: "255,,0" still has three parts. A
        // missing colour has one and gets the default.
        std::vector<std::string> parts;
        StringUtil::splitString(text(index), ",", parts);
        return MultiColorLabel::colorOf(parts);
    }

private:
    const std::vector<std::string>& m_texts;
};

constexpr int defaultFontSize = 14;

RefPtr<Button> makeButton(const Fields& fields)
{
    auto button = Button::create();
    button->setTitleText(fields.text(5));
    button->title()->setText(fields.text(5), fields.text(3), float(fields.number(4, defaultFontSize)));
    // The title looks the same in all three states.
    for (ButtonState state : {ButtonState::Normal, ButtonState::Selected, ButtonState::Disabled})
        button->setTitleColor(state, fields.color(1));
    // Only now are text, font and size set, and with them the title's measure.
    button->setSize(button->title()->size());
    button->title()->setRoom({}); // it fills the button
    return button;
}

RefPtr<Label> makeNumber(const Fields& fields)
{
    std::string first = fields.text(7);
    // Without a first sign '\0' is passed on.
    auto number = DigitLabel::create(fields.text(4), {float(fields.number(5, 0)), float(fields.number(6, 0))},
        first.empty() ? '\0' : first.front());
    // A null result goes back to the caller, which skips the segment.
    if (number) {
        // 50 percent gives the scale 0.5; a missing field leaves it at 1.
        number->setScale(float(fields.number(3, 100)) / 100);
        number->setText(fields.text(8));
    }
    return number;
}

} // namespace

RefPtr<RichLabel> RichLabel::create(std::string_view markup)
{
    auto label = createObject<RichLabel>();
    std::vector<std::string> segments;
    StringUtil::splitString(markup, "#", segments);
    // A "#" at the end leaves an empty last segment; its kind is empty too, so it adds nothing.
    for (const std::string& segment : segments) {
        std::vector<std::string> fields;
        StringUtil::splitString(segment, "|", fields);
        label->add(fields);
    }
    label->layOut();
    return label;
}

void RichLabel::add(const std::vector<std::string>& texts)
{
    Fields fields(texts);
    std::string kind = fields.text(0);
    int opacity = fields.number(2, 255);
    RefPtr<Node> node;
    // Breaks and texts go straight to the base class and leave node null; pictures, buttons and
    // numbers share the end of the method.
    if (kind == "0") {
        addBreak();
    } else if (kind == "1") {
        addText(fields.text(5), fields.text(3), float(fields.number(4, defaultFontSize)), fields.color(1),
            opacity);
    } else if (kind == "2") {
        node = Sprite::create(fields.text(3));
        if (node)
            node->setColor(fields.color(1));
    } else if (kind == "3") {
        m_buttons.push_back(makeButton(fields));
        node = m_buttons.back();
    } else if (kind == "4") {
        node = makeNumber(fields);
        if (node)
            node->setColor(fields.color(1));
    }
    // Also the end for an unknown kind and for a picture or number that couldn't be made.
    if (!node)
        return;
    node->setOpacity(opacity);
    addNode(node);
}

void RichLabel::setButtonEvent(int index, ControlEvent event, Control::Handler handler)
{
    // An index out of range is ignored, and its handler dropped.
    if (index < 1 || index > getButtonNum())
        return;
    // Button 1 is element 0.
    Button& button = *m_buttons[std::size_t(index - 1)];
    button.setTag(index);
    button.on(event, std::move(handler));
}
