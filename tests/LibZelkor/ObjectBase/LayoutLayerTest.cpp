/*
 * Checks for each status a press can have whether the next press is accepted at once and a quarter
 * of a second later.
 */
#include "LibZelkor/ObjectBase/LayoutLayer.h"

#include "GameTest.h"

class LayoutLayerTest : public GameTest { };

TEST_F(LayoutLayerTest, APressRefusesFurtherOnesAsItsStatusSays)
{
    struct Case {
        BNTStauts status;
        bool isAcceptedAtOnce, isAcceptedSoon;
    };
    // A number outside the listed ones must behave like Keep.
    constexpr auto unknown = BNTStauts(7);
    for (const auto& [status, isAcceptedAtOnce, isAcceptedSoon] : {
             Case{BNTStauts::Pause, false, true},
             Case{BNTStauts::Lock, false, false},
             Case{BNTStauts::PauseScreen, false, true},
             Case{BNTStauts::Keep, true, true},
             Case{unknown, true, true},
         }) {
        SCOPED_TRACE(int(status));
        // A new layer for each case, or the Lock would spoil those after it.
        auto* screen = add(createObject<LayoutLayer>());
        const auto press = [screen](BNTStauts status) {
            return screen->isTouchUpInside(nullptr, ControlEvent::TouchUpInside, status);
        };
        frames();
        EXPECT_TRUE(press(status));
        // Tested with Keep, as that press adds no refusal of its own.
        EXPECT_EQ(press(BNTStauts::Keep), isAcceptedAtOnce);
        step(0.25f);
        EXPECT_EQ(press(BNTStauts::Keep), isAcceptedSoon);
    }
}
