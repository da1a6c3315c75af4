#pragma once

#include "base/Geometry.h"
#include "base/Ref.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Node;

// Curves shared by actions and timelines: "" or "even", "sineIn", "backOut", "bounceInOut" and so on.
using Ease = float (*)(float fraction);
Ease easeByName(std::string_view name); // even for an unknown name, which is logged

// Something that a node does over time. An action is used once; make a new one for every run.
class Action {
public:
    // One step in the making: sets the node to what `fraction` (0 to 1) of the way asks for.
    class Step;

    explicit Action(std::unique_ptr<Step> step);
    Action(Action&&) noexcept;
    Action& operator=(Action&&) noexcept;
    ~Action();

    Action eased(std::string_view ease) &&; // a single timed action, or a whole sequence as one
    Action reversed() &&; // fades, scaleBy, moveBy and sequences of them

    std::unique_ptr<Step> take() &&;

private:
    std::unique_ptr<Step> m_step;
};

namespace action {
Action moveTo(float seconds, Vec2 target);
Action moveBy(float seconds, Vec2 way);
Action scaleTo(float seconds, float scale);
Action scaleTo(float seconds, float x, float y);
Action scaleBy(float seconds, float factor);
Action rotateTo(float seconds, float degrees);
Action rotateBy(float seconds, float degrees);
Action fadeIn(float seconds);
Action fadeOut(float seconds);
Action fadeTo(float seconds, int opacity);
Action jumpTo(float seconds, Vec2 target, float height, int jumps);
Action spline(float seconds, std::vector<Vec2> points); // through the points, equal time for each span
Action progress(float seconds, float fromPercent, float toPercent); // on a ProgressNode
Action frames(std::vector<std::string> names, float secondsEach, bool backToFirst = false); // on a Sprite

Action wait(float seconds);
Action call(std::function<void()> handler);
Action callWith(std::function<void(Node*)> handler);
Action show();
Action hide();
Action removeSelf();

Action sequence(std::vector<Action> steps);
Action together(std::vector<Action> parts);
Action repeat(Action part, int times);
Action forever(Action part);

template <class... Steps> Action sequence(Action first, Action second, Steps... rest)
{
    std::vector<Action> steps;
    steps.push_back(std::move(first));
    steps.push_back(std::move(second));
    (steps.push_back(std::move(rest)), ...);
    return sequence(std::move(steps));
}
template <class... Parts> Action together(Action first, Action second, Parts... rest)
{
    std::vector<Action> parts;
    parts.push_back(std::move(first));
    parts.push_back(std::move(second));
    (parts.push_back(std::move(rest)), ...);
    return together(std::move(parts));
}
} // namespace action

} // namespace engine
