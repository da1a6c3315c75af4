/*
 * Checks the script player from its text format down to single driver commands. The fixture builds
 * a small screen, and script() writes a text to a file and loads it, so parsing goes through the
 * same path as a real script. A loaded script is then run against the driver, which works on the
 * stage the fixture filled. Mistakes in the text show up at loading as std::invalid_argument,
 * while a screen that differs from what was expected shows up as Driver::Failure.
 */
#include "script/Script.h"

#include "StageTest.h"
#include "controls/Button.h"
#include "controls/EditBox.h"

#include <filesystem>
#include <fstream>

using namespace engine;
using testing::HasSubstr;

// A screen with a button, a label, and a field for a name.
class ScriptTest : public StageTest {
protected:
    ScriptTest()
    {
        button = add(Button::create({100, 100}));
        button->setName("playControl");
        button->setPosition(360, 640);
        // The handler reads title only when the button is pressed, so it can be set before title
        // gets its value on the next line.
        button->on(ControlEvent::TouchUpInside, [this](Ref*, ControlEvent) { title->setText("Go!"); });
        title = add(Label::create("Ready?"));
        title->setName("titleLabel");
        auto* holder = add(Node::create());
        holder->setName("nameNode");
        holder->setPosition(100, 200);
        field = EditBox::create({300, 80});
        field->setText("Monday");
        holder->addChild(field);
    }

    // Each call overwrites walk.txt. The stream is a temporary that closes at the end of its
    // statement, so the text is on disk before load() reads it.
    Script script(const std::string& text)
    {
        std::ofstream(writableFolder() + "walk.txt") << text;
        return Script::load(writableFolder() + "walk.txt");
    }

    Button* button;
    Label* title;
    RefPtr<EditBox> field;
    Driver driver;
};

TEST_F(ScriptTest, walksThroughAScreen)
{
    // The head lines (home, config) end up in fields, and the rest are commands for run(). "tap
    // 360,640" hits the button by its position instead of its name, and "Sunday roast" shows that
    // a text may hold spaces.
    auto walk =
        script("# a comment\nhome veteran\nconfig isDebugGuide 1\n\n"
               "expect text titleLabel Ready?  # before\ntap playControl\nexpect text titleLabel Go!\n"
               "type nameNode Sunday roast\nexpect text nameNode Sunday roast\nexpect hidden nothing\n"
               "until view engine::Scene\ntap 360,640\nwait 0.5\nkey back\n");
    EXPECT_EQ(walk.home, "veteran");
    EXPECT_EQ(walk.config.at("isDebugGuide"), "1");
    EXPECT_TRUE(walk.run(driver));
    EXPECT_EQ(field->text(), "Sunday roast");
}

TEST_F(ScriptTest, tellsAnotherPlayer)
{
    const std::string file = writableFolder() + "note.txt";
    // The first script writes the label's "Ready?" to the file. The second waits for that file and
    // types its content, which replaces "Monday" in the field.
    EXPECT_TRUE(script("note titleLabel " + file).run(driver));
    EXPECT_TRUE(script("until file " + file + "\ntype nameNode <" + file).run(driver));
    EXPECT_EQ(field->text(), "Ready?");
}

TEST_F(ScriptTest, waitsUntilAButtonTakesThePress)
{
    button->setEnabled(false);
    // The button is enabled after 2 seconds of stage time, so the tap has to let that time pass by
    // itself and press soon after it.
    scene().once("opened", 2, [this] { button->setEnabled(true); });
    driver.tap("playControl");
    EXPECT_EQ(title->text(), "Go!");
    EXPECT_NEAR(Stage::get().time(), 2, 0.2);
}

TEST_F(ScriptTest, tellsWhatWasThereInstead)
{
    // Gives the message of the failure, or an empty text when the command succeeds. An unexpected
    // success therefore fails the HasSubstr check too.
    auto failure = [&](auto command) {
        try {
            command();
        } catch (const Driver::Failure& failure) {
            return std::string(failure.what());
        }
        return std::string();
    };
    EXPECT_THAT(failure([&] { driver.tap("startControl"); }), HasSubstr("playControl"));
    EXPECT_THAT(failure([&] { driver.expectText("titleLabel", "Go!"); }), HasSubstr("Ready?"));
    EXPECT_THAT(failure([&] { driver.untilView("MainLayer", 1); }), HasSubstr("titleLabel"));
    // With the cover in place the tap has to fail, and it must not press the cover instead.
    auto* cover = add(Button::create({720, 1280}), 5);
    EXPECT_THAT(failure([&] { driver.tap("playControl"); }), HasSubstr("can't be pressed"));
    EXPECT_FALSE(cover->isPressed());
}

TEST_F(ScriptTest, namesTheLineOfMistakes)
{
    for (auto [text, message] : std::initializer_list<std::pair<const char*, const char*>>{
             {"wait 1\nfly away", "walk.txt:2: unknown command \"fly\""},
             {"tap", "walk.txt:1: a word is missing"},
             {"tap a b", "\"b\" is too much"},
             {"wait long", "\"long\" is no number"},
             {"wait 1\nconfig a 1", "stands at the head only"},
             {"expect colour a", "expect what?"},
         })
        try {
            // Loading alone has to throw, since nothing runs the script. Lines count from 1, so
            // "fly away" after "wait 1" is reported as walk.txt:2.
            script(text);
            ADD_FAILURE() << text;
        } catch (const std::invalid_argument& error) {
            EXPECT_THAT(error.what(), HasSubstr(message));
        }
}
