/*
 * Reads every layout of the package and compares it with the code: bound names, places that
 * lessons point at, the size of texts, the position of lists, and screens built without their
 * layout. Complaints are gathered in one set, filled by the layout reader through its sink and by
 * the tests themselves. A test that gathers them reports them with complain at its end, so one run
 * names all of them instead of stopping at the first.
 */
#include "GameTest.h"

#include "Data/GuideInfo.h"
#include "LibZelkor/Factory/ClassFactory.h"
#include "LibZelkor/Factory/SceneFactory.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "LibZelkor/ObjectBase/LayoutDialog.h"
#include "controls/ScrollView.h"
#include "files/Files.h"
#include "layout/NodeClasses.h"
#include "script/Driver.h"
#include "text/Label.h"

#include <map>
#include <set>

namespace {

constexpr int English = 1;
constexpr int Tamil = 6;

std::vector<std::string> allLayouts()
{
    std::vector<std::string> names;
    std::string folder = files::packageFolder() + "Resources/ui/ccb/";
    for (const std::string& path : files::list(folder))
        if (path.ends_with(".ccbi"))
            names.push_back(path.substr(folder.size(), path.size() - folder.size() - 5));
    return names;
}

// Visits a node before its children, down to the last leaf.
template <class Visit> void walk(Node& node, const Visit& visit)
{
    visit(node);
    for (const auto& child : node.children())
        walk(*child, visit);
}

class LayoutTest : public GameTest {
protected:
    LayoutTest()
    {
        // The sink holds a pointer to this fixture and is global. The destructor has to take it
        // out again, or a problem reported later would be written into an object that no longer
        // exists.
        layout::setProblemSink([this](const std::string& problem) { problems.insert(problem); });
    }
    ~LayoutTest() override { layout::setProblemSink({}); }

    void complain()
    {
        // ADD_FAILURE doesn't end the test, so the whole list is printed.
        for (const std::string& problem : problems)
            ADD_FAILURE() << problem;
    }

    // A set, so that a problem met in several layouts is reported once and the output is sorted.
    std::set<std::string> problems;
};

} // namespace

// Every layout of the package with its class: whatever only one of the two sides knows is a mistake.
TEST_F(LayoutTest, ScreensAndLayoutsKnowTheSameNames)
{
    std::map<std::string, std::set<std::string>> missing; // by class: in none of its layouts
    std::map<std::string, std::set<std::string>> found;
    const std::string parts = files::readText("ui/ccb/styles.json"); // some bring their buttons' handlers
    for (const std::string& name : allLayouts()) {
        auto root = layout::read(name);
        if (!root) {
            ADD_FAILURE() << name << " can't be read";
            continue;
        }
        // Handlers are looked up as quoted words in the text of the layout, together with that of
        // the shared styles.
        const std::string text = files::readText("ui/ccb/" + name + ".ccbi") + parts;
        walk(*root, [&](Node& node) {
            auto* layer = dynamic_cast<LayoutLayer*>(&node);
            if (!layer)
                return;
            const std::string& screen = Driver::className(node);
            const auto names = layer->boundNames();
            for (const std::string& member : names.members)
                (layer->getNodeFromMap(member) ? found : missing)[screen].insert(member);
            for (const std::string& handler : names.handlers)
                (text.find('"' + handler + '"') != text.npos ? found : missing)[screen].insert(handler);
        });
    }
    // A name counts as lost when no layout of its class has it. If one of two layouts has a title,
    // the title stands in both maps and is let pass.
    for (const auto& [screen, members] : missing)
        for (const std::string& member : members)
            if (!found[screen].contains(member))
                problems.insert(screen + " looks for \"" + member + "\", which no layout has");
    complain();
}

