/*
 * Ready-made touches for nodes, labels and buttons, with no state of their own: what must be
 * remembered lives in the nodes, as tags, enabled flags and scales. Tags are how a later call
 * finds the action or label that an earlier one made. For tabs, the disabled button is the chosen
 * one, and the picture switch reads that flag back to know which tab to reset.
 */
#include "LibZelkor/ObjectBase/LayoutTools.h"

#include "LibZelkor/Util/StringUtil.h"

std::string LayoutTools::setNumber(int number) { return StringUtil::formatIntComma(number); }

int LayoutTools::deleteString(const std::string& text)
{
    return Value(StringUtil::wrapString(text, ",", "")).toInt();
}

void LayoutTools::showZoomAnimation(Node* node)
{
    // Under this tag a second call stops the zoom still running, so two of them never pull at the
    // scale together. It ends at scale 1, whatever the node had before.
    constexpr int zooming = 1;
    node->stopAction(zooming);
    node->run(action::sequence(action::scaleTo(0.1f, 1.1f), action::scaleTo(0.1f, 1)), zooming);
}

void LayoutTools::setOpacityBySprite(Node* node, bool fadeOut, std::function<void(Node*)> onEnd, bool repeat)
{
    const auto fade = [](bool out) { return out ? action::fadeOut(1) : action::fadeIn(1); };
    if (repeat)
        return node->run(action::forever(action::sequence(fade(fadeOut), fade(!fadeOut))));
    // Ends everything that runs on the node, also an endless fade begun here earlier, which would
    // go on changing the opacity.
    node->stopAllActions();
    node->run(action::sequence(fade(fadeOut), action::callWith(std::move(onEnd))));
}

void LayoutTools::createImglabel(Node* parent, const std::string& text, const std::string& fontFile,
    Size cell, Vec2 anchor, float scale, char startChar)
{
    // The tag makes later calls find the first label: they change only its text and scale, while
    // font, cell and anchor count just when it is made.
    constexpr int labelTag = 10000001;
    auto* label = parent->child<Label>(labelTag);
    if (!label) {
        const bool isPicture = cell.width > 0 && cell.height > 0;
        const RefPtr<Label> made = isPicture ? RefPtr<Label>(DigitLabel::create(fontFile, cell, startChar))
                                             : Label::create(text, 0, fontFile);
        if (!made)
            return;
        made->setAnchor(anchor);
        if (!isPicture)
            made->setPosition(parent->size().width / 2, parent->size().height / 2);
        parent->addChild(made, 1, labelTag);
        label = made.get();
    }
    // Needed for a new label too, as the digit label is created without its text.
    label->setText(text);
    label->setScale(scale);
}

void LayoutTools::setButtonProperty(Button* button, bool zoomOnTouchDown)
{
    if (button)
        button->setZoomWhenPressed(zoomOnTouchDown);
}

// --- Tabs

void LayoutTools::changeSelectedControlButton(const std::map<int, Button*>& tabs, Button* sender,
    ControlEvent event, const std::string& imageFormat, int& selected)
{
    // Only a release inside chooses. With tab 0 chosen, a release on tab 2 enables tab 0 and gives
    // it picture (1, 1), skips tab 1, disables tab 2, gives it (3, 2) and sets `selected` to 3.
    // Other events touch the sender's picture alone, lit while it is pressed.
    const bool isChoice = event == ControlEvent::TouchUpInside;
    for (const auto& [index, tab] : tabs) {
        const bool isSender = tab == sender;
        if (!isSender && (!isChoice || tab->isEnabled()))
            continue; // looks as it did
        if (isChoice) {
            tab->setEnabled(!isSender);
            selected = isSender ? index + 1 : selected;
        }
        const bool isLit = isSender && (isChoice || tab->isPressed());
        if (auto* picture = tab->child<Sprite>(1))
            picture->setFrame(StringUtil::getGString(imageFormat.c_str(), index + 1, isLit ? 2 : 1));
    }
}

static Label* titleOf(Button* tab)
{
    constexpr int titleTag = 100;
    const Node* holder = tab->child(titleTag);
    return holder ? holder->child<Label>(titleTag) : nullptr;
}

void LayoutTools::setBNTTitleColor(Button* tab, bool selected)
{
    tab->setSelected(selected);
    tab->setEnabled(!selected);
    if (auto* title = titleOf(tab))
        title->setTextColor(selected ? Color3() : Color3{92, 95, 91});
}

void LayoutTools::setBNTTitle(Button* tab, const std::string& text, float width)
{
    auto* title = titleOf(tab);
    if (!title)
        return;
    if (width > 0)
        title->setBox({width, 0});
    title->setText(text);
}

// --- To another parent

void LayoutTools::resumeControlButton(Node* parent, Button* button, bool keepWorldPosition)
{
    if (!parent || !button)
        return;
    const bool isPlaced = keepWorldPosition && button->parent();
    // Must be read before addChild, after which parent() is the new one. A button without a parent
    // goes to the middle even when it should keep its place.
    const Vec2 onStage = isPlaced ? button->parent()->toStage(button->position()) : Vec2();
    const Size room = parent->size();
    parent->addChild(button, 1);
    button->setPosition(isPlaced ? parent->fromStage(onStage) : Vec2{room.width / 2, room.height / 2});
}

void LayoutTools::resumeScaleXcControlButton(Node* parent, Button* button)
{
    resumeControlButton(parent, button, true);
    // Only the height's scale survives; the width's becomes exactly -1.
    if (button)
        button->setScale(-1, button->scaleY());
}

void LayoutTools::resumeScalecControlButton(Node* parent, Button* button)
{
    resumeControlButton(parent, button, true);
    if (button)
        button->setScale(1);
}
