#pragma once

#include "LibZelkor/Engine.h"
#include "stage/Node.h"
#include "text/Label.h"

#include <functional>

// Keeps a label at an amount of coins: after "UpdataGold" it counts up in about 0.8 s, whatever the gap, and
// the icon pulses. Less is shown at once.
class GoldCounter {
public:
    // Lives as long as the label.
    static void follow(Label* label, Node* icon, std::function<int()> getGold);

    static int step(int gap); // how far one tick goes
};
