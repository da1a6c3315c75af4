/*
 * Bends a GridNode's points as functions of time. The action runs that time from 0 to 1, or back
 * when reversed, and tells the caller once on the way when the page may change. The other curl is
 * no action: it bends the page once for the time it is given.
 */
#include "LibZelkor/Util/PageTurnAction.h"

#include "stage/ActionStep.h"

#include <numbers>

static constexpr float pi = std::numbers::pi_v<float>;

// The page lies on a cone whose tip sinks below it; meanwhile the cone turns about the edge.
static GridNode::Point curled(Vec2 rest, float time)
{
    // The tip stays at -100 for the first quarter, then sinks to about -381 at time 1.
    const float late = std::max(0.0f, time - 0.25f);
    const float tip = -100 - 500 * late * late;
    const float way = std::sqrt(time);
    // At time 0 and 1 the angle is a right one and the cone is flat, so the page lies at rest or
    // mirrored. It is narrowest at time 0.25, with half of that.
    const float angle = (way > 0.5f ? way : 1 - way) * pi / 2; // of the cone
    const float turn = (2 - time) * pi;

    const float toTip = std::hypot(rest.x, rest.y - tip);
    const float radius = toTip * std::sin(angle);
    const float around = std::asin(rest.x / toTip) / std::sin(angle);
    const float x = around <= pi ? radius * std::sin(around) : 0;
    const float bulge = radius * (1 - std::cos(around));
    const float z = bulge * std::cos(angle);
    const float turned = x * std::cos(turn) + z * std::sin(turn);
    // The depth never falls below 0.5.
    return {turned, toTip + tip - bulge * std::sin(angle),
        std::max((z * std::cos(turn) - turned * std::sin(turn)) / 7, 0.5f)};
}

static Action turn(float seconds, const PageTurnAction::Callback& onForward,
    const PageTurnAction::Callback& onBackward, bool isBack)
{
    // Forward the callback comes at the first update past 0.445 of the duration, backward past
    // 0.555.
    constexpr float upright = 0.445f;
    // The state starts as false: the callback hasn't run yet.
    const auto begin = [](Node&) { return false; };
    const auto update = [=](Node& node, bool& isOver, float fraction) {
        auto* page = dynamic_cast<GridNode*>(&node);
        const float time = isBack ? 1 - fraction : fraction;
        if (!isOver && (isBack ? time < upright : time > upright)) {
            isOver = true;
            if (const auto& callback = isBack ? onBackward : onForward)
                callback(&node);
        }
        // Another kind of node isn't bent, but its callbacks still run.
        if (page)
            page->bend([time](Vec2 rest) { return curled(rest, time); });
    };
    // The reverse takes both callbacks along, so reversing it again turns forward.
    return action::tween(
        seconds, begin, update, [=] { return turn(seconds, onForward, onBackward, !isBack); });
}

Action PageTurnAction::create(float seconds, Callback onForward, Callback onBackward)
{
    return turn(seconds, onForward, onBackward, false);
}

void PageTurnAction::calculateHorizontalVertexPoints(GridNode& page, float time)
{
    constexpr float angle = pi / 6, radius = 50;
    // The curl begins at a slanting line that moves with time: at y 0 it stands at about x 260 for
    // time 0 and 139 for time 100.
    const float below = (300 - 1.4f * time) * std::sin(angle);
    page.bend([=](Vec2 rest) -> GridNode::Point {
        const float edge = (rest.y + below) / std::tan(angle); // where the curl begins in this row
        // The nearest point on that line; beyond is the distance from it, negative on the side
        // that stays flat.
        const float x = edge + (rest.x - edge) * std::cos(angle) * std::cos(angle);
        const float y = x * std::tan(angle) - below;
        const float beyond = (rest.x - x) / std::sin(angle);
        const float around = beyond / radius;
        if (beyond < 0)
            return {rest.x, rest.y, 0};
        // After half a roll, about 157 from the line, the page runs back flat at the roll's full
        // height.
        if (around > pi) // it lies on itself
            return {x - radius * (around - pi) * std::sin(angle),
                y + radius * (around - pi) * std::cos(angle), 2 * radius / 9};
        return {x + radius * std::sin(around) * std::sin(angle),
            y - radius * std::sin(around) * std::cos(angle), radius * (1 - std::cos(around)) / 9};
    });
}
