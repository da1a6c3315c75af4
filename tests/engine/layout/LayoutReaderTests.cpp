/*
 * Writes small layout files, reads them back and checks the tree of nodes, the order in which
 * members are bound, relative lengths, styles, presses and the problems reported. TestRoot records
 * what the reader hands it, and the fixture collects the problems. Most tests also expect an exact
 * list, so an extra call or message fails them as well as a missing one.
 */
#include "engine/layout/LayoutTest.h"

#include "controls/Button.h"
#include "draw/ColorLayer.h"
#include "draw/Sprite.h"

namespace engine {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class LayoutReaderTest : public LayoutTest { };

TEST_F(LayoutReaderTest, BindsAnEmbeddedCellBeforeTheScreenAroundIt)
{
    write("Cell.ccbi", R"({ "class": "TestRoot", "name": "cell", "children": [ { "member": "inner" } ] })");
    const auto root = read("Screen", R"({ "class": "TestRoot", "name": "screen", "children": [
        { "member": "first", "children": [ { "member": "second" } ] },
        { "cell": "Cell", "member": "cellNode" },
        { "member": "last" } ] })");
    ASSERT_TRUE(root);
    // A node is bound before its children, and a cell is finished, with its own root told, before
    // the node that embeds it is bound outside. "inner" goes to the cell's root, yet shows here
    // because all roots share one story.
    EXPECT_THAT(TestRoot::story,
        ElementsAre("member first", "member second", "member inner", "loaded cell", "member cellNode",
            "member last", "loaded screen"));
    // The cell still had its own name "cell" when it was loaded; the member name replaces it
    // afterwards.
    EXPECT_EQ(root->members["cellNode"]->name(), "cellNode");
    EXPECT_EQ(root->members["second"]->parent(), root->members["first"]);
    EXPECT_THAT(problems, IsEmpty());
}

TEST_F(LayoutReaderTest, MeasuresAgainstTheParent)
{
    const char* json = R"({ "class": "TestRoot", "size": ["100%", "50%"], "children": [
        { "member": "half", "size": ["50%", "100%-40"], "at": ["50%+8", 10] } ] })";
    struct Case {
        Size parent, root, half;
        Vec2 at;
    };
    write("Relative.ccbi", json);
    // An empty parent size means the window: 100% and 50% give 720 by 640, so half is 360 by 640 -
    // 40 = 600 and stands at 360 + 8 = 368. In the second case the same file gives 200 by 100,
    // then 100 by 60 at 108.
    for (const auto& [parent, size, half, at] : {
             Case{{}, {720, 640}, {360, 600}, {368, 10}}, // the window
             Case{{200, 200}, {200, 100}, {100, 60}, {108, 10}},
         }) {
        const auto root = read("Relative", parent);
        EXPECT_EQ(root->size(), size);
        EXPECT_EQ(root->members["half"]->size(), half);
        EXPECT_EQ(root->members["half"]->position(), at);
    }
}

TEST_F(LayoutReaderTest, OwnPropertiesWinOverTheStyles)
{
    write("styles.json", R"({ "parts": {
        "base": { "tag": 5, "opacity": 100, "children": [ { "tag": 1 } ] },
        "part": { "use": "base", "opacity": 50 } } })");
    const auto root = read("Styled", R"({ "class": "TestRoot", "children": [
        { "tag": 7, "member": "node", "use": "part", "children": [ { "tag": 2 } ] } ] })");
    const Node* node = root->members["node"];
    EXPECT_EQ(node->tag(), 7);
    // "part" overrides the 100 of its "base", while the node's own tag 7 beats the 5 from there.
    // Children are not overridden but added up: one from the style and one of its own.
    EXPECT_EQ(node->opacity(), 50);
    ASSERT_EQ(node->childCount(), 2);
    EXPECT_EQ(node->children()[0]->tag(), 1) << "the style's children come first";
    EXPECT_THAT(problems, IsEmpty());
}

TEST_F(LayoutReaderTest, PressesReachTheRoot)
{
    const auto root = read("Pressed", R"({ "class": "TestRoot", "children": [
        { "button": "", "on": "onClose", "size": [100, 100], "at": [200, 200] },
        { "button": "", "on": "onOpen", "member": "openControl", "size": [100, 100], "at": [400, 200] } ] })");
    add(RefPtr<Node>(root));
    tap("onClose");
    tap("openControl");
    EXPECT_THAT(root->happened, ElementsAre("handler onClose", "handler onOpen"));
}

TEST_F(LayoutReaderTest, NamesFileAndLineOfWhatIsWrong)
{
    struct Case {
        const char* json;
        const char* problem;
    };
    for (const auto& [json, problem] : {
             Case{"{ \"class\": \"TestRoot\",\n \"children\": [ }", "Wrong.ccbi:2:"},
             Case{"{ \"children\": [\n {\n  \"colour\": \"#FFFFFF\" } ] }", "Wrong.ccbi:3: \"colour\""},
             Case{"{ \"children\": [\n { \"at\": [3] } ] }", "Wrong.ccbi:2: \"at\" needs two lengths"},
             Case{"{ \"color\": \"red\" }", "\"color\" needs a colour"},
             Case{"{ \"children\": [\n\n { \"sprite\": \"nowhere.png\" } ] }",
                 "Wrong.ccbi:3: there is no picture \"nowhere.png\""},
             Case{"{ \"use\": \"nothing\" }", "names no style: nothing"},
             Case{"{ \"children\": [ { \"class\": \"Nobody\" } ] }", "there is no class \"Nobody\""},
             Case{"{ \"children\": [ { \"animate\": { \"TlIn\": {} } } ] }", "\"TlIn\" is no timeline"},
             Case{"{ \"autoplay\": \"TlIn\" }", "\"autoplay\" is no timeline"},
         }) {
        problems.clear();
        // Each case writes the same Wrong.ccbi, so what was remembered of the last one has to go
        // before the next read.
        layout::forgetFiles();
        read<Node>("Wrong", json);
        EXPECT_THAT(problems, ElementsAre(HasSubstr(problem))) << json;
    }
    layout::forgetFiles();
    EXPECT_FALSE(layout::read("Missing"));
    EXPECT_FALSE(layout::read("Missing"));
    // Both reads fail, but only the first reports it. The list still holds the problem of the last
    // case above, hence Contains.
    EXPECT_THAT(problems, testing::Contains(HasSubstr("Missing.ccbi")).Times(1));
}

TEST_F(LayoutReaderTest, StylesThatBuildOnThemselvesEnd)
{
    write("styles.json", R"({ "parts": { "a": { "use": "b" }, "b": { "use": "a" } },
        "texts": { "c": { "style": "d" }, "d": { "style": "c", "fontSize": 30 } } })");
    // The parts a and b use each other, and so do the texts c and d. Reading must come to an end,
    // with one problem in all.
    read<Node>("Circle", R"({ "use": "a", "children": [ { "label": "", "style": "c" } ] })");
    EXPECT_THAT(problems, ElementsAre(HasSubstr("builds on itself")));
}

} // namespace engine
