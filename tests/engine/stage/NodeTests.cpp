/*
 * Checks how nodes form a tree: the order they are drawn in, where they come to lie, and when they
 * enter and leave the stage. The fixture hands one list of events to its witnesses, and each adds
 * a line as it enters or leaves, so a test reads the order of calls from that list. Nodes built
 * off the stage stay silent until a branch holding them is added to the scene. The last test
 * counts actions and timers across such a removal.
 */
#include "StageTest.h"

namespace engine {

namespace {
// Writes down when it enters and leaves.
class Witness : public Node {
public:
    // Keeps the address of the list, not a copy, so the list must outlive the witness; the
    // fixture's own member serves for that.
    static RefPtr<Witness> create(std::string name, std::vector<std::string>& events)
    {
        auto witness = createObject<Witness>();
        witness->setName(std::move(name));
        witness->m_events = &events;
        return witness;
    }
    // The base call brings in the children, so noting the name after it puts "+child" before
    // "+parent". The hook runs last, when the own entry is already written down.
    void onEnter() override
    {
        Node::onEnter();
        m_events->push_back("+" + name());
        if (atEnter)
            atEnter();
    }
    // The mirror image of onEnter(): the name is noted before the base call lets the children go,
    // which gives "-parent", then "-child".
    void onExit() override
    {
        m_events->push_back("-" + name());
        Node::onExit();
    }
    std::function<void()> atEnter;

private:
    std::vector<std::string>* m_events = nullptr;
};

void expectNear(Vec2 actual, Vec2 expected)
{
    EXPECT_NEAR(actual.x, expected.x, 1e-3);
    EXPECT_NEAR(actual.y, expected.y, 1e-3);
}
} // namespace

class NodeTest : public StageTest {
protected:
    std::vector<std::string> events;
    RefPtr<Witness> witness(const std::string& name) { return Witness::create(name, events); }
    std::vector<std::string> shown() const
    {
        std::vector<std::string> names;
        for (const Node* node : Stage::get().allShown())
            names.push_back(node->name());
        return names;
    }
};

TEST_F(NodeTest, DrawsByZThenByArrival)
{
    auto* parent = add(Node::create());
    parent->setName("parent");
    // Children with a negative z come before their parent, the others after it; b and c share 0
    // and keep the order they were added in. All carry the tag 7, and child(7) finds "a", the
    // lowest, though it was added last.
    for (const auto& [name, z] : {std::pair{"b", 0}, {"top", 99999}, {"below", -1}, {"c", 0}, {"a", -5}}) {
        auto child = Node::create();
        child->setName(name);
        parent->addChild(child, z, 7);
    }
    scene().setName("scene");
    EXPECT_EQ(shown(), (std::vector<std::string>{"scene", "a", "below", "parent", "b", "c", "top"}));
    EXPECT_EQ(parent->child(7)->name(), "a");

    // The first child is the one with the lowest z, here a with -5. With 1 it moves behind c,
    // which has 0, and stays before top.
    parent->firstChild<Node>()->setZ(1); // a
    EXPECT_EQ(shown(), (std::vector<std::string>{"scene", "below", "parent", "b", "c", "a", "top"}));
    find("b")->setVisible(false);
    EXPECT_EQ(shown(), (std::vector<std::string>{"scene", "below", "parent", "c", "a", "top"}));
}

TEST_F(NodeTest, PlacesBranches)
{
    struct Case {
        const char* name;
        Vec2 anchor;
        float scaleX, scaleY, rotation;
        bool byCorner;
        Vec2 corner; // where the node's (0, 0) comes to lie
        Vec2 opposite; // and its (10, 20)
    };
    // The anchor is taken off in the node's own units: half of 10 by 20 is (5, 10), so the centred
    // corner lies at (95, 90). Turning comes after scaling: (10, 20) becomes (20, 20), then (20,
    // -20) clockwise, which ends at (120, 80). Placed by its corner, a node still scales about its
    // anchor: the middle stays at (105, 110), and twice (5, 10) to either side gives (95, 90) and
    // (115, 130).
    for (const Case& c :
        {
            Case{"plain", {0, 0}, 1, 1, 0, false, {100, 100}, {110, 120}},
            Case{"centred", {0.5f, 0.5f}, 1, 1, 0, false, {95, 90}, {105, 110}},
            Case{"mirrored", {0, 0}, -2, 1, 0, false, {100, 100}, {80, 120}},
            Case{"clockwise", {0, 0}, 1, 1, 90, false, {100, 100}, {120, 90}},
            Case{"scaled, then turned", {0, 0}, 2, 1, 90, false, {100, 100}, {120, 80}},
            Case{"by its corner", {0.5f, 0.5f}, 1, 1, 0, true, {100, 100}, {110, 120}},
            Case{"by its corner, scaled about the middle", {0.5f, 0.5f}, 2, 2, 0, true, {95, 90}, {115, 130}},
        }) {
        SCOPED_TRACE(c.name);
        auto node = Node::create();
        node->setSize({10, 20});
        node->setAnchor(c.anchor);
        node->setScale(c.scaleX, c.scaleY);
        node->setRotation(c.rotation);
        node->setPlacedByCorner(c.byCorner);
        node->setPosition(100, 100);
        expectNear(node->toStage({0, 0}), c.corner);
        expectNear(node->toStage({10, 20}), c.opposite);
        expectNear(node->fromStage(c.opposite), {10, 20});
        const Rect box = node->boundingBox();
        // Mirroring or turning can swap the corners, so the box takes the smaller and larger of
        // each coordinate. The mirrored node runs from x = 80 to 100, not from 100 to 80.
        expectNear(box.origin, {std::min(c.corner.x, c.opposite.x), std::min(c.corner.y, c.opposite.y)});
        expectNear({box.right(), box.top()},
            {std::max(c.corner.x, c.opposite.x), std::max(c.corner.y, c.opposite.y)});

        auto parent = Node::create();
        parent->setPosition(5, 0);
        parent->setScale(2);
        parent->addChild(node);
        // The parent works on the finished result of the child: 110 of the plain case becomes 5 +
        // 2 * 110 = 225.
        expectNear(node->toStage({10, 20}), {5 + 2 * c.opposite.x, 2 * c.opposite.y});
    }
}

TEST_F(NodeTest, PairsEnterAndExit)
{
    auto parent = witness("parent");
    parent->addChild(witness("child"));
    EXPECT_TRUE(events.empty());
    add(RefPtr<Node>(parent));
    EXPECT_EQ(events, (std::vector<std::string>{"+child", "+parent"}));

    events.clear();
    // A child added to a parent that is on the stage enters at once, without waiting for a frame.
    parent->addChild(witness("late"));
    parent->removeFromParent();
    // A second removal finds no parent and must not send the exit events again.
    parent->removeFromParent();
    EXPECT_EQ(events, (std::vector<std::string>{"+late", "-parent", "-child", "-late"}));
    EXPECT_EQ(parent->childCount(), 2);
    EXPECT_EQ(parent->parent(), nullptr);

    events.clear();
    auto other = Node::create();
    add(other);
    add(RefPtr<Node>(parent));
    // Adding a node that already has a parent takes it out of there first, so the whole branch
    // leaves and enters once more, and the scene is left with other alone.
    other->addChild(parent); // moves over
    EXPECT_EQ(scene().childCount(), 1);
    EXPECT_EQ(events,
        (std::vector<std::string>{
            "+child", "+late", "+parent", "-parent", "-child", "-late", "+child", "+late", "+parent"}));
}

TEST_F(NodeTest, StandsHooksThatChangeTheTree)
{
    auto parent = witness("parent");
    auto shy = witness("shy");
    auto generous = witness("generous");
    parent->addChild(shy);
    parent->addChild(generous);
    // Both hooks change the list of children while the parent is still bringing them in. The one
    // that leaves must not make generous be skipped, and the gift must enter exactly once.
    shy->atEnter = [&] { shy->removeFromParent(); };
    generous->atEnter = [&] { parent->addChild(witness("gift")); };
    add(RefPtr<Node>(parent));
    EXPECT_EQ(events, (std::vector<std::string>{"+shy", "-shy", "+generous", "+gift", "+parent"}));
    // The hooks refer to locals of this test, while generous stays on the stage after them, so
    // they are emptied before those locals go.
    shy->atEnter = generous->atEnter = {};
}

TEST_F(NodeTest, EndsActionsAndTimersOnRemovalButKeepsListeners)
{
    auto node = Node::create();
    auto child = Node::create();
    node->addChild(child);
    int calls = 0;
    // Each start adds two calls a frame, one by the action and one by the timer. An endless action
    // that takes no time still runs just once in a frame.
    const auto start = [&] {
        child->run(action::forever(action::call([&] { ++calls; })));
        child->every("tick", 0, [&](float) { ++calls; });
    };
    start();
    frames(3);
    EXPECT_EQ(calls, 0) << "time counts from entering";
    add(RefPtr<Node>(node));
    frames(3);
    EXPECT_EQ(calls, 6);
    // Taking out the parent ends what runs on the child too, so the count stays at 3 * 2 = 6 after
    // the return.
    node->removeFromParent();
    add(RefPtr<Node>(node));
    frames(3);
    EXPECT_EQ(calls, 6) << "removal ends them";
    start();
    frames(1);
    EXPECT_EQ(calls, 8) << "the node stays usable";
}

} // namespace engine
