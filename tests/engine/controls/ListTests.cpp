/*
 * These tests play scrolling lists, tables, a scroll bar and sliders on a stage, through touches,
 * wheel turns and steps of time, and then read offsets, values and counted callbacks. A list's
 * vertical offset counts from its bottom: 0 shows the lower end, and the view's height minus the
 * content's height shows the top. Ten rows of 100 in a view of 250 thus run from -750 to 0. The
 * list fixture answers the table's questions from its own members, so a test changes a member and
 * reloads. The slider fixture counts reported values in the same way.
 */
#include "StageTest.h"

#include "controls/Button.h"
#include "controls/ScrollBar.h"
#include "controls/TableView.h"

namespace engine {

class ListTest : public StageTest {
protected:
    // A list of rows, each 100 high, in a window of 300 x 250 at the stage's corner.
    TableView* addTable(int rows)
    {
        // The table's callbacks read this member and not the argument, so a test that sets count
        // and calls reload() changes the number of rows.
        count = rows;
        return add(TableView::create({300, 250},
            {
                .count = [this] { return count; },
                .sizeAt =
                    [](int) {
                        return Size{300, 100};
                    },
                .cellAt =
                    [this](TableView* table, int) {
                        // A cell that has gone out of view is used again first. Only newly created
                        // cells are counted, so cellsMade tells how well reuse works.
                        auto cell = table->freeCell();
                        if (!cell) {
                            cell = TableCell::create();
                            ++cellsMade;
                        }
                        return cell;
                    },
                .touched = [this](TableView*, TableCell* cell) { touched.push_back(cell->index()); },
            }));
    }

