/*
 * Fits nodes to a screen that stretches the design by a different factor on each axis, and also
 * adds shines, scroll bars, centred rows and screenshots. The scale functions read the stage's
 * stretch when they are called and write plain numbers into the node, so a later change of the
 * stretch needs another call. Some replace the node's scale, others build on the one it has, so
 * repeating a call is not always harmless. The shines are children of the node they decorate,
 * moved by endless actions and cut to shape by a clip.
 */
#include "LibZelkor/Util/UIUtil.h"

#include "controls/ScrollBar.h"
#include "draw/ClipNode.h"
#include "draw/ColorLayer.h"
#include "draw/Sprite.h"
#include "files/Files.h"
#include "stage/Stage.h"

namespace {

// A uniform scale on the screen, as factors for a node that is stretched with the design.
Vec2 unstretched(float pixelsPerUnit)
{
    // With a stretch of {2, 1.5} and 1.5 wanted, the factors are {0.75, 1}: 2 * 0.75 and 1.5 * 1
    // both give 1.5 pixels for a unit.
    Vec2 stretch = Stage::get().pixelsPerUnit();
    return {pixelsPerUnit / stretch.x, pixelsPerUnit / stretch.y};
}

} // namespace

Vec2 UIUtil::getSmallScreenScale()
{
    // Taking the smaller stretch keeps both factors at 1 or below, so what fits into the design
    // still fits on the screen.
    Vec2 stretch = Stage::get().pixelsPerUnit();
    return unstretched(std::min(stretch.x, stretch.y));
}

Vec2 UIUtil::getBigScreenScale()
{
    // A screen nearly as wide as the design needs no covering: there the width fits exactly.
    constexpr float nearlyAsWide = 800;
    // The larger stretch gives factors of 1 or more. For a design 720 wide and a stretch of {1,
    // 1.1}, covering.x is 1.1 and 792 stays under the limit, so the result is {1, 0.91}. A stretch
    // of {1, 1.2} makes it 864, and {1.2, 1} is returned.
    Vec2 stretch = Stage::get().pixelsPerUnit();
    Vec2 covering = unstretched(std::max(stretch.x, stretch.y));
    if (covering.x * Stage::get().designSize().width < nearlyAsWide)
        return unstretched(stretch.x);
    return covering;
}

void UIUtil::nodeScaleAdjust(Node* node, bool small)
{
    if (!node)
        return;
    Vec2 factors = small ? getSmallScreenScale() : getBigScreenScale();
    // Multiplies the scale the node already has, so its own size survives, but a second call
    // applies the factors again.
    node->setScale(node->scaleX() * factors.x, node->scaleY() * factors.y);
}

void UIUtil::nodeScaleAdjustWithWidth(Node* node)
{
    // The x factor comes out as 1 and only y is corrected. Any earlier scale of the node is
    // replaced.
    const Vec2 factors = unstretched(Stage::get().pixelsPerUnit().x);
    node->setScale(factors.x, factors.y);
}

void UIUtil::nodeScaleAdjustWithHeight(Node* node)
{
    const Vec2 factors = unstretched(Stage::get().pixelsPerUnit().y);
    node->setScale(factors.x, factors.y);
}

void UIUtil::nodeScaleToCover(Node* node)
{
    const Vec2 stretch = Stage::get().pixelsPerUnit();
    // The larger stretch becomes the scale of both axes, so neither factor is below 1. The
    // exception for nearly fitting widths in getBigScreenScale does not apply here.
    if (stretch.x > stretch.y)
        nodeScaleAdjustWithWidth(node);
    else
        nodeScaleAdjustWithHeight(node);
}

void UIUtil::nodeScaleAdjustWithCustom(Node* node, float width, float height, bool keepRatio)
{
    const float wanted = width != 0 ? width : height;
    // A width other than 0 wins over the height. A missing node counts as size 0, so the check
    // below ends the call for it and also prevents a division by zero.
    const float has = !node ? 0 : width != 0 ? node->size().width : node->size().height;
    if (wanted == 0 || has == 0)
        return;
    const float more = wanted / has;
    node->setScale(node->scaleX() + (keepRatio || width != 0 ? more : 0),
        node->scaleY() + (keepRatio || width == 0 ? more : 0));
}

