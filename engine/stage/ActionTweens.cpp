/*
 * Builds the actions that change a node's position, scale, rotation or opacity over time. Each
 * hands `tween` a function that reads the start value from the node and one that sets the node
 * from that start and a fraction f, so a step depends on f alone and not on the steps before it.
 * The relative moves and the plain fades also pass a function that makes the opposite action; the
 * others have a target but don't know the start to return to.
 */
#include "stage/ActionStep.h"

#include <numbers>

namespace engine::action {

namespace {
Vec2 positionOf(Node& node) { return node.position(); }
Vec2 scaleOf(Node& node) { return {node.scaleX(), node.scaleY()}; }
float rotationOf(Node& node) { return node.rotation(); }
int opacityOf(Node& node) { return node.opacity(); }
} // namespace

Action moveTo(float seconds, Vec2 target)
{
    return tween(seconds, positionOf,
        [target](Node& node, Vec2 from, float f) { node.setPosition(between(from, target, f)); });
}

Action moveBy(float seconds, Vec2 way)
{
    // The opposite is made in a lambda, when asked for. Made at once, each `moveBy` would build
    // another without end.
    return tween(
        seconds, positionOf, [way](Node& node, Vec2 from, float f) { node.setPosition(from + way * f); },
        [=] { return moveBy(seconds, -way); });
}

Action scaleTo(float seconds, float scale) { return scaleTo(seconds, scale, scale); }

Action scaleTo(float seconds, float x, float y)
{
    return tween(seconds, scaleOf, [target = Vec2{x, y}](Node& node, Vec2 from, float f) {
        const Vec2 scale = between(from, target, f);
        node.setScale(scale.x, scale.y);
    });
}

Action scaleBy(float seconds, float factor)
{
    return tween(
        seconds, scaleOf,
        [factor](Node& node, Vec2 from, float f) {
            // The factor grows from 1, so f = 0 leaves the start scale and f = 1 gives the start
            // times `factor`.
            const Vec2 scale = from * between(1.0f, factor, f);
            node.setScale(scale.x, scale.y);
        },
        [=] { return scaleBy(seconds, factor == 0 ? 0 : 1 / factor); });
}

Action rotateTo(float seconds, float degrees)
{
    return tween(seconds, rotationOf,
        [degrees](Node& node, float from, float f) { node.setRotation(between(from, degrees, f)); });
}

Action rotateBy(float seconds, float degrees)
{
    return tween(
        seconds, rotationOf,
        [degrees](Node& node, float from, float f) { node.setRotation(from + degrees * f); },
        [=] { return rotateBy(seconds, -degrees); });
}

namespace {
template <class Reverse> Action fade(float seconds, int opacity, Reverse reverse)
{
    return tween(
        seconds, opacityOf,
        [opacity](Node& node, int from, float f) {
            // Rounds, since a plain cast would cut 254.9 down to 254. A curve that overshoots is
            // no trouble here: `Node::setOpacity` clamps to 0..255.
            node.setOpacity(int(std::lround(between(float(from), float(opacity), f))));
        },
        reverse);
}
} // namespace

Action fadeIn(float seconds)
{
    // Starts from the opacity the node has, not from 0: a node already at 255 shows no change. The
    // opposite ends at 0, whatever the start was.
    return fade(seconds, 255, [=] { return fadeOut(seconds); });
}

Action fadeOut(float seconds)
{
    return fade(seconds, 0, [=] { return fadeIn(seconds); });
}

Action fadeTo(float seconds, int opacity) { return fade(seconds, opacity, NoReverse{}); }

Action jumpTo(float seconds, Vec2 target, float height, int jumps)
{
    return tween(seconds, positionOf, [=](Node& node, Vec2 from, float f) {
        // How far the current jump has come, from 0 to 1: with two jumps, f = 0.25 is the middle
        // of the first. A negative count acts as 0 and gives a straight move.
        const float phase = f == 1 ? 0 : std::fmod(f * float(std::max(jumps, 0)), 1.0f);
        // The parabola is 0 at both ends of a jump and reaches `height` in the middle: 4 * height
        // * 0.5 * 0.5.
        node.setPosition(between(from, target, f) + Vec2{0, 4 * height * phase * (1 - phase)});
    });
}

Action spline(float seconds, std::vector<Vec2> points)
{
    // The start position is ignored: the path comes from the points alone.
    return tween(seconds, positionOf, [points = std::move(points)](Node& node, Vec2, float f) {
        if (points.empty())
            return;
        const int last = int(points.size()) - 1;
        // With four points, f = 0.5 gives 1.5, so span 1 at its middle. The inner `max` keeps the
        // bounds of the clamp in order when there is one point.
        const int span = std::clamp(int(f * float(last)), 0, std::max(last - 1, 0));
        // The first and last spans lack a neighbour on one side; the clamp repeats the end point
        // there.
        const auto at = [&](int i) { return points[std::size_t(std::clamp(i, 0, last))]; };
        node.setPosition(f == 1
                ? at(last)
                : curve(at(span - 1), at(span), at(span + 1), at(span + 2), f * float(last) - float(span)));
    });
}

} // namespace engine::action
