/*
 * Turns SDL's events into touches, keys and text for the stage. Positions of mouse and fingers
 * become fractions of the window first and stage units after that, by way of the picture's
 * rectangle. Text can come finished or as a syllable still being composed, and a key or a change
 * of field may settle that syllable before the input method delivers it; m_composed and m_taken
 * keep it from being written twice. A touch is followed only if it began on the picture, so later
 * moves and releases are checked against m_isPressed and m_fingers.
 */
#include "Window.h"

#include "controls/EditBox.h"
#include "controls/ScrollView.h"
#include "stage/Stage.h"

#include <SDL.h>
#include <algorithm>
#include <memory>

using namespace engine;

namespace {

Stage& stage() { return Stage::get(); }

Size windowSize()
{
    int width = 1, height = 1;
    SDL_GetWindowSize(SDL_GL_GetCurrentWindow(), &width, &height);
    return {float(width), float(height)};
}

// The window counts y downwards and the stage upwards, hence the 1 minus. With a picture that
// starts at 0.1 and is 0.8 high, and a design 1000 high, y = 0.3 gives (1 - 0.2 / 0.8) * 1000 =
// 750. Nothing is clamped: a point beside the picture lies outside the design size.
Vec2 onStage(float x, float y) // parts of the window from its upper left corner
{
    const Rect picture = stage().pictureInWindow();
    const Size design = stage().designSize();
    return {(x - picture.origin.x) / picture.size.width * design.width,
        (1 - (y - picture.origin.y) / picture.size.height) * design.height};
}

Vec2 onStage(int x, int y) { return onStage(float(x) / windowSize().width, float(y) / windowSize().height); }

bool isOnPicture(Vec2 point) { return Rect{{}, stage().designSize()}.contains(point); }

// The way back from onStage. It starts from the part's top edge, because an SDL rectangle hangs
// from its upper left corner.
SDL_Rect inWindow(const Rect& part) // of the stage
{
    const Rect picture = stage().pictureInWindow();
    const Size design = stage().designSize(), window = windowSize();
    const float perUnitX = picture.size.width * window.width / design.width;
    const float perUnitY = picture.size.height * window.height / design.height;
    return {int(picture.origin.x * window.width + part.left() * perUnitX),
        int(picture.origin.y * window.height + (design.height - part.top()) * perUnitY),
        int(part.size.width * perUnitX), int(part.size.height * perUnitY)};
}

// The place of V, too: keyboards of other scripts have none.
bool isPaste(const SDL_Keysym& key)
{
    // A Latin layout that has another letter at the place of V keeps that letter's own shortcut;
    // only symbols above this limit are judged by place.
    constexpr int lastLatin = 0x7F;
    return key.mod & KMOD_CTRL
        && (key.sym == SDLK_v || (key.sym > lastLatin && key.scancode == SDL_SCANCODE_V));
}

void paste(EditBox& box)
{
    // SDL hands over a copy that the caller must release with SDL_free.
    const std::unique_ptr<char, void (*)(void*)> text(SDL_GetClipboardText(), SDL_free);
    box.type(text.get());
}

} // namespace

void Window::handle(const SDL_Event& event)
{
    auto* box = EditBox::editing();
    switch (event.type) {
    case SDL_QUIT:
        m_closed = true;
        break;
    case SDL_WINDOWEVENT:
        handleWindow(event.window);
        break;
    case SDL_MOUSEBUTTONDOWN:
        if (const Vec2 point = onStage(event.button.x, event.button.y);
            event.button.button == SDL_BUTTON_LEFT && isOnPicture(point)) {
            m_isPressed = true;
            stage().touchBegan(0, point);
        }
        break;
    case SDL_MOUSEMOTION:
        // A drag goes on beside the picture as long as it began on it.
        if (m_isPressed)
            stage().touchMoved(0, onStage(event.motion.x, event.motion.y));
        break;
    case SDL_MOUSEBUTTONUP:
        // Reading the mark also clears it, so a release whose press was beside the picture, or was
        // cancelled since, doesn't reach the stage.
        if (event.button.button == SDL_BUTTON_LEFT && std::exchange(m_isPressed, false))
            stage().touchEnded(0, onStage(event.button.x, event.button.y));
        break;
    case SDL_MOUSEWHEEL:
        handleWheel(event.wheel);
        break;
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP:
        handleFinger(event.tfinger);
        break;
    case SDL_KEYDOWN:
    case SDL_KEYUP:
        handleKey(event.key);
        break;
    case SDL_TEXTINPUT:
        // The field has this text from takeSyllable already, so the late delivery is dropped,
        // once.
        if (m_taken == event.text.text)
            m_taken.clear();
        else if (box && !m_isShortcut)
            box->type(event.text.text);
        break;
    case SDL_TEXTEDITING:
        compose(event.edit.text);
        break;
    case SDL_TEXTEDITING_EXT: // a longer one
        compose(event.editExt.text);
        // The longer text comes in memory of its own that the receiver frees; compose has copied
        // it by now.
        SDL_free(event.editExt.text);
        break;
    }
}

