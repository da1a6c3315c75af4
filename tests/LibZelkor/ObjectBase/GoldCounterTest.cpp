/*
 * Checks that the label counts up without overshooting and arrives within the same time for gaps
 * of 100, 24,900 and 1.
 */
#include "LibZelkor/ObjectBase/GoldCounter.h"
#include "Data/Messages.h"
#include "GameTest.h"

class GoldCounterTest : public GameTest { };

TEST_F(GoldCounterTest, CountsUpInTheSameTimeWhateverTheGap)
{
    int gold = 0;
    auto* label = add(Label::create());
    GoldCounter::follow(label, add(Node::create()), [&] { return gold; });
    for (int target : {100, 25'000, 25'001}) {
        // Changed before the message is posted, since the counter asks for the amount through its
        // callback.
        gold = target;
        post(messages::updataGold);
        step(0.3f);
        EXPECT_LE(Value(label->text()).toInt(), target);
        step(0.6f);
        EXPECT_EQ(label->text(), std::to_string(target));
    }
    gold = 20; // spent: at once
    post(messages::updataGold);
    EXPECT_EQ(label->text(), "20");
}