void UIUtil::nodeScaleToFullHeight(Node* node)
{
    // Makes up in advance for the small scale. With a stretch of {1, 1.5} its y factor is 2/3, so
    // a height of 900 becomes 1350, which is 900 again once scaled. The size itself changes, so
    // each call adds to the last.
    node->setSize({node->size().width, node->size().height / getSmallScreenScale().y});
}

void UIUtil::battleScaleAdjust(Node* node)
{
    // With a stretch of {2, 1.6} the y scale is 1.25, and 1.6 * 1.25 gives the 2 pixels of the x
    // axis. This restores the shape for an x scale of 1, which is left as it is.
    const Vec2 stretch = Stage::get().pixelsPerUnit();
    node->setScale(node->scaleX(), stretch.x / stretch.y);
}

// The shine goes to and fro behind the stencil, in the node's middle. Where the stencil's edge fades it would
// end in steps: it stays inside.
static void addShine(Node* node, const RefPtr<Sprite>& stencil, const RefPtr<Sprite>& shine, int z, int tag)
{
    // Positions count from the clip, which stands in the node's middle, so the shine rests one
    // stencil width to the right or left of it between its moves.
    const float way = stencil->size().width;
    shine->setBlend(Blend::Add);
    shine->run(action::forever(action::sequence(action::wait(0.5f), action::moveTo(0.6f, {way, 0}),
        action::wait(1), action::moveTo(0.6f, {-way, 0}))));
    auto clip = ClipNode::create(stencil);
    clip->setAlphaThreshold(0.5f);
    clip->addChild(shine);
    clip->setPosition(node->size().width / 2, node->size().height / 2);
    node->addChild(clip, z, tag);
}

void UIUtil::setFlashEffect(
    Node* node, std::string_view stencilFrame, std::string_view shineImage, int tag, int strength)
{
    const auto stencil = Sprite::create(stencilFrame);
    const auto shine = Sprite::create(shineImage);
    if (!node || !stencil || !shine)
        return;
    shine->setOpacity(strength);
    // The stencil only cuts, so a second sprite of the same frame is there to be seen. It carries
    // the tag and owns the clip, so removing it by the tag takes the shine along.
    const auto picture = Sprite::create(stencilFrame);
    picture->setPosition(node->size().width / 2, node->size().height / 2);
    node->addChild(picture, 0, tag);
    addShine(picture, stencil, shine, 0, 0);
}

void UIUtil::setFlashEffect(Node* node, RefPtr<Sprite> stencil, std::string_view shineFrame, int tag)
{
    constexpr int above = 200;
    const auto shine = Sprite::create(shineFrame);
    if (!node || !stencil || !shine)
        return;
    shine->setRotation(60);
    shine->setScale(2, 50); // a slanting ray
    shine->setOpacity(180);
    // No second picture is added here, and the tag marks the clip itself.
    addShine(node, stencil, shine, above, tag);
}

void UIUtil::addScrollBar(ScrollView* list)
{
    constexpr float gap = 12;
    const auto bar = ScrollBar::create(list, "SwitchTank_Nation_2.png", "SwitchButton.png");
    if (!bar || !list->parent())
        return;
    bar->setPosition(list->viewSize().width + gap, list->viewSize().height / 2);
    list->parent()->addChild(bar);
    // The handler set so far is copied and runs first, so both reactions to scrolling are kept. It
    // is called without a check and must be set by now.
    list->onScrolled = [follow = list->onScrolled](ScrollView* list) {
        follow(list);
        list->setPosition(list->topOffset().y < 0 ? 0 : gap, 0);
    };
    // Run once by hand, so that the list stands right before anyone scrolls.
    list->onScrolled(list);
}