void Window::compose(const char* text)
{
    m_composed = text;
    if (!m_composed.empty() && m_composed != m_taken) // a new one: nothing is handed over any more
        m_taken.clear();
    if (auto* box = EditBox::editing())
        box->compose(m_composed);
}

// A key that the input method lets through ends the syllable, but comes before it.
void Window::takeSyllable()
{
    // With no syllable under way this empties m_taken too, so the next letter is not mistaken for
    // a late delivery.
    m_taken = std::exchange(m_composed, {});
    if (auto* box = EditBox::editing(); box && !m_taken.empty())
        box->type(m_taken);
}

void Window::handleWheel(const SDL_MouseWheelEvent& wheel)
{
    constexpr float notch = 120; // of the stage
    ScrollView::turnWheel(
        onStage(wheel.mouseX, wheel.mouseY), Vec2{-wheel.preciseX, -wheel.preciseY} * notch);
}

void Window::handleFinger(const SDL_TouchFingerEvent& touch)
{
    const Vec2 point = onStage(touch.x, touch.y);
    if (touch.type == SDL_FINGERDOWN) {
        if (isOnPicture(point))
            stage().touchBegan(fingerNumber(touch.fingerId), point);
    } else if (const auto finger = m_fingers.find(touch.fingerId); finger == m_fingers.end()) {
        return; // it came down beside the picture
    } else if (touch.type == SDL_FINGERMOTION) {
        stage().touchMoved(finger->second, point);
    } else {
        const int number = finger->second;
        // The number was copied out first, since erasing makes the iterator invalid.
        m_fingers.erase(finger);
        stage().touchEnded(number, point);
    }
}

// A gesture of the desktop takes a touch away without a word, and one that never ends holds its button.
void Window::cancelFingers()
{
    if (std::exchange(m_isPressed, false))
        stage().touchCancelled(0);
    // The map is emptied before the stage hears of it; a later move or lift of these fingers finds
    // no entry and is ignored.
    for (const auto& [id, number] : std::exchange(m_fingers, {}))
        stage().touchCancelled(number);
}

int Window::fingerNumber(SDL_FingerID id)
{
    if (auto known = m_fingers.find(id); known != m_fingers.end())
        return known->second;
    int number = 0;
    // With 0 and 2 in use, a new finger gets 1.
    while (std::ranges::any_of(m_fingers, [&](const auto& finger) { return finger.second == number; }))
        ++number;
    return m_fingers[id] = number;
}

void Window::handleKey(const SDL_KeyboardEvent& key)
{
    bool pressed = key.type == SDL_KEYDOWN;
    auto* box = EditBox::editing();
    const bool isSign = pressed && !(key.keysym.sym & SDLK_SCANCODE_MASK); // unlike Shift and arrows
    if (isSign)
        takeSyllable();
    // The text of a key follows its key event, so the mark is set here and read at SDL_TEXTINPUT.
    // Letting a key go clears it.
    m_isShortcut = isSign && key.keysym.mod & KMOD_CTRL;
    if (box && pressed && isPaste(key.keysym))
        return paste(*box);
    switch (key.keysym.sym) {
    case SDLK_ESCAPE:
    case SDLK_AC_BACK:
        // A held key repeats its press; the stage gets one press and one release.
        if (key.repeat)
            break;
        if (pressed)
            stage().keyPressed(Key::Back);
        else
            stage().keyReleased(Key::Back);
        break;
    case SDLK_BACKSPACE:
        if (box && pressed)
            box->eraseLast();
        break;
    case SDLK_RETURN:
    case SDLK_KP_ENTER:
        if (box && pressed)
            box->pressReturn();
        break;
    }
}

// A phone shows its keyboard while text input is on. An input method opens its choices beside the caret.
void Window::followEditing()
{
    const auto* box = EditBox::editing();
    // The old pointer is only compared and never followed, for its field may be gone. Going
    // straight from one field to another also switches text input off and on.
    if (const auto* last = std::exchange(m_edited, box); last != box) {
        // The syllable belonged to the field that was left. If it is still handed over, it must
        // not land in the new one.
        if (last)
            m_taken = std::exchange(m_composed, {});
        SDL_StopTextInput();
        if (box)
            SDL_StartTextInput();
    }
    if (!box)
        return;
    const SDL_Rect caret = inWindow(box->caretOnStage()), last = std::exchange(m_caret, caret);
    if (!SDL_RectEquals(&caret, &last))
        SDL_SetTextInputRect(&caret);
}
