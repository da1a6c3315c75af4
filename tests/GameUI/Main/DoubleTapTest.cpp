// A double tap is one press, and so is the haste of a child.
#include "GameTest.h"
#include "Service/Game/Screens.h"

namespace {

class DoubleTapTest : public GameTest {
protected:
    DoubleTapTest()
    {
        screens::home();
        step(2); // its entrance
    }
    static bool isMenuOpen() { return Stage::get().findShown("mailControl"); }
};

} // namespace

TEST_F(DoubleTapTest, LeavesWhatItHasOpened)
{
    constexpr Vec2 beside{360, 1270};
    const std::pair<const char*, std::function<bool()>> cases[]{
        {"addCoinControl", [] { return screens::notice.shown() != nullptr; }}, // there is no line
        {"onSettings", [] { return screens::settings.shown() != nullptr; }},
        {"stuffButtonControl", isMenuOpen},
    };
    for (const auto& [button, isOpen] : cases)
        for (const float pause : {0.05f, 0.15f, 0.25f})
            for (const int taps : {2, 3, 6}) {
                SCOPED_TRACE(button + (" " + std::to_string(taps)) + " times, " + std::to_string(pause));
                const Node* node = find(button);
                const Vec2 place = node->toStage({node->size().width / 2, node->size().height / 2});
                for (int i = 0; i < taps; ++i) {
                    tap(place);
                    EXPECT_TRUE(isOpen()) << i;
                    step(pause);
                }
                step(0.5f);
                tap(beside);
                step(0.5f);
                EXPECT_FALSE(isOpen());
            }
}
