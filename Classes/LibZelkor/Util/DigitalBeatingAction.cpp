/*
 * Builds a tween that reads its starting number from the label when it begins and writes whole
 * numbers on the way.
 */
#include "LibZelkor/Util/DigitalBeatingAction.h"

#include "stage/ActionStep.h"
#include "text/Label.h"

Action DigitalBeatingAction::create(float seconds, int target, std::function<void()> onScroll)
{
    struct Count {
        int from = 0, shown = 0;
    };
    const auto begin = [](Node& node) {
        const auto* label = dynamic_cast<Label*>(&node);
        const int shown = label ? Value(label->text()).toInt() : 0;
        return Count{shown, shown};
    };
    return action::tween(
        seconds, begin, [target, onScroll = std::move(onScroll)](Node& node, Count& count, float fraction) {
            // Cut towards zero: from 0 to 10, a quarter of the way shows 2. `onScroll` stays
            // silent on frames where the number is the same.
            const int number = int(std::lerp(double(count.from), double(target), double(fraction)));
            if (std::exchange(count.shown, number) != number && onScroll)
                onScroll();
            if (auto* label = dynamic_cast<Label*>(&node))
                label->setText(std::to_string(number));
        });
}