    int count = 0;
    int cellsMade = 0;
    std::vector<int> touched;
};

TEST_F(ListTest, KeepsItsOffsetInRange)
{
    // The top is 250 - content: -750 for 1000, and 150 for 100. In the last case the top lies
    // above 0, and the offset 0 that was asked for gives way to it.
    struct Case {
        float content, wanted, offset;
    };
    for (const auto& [content, wanted, offset] : {
             Case{1000, -300, -300}, // as asked
             Case{1000, 50, 0}, // the bottom
             Case{1000, -2000, -750}, // the top
             Case{100, 0, 150}, // shorter than the view: stands at the top
         }) {
        auto list = ScrollView::create({300, 250});
        list->setContentSize({300, content});
        // Setting the content's size alone puts the list at its top.
        EXPECT_EQ(list->offset(), list->topOffset());
        // Counting starts after the size is set, so the 2 below stands for the two setOffset
        // calls.
        int reports = 0;
        list->onScrolled = [&](ScrollView*) { ++reports; };
        list->setOffset({0, wanted});
        EXPECT_EQ(list->offset(), (Vec2{0, offset})) << content << ", " << wanted;
        list->setOffset({0, wanted});
        EXPECT_EQ(reports, 2) << "an unchanged offset is reported too";
    }
}

TEST_F(ListTest, TheWheelMovesTheListUnderThePointer)
{
    const auto* list = addTable(10);
    const float top = list->offset().y;
    // Gives the whole distance from the top, not that of one turn. A second 120 therefore means
    // that the list has not moved.
    const auto turn = [&](Vec2 point) {
        ScrollView::turnWheel(point, {0, 120});
        step(1);
        return std::round(list->offset().y - top);
    };
    EXPECT_EQ(turn({150, 100}), 120);
    EXPECT_EQ(turn({500, 600}), 120) << "beside it";
    auto* dialog = add(Layer::create());
    // The listener makes the layer take part in touches, and so it shields the list from the wheel
    // as well.
    dialog->listen(TouchListener::create());
    EXPECT_EQ(turn({150, 100}), 120) << "below a dialog";
    dialog->removeFromParent();
    // Ten turns would lead to -750 + 120 + 1200 = 570, so the list has to stop at 0.
    for (int i = 0; i < 10; ++i)
        turn({150, 100});
    EXPECT_EQ(list->offset().y, 0) << "the bottom";
}

TEST_F(ListTest, ADragTakesTheFingerFromAButton)
{
    auto* list = add(ScrollView::create({300, 250}));
    list->setContentSize({300, 1000});
    // With the offset at 0, points in the content and on the stage are the same, and a touch at
    // (100, 100) meets the button.
    list->scrollToBottom();
    auto button = Button::create({100, 100});
    button->setPosition(100, 100);
    int presses = 0;
    button->on(ControlEvent::TouchUpInside, [&](Ref*, ControlEvent) { ++presses; });
    list->addToContent(button);

    Stage::get().touchBegan(0, {100, 100});
    Stage::get().touchMoved(0, {130, 105});
    EXPECT_TRUE(button->isPressed()) << "sideways is no scrolling";
    // This is 20 below where the finger began, enough for the list to take the touch over.
    Stage::get().touchMoved(0, {100, 80});
    EXPECT_FALSE(button->isPressed());
    Stage::get().touchMoved(0, {100, 50});
    EXPECT_LT(list->offset().y, 0);
    // The finger leaves where it first pressed the button, yet a touch once taken by the list
    // doesn't come back to it.
    Stage::get().touchEnded(0, {100, 100});
    EXPECT_EQ(presses, 0);

    // Lets the movement left by the drag die away, so that the button stands under the next tap.
    step(3);
    list->scrollToBottom();
    tap({100, 100});
    EXPECT_EQ(presses, 1);
    // At the top the offset is -750, so the button's place at 400 in the content is 400 - 750 =
    // -350 on the stage.
    list->scrollToTop();
    button->setPosition(100, 400); // far below the window's lower edge
    tap(button->toStage({50, 50}));
    EXPECT_EQ(presses, 1) << "what is cut off can't be pressed";
}

TEST_F(ListTest, ComesToRestWithinItsEnds)
{
    auto* list = add(ScrollView::create({300, 250}));
    list->setContentSize({300, 1000});
    drag({100, 240}, {100, 20}, 4); // past the top
    step(5);
    EXPECT_EQ(list->offset(), list->topOffset());
    // The finger goes up by 220, which brings lower rows into view and leaves the list with speed
    // when it is let go.
    drag({100, 20}, {100, 240}, 4);
    step(0.1f);
    EXPECT_TRUE(list->isScrolling()) << "glides on";
    step(5);
    EXPECT_FALSE(list->isScrolling());
    EXPECT_LE(list->offset().y, 0);
}

TEST_F(ListTest, MakesOnlyTheRowsThatShow)
{
    auto* table = addTable(1000);
    // At the top 250 units show three rows. Between two rows they can touch four, as in 25 + 100 +
    // 100 + 25.
    EXPECT_LE(cellsMade, 4);
    EXPECT_TRUE(table->shownCell(0));
    EXPECT_FALSE(table->shownCell(5));
    // Steps of 77 don't fit the rows of 100, so row edges cross the window at many different
    // places.
    for (float y = table->topOffset().y; y < 0; y += 77)
        table->setOffset({0, y});
    table->scrollToBottom();
    EXPECT_TRUE(table->shownCell(999));
    EXPECT_FALSE(table->shownCell(0));
    EXPECT_LE(cellsMade, 5);
    // Heights count from the bottom, so the last row stands at 0 and row 0 at 99900.
    EXPECT_EQ(table->shownCell(999)->position(), (Vec2{0, 0}));
}

TEST_F(ListTest, ReloadKeepsTheDistanceFromTheTop)
{
    auto* table = addTable(20);
    // The top is 250 - 2000 = -1750, so this is -1450. With 30 rows the top is -2750 and the
    // offset must become -2450.
    table->setOffset({0, table->topOffset().y + 300});
    count = 30;
    table->reload();
    EXPECT_FLOAT_EQ(table->offset().y - table->topOffset().y, 300);
    // Four rows put the top at -150, and 300 further would be 150, so the offset stops at 0.
    count = 4;
    table->reload();
    EXPECT_EQ(table->offset().y, 0);
    count = 0;
    table->reload();
    EXPECT_FALSE(table->shownCell(0));
}

TEST_F(ListTest, TellsWhichRowWasTouched)
{
    auto* table = addTable(20);
    // This is 10 below the upper edge, in row 0. The next tap is 240 below it, in row 2.
    tap({100, 240});
    tap({100, 10});
    tap({100, 400}); // above the list
    // A drag scrolls and must not count as a touch of the row it began on.
    drag({100, 50}, {100, 150});
    EXPECT_EQ(touched, (std::vector{0, 2}));
    auto button = Button::create({300, 100});
    button->setAnchor({0, 0});
    // The drag has to come to rest first, or the list could still move away from its top.
    step(3);
    table->scrollToTop();
    // The button fills row 1, which covers 50 to 150 on the stage at the top.
    table->shownCell(1)->addChild(button);
    tap({100, 100});
    EXPECT_EQ(touched.size(), 2u) << "the button's touch is none of the row's";
}

TEST_F(ListTest, HandlersMayEndTheListTheScreenOrTheScene)
{
    // Each ending takes the list out of the stage at another level, while the list is still busy
    // calling the handler.
    const std::function<void(Node*)> endings[]{
        [](Node* list) { list->removeFromParent(); },
        [](Node* list) { list->parent()->removeFromParent(); },
        [](Node*) { Stage::get().replace(Scene::create()); },
    };
    for (const auto& end : endings) {
        for (const bool byTouch : {true, false}) {
            auto* screen = add(Node::create());
            RefPtr<TableView> table = TableView::create({300, 250},
                {[] { return 9; },
                    [](int) {
                        return Size{300, 100};
                    },
                    [](TableView*, int) { return TableCell::create(); },
                    [&](TableView* list, TableCell*) { end(list); }});
            screen->addChild(table);
            if (!byTouch)
                table->onScrolled = [&](ScrollView* list) {
                    list->onScrolled = nullptr;
                    end(list);
                };
            // The test gives up its own reference, so that the ending called in the handler can
            // release the last one.
            table.reset();
            if (byTouch)
                tap({100, 100});
            else
                drag({100, 50}, {100, 200});
            // Further frames would show whether something still reaches for the list that has
            // gone.
            frames(2);
            screen = nullptr;
        }
    }
}

TEST_F(ListTest, ListAndScrollBarFollowEachOther)
{
    frames::addSheet("ui/Main/Common.plist");
    auto* table = addTable(20);
    int reports = 0;
    table->onScrolled = [&](ScrollView*) { ++reports; };
    // The bar is made after onScrolled is set and must leave that handler in place, as the reports
    // below show.
    auto* bar = add(ScrollBar::create(table, "SwitchTank_Nation_2.png", "SwitchButton.png"));
    EXPECT_EQ(bar->value(), table->topOffset().y);
    table->setOffset({0, -300});
    EXPECT_EQ(bar->value(), -300);
    bar->setValue(-100);
    EXPECT_EQ(table->offset().y, -100);
    // One report for the list's move and one for the bar's: the two don't echo each other.
    EXPECT_EQ(reports, 2);
    count = 2;
    // Two rows are 200 high and fit into 250, which leaves nothing to scroll.
    table->reload();
    EXPECT_FALSE(bar->isVisible());
    bar->removeFromParent();
    table->scrollToBottom(); // alone
}

// --- Sliders

class SliderTest : public StageTest {
protected:
    SliderTest()
    {
        // The sheet comes first, since the slider is created from names of frames.
        frames::addSheet("ui/Main/Common.plist");
        slider =
            add(Slider::create("SwitchTank_Nation_2.png", "SwitchTank_Nation_2.png", "SwitchButton.png"));
        slider->setSize({400, 18});
        slider->on(ControlEvent::ValueChanged, [this](Ref*, ControlEvent) { ++reports; });
    }

