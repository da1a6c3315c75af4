/*
 * Turns touches into button events and shows the button's state through backgrounds, title colour
 * and a transform applied while drawing. A finger going down claims the shared s_held, its moves
 * switch the pressed look, and lifting it inside leads through finish to the sound and
 * TouchUpInside. finish also records the press in s_last, by which the next touch is judged: the
 * second half of a double tap must not hit a button that has just come to light. Changes of state
 * end in showState, changes of size in placeTitle.
 */
#include "controls/Button.h"

#include "stage/Stage.h"

namespace engine {

namespace {
constexpr float zoomFactor = 0.94f;
constexpr float titleMargin = 12;
constexpr int backgroundZ = -1;

WeakPtr<Button> s_held; // the one that a finger went down on
std::function<void(const std::string&)> s_playSound;
std::string s_usualSound;

// The last press that has counted.
struct Press {
    WeakPtr<Button> button;
    Vec2 point;
    double time = -1;
    // Starts equal to `time` when only the first three members are given; prolongPress then moves
    // it alone.
    double lastTap = time; // of those that count with it
} s_last;

// Registered during static initialisation; the constant exists only to run this call, so that no
// press is remembered beyond its stage.
[[maybe_unused]] const bool closesWithStage = (Stage::onClose([] { s_last = {}; }), true);

// When its button has gone with the first tap, or lies below what that has opened, the second one spares what
// is there now. A button that the finger reaches again hears it.
bool isOutOfReach(const Button& touched)
{
    const auto button = s_last.button.lock();
    // The same button is always within reach. An empty pointer, left by a destroyed button or by
    // countAsPress, puts every other button out of reach.
    return button.get() != &touched && (!button || Stage::get().nodeAt(s_last.point) != button.get());
}

std::size_t slot(ButtonState state) { return std::size_t(state); }
} // namespace

Button::Button() { setAnchor({0.5f, 0.5f}); }

RefPtr<Button> Button::create(Size touchArea)
{
    auto button = createObject<Button>();
    if (button)
        button->setSize(touchArea);
    return button;
}

bool Button::init()
{
    listenToFingers();
    return true;
}

void Button::listenToFingers()
{
    auto listener = TouchListener::create();
    listener->began = [this](const Touch& touch) {
        // s_held is weak, so a button destroyed under the finger does not block the others.
        if (!isEnabled() || !holds(touch) || s_held || (isSecondTap(touch) && isOutOfReach(*this)))
            return false;
        s_held = this;
        setPressed(true);
        send(ControlEvent::TouchDown);
        return true;
    };
    // Sliding off only drops the pressed look; s_held stays, so sliding back presses the button
    // again.
    listener->moved = [this](const Touch& touch) {
        if (s_held.get() == this)
            setPressed(holds(touch));
    };
    listener->ended = [this](const Touch& touch) {
        if (s_held.get() == this)
            finish(touch);
    };
    listener->cancelled = [this](const Touch&) {
        if (s_held.get() == this)
            releaseAll();
    };
    listen(listener);
}

void Button::finish(const Touch& touch)
{
    // Let go first, so that the handlers find the button unpressed and s_held free.
    releaseAll();
    if (!isEnabled() || !holds(touch))
        return;
    // Keeps the button alive if the sound player drops the last other share before send takes its
    // own.
    RefPtr<Button> self(this);
    // Recorded before the handlers run, so a dialog they open is no older than the press, which is
    // what prolongPress compares.
    s_last = {WeakPtr<Button>(this), touch.point, Stage::get().time()};
    if (const std::string sound = m_sound.value_or(s_usualSound); s_playSound && !sound.empty())
        s_playSound(sound);
    send(ControlEvent::TouchUpInside);
}

bool Button::holds(const Touch& touch) const { return Rect{{}, size()}.contains(touch.pointIn(*this)); }

void Button::releaseAll()
{
    // s_held is emptied before the look changes, while the locked pointer keeps the button alive.
    if (auto held = s_held.lock()) {
        s_held = nullptr;
        held->setPressed(false);
    }
}

bool Button::isSecondTap(const Touch& touch)
{
    constexpr double pause = 0.3;
    constexpr float fingertip = 60;
    // Measured from where the earlier finger was lifted to where this one went down. A tap 0.2
    // later and 50 away is a second one; at exactly 0.3 or 60 it is not.
    return Stage::get().time() - s_last.lastTap < pause && touch.start.distance(s_last.point) < fingertip;
}

void Button::prolongPress(double opened)
{
    // Only lastTap moves. After a press at 10 that opened a dialog, a second tap ending at 10.2
    // keeps taps before 10.5 second ones; a dialog opened at 8 changes nothing.
    if (opened >= s_last.time)
        s_last.lastTap = Stage::get().time();
}

void Button::countAsPress(const Touch& touch) { s_last = {{}, touch.point, Stage::get().time()}; }

void Button::setSoundPlayer(std::function<void(const std::string&)> player, std::string usual)
{
    s_playSound = std::move(player);
    s_usualSound = std::move(usual);
}

void Button::onExit()
{
    // A button that leaves while held would otherwise keep s_held and block every other button as
    // long as it lives.
    if (s_held.get() == this)
        releaseAll();
    Control::onExit();
}

// --- Looks

ButtonState Button::state() const
{
    // The order decides: disabled hides pressed, and pressed hides selected.
    if (!isEnabled())
        return ButtonState::Disabled;
    if (m_pressed)
        return ButtonState::Pressed;
    return isSelected() ? ButtonState::Selected : ButtonState::Normal;
}

NineSlice* Button::background(ButtonState state) const { return m_backgrounds[slot(state)]; }

void Button::setBackground(ButtonState state, RefPtr<NineSlice> background)
{
    auto& place = m_backgrounds[slot(state)];
    // The parameter holds its own share, so setting the same picture again survives its removal
    // here.
    if (place)
        place->removeFromParent();
    place = background;
    if (background) {
        // The setters pass on only later changes, so a new picture must take over the present
        // size, gray and colour.
        background->setAnchor({0, 0});
        background->setSize(size());
        background->setGray(isGray());
        background->setColor(color());
        addChild(background, backgroundZ);
    }
    showState();
}

bool Button::setFrame(ButtonState state, std::string_view frameName)
{
    if (auto* there = background(state))
        return there->setFrame(frameName);
    auto made = NineSlice::create(frameName);
    if (!made)
        return false;
    setBackground(state, made);
    return true;
}

std::string Button::titleText() const { return m_title ? m_title->text() : std::string(); }

void Button::setTitleText(std::string_view text)
{
    if (!m_title) {
        m_title = Label::create(text, 36);
        m_title->setAnchor({0.5f, 0.5f});
        addChild(m_title);
    }
    m_title->setText(text);
    placeTitle();
    showState();
}

void Button::setTitleOffset(Vec2 offset)
{
    m_titleOffset = offset;
    placeTitle();
}

void Button::setTitleColor(ButtonState state, Color3 color)
{
    m_titleColors[slot(state)] = color;
    showState();
}

void Button::placeTitle()
{
    if (!m_title)
        return;
    m_title->setPosition(Vec2{size().width / 2, size().height / 2} + m_titleOffset);
    // A button 200 wide gives its title 200 - 24 = 176; one of 24 or less sets no room.
    if (m_title->room().width <= 0 && size().width > 2 * titleMargin) // else it has been told
        m_title->setRoom({size().width - 2 * titleMargin, 0});
}

void Button::showState()
{
    const ButtonState state = this->state();
    // A state without a picture borrows the Normal one; if that is missing too, none is shown.
    const std::size_t shown = slot(m_backgrounds[slot(state)] ? state : ButtonState::Normal);
    for (std::size_t i = 0; i < m_backgrounds.size(); ++i)
        if (const auto& background = m_backgrounds[i]) {
            background->setVisible(i == shown);
            // The pressed picture is drawn sunk already: it stays where it is while the rest sinks.
            background->setPosition(0, m_pressed && !m_zoom ? m_sink : 0);
        }
    if (!m_title)
        return;
    // Falls back to Normal's colour in the same way; with neither set, the title keeps the colour
    // it has.
    const auto& color = m_titleColors[slot(m_titleColors[slot(state)] ? state : ButtonState::Normal)];
    if (color && m_title->textColor() != Color4(*color))
        m_title->setTextColor(*color);
}

void Button::setPressed(bool pressed)
{
    if (m_pressed == pressed)
        return;
    m_pressed = pressed;
    showState();
    changed();
}

void Button::setSize(Size size)
{
    // Must run before the size changes: a room equal to the old automatic width is cleared for
    // placeTitle to work out anew, from 176 to 276 when 200 grows to 300. A room set otherwise
    // stays.
    if (m_title && m_title->room().width == this->size().width - 2 * titleMargin)
        m_title->setRoom({});
    Control::setSize(size);
    for (const auto& background : m_backgrounds)
        if (background)
            background->setSize(size);
    placeTitle();
}

void Button::setEnabled(bool enabled)
{
    Control::setEnabled(enabled);
    // Disabling under the finger lets go at once, so lifting it sends nothing.
    if (!enabled && s_held.get() == this)
        releaseAll();
    showState();
}

void Button::setSelected(bool selected)
{
    Control::setSelected(selected);
    showState();
}

void Button::setGray(bool gray)
{
    Control::setGray(gray);
    for (const auto& background : m_backgrounds)
        if (background)
            background->setGray(gray);
}

void Button::setColor(Color3 color)
{
    Control::setColor(color);
    for (const auto& background : m_backgrounds)
        if (background)
            background->setColor(color);
}

Transform Button::pressedTransform() const
{
    if (!m_pressed)
        return {};
    // showState raises the backgrounds by the same m_sink: with 8 they end at 8 - 8 = 0 while
    // title and children sink.
    if (!m_zoom)
        return {1, 0, 0, 1, 0, -m_sink};
    const Vec2 middle{size().width / 2, size().height / 2};
    // Shrinks round the middle: at a width of 200, x = 100 gives 94 + 6 = 100, and the left edge
    // moves from 0 to 6.
    return {zoomFactor, 0, 0, zoomFactor, middle.x * (1 - zoomFactor), middle.y * (1 - zoomFactor)};
}

void Button::visit(Renderer& renderer, const Transform& parentTransform, float opacity)
{
    if (!m_pressed)
        return Control::visit(renderer, parentTransform, opacity);
    // Moves the whole branch without touching what layouts and actions have set.
    const Transform& own = transform();
    // When the node's own transform is applied after this, the inverse cancels it and parent * own
    // * pressed remains, so the press acts in the button's own space.
    Control::visit(renderer, parentTransform * own * pressedTransform() * own.inverse(), opacity);
}

} // namespace engine