// Where nothing is found, a lesson's words stand in the dark.
TEST_F(LayoutTest, LessonsFindWhatTheyPointAt)
{
    std::set<std::pair<std::string, std::string>> places;
    for (const auto* step : FileDataManager::getInstance()->getInfoList<GuideInfo>())
        if (!step->getChildNode().empty())
            places.emplace(step->getParentNode(), step->getChildNode());
    // With an empty table the loops below would find nothing to complain about and the test would
    // prove nothing.
    EXPECT_FALSE(places.empty());
    for (const std::string& name : allLayouts()) {
        // Held until the end of the round, so that the nodes still exist while the factory is
        // asked for them.
        const auto root = layout::read(name);
        // Each layout strikes out the places it can supply. What is left after the last one is
        // found nowhere.
        std::erase_if(places, [](const auto& place) {
            return ClassFactory::getInstance()->getObjectByName(place.first, place.second);
        });
    }
    for (const auto& [screen, node] : places)
        problems.insert(screen + " binds no \"" + node + "\", at which a lesson points");
    complain();
}

TEST_F(LayoutTest, TextsFitInEnglishAndTamil)
{
    for (int language : {English, Tamil}) {
        // The language is set before the layouts are read, and they are read anew for each
        // language, so that the labels are built with its texts.
        speak(language);
        for (const std::string& name : allLayouts()) {
            auto root = layout::read(name);
            if (!root)
                continue;
            walk(*root, [&](Node& node) {
                auto* label = dynamic_cast<Label*>(&node);
                // The size that is really drawn: a font of 30 shrunk by 0.5 counts as 15.
                if (label && label->fontSize() * label->shrunkBy() < Label::legible)
                    problems.insert(name + ": \"" + label->text() + "\" shrinks until nobody can read it");
            });
        }
    }
    complain();
}

TEST_F(LayoutTest, ShortListsStandInTheMiddleOfTheirPanel)
{
    constexpr float unseen = 6; // a chat's rows have margins of their own
    int lists = 0;
    for (const std::string& name : allLayouts()) {
        const auto screen = layout::read(name);
        Node* panel = screen ? screen->child(LayoutDialog::panelTag) : nullptr;
        if (!panel)
            continue;
        walk(*panel, [&](Node& node) {
            const auto* list = dynamic_cast<ScrollView*>(&node);
            if (!list || list->topOffset().y < 0)
                return;
            // The middle of the list goes to the stage and from there into the panel, so nodes
            // between the two, with their own positions and scales, don't disturb the comparison.
            // Just the horizontal place is checked.
            const Vec2 middle = panel->fromStage(list->toStage({list->viewSize().width / 2, 0}));
            EXPECT_NEAR(middle.x, panel->size().width / 2, unseen) << name;
            ++lists;
        });
    }
    // Makes sure that the walk has compared at least one list.
    EXPECT_GT(lists, 0);
}

// A member that a layout has lost is missing from the picture; the screen goes on without it.
TEST_F(LayoutTest, ScreensStandWithoutTheirMembers)
{
    std::set<std::string> classes;
    const std::string key = "\"class\": \"";
    for (const std::string& name : allLayouts()) {
        layout::read(name); // brings its pictures
        const std::string text = files::readText("ui/ccb/" + name + ".ccbi");
        // The position is moved behind the key before the next search, so the same place isn't
        // found twice and the loop comes to its end.
        for (std::size_t at = text.find(key); at != text.npos; at = text.find(key, at)) {
            at += key.size();
            classes.insert(text.substr(at, text.find('"', at) - at));
        }
    }
    // A known class must be among them. Otherwise the key no longer fits the text of the layouts,
    // and the loop below would test nothing.
    EXPECT_TRUE(classes.contains("MainLayer"));
    for (const std::string& name : classes) {
        SCOPED_TRACE(name);
        const auto screen = (*findNodeClass(name))();
        // Calls what normally follows the loading, though no member has been bound. Each screen
        // must bear that, and half a second of running on the stage as well.
        if (auto* listener = dynamic_cast<LoadedListener*>(screen.get()))
            listener->layoutLoaded();
        add(screen);
        step(0.5f);
        screen->removeFromParent();
    }
}
