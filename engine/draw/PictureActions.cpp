/*
 * Two actions over time that act on one kind of node each, a progress bar or a sprite, and leave
 * other nodes alone. Both work out their state from the progress alone, so nothing is remembered
 * at the start.
 */
#include "stage/ActionStep.h"

#include "draw/ProgressNode.h"
#include "draw/Sprite.h"

namespace engine::action {

namespace {
struct Nothing { };
Nothing remembersNothing(Node&) { return {}; }
} // namespace

Action progress(float seconds, float fromPercent, float toPercent)
{
    return tween(seconds, remembersNothing, [=](Node& node, Nothing, float f) {
        if (auto* bar = dynamic_cast<ProgressNode*>(&node))
            bar->setPercent(between(fromPercent, toPercent, f));
    });
}

Action frames(std::vector<std::string> names, float secondsEach, bool backToFirst)
{
    // Counted before the names are moved into the step.
    const float count = float(names.size());
    return tween(secondsEach * count, remembersNothing,
        [names = std::move(names), count, backToFirst](Node& node, Nothing, float f) {
            auto* sprite = dynamic_cast<Sprite*>(&node);
            if (!sprite || names.empty())
                return;
            // With 4 names, 0.5 gives index 2; 1 would give 4 and is held at 3.
            const auto index = std::min(std::size_t(std::max(f, 0.0f) * count), names.size() - 1);
            sprite->setFrame(f == 1 && backToFirst ? names.front() : names[index]);
        });
}

} // namespace engine::action