    Slider* slider;
    int reports = 0;
};

TEST_F(SliderTest, ReportsEveryValueThatIsSet)
{
    slider->setRange(-500, 0);
    // Setting the range may report too, and that is not what is counted here.
    reports = 0;
    slider->setValue(-100);
    slider->setValue(-100);
    EXPECT_EQ(reports, 2);
    slider->setMinimum(-50); // moves the value
    EXPECT_EQ(reports, 3);
    EXPECT_EQ(slider->value(), -50);
    slider->setMinimum(-60); // does not
    EXPECT_EQ(reports, 3);
}

TEST_F(SliderTest, StandsWithItsMinimumOnTopAndFollowsTheFinger)
{
    // Turned clockwise, the slider's 18 units of thickness reach from x = 300 to 318, so the
    // finger at 309 runs along its middle.
    slider->setAnchor({0.5f, 0});
    slider->setRotation(90);
    slider->setPosition(300, 600); // from 800 down to 400
    slider->setRange(-500, 0);
    slider->setValue(-500);
    drag({309, 750}, {309, 440});
    EXPECT_EQ(slider->value(), 0);
    // The finger goes on to 900, beyond the end at 800, and the value stops at the minimum.
    drag({309, 440}, {309, 900});
    EXPECT_EQ(slider->value(), -500);
}

TEST_F(SliderTest, CrossedLimitsLeaveNothingToDrag)
{
    slider->setPosition(300, 600);
    // With the minimum above the maximum the minimum wins. A content of 170 in a view of 250 gives
    // such a start, 250 - 170 = 80.
    slider->setRange(80, 0); // a list shorter than its window
    EXPECT_EQ(slider->value(), 80);
    drag({150, 600}, {400, 600});
    EXPECT_EQ(slider->value(), 80);
}

} // namespace engine
