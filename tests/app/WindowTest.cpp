#include "Window.h"
#include "GameTest.h"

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
    key(SDLK_BACKSPACE);
    syllable("");
    text("ம்");
    window.frame();
    EXPECT_EQ(box->text(), "க ம");
}

TEST_F(WindowTest, PastesWithAKeyboardWithoutV)
{
    SDL_SetClipboardText("Asha");
    key(0x928, SDL_SCANCODE_V, KMOD_LCTRL);
    text("न");
    window.frame();
    EXPECT_EQ(box->text(), "Asha");
}

// A gesture of the desktop may take a touch away without a word.
TEST_F(WindowTest, LetsGoOfItsFingersWithTheFocus)
{
    auto* button = add(Button::create(Stage::get().designSize()), 1);
    button->setPosition(360, 640);
    int presses = 0;
    button->on(ControlEvent::TouchUpInside, [&](Ref*, ControlEvent) { ++presses; });
    const auto send = [&](Uint32 type, SDL_FingerID finger) {
        SDL_Event event{.type = type};
        if (type == SDL_WINDOWEVENT) {
            event.window.event = SDL_WINDOWEVENT_FOCUS_LOST;
        } else if (type == SDL_MOUSEBUTTONDOWN || type == SDL_MOUSEBUTTONUP) {
            event.button.button = SDL_BUTTON_LEFT;
        } else {
            event.tfinger.fingerId = finger;
            event.tfinger.x = event.tfinger.y = 0.5f;
        }
        SDL_PushEvent(&event);
        window.frame();
    };
    for (const auto& [down, up] :
        {std::pair{SDL_FINGERDOWN, SDL_FINGERUP}, {SDL_MOUSEBUTTONDOWN, SDL_MOUSEBUTTONUP}}) {
        presses = 0;
        send(down, 1);
        EXPECT_TRUE(button->isPressed());
        send(SDL_WINDOWEVENT, 0);
        EXPECT_FALSE(button->isPressed());
        send(up, 1); // it was there after all
        EXPECT_EQ(presses, 0);
        send(down, 2);
        send(up, 2);
        EXPECT_EQ(presses, 1);
    }
}
