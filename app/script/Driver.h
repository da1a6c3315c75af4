#pragma once

#include "stage/Node.h"

#include <functional>
#include <stdexcept>
#include <string>
#include <string_view>

// What only the game can tell the driver; the game fills it at its launch.
struct DriverHooks {
    std::function<bool(const engine::Node&)> takesPress; // screens refuse presses while they open
    std::function<bool()> takesKey;
    std::function<void()> playTurn; // throws when it may, moves the first pawn it may, else does nothing
};

// Plays like a player: finds things by their names in the layouts, presses, types, waits, and looks at what
// is shown. What it can't do or find in time ends in a Failure that says what was there instead.
class Driver {
public:
    struct Failure : std::runtime_error {
        using runtime_error::runtime_error;
    };

    static DriverHooks hooks;
    static constexpr float patience = 10; // game seconds

    // Lets one frame pass. A program whose clock keeps pace with real time sets its own.
    std::function<void()> frame;

    Driver();
    void tap(std::string_view name);
    void tap(engine::Vec2 point);
    void press(std::string_view name); // the finger stays there until `release`
    void press(engine::Vec2 point);
    void release();
    void type(std::string_view name, std::string_view text); // in place of what stands there
    void typeFrom(std::string_view name, const std::string& file); // what another player has noted there
    void note(std::string_view name, const std::string& file); // the text shown, for another player
    void back(); // the back key
    void wait(float seconds);
    void playUntilView(std::string_view name);
    void playFor(float seconds);

    // A view is shown when a node of that class, or of that name, is.
    void untilView(std::string_view name, float seconds = patience);
    void untilShown(std::string_view name, float seconds = patience);
    void untilFile(const std::string& file, float seconds);
    void untilText(std::string_view name, std::string_view text, float seconds = patience);
    void expectView(std::string_view name) { untilView(name, 0); }
    void expectShown(std::string_view name) { untilShown(name, 0); }
    void expectText(std::string_view name, std::string_view text) { untilText(name, text, 0); }
    void expectHidden(std::string_view name);

    void shot(const std::string& file);
    static const std::string& className(const engine::Node& node);
    static std::string textOf(const engine::Node& node); // of a label, or the first one inside

private:
    void touch(std::string_view name);
    bool playsWithin(float seconds, const std::function<bool()>& condition);
    bool passesWithin(float seconds, const std::function<bool()>& condition);

    engine::Vec2 m_finger;
};
