#pragma once

#include "LibZelkor/Engine.h"
#include "stage/Node.h"
#include "text/Label.h"

#include <cstdint>
#include <functional>

// Keeps a label at an amount of coins: after "UpdataGold" it counts up in about 0.8 s, whatever the gap, and
// the icon pulses. Less is shown at once.
class GoldCounter {
public:
    // Lives as long as the label.
    static void follow(Label* label, Node* icon, std::function<std::int64_t()> getGold);

    static std::int64_t step(std::int64_t gap); // how far one tick goes
};
