/*
 * Keeps a line or several lines of text that a player types, and draws it with a placeholder and a
 * caret inside a clipped box. At most one box is edited at a time; all boxes share one weak
 * pointer to it. Keyboard input goes through `type` or `eraseLast` into `change`, which stores the
 * text and reports it, while `setText` stores it silently. Changes of text, font, alignment or
 * size end in `showText`, which lays out both labels and then the caret.
 */
#include "controls/EditBox.h"

#include "controls/Clip.h"
#include "draw/Renderer.h"
#include "stage/Stage.h"
#include "text/Letters.h"
#include "text/TextLayout.h"

namespace engine {

namespace {
constexpr float margin = 12; // between the edge and the text
constexpr Color3 ink{0x2B, 0x23, 0x50};
constexpr Color3 faded{0x9B, 0x90, 0xA0};

// Weak, so that a box that is destroyed while it is edited leaves no dangling pointer behind.
WeakPtr<EditBox> s_editing;
} // namespace

EditBox::EditBox() { setAnchor({0.5f, 0.5f}); }

RefPtr<EditBox> EditBox::create(Size size, RefPtr<NineSlice> background)
{
    return createObject<EditBox>(size, background);
}

bool EditBox::init(Size size, RefPtr<NineSlice> background)
{
    m_background = std::move(background);
    if (m_background) {
        m_background->setAnchor({0, 0});
        addChild(m_background, -1);
    }
    m_label = Label::create();
    m_label->setEvenLines(false);
    m_placeholder = Label::create();
    m_caret = ColorLayer::create(ink, {3, 30});
    m_caret->setVisible(false);
    for (Node* part : std::initializer_list<Node*>{m_label, m_placeholder, m_caret})
        addChild(part);
    setTextColor(ink);
    setPlaceholderColor(faded);
    // Comes after the parts are made: with a label present it calls `showText`, which uses the
    // placeholder and the caret too.
    setSize(size);

    auto listener = TouchListener::create();
    // The finger must go down and come up inside the box; one that slides off before it lifts
    // starts no editing.
    listener->began = [this](const Touch& touch) { return m_enabled && contains(touch.point); };
    listener->ended = [this](const Touch& touch) {
        if (contains(touch.point))
            beginEditing();
    };
    listen(listener);

    // Runs at the first `init` only, so one hook on the stage serves all boxes. It looks up the
    // edited box at each touch instead of holding on to this one.
    static const bool once = [] {
        Stage::beforeTouches([](Vec2 point) {
            if (auto box = s_editing.lock(); box && !box->contains(point))
                box->endEditing();
        });
        return true;
    }();
    return once;
}

bool EditBox::contains(Vec2 pointOnStage) const { return Rect{{}, size()}.contains(fromStage(pointOnStage)); }

// --- Looks

void EditBox::setText(std::string_view text)
{
    m_text = text;
    showText();
}

void EditBox::setPlaceholder(std::string_view text)
{
    m_placeholder->setText(text);
    showText();
}

void EditBox::setFont(std::string_view font, float size)
{
    m_label->setText(m_label->text(), font, size);
    showText();
}

void EditBox::setPlaceholderFont(std::string_view font, float size)
{
    m_placeholder->setText(m_placeholder->text(), font, size);
    showText();
}

void EditBox::setTextColor(Color3 color)
{
    m_label->setTextColor(color);
    m_caret->setFill(color);
}

void EditBox::setPlaceholderColor(Color3 color) { m_placeholder->setTextColor(color); }

void EditBox::setAlign(Align align)
{
    m_align = align;
    m_label->setAlign(align);
    m_placeholder->setAlign(align);
    showText();
}

void EditBox::setInput(Input input)
{
    m_input = input;
    showText();
}

// The limits count when something is typed. A text that is already longer stays as it is, and so
// does one from `setText`.
void EditBox::setMaxLength(int characters, int letters)
{
    m_maxLength = characters;
    m_maxLetters = letters;
}

void EditBox::setSize(Size size)
{
    Node::setSize(size);
    if (m_background)
        m_background->setSize(size);
    // The size can be set before `init` has made the label.
    if (m_label)
        showText();
}

void EditBox::showText()
{
    const Size room{size().width - 2 * margin, size().height - 2 * margin};
    const bool wraps = m_input == Input::SeveralLines;
    // A text that wraps or is being edited is laid out whole; a resting single line is shortened
    // to the room's width.
    const bool isWhole = wraps || isEditing();
    m_label->setBox({wraps ? room.width : 0, 0});
    m_label->setRoom({isWhole ? 0 : room.width, 0});
    const std::string shown = m_text + m_composed;
    isWhole ? m_label->setText(shown) : m_label->setShortened(shown);
    // The run counts bytes of the joined string: "ab" with "cd" still being composed underlines 2
    // to 4.
    if (!m_composed.empty())
        m_label->setRuns(
            {{.begin = unsigned(m_text.size()), .end = unsigned(shown.size()), .underlined = true}});
    m_placeholder->setBox({wraps ? room.width : 0, 0});
    m_placeholder->setRoom({room.width, wraps ? room.height : 0});
    m_placeholder->setVisible(shown.empty());
    place(*m_placeholder);
    place(*m_label);

    m_caret->setSize({3, m_label->fontSize() * 1.2f});
    // Needs the label's final place, so it must follow `place`.
    m_caret->setPosition(m_label->boundingBox().origin + m_label->endOfText() + Vec2{1, 0});
}

// A text that is too high shows its beginning; while the player types, any that is too long shows its end.
void EditBox::place(Label& label)
{
    const Rect room{{margin, margin}, {size().width - 2 * margin, size().height - 2 * margin}};
    const float across = m_align == Align::Left ? 0 : m_align == Align::Center ? 0.5f : 1;
    const bool wraps = m_input == Input::SeveralLines;
    const bool tooWide = label.size().width > room.size.width;
    const bool tooHigh = label.size().height > room.size.height;

    const float x = !tooWide ? across : isEditing() ? 1 : 0;
    const float y = !wraps ? 0.5f : tooHigh && isEditing() ? 0 : 1;
    label.setAnchor({x, y});
    label.setPosition(room.left() + x * room.size.width, room.bottom() + y * room.size.height);
}

void EditBox::visit(Renderer& renderer, const Transform& parentTransform, float opacity)
{
    if (!isVisible())
        return;
    renderer.pushClip(boundsOnStage(parentTransform * transform(), size()));
    Node::visit(renderer, parentTransform, opacity);
    renderer.popClip();
}

// --- Editing

EditBox* EditBox::editing() { return s_editing.get(); }
bool EditBox::isEditing() const { return s_editing.get() == this; }

void EditBox::setEnabled(bool enabled)
{
    m_enabled = enabled;
    if (!enabled)
        endEditing();
}

void EditBox::beginEditing()
{
    // A box off the stage can't start, just as `onExit` ends the editing of one that leaves.
    if (isEditing() || !m_enabled || !isOnStage())
        return;
    // The other box ends first, so its `Ended` is reported before this one's `Began`.
    if (auto other = s_editing.lock())
        other->endEditing();
    s_editing = this;
    m_caret->setVisible(true);
    m_caret->run(action::forever(
        action::sequence(action::wait(0.5f), action::hide(), action::wait(0.4f), action::show())));
    // Must come after `s_editing` is set, because `showText` and `place` ask `isEditing` whether
    // to show the whole line and its end.
    showText();
    send(Event::Began);
}

void EditBox::endEditing()
{
    if (!isEditing())
        return;
    // What was still being composed becomes text by way of `type`, so the filter and the limits
    // apply, and `Changed` is reported before `Ended`.
    if (!m_composed.empty())
        type(std::exchange(m_composed, {}));
    s_editing = nullptr;
    m_caret->stopAllActions();
    m_caret->setVisible(false);
    showText();
    send(Event::Ended);
}

void EditBox::onExit()
{
    endEditing();
    Node::onExit();
}

void EditBox::send(Event event)
{
    // Keeps the box alive until the handler returns, even if the handler drops the last other
    // reference.
    RefPtr<EditBox> self(this);
    if (const auto handler = onEvent) // a copy: the handler may replace itself
        handler(this, event);
}

void EditBox::change(std::string text)
{
    const bool wasComposing = !std::exchange(m_composed, {}).empty();
    // An equal text reports nothing, but a composition that has just been dropped must still
    // vanish from the label.
    if (text == m_text)
        return wasComposing ? showText() : void();
    m_text = std::move(text);
    showText();
    send(Event::Changed);
}

void EditBox::type(std::string_view text)
{
    std::string typed(text);
    const bool hasLines = m_input == Input::SeveralLines;
    // Works on single bytes. Those from 0x80 up pass, so the letters that UTF-8 writes with
    // several bytes stay intact.
    std::erase_if(typed, // what can't be seen, but was pasted
        [=](unsigned char c) { return (c < ' ' && !(c == '\n' && hasLines)) || c == 0x7F; });
    typed.insert(0, m_text);
    if (m_maxLength > 0)
        typed = letters::first(typed, m_maxLength, m_maxLetters);
    // With a limit of 5 and a text of 10 letters, the cut would be shorter than what is there, so
    // the old text is kept.
    change(typed.size() < m_text.size() ? m_text : typed); // a sign without room takes no letter away
}

void EditBox::compose(std::string_view text)
{
    if (text == m_composed)
        return;
    m_composed = text;
    showText();
}

// Going through `change`, this also drops a composition in progress.
void EditBox::eraseLast() { change(letters::withoutLast(m_text)); }

Rect EditBox::caretOnStage() const
{
    // Two opposite corners are converted, so the size comes out in stage units even when the box
    // is scaled.
    const Vec2 low = m_caret->toStage({}),
               high = m_caret->toStage({m_caret->size().width, m_caret->size().height});
    return {low, {high.x - low.x, high.y - low.y}};
}

void EditBox::pressReturn()
{
    if (m_input == Input::SeveralLines)
        return type("\n");
    // `endEditing` still needs the box after the handler has run. If the handler has ended the
    // editing already, that call does nothing.
    RefPtr<EditBox> self(this);
    send(Event::Return);
    endEditing();
}

} // namespace engine
