/*
 * Carries out a script's commands on the stage, with a finger and in game time. What may need time
 * goes through passesWithin, which lets frames pass until a condition holds or the time is over;
 * the caller then throws a Failure that says what is shown instead. The finger is always number 0,
 * and m_finger remembers where it went down, so that release lifts it there. The game's hooks can
 * refuse a press or a key.
 */
#include "script/Driver.h"

#include "controls/Button.h"
#include "controls/EditBox.h"
#include "stage/Stage.h"
#include "text/Label.h"

#include <cxxabi.h>
#include <filesystem>
#include <fstream>
#include <memory>
#include <typeindex>
#include <unordered_map>

using namespace engine;

DriverHooks Driver::hooks;

namespace {

Stage& stage() { return Stage::get(); }

bool isViewShown(std::string_view name)
{
    for (Node* node : stage().allShown())
        if (node->name() == name || Driver::className(*node) == name)
            return true;
    return false;
}

// Inside a node too: layouts name the holder, code puts the control into it.
template <class T> const T* findInside(const Node& node)
{
    // The node itself comes first, then its visible children in depth, so the first match in their
    // order wins. Whether the outermost node is visible is left to the caller.
    if (auto* match = dynamic_cast<const T*>(&node))
        return match;
    for (const auto& child : node.children())
        if (auto* match = child->isVisible() ? findInside<T>(*child) : nullptr)
            return match;
    return nullptr;
}

std::string shownNames()
{
    std::string names;
    for (Node* node : stage().allShown())
        if (!node->name().empty())
            names += (names.empty() ? "" : ", ") + node->name();
    return names.empty() ? "nothing that has a name" : names;
}

Vec2 middle(const Node& node) { return node.toStage({node.size().width / 2, node.size().height / 2}); }

// True when the finger went down on the node itself, and not on something that lies above it.
bool press(const Node& node)
{
    auto* button = findInside<Button>(node);
    // A hook that is not set refuses nothing.
    if (!button || !button->isEnabled() || (Driver::hooks.takesPress && !Driver::hooks.takesPress(*button)))
        return false;
    // The touch itself is the test, as the stage decides who gets it. If the button is not pressed
    // afterwards, something else took the touch, and cancelling keeps that from being tapped.
    stage().touchBegan(0, middle(*button));
    if (button->isPressed())
        return true;
    stage().touchCancelled(0);
    return false;
}

} // namespace

// Kept: a script asks in each picture for all that is shown.
const std::string& Driver::className(const Node& node)
{
    static std::unordered_map<std::type_index, std::string> names;
    // typeid of a reference gives the real class of the node, not Node. The returned reference
    // stays good while the map grows, since its elements don't move.
    const auto [known, isNew] = names.try_emplace(typeid(node));
    if (isNew) {
        int status = 0;
        // The demangled name comes from malloc, hence std::free. It is null on failure, and then
        // the class name is empty.
        std::unique_ptr<char, void (*)(void*)> name(
            abi::__cxa_demangle(typeid(node).name(), nullptr, nullptr, &status), std::free);
        known->second = name ? name.get() : "";
    }
    return known->second;
}

Driver::Driver()
    : frame([] { stage().step(); })
{
}

bool Driver::passesWithin(float seconds, const std::function<bool()>& condition)
{
    // The condition is asked before the clock, so 0 seconds still means one look, without a frame;
    // the expect functions rest on this. It is asked once for each frame, and may therefore act as
    // well, as in touch and playsWithin.
    for (double end = stage().time() + seconds; !condition(); frame())
        if (stage().time() >= end)
            return false;
    return true;
}

void Driver::touch(std::string_view name)
{
    // Each try is a real press, so a button that is disabled or covered for now is tried again in
    // the next frame. On success the finger stays down.
    bool pressed = passesWithin(patience, [&] {
        RefPtr<Node> node = stage().findShown(name);
        if (!node || !::press(*node))
            return false;
        m_finger = middle(*findInside<Button>(*node));
        return true;
    });
    if (!pressed)
        throw Failure(stage().findShown(name) ? "it is shown, but can't be pressed"
                                              : "it is not shown, but " + shownNames());
}

void Driver::tap(std::string_view name)
{
    touch(name);
    release();
}

void Driver::tap(Vec2 point)
{
    stage().touchBegan(0, point);
    m_finger = point;
    release();
}

void Driver::press(std::string_view name)
{
    // Unlike in tap, a frame passes with the finger down.
    touch(name);
    frame();
}

