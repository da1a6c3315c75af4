/*
 * Pushes SDL events into the queue as a desktop would and lets `Window::frame` work them off.
 * Since several events can wait for the same frame, the tests can fix their order exactly and see
 * how the window sorts out keys, typed text and syllables still being composed. The last one
 * follows a touch that is lost with the focus.
 */
#include "Window.h"
#include "GameTest.h"

#include "controls/Button.h"
#include "controls/EditBox.h"

#include <SDL.h>

// What the desktop sends, in the order in which it does, while a text field is edited.
class WindowTest : public GameTest {
protected:
    WindowTest()
    {
        box = add(EditBox::create({400, 80}));
        box->setPosition(300, 600);
        tap({300, 600});
        window.frame(); // starts what events come from
    }

    static void key(SDL_Keycode sign, SDL_Scancode place = {}, int modifiers = 0)
    {
        // The rest of the event is zero, and SDL copies it into its queue, so a local one will do.
        SDL_Event event{.type = SDL_KEYDOWN};
        event.key.keysym = {.scancode = place, .sym = sign, .mod = Uint16(modifiers), .unused = 0};
        SDL_PushEvent(&event);
    }
    static void text(const char* typed)
    {
        SDL_Event event{.type = SDL_TEXTINPUT};
        SDL_strlcpy(event.text.text, typed, sizeof event.text.text);
        SDL_PushEvent(&event);
    }
    static void syllable(const char* underWay)
    {
        SDL_Event event{.type = SDL_TEXTEDITING};
        SDL_strlcpy(event.edit.text, underWay, sizeof event.edit.text);
        SDL_PushEvent(&event);
    }

    Window window{1, 1};
    EditBox* box;
};

TEST_F(WindowTest, ASyllableStandsBeforeTheKeyThatEndsIt)
{
    // The space arrives while a syllable is still under way, and the finished "க" only after it.
    // In the box the syllable must nevertheless stand first.
    syllable("க்");
    syllable("க");
    key(SDLK_SPACE);
    text(" ");
    syllable("");
    syllable("க");
    syllable("");
    text("க");
    window.frame();
    EXPECT_EQ(box->text(), "க ");

    syllable("ம்");
    // The same with backspace: "ம்" is put in first, then loses its last sign, which leaves "ம".
    key(SDLK_BACKSPACE);
    syllable("");
    text("ம்");
    window.frame();
    EXPECT_EQ(box->text(), "க ம");
}

TEST_F(WindowTest, PastesWithAKeyboardWithoutV)
{
    SDL_SetClipboardText("Asha");
    // The key bears न (U+0928) but sits where V would be, and it is the place that counts together
    // with Ctrl. The text event that follows must not be typed as well.
    key(0x928, SDL_SCANCODE_V, KMOD_LCTRL);
    text("न");
    window.frame();
    EXPECT_EQ(box->text(), "Asha");
}

// A gesture of the desktop may take a touch away without a word.
TEST_F(WindowTest, LetsGoOfItsFingersWithTheFocus)
{
    // As large as the stage and above the text field, so that it takes the finger in the middle as
    // well as the mouse, whose position is left at 0, 0.
    auto* button = add(Button::create(Stage::get().designSize()), 1);
    button->setPosition(360, 640);
    int presses = 0;
    button->on(ControlEvent::TouchUpInside, [&](Ref*, ControlEvent) { ++presses; });
    const auto send = [&](SDL_Event event) {
        SDL_PushEvent(&event);
        window.frame();
    };
    const auto finger = [](SDL_EventType type, SDL_FingerID id) {
        SDL_Event event{.type = Uint32(type)};
        event.tfinger.fingerId = id;
        // SDL gives the place of a finger as a fraction of the window, here its middle.
        event.tfinger.x = event.tfinger.y = 0.5f;
        return event;
    };
    const auto mouse = [](SDL_EventType type) {
        SDL_Event event{.type = Uint32(type)};
        event.button.button = SDL_BUTTON_LEFT;
        return event;
    };
    SDL_Event focusLost{.type = SDL_WINDOWEVENT};
    focusLost.window.event = SDL_WINDOWEVENT_FOCUS_LOST;

    const std::array touches{std::pair{finger(SDL_FINGERDOWN, 1), finger(SDL_FINGERUP, 1)},
        std::pair{mouse(SDL_MOUSEBUTTONDOWN), mouse(SDL_MOUSEBUTTONUP)}};
    for (const auto& [down, up] : touches) {
        presses = 0;
        send(down);
        EXPECT_TRUE(button->isPressed());
        send(focusLost);
        EXPECT_FALSE(button->isPressed());
        send(up); // it comes after all
        EXPECT_EQ(presses, 0);
        // A new finger must count at once: the lost touch may not keep the button occupied.
        send(finger(SDL_FINGERDOWN, 2));
        send(finger(SDL_FINGERUP, 2));
        EXPECT_EQ(presses, 1);
    }
}
