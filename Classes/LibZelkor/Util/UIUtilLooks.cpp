/*
 * Sets the pictures of buttons by state, and creates and adjusts labels. The two public background
 * functions differ only in which states they pass to setBackground, which makes a separate picture
 * for each state.
 */
#include "LibZelkor/Util/UIUtil.h"

#include "controls/Button.h"

// --- Buttons

static void setBackground(Button* button, std::initializer_list<ButtonState> states, std::string_view picture)
{
    // A picture that cannot be created leaves the state's present background in place.
    for (const ButtonState state : states)
        if (auto background = NineSlice::create(picture))
            button->setBackground(state, std::move(background));
}

void UIUtil::setBackImageButton(Button* button, std::string_view normal, std::string_view highlighted)
{
    // Selected is not touched here, unlike in setControlButtonBG.
    setBackground(button, {ButtonState::Normal, ButtonState::Disabled}, normal);
    setBackground(button, {ButtonState::Pressed}, highlighted.empty() ? normal : highlighted);
}

void UIUtil::setControlButtonBG(Button* button, std::string_view frame)
{
    using enum ButtonState;
    setBackground(button, {Normal, Pressed, Selected, Disabled}, frame);
}

void UIUtil::setLabelOutLine(Button* button)
{
    // Looks at direct children only. A label with a z below 0 is raised to 1, others keep theirs.
    for (const auto& child : button->children())
        if (auto* label = dynamic_cast<Label*>(child.get())) {
            label->setOutline({2, {0, 0, 0}});
            label->setZ(label->z() < 0 ? 1 : label->z());
        }
}

// --- Texts

Label* UIUtil::createLabelBMFont(Node* parent, std::string_view text, std::string_view font, Vec2 anchor,
    float kerning, float lineSpacing, float fontSize, float scale)
{
    const auto label = Label::create(text, 0, font);
    label->setAnchor(anchor);
    label->setPosition(parent->size().width / 2, parent->size().height / 2);
    label->setScale(scale);
    // From here the parent keeps the label alive; the caller gets a plain pointer and does not own
    // it. The parent must exist.
    parent->addChild(label);
    setLabelSizeAndSpacing(label, kerning, lineSpacing, fontSize);
    return label.get();
}

void UIUtil::setLabelSizeAndSpacing(Label* label, float kerning, float lineSpacing, float fontSize)
{
    label->setFontSize(fontSize); // 0 keeps it, too
    // Negative values are ignored just like 0.
    if (kerning > 0)
        label->setLetterSpacing(kerning);
    if (lineSpacing > 0)
        label->setLineSpacing(lineSpacing);
}