void Driver::press(Vec2 point)
{
    m_finger = point;
    stage().touchBegan(0, point);
    frame();
}

void Driver::release()
{
    stage().touchEnded(0, m_finger);
    frame();
}

void Driver::type(std::string_view name, std::string_view text)
{
    untilShown(name);
    // Holding a reference keeps the box alive through the frames that pass below, even if its
    // screen closes.
    RefPtr<EditBox> box = const_cast<EditBox*>(findInside<EditBox>(*stage().findShown(name)));
    if (!box)
        throw Failure("there is no edit box");
    // The tap lets a frame pass before the box is asked whether it is being edited.
    const auto reaches = [&] { // not while a dialog lies above it
        tap(middle(*box));
        return box->isEditing();
    };
    if (!passesWithin(patience, reaches))
        throw Failure("the edit box can't be reached");
    while (!box->text().empty())
        box->eraseLast();
    box->type(text);
    frame();
}

void Driver::typeFrom(std::string_view name, const std::string& file)
{
    std::string text;
    // Only the first line counts, without its line break.
    std::getline(std::ifstream(file), text);
    type(name, text);
}

// Whole, or not there at all: the other one may look at any time.
void Driver::note(std::string_view name, const std::string& file)
{
    untilShown(name);
    // The stream is a temporary, so the file is written and closed at the end of this statement,
    // before it gets its final name.
    std::ofstream(file + ".new") << textOf(*stage().findShown(name)) << '\n';
    std::filesystem::rename(file + ".new", file);
}

void Driver::untilFile(const std::string& file, float seconds)
{
    if (!passesWithin(seconds, [&] { return std::filesystem::exists(file); }))
        throw Failure("there is no such file");
}

void Driver::back()
{
    if (!passesWithin(patience, [] { return !hooks.takesKey || hooks.takesKey(); }))
        throw Failure("the screen takes no key");
    stage().keyPressed(Key::Back);
    frame();
    stage().keyReleased(Key::Back);
    frame();
}

void Driver::wait(float seconds)
{
    // The condition never holds, so the whole time passes; the result says nothing here.
    passesWithin(seconds, [] { return false; });
}

void Driver::playUntilView(std::string_view name)
{
    constexpr float longestGame = 3600;
    if (!playsWithin(longestGame, [&] { return isViewShown(name); }))
        throw Failure("it has not opened in an hour, but there is " + shownNames());
}

void Driver::playFor(float seconds)
{
    playsWithin(seconds, [] { return false; });
}

bool Driver::playsWithin(float seconds, const std::function<bool()>& condition)
{
    if (!hooks.playTurn)
        throw Failure("there is no game to play");
    // The goal is checked before each turn, so nothing more is played once it is reached. The
    // false after a turn lets a frame pass.
    return passesWithin(seconds, [&] {
        if (condition())
            return true;
        hooks.playTurn();
        return false;
    });
}

void Driver::untilView(std::string_view name, float seconds)
{
    if (!passesWithin(seconds, [&] { return isViewShown(name); }))
        throw Failure("it is not open, but there is " + shownNames());
}

void Driver::untilShown(std::string_view name, float seconds)
{
    if (!passesWithin(seconds, [&] { return stage().findShown(name) != nullptr; }))
        throw Failure("it is not shown, but " + shownNames());
}

void Driver::untilText(std::string_view name, std::string_view text, float seconds)
{
    // Being shown and having the right text each get the full time: with 10 seconds it can take
    // nearly 20 until a failure.
    untilShown(name, seconds);
    bool reads = passesWithin(seconds, [&] {
        auto* node = stage().findShown(name);
        return node && textOf(*node) == text;
    });
    if (!reads) {
        auto* node = stage().findShown(name);
        throw Failure(node ? "it reads \"" + textOf(*node) + "\"" : "it is not shown any more");
    }
}

void Driver::expectHidden(std::string_view name)
{
    if (stage().findShown(name) || isViewShown(name))
        throw Failure("it is shown");
}

void Driver::shot(const std::string& file)
{
    if (!stage().capture(file))
        throw Failure("the picture can't be saved");
}

std::string Driver::textOf(const Node& node)
{
    // An edit box goes before a label, so a node with both answers with the box's text. With
    // neither, the text is empty.
    if (auto* box = findInside<EditBox>(node))
        return box->text();
    auto* label = findInside<Label>(node);
    return label ? label->text() : "";
}
