/*
 * Turns a jump in an amount into a run of small ticks on a label. The label's own text is the
 * record of what is shown, read back at each tick, so a message in mid-count goes on from there.
 */
#include "LibZelkor/ObjectBase/GoldCounter.h"

#include "LibZelkor/Messages.h"

namespace {

constexpr const char* counting = "UpdataGold";

std::int64_t shownBy(const Label& label) { return Value(label.text()).toInt64(); }
void show(Label& label, std::int64_t gold) { label.setText(std::to_string(gold)); }

void pulse(Node& icon, float scale)
{
    const auto beat = [scale](float seconds, float more) {
        return action::sequence(
            action::scaleTo(seconds, scale * (1 + more)), action::scaleTo(seconds, scale));
    };
    // An interrupted beat leaves the icon at some size in between. At scale 1 it swells to 1.2,
    // then to 1.1, in 0.5 s altogether.
    icon.stopAllActions();
    icon.setScale(scale);
    icon.run(action::sequence(beat(0.15f, 0.2f), beat(0.1f, 0.1f)));
}

void countUp(Label& label, std::int64_t target)
{
    constexpr float whole = 0.8f;
    // A dry run with the same steps counts the ticks: a gap of 250 takes 99, 99 and 52 ones, so 54
    // ticks about 0.015 s apart. The target must lie above the shown amount, or this stays 0 and
    // divides below.
    int ticks = 0;
    for (std::int64_t gap = target - shownBy(label); gap > 0; gap -= GoldCounter::step(gap))
        ++ticks;
    label.cancel(counting);
    label.every(counting, whole / float(ticks), [&label, target](float) {
        const std::int64_t shown = shownBy(label);
        if (shown >= target)
            return label.cancel(counting);
        show(label, shown + GoldCounter::step(target - shown));
    });
}

} // namespace

std::int64_t GoldCounter::step(std::int64_t gap)
{
    constexpr std::int64_t aFortune = 1'000'000;
    return gap > aFortune ? gap / 100 : gap > 10000 ? 9999 : gap > 1000 ? 999 : gap > 100 ? 99 : 1;
}

void GoldCounter::follow(Label* label, Node* icon, std::function<std::int64_t()> getGold)
{
    show(*label, getGold());
    observe(label, messages::updataGold,
        [label, icon = WeakPtr<Node>(icon), scale = icon->scale(), getGold = std::move(getGold)] {
            const std::int64_t target = getGold();
            if (shownBy(*label) >= target) {
                label->cancel(counting);
                return show(*label, target);
            }
            countUp(*label, target);
            if (icon)
                pulse(*icon.get(), scale);
        });
}
