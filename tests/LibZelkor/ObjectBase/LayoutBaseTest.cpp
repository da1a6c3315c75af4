/*
 * Checks the base of the game's panels and the helpers that work on their buttons. A panel is
 * filled from a layout, put on the scene and pressed, to see when it takes a press and when it
 * refuses. The helpers are tried on plain nodes, whose positions can be worked out by hand.
 */
#include "LibZelkor/ObjectBase/LayoutBase.h"

#include "GameTest.h"
#include "LibZelkor/ObjectBase/LayoutTools.h"

namespace {

class Panel : public LayoutBase {
public:
    static RefPtr<Panel> create() { return createObject<Panel>(); }
    void onEnter() override { LayoutBase::onEnter(); }
    void onExit() override { LayoutBase::onExit(); }
    // Names no handlers, so the controls of the layout do nothing by themselves.
    Control::Handler findHandler(std::string_view) override { return {}; }
    bool click(BNTStauts status = BNTStauts::Pause)
    {
        return isTouchUpInside(nullptr, ControlEvent::TouchUpInside, status);
    }
};

class LayoutBaseTest : public GameTest { };

} // namespace

TEST_F(LayoutBaseTest, KeepsNodesAndGuardsItsButtons)
{
    bool isClosed = false;
    auto panel = Panel::create();
    panel->setCloseCallback([&] { isClosed = true; });
    ASSERT_TRUE(layout::read("PlayerCell", {}, panel));
    EXPECT_TRUE(panel->getNodeFromMap("selectControl"));
    EXPECT_FALSE(panel->getNodeFromMap("nobody"));
    EXPECT_TRUE(panel->getTimelineManager());
    add(panel);
    frames();
    // Keep and PauseScreen let the very next press through. Lock refuses it, but only for a while:
    // a quarter of a second later the panel accepts again, which a LayoutLayer does not.
    EXPECT_TRUE(panel->click(BNTStauts::Keep));
    EXPECT_TRUE(panel->click(BNTStauts::PauseScreen));
    EXPECT_TRUE(panel->click(BNTStauts::Lock));
    EXPECT_FALSE(panel->click());
    step(0.25f);
    EXPECT_TRUE(panel->click());
    step(0.25f);
    // The pause of the last press is over by now, so the refusal comes from leaving alone.
    panel->beforeLeaving();
    EXPECT_FALSE(panel->click());
    panel->removeFromParent();
    // The test's own hold must go as well before the callback is checked.
    panel = nullptr;
    EXPECT_TRUE(isClosed);
}

TEST_F(LayoutBaseTest, ToolsReadNumbersAndMoveButtons)
{
    EXPECT_EQ(LayoutTools::setNumber(1234567), "1,234,567");
    EXPECT_EQ(LayoutTools::deleteString("1,234,567 coins"), 1234567);

    const auto from = add(Node::create()), to = add(Node::create());
    from->setPosition(300, 200);
    to->setPosition(100, 900);
    to->setSize({80, 40});
    const auto button = Button::create({50, 50});
    from->addChild(button);
    button->setPosition(10, 20);
    LayoutTools::resumeScaleXcControlButton(to, button);
    // The button has changed its parent but not its place on the stage: 300+10 and 200+20,
    // measured at its middle.
    EXPECT_EQ(button->toStage({25, 25}), (Vec2{310, 220}));
    LayoutTools::resumeControlButton(to, button, false);
    // This one moves the button to the middle of its new parent, half of 80 by 40.
    EXPECT_EQ(button->position(), (Vec2{40, 20}));
}

TEST_F(LayoutBaseTest, OneTabIsChosen)
{
    layout::read("PlayerCell"); // brings the pictures
    std::map<int, Button*> tabs;
    for (int i = 0; i < 3; ++i) {
        tabs[i] = add(Button::create({100, 50}));
        // The tag 1 marks the picture on the tab.
        tabs[i]->addChild(Sprite::create("Dice_1.png"), 0, 1);
    }
    int selected = 0;
    for (const int chosen : {1, 2}) {
        LayoutTools::changeSelectedControlButton(
            tabs, tabs[chosen], ControlEvent::TouchUpInside, "Chest_%d_%d.png", selected);
        // Counted from 1 while the map counts from 0: tab 1 gives 2. The chosen tab is disabled,
        // and the second round shows that the earlier one is enabled again.
        EXPECT_EQ(selected, chosen + 1);
        for (const auto& [index, tab] : tabs)
            EXPECT_EQ(tab->isEnabled(), index != chosen);
    }
}
