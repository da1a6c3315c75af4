/*
 * Fills the layout's effectsNode with animated and drawn nodes: six skeleton pawns in the upper
 * row, then progress pictures, a clipped head, a shape, digits and particles, with marked-up text
 * at the bottom. Small builders make the more complex nodes, and the local add places each one in
 * the holder.
 */
#include "Gallery.h"

#include "draw/ClipNode.h"
#include "draw/Particles.h"
#include "draw/ProgressNode.h"
#include "draw/ShapeNode.h"
#include "skeleton/Armature.h"
#include "text/Label.h"
#include "text/RichText.h"

using namespace engine;

namespace {

RefPtr<ProgressNode> makeProgress(const char* picture, ProgressNode::Kind kind, float percent)
{
    auto progress = ProgressNode::create(Sprite::create(picture));
    progress->setKind(kind);
    progress->setMidpoint({0, 0});
    progress->setChangeRate({0, 1}); // a bar grows upwards
    // One round takes three seconds: two to fill, half a second at full, half a second to empty.
    progress->run(action::forever(
        action::sequence(action::progress(2, 0, 100), action::wait(0.5f), action::progress(0.5f, 100, 0))));
    progress->setPercent(percent);
    return progress;
}

// A head behind a hexagonal window.
RefPtr<Node> makeClip()
{
    auto window = ShapeNode::create();
    // The corners lie around the origin, 96 wide and 112 high, so the window is centred on the
    // clip node, as is the head.
    window->polygon({{0, 56}, {48, 28}, {48, -28}, {0, -56}, {-48, -28}, {-48, 28}}, {255, 255, 255});
    auto clip = ClipNode::create(window);
    clip->addChild(Sprite::create("AvatarHead_2.png"));
    return clip;
}

RefPtr<Node> makeShape()
{
    auto shape = ShapeNode::create();
    shape->polygon({{0, 44}, {44, 0}, {0, -44}, {-44, 0}}, {183, 40, 255}, 6, {255, 255, 255});
    return shape;
}

} // namespace

void Gallery::addEffects()
{
    Node& holder = *getNodeFromMap("effectsNode");
    const auto add = [&holder](RefPtr<Node> node, Vec2 position) {
        if (node)
            node->setPosition(position);
        holder.addChild(node);
    };

    auto& skeletons = SkeletonFactory::get();
    // The skeleton and its atlas must both be loaded before build asks for "qizi".
    skeletons.loadSkeleton("armature/chessman/qizi_ske.json");
    skeletons.loadAtlas("armature/chessman/qizi_tex.json");
    auto clock = makeRef<AnimationClock>();
    // Seats 0 to 5 play "wait_1_1" to "wait_6_1" and stand 112 apart, from x = 56 to x = 616.
    for (int seat = 0; seat < 6; ++seat) {
        auto pawn = skeletons.build("qizi");
        pawn->play("wait_" + std::to_string(seat + 1) + "_1", 0);
        clock->add(pawn);
        add(pawn, {56 + float(seat) * 112, 262});
    }
    // One clock moves all six pawns. The scheduled call holds its own reference to it, so the
    // clock outlives this method.
    every("pawns", 0, [clock](float seconds) { clock->advance(seconds); });

    add(makeProgress("HeadTimer.png", ProgressNode::Kind::Radial, 70), {64, 142});
    add(makeProgress("Coin.png", ProgressNode::Kind::Bar, 50), {176, 142});
    add(makeClip(), {288, 142});
    add(makeShape(), {400, 142});
    add(DigitLabel::create("Fonts/levelFont.png", {24, 40}), {520, 142});
    // add takes a plain Node and returns nothing, so the label is found again by its type; it is
    // the only DigitLabel put in here.
    holder.firstChild<DigitLabel>()->setText("12500");
    add(Particles::create("particle/Coin.plist"), {620, 142});
    add(RichText::fromMarkup("<b>Asha</b> has won <font color=\"#FFC53D\">5000</font> coins,<br/>"
                             "<i>Ravi</i> wants to <u>play again</u>.",
            560, 30),
        {280, 40});
}
