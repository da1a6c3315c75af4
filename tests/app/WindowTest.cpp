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