void UIUtil::showRows(std::span<Node* const> rows, std::size_t count, Node* ground, Node* footer, Node* panel)
{
    // Three rows of 60 with a count of 1 leave 120 unused: the ground loses 120, the footer rises
    // by 120 and the panel sinks by 60, half of it, to stay centred. The changes start from the
    // present sizes, so a second call would take the room out again.
    float unused = 0;
    for (std::size_t row = 0; row < rows.size(); ++row) {
        rows[row]->setVisible(row < count);
        unused += row < count ? 0 : rows[row]->size().height;
    }
    ground->setSize({ground->size().width, ground->size().height - unused});
    footer->setPosition(footer->position() + Vec2{0, unused});
    if (!panel)
        panel = ground->parent();
    panel->setPosition(panel->position() - Vec2{0, unused / 2});
}

void UIUtil::calculateTheLocation(const std::vector<Node*>& row)
{
    if (row.empty() || !row.front()->parent())
        return;
    float total = 0;
    for (Node* node : row)
        total += node->isVisible() ? node->size().width : 0;
    // x is the left edge of the next node, and the anchor turns it into a position. In a parent
    // 300 wide, nodes of 40 and 60 start at 100 and, anchored in their middles, stand at 120 and
    // 170. Scales are not counted.
    float x = (row.front()->parent()->size().width - total) / 2;
    for (Node* node : row) {
        if (!node->isVisible())
            continue;
        node->setPosition(x + node->size().width * node->anchor().x, node->position().y);
        x += node->size().width;
    }
}

void UIUtil::calculateTheLocation(Node* icon, Label* label)
{
    if (!label || !label->parent() || !label->parent()->parent())
        return;
    float iconWidth = icon && icon->isVisible() ? icon->size().width * icon->scaleX() : 0;
    float labelWidth = label->size().width;
    // The room is the width of the label's grandparent. With 200 there, an icon of 30 and a label
    // of 70, left is 50, the icon's middle 65 and the label's middle 115. Only the icon's scale is
    // counted.
    float left = (label->parent()->parent()->size().width - iconWidth - labelWidth) / 2;
    if (icon)
        icon->setPosition(left + iconWidth / 2, icon->position().y);
    // A label with any other horizontal anchor stays where it is.
    if (label->anchor().x == 0.5f)
        label->setPosition(left + iconWidth + labelWidth / 2, label->position().y);
    else if (label->anchor().x == 0)
        label->setPosition(left + iconWidth, label->position().y);
}

void UIUtil::getSweapNode(Node* node, std::string_view imageName)
{
    constexpr int sweepTag = 101;
    constexpr float seconds = 2.8f;
    const auto shine = node ? Sprite::create("images/" + std::string(imageName) + ".png") : nullptr;
    if (!shine)
        return;
    // Anchored at its left edge, the shine starts just outside the node and ends just past it: 50
    // wide over a node of 200, it goes from -50 to 200. The move is relative, so without the jump
    // back to start each round would carry it further right.
    const Vec2 start{-shine->size().width, node->size().height / 2};
    shine->setBlend(Blend::Add);
    shine->setAnchor({0, 0.5f});
    shine->setPosition(start);
    shine->run(action::forever(
        action::sequence(action::moveBy(seconds, {node->size().width + shine->size().width, 0}),
            action::callWith([start](Node* sweeping) { sweeping->setPosition(start); }))));
    // The clip takes the node's size as it is now and does not follow a later change.
    const auto clip = ClipNode::create(ColorLayer::create({0, 0, 0}, node->size()));
    clip->addChild(shine);
    node->addChild(clip, 0, sweepTag);
}

bool UIUtil::toScreenShot1(Node* node, Size size, const std::string& fileName)
{
    return node && Stage::get().capture(*node, size, files::writableFolder() + fileName);
}

bool UIUtil::toScreenShot2(const std::string& fileName)
{
    return Stage::get().capture(files::writableFolder() + fileName);
}
