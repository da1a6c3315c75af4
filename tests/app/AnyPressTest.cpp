/*
 * Plays at random through the whole app, once for each of six seeds, then checks that the back key
 * still leads to the home screen. Presses go through the stage as real touches, so a covered
 * button is not reached. Between them come back keys, stretches of play and pauses, all drawn from
 * the seeded dice, so that a failing seed can be run again.
 */
#include "GameTest.h"
#include "Service/Game/Screens.h"
#include "script/Player.h"

#include "GameUI/Main/MainLayer.h"
#include "Service/Game/SceneManager.h"
#include "base/Random.h"
#include "controls/Button.h"

// A child with the phone: presses whatever lies on top, goes back, throws some dice.
class AnyPressTest : public GameTest, public testing::WithParamInterface<int> {
protected:
    void pressSomething()
    {
        // Held by RefPtr, because a touch may remove a button from the stage while the list is
        // still in use.
        std::vector<RefPtr<Button>> buttons;
        for (Node* node : Stage::get().allShown())
            if (auto* button = dynamic_cast<Button*>(node))
                buttons.emplace_back(button);
        for (int attempt = 0; attempt < 20 && !buttons.empty(); ++attempt) {
            const auto& button = buttons[std::size_t(random::number(0, int(buttons.size()) - 1))];
            const Vec2 middle = button->toStage({button->size().width / 2, button->size().height / 2});
            Stage::get().touchBegan(0, middle);
            // Asked between down and up: only the button that took the touch is pressed. If
            // something else lay on top, another one is drawn, 20 times at most. The finger is
            // lifted in either case.
            const bool isReached = button->isPressed();
            Stage::get().touchEnded(0, middle);
            if (isReached)
                return;
        }
    }

    void goBack()
    {
        Stage::get().keyPressed(Key::Back);
        Stage::get().keyReleased(Key::Back);
    }

    void play(int frameCount)
    {
        for (int i = 0; i < frameCount; ++i) {
            playTurn();
            frames();
        }
    }
};

// The end is left out, so this gives 1 to 6: each number is both the seed and the language.
INSTANTIATE_TEST_SUITE_P(Players, AnyPressTest, testing::Range(1, 7));

TEST_P(AnyPressTest, WhateverIsPressedTheWayHomeStaysOpen)
{
    random::seed(std::uint32_t(GetParam()));
    speak(GetParam());
    screens::home();
    for (int i = 0; i < 600; ++i) {
        pressSomething();
        if (random::number(1, 20) == 1)
            goBack();
        if (random::number(1, 8) == 1)
            play(600);
        // A pause of 0 frames puts two presses into the same frame.
        frames(random::number(0, 40));
    }
    const auto isHome = [] {
        return SceneManager::isNodeAlreadyAdded<MainLayer>()
            && !SceneManager::getInstance()->isHaveViewData();
    };
    for (int i = 0; i < 20 && !isHome(); ++i) {
        goBack();
        step(1);
        // In the order in which the questions come: leaving first, saving after it. `findShown` is
        // asked beforehand, since `tap` counts a missing node as a failure.
        for (const char* leave : {"okayControl", "noControl"}) { // sure; no, it need not be saved
            if (Stage::get().findShown(leave) && !SceneManager::isNodeAlreadyAdded<MainLayer>())
                tap(leave);
            step(1);
        }
    }
    EXPECT_TRUE(isHome());
}
