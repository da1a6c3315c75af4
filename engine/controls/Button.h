#pragma once

#include "controls/Control.h"
#include "draw/Sprite.h"
#include "text/Label.h"

#include <array>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

enum class ButtonState { Normal, Pressed, Selected, Disabled };

// Fires when a finger that went down on it is lifted inside it. Without backgrounds it is a bare touch area.
class Button : public Control {
public:
    Button();
    static RefPtr<Button> create(Size touchArea = {});
    bool init() override;

    NineSlice* background(ButtonState state) const;
    void setBackground(ButtonState state, RefPtr<NineSlice> background); // follows the button's size
    bool setFrame(ButtonState state, std::string_view frameName);
    Label* title() const { return m_title; } // none until there is a text
    std::string titleText() const;
    void setTitleText(std::string_view text);
    void setTitleOffset(Vec2 offset); // from the middle: a face stands higher than its button's middle
    void setTitleColor(ButtonState state, Color3 color);

    void setZoomWhenPressed(bool zoom) { m_zoom = zoom; }
    // How much lower title and children stand while pressed.
    void setSink(float distance) { m_sink = distance; }
    void setSound(std::string name) { m_sound = std::move(name); } // "" = silent
    bool isPressed() const { return m_pressed; }

    void setSize(Size size) override;
    void setEnabled(bool enabled) override;
    void setSelected(bool selected) override;
    void setGray(bool gray) override; // all its backgrounds
    void setColor(Color3 color) override;
    void onExit() override;
    void visit(Renderer&, const Transform& parentTransform, float opacity) override;

    // One button at a time is pressed; this lets it go without an event.
    static void releaseAll();
    // A double tap is meant for one button: the second tap comes soon after its press, and at the same place.
    static bool isSecondTap(const Touch& touch);
    // Called when a second tap has ended on a dialog that opened at that time. If the press has opened it,
    // the next tap is a second one, too: whoever goes on tapping still means the button. If the press has
    // only uncovered it, the next tap counts: who closes one after the other need not wait.
    static void prolongPress(double opened);
    // A touch that has closed a dialog is a press, too, and its second tap spares what lay below.
    static void countAsPress(const Touch& touch);
    // Plays a button's sound before its handlers run, the usual one if it names none; set by the game.
    static void setSoundPlayer(std::function<void(const std::string& name)> player, std::string usual = {});

private:
    void listenToFingers();
    void setPressed(bool pressed);
    void finish(const Touch& touch);
    bool holds(const Touch& touch) const;
    ButtonState state() const;
    void showState();
    void placeTitle();
    Transform pressedTransform() const; // what being pressed does to the title and the children

    std::array<RefPtr<NineSlice>, 4> m_backgrounds;
    std::array<std::optional<Color3>, 4> m_titleColors;
    RefPtr<Label> m_title;
    Vec2 m_titleOffset;
    std::optional<std::string> m_sound; // none: the usual one
    float m_sink = 8;
    bool m_zoom = false;
    bool m_pressed = false;
};

} // namespace engine
