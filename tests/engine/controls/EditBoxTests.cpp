/*
 * Checks the text field: its events, its limits on length, what it draws, and how it works with an
 * input method. Most tests share one box and a list of the events it reported, and edit it through
 * type(), compose() and eraseLast() as a keyboard would. Editing begins with a tap or
 * beginEditing() and ends with Return, a tap elsewhere, or the box being disabled or removed. One
 * test looks at drawn pixels instead and has its own fixture.
 */
#include "engine/draw/PixelTest.h"

#include "controls/Button.h"
#include "controls/EditBox.h"

namespace engine {

using testing::ElementsAre;
using Event = EditBox::Event;

class EditBoxTest : public StageTest {
protected:
    EditBoxTest()
    {
        box = add(EditBox::create({400, 80}));
        // The box reaches from 100 to 500 across and from 560 to 640 in height, so {320, 610} is
        // inside and {300, 200} beside it.
        box->setPosition(300, 600);
        box->onEvent = [this](EditBox*, Event event) { events.push_back(event); };
    }

    EditBox* box;
    std::vector<Event> events;
};

TEST_F(EditBoxTest, ReportsWhatThePlayerDoes)
{
    box->setText("by code");
    // Setting the text from code reports nothing; only what the player does counts.
    EXPECT_THAT(events, ElementsAre());
    tap({300, 600});
    EXPECT_EQ(EditBox::editing(), box);
    box->type("!");
    EXPECT_EQ(box->text(), "by code!");
    box->pressReturn();
    EXPECT_THAT(events, ElementsAre(Event::Began, Event::Changed, Event::Return, Event::Ended));
    EXPECT_FALSE(EditBox::editing());
}

TEST_F(EditBoxTest, AButtonSeesTheFinishedText)
{
    auto* button = add(Button::create({100, 100}));
    button->setPosition(300, 200);
    // The check runs inside the handler, so editing has to end before the button hears of the
    // press, not merely by the end of the tap.
    button->on(ControlEvent::TouchDown, [this](Ref*, ControlEvent) { EXPECT_FALSE(box->isEditing()); });
    tap({300, 600});
    box->type("Asha");
    tap({320, 610}); // inside: goes on
    EXPECT_TRUE(box->isEditing());
    tap({300, 200});
    EXPECT_THAT(events, ElementsAre(Event::Began, Event::Changed, Event::Ended));
}

TEST_F(EditBoxTest, CountsCharactersNotBytes)
{
    struct Case {
        EditBox::Input input;
        int maxLength;
        const char *typed, *text, *afterErasing;
    };
    using Input = EditBox::Input;
    // The limit counts code points but cuts only between whole letters. The Tamil word has 5 code
    // points in 3 letters, so a limit of 4 keeps the 3 code points of the first two. The family is
    // 5 code points joined into one sign: after "Hi" it needs a limit of 7. A limit of 0 means
    // none.
    for (const auto& [input, maxLength, typed, text, afterErasing] : {
             Case{Input::OneLine, 4, "12345", "1234", "123"},
             Case{Input::OneLine, 4, "தமிழ்", "தமி", "தம"}, // never a part of a letter
             Case{Input::OneLine, 4, "Hi👨‍👩‍👧", "Hi", "H"},
             Case{Input::OneLine, 7, "Hi👨‍👩‍👧!", "Hi👨‍👩‍👧", "Hi"},
             Case{Input::OneLine, 0, "two\nlines", "twolines", "twoline"},
             Case{Input::SeveralLines, 0, "two\r\n\tlines\a", "two\nlines", "two\nline"},
         }) {
        box->setInput(input);
        box->setMaxLength(maxLength);
        box->setText("");
        box->type(typed);
        EXPECT_EQ(box->text(), text);
        // Erasing takes a joined emoji as a whole, but from a Tamil syllable only its last sign.
        box->eraseLast();
        EXPECT_EQ(box->text(), afterErasing);
    }
}

TEST_F(PixelTest, AnEditBoxThatSwingsInShowsAllOfItself)
{
    auto* box = add(EditBox::create({400, 80}, NineSlice::create(frameOf({"w"}).get())));
    box->setPosition(360, 640);
    box->setRotation(90);
    look();
    // Turned upright, the box reaches from 440 to 840. Clipping to its unturned height, 600 to
    // 680, would leave only the middle point white.
    for (const float y : {460.f, 640.f, 820.f})
        EXPECT_EQ(seen({360, y}), white) << y;
}

TEST_F(EditBoxTest, ATextThatIsTooLongEndsInDotsUntilItIsEdited)
{
    const std::string name = "Bartholomew Featherstonehaugh the Third";
    // What the label draws, as opposed to text(), which keeps the whole name.
    const auto seen = [this] { return box->firstChild<Label>()->text(); };
    box->setText(name);
    EXPECT_EQ(box->text(), name);
    EXPECT_TRUE(seen().starts_with("Bartholomew") && seen().ends_with("…")) << seen();
    EXPECT_LT(box->firstChild<Label>()->size().width, 400);
    box->beginEditing();
    EXPECT_EQ(seen(), name);
}

TEST_F(EditBoxTest, ASignWithoutRoomTakesNothingAway)
{
    box->setMaxLength(2);
    box->type("தம");
    // The vowel sign would join the last letter and make 3 code points. It has to be refused
    // alone, without pushing out the letter it belongs to.
    box->type("ி");
    EXPECT_EQ(box->text(), "தம");
}

// An input method may be at a syllable for several keys.
TEST_F(EditBoxTest, ShowsTheSyllableUnderWayAndKeepsItAtTheEnd)
{
    box->beginEditing();
    box->type("த");
    const float before = box->caretOnStage().left();
    // A composed syllable is drawn and moves the caret, but it isn't part of text() until it is
    // typed or editing ends.
    box->compose("ம்");
    EXPECT_EQ(box->text(), "த");
    EXPECT_GT(box->caretOnStage().left(), before + 5);
    box->type("மி");
    EXPECT_EQ(box->text(), "தமி") << "it takes the place of what was under way";
    box->compose("ழ்");
    tap({300, 200}); // beside it
    EXPECT_EQ(box->text(), "தமிழ்");
}

TEST_F(EditBoxTest, TheCaretStandsBehindTheLastLetter)
{
    box->setInput(EditBox::Input::SeveralLines);
    box->setSize({400, 200});
    box->beginEditing();
    box->type("A long first line");
    const Rect first = box->caretOnStage();
    box->type("\nA");
    const Rect second = box->caretOnStage();
    // The new line holds a single letter, so the caret has to come back far to the left.
    EXPECT_LT(second.left(), first.left() - 50);
    EXPECT_LT(second.top(), first.bottom() + 5);
}

TEST_F(EditBoxTest, EndsWithItsScreen)
{
    for (const auto& end : std::initializer_list<std::function<void()>>{
             [&] { box->setEnabled(false); }, [&] { box->removeFromParent(); }}) {
        // The second ending takes the box off its parent, and the test still uses it afterwards.
        // Removal comes last because nothing adds the box again, while setEnabled(true) undoes the
        // first ending.
        const RefPtr<EditBox> keep = box;
        box->setEnabled(true);
        events.clear();
        box->beginEditing();
        end();
        EXPECT_FALSE(EditBox::editing());
        EXPECT_THAT(events, ElementsAre(Event::Began, Event::Ended));
    }
}

} // namespace engine
