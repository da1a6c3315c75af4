/*
 * Plays the widgets on a stage with simulated fingers and time: a pager, a throwing scroller,
 * coloured text, rolling numbers, a bar, a page that turns and a textured path. The pager's tests
 * share a fixture that records what its callbacks tell. Movements need time to run, so their
 * results are read after step or frames has let the stage go on.
 */
#include "GameTest.h"
#include "LibZelkor/Util/BloodStripsSprite.h"
#include "LibZelkor/Util/DigitalBeatingAction.h"
#include "LibZelkor/Util/MultiColorLabel.h"
#include "LibZelkor/Util/PageTurnAction.h"
#include "LibZelkor/Util/UIControls/PageControl.h"
#include "LibZelkor/Util/UIControls/TexturedSpline.h"
#include "controls/Button.h"
#include "draw/ColorLayer.h"
#include "layout/LayoutReader.h"

using testing::ElementsAre;

namespace {

class WidgetsTest : public GameTest { };

// Holds a pager with four pages and records changes, clicks and offsets as they are told. The
// members are initialised before the constructor's body runs, so the body can use pages and the
// callbacks can fill the lists.
class PageControlTest : public GameTest {
protected:
    PageControlTest()
    {
        pages->setPosition(60, 400);
        for (int i = 0; i < 4; ++i) {
            const auto page = Node::create();
            page->setSize({i == 1 ? 200.f : 400.f, 300}); // each stands in the middle, whatever its size
            pages->addPage(page);
        }
        pages->onPageChanged = [this](int page) { changed.push_back(page); };
        pages->onPageClicked = [this](int page) { clicked.push_back(page); };
        pages->onPagePositionChanged = [this](Node* page, float offset) { offsets[page] = offset; };
    }
    float offsetOf(int page) { return offsets[pages->getPageByIndex(page)]; }

    PageControl* pages = add(PageControl::make({600, 300}));
    std::map<Node*, float> offsets;
    std::vector<int> changed, clicked;
    const Vec2 middle{360, 550};
};

} // namespace

TEST_F(PageControlTest, SettlesInTheDirectionOfTheFinger)
{
    drag(middle, middle - Vec2{150, 0});
    EXPECT_TRUE(changed.empty());
    step(1);
    // A pull of 30 is far less than half a page and still turns it; the one of 15 below counts as
    // a tap and leaves page 1 where it is.
    drag(middle, middle - Vec2{30, 0});
    step(1);
    drag(middle, middle + Vec2{30, 0});
    step(1);
    EXPECT_THAT(changed, ElementsAre(1, 2, 1));
    EXPECT_EQ(offsetOf(1), 0);
    drag(middle, middle + Vec2{15, 0}); // a tap that shook
    step(1);
    EXPECT_EQ(pages->getBestIndex(), 1);
    EXPECT_EQ(offsetOf(1), 0);
}

TEST_F(PageControlTest, TapsChooseOrBringAPage)
{
    tap(middle);
    EXPECT_THAT(clicked, ElementsAre(0));
    // Page 0 is 400 wide and ends at x = 560, so this tap falls beside it and fetches the next
    // page instead of clicking one.
    tap({640, 550});
    step(1);
    EXPECT_THAT(changed, ElementsAre(1));
    const auto button = Button::create({200, 300});
    int pressed = 0;
    button->on(ControlEvent::TouchUpInside, [&](Ref*, ControlEvent) { ++pressed; });
    button->setAnchor({0, 0});
    pages->getPageByIndex(1)->addChild(button);
    tap(middle);
    EXPECT_EQ(pressed, 1);
    // The drag begins on the button. It turns the page and must not press the button as well; the
    // tap before pressed it and was no click on the page.
    drag(middle, middle - Vec2{100, 0});
    step(1);
    EXPECT_EQ(pressed, 1);
    EXPECT_THAT(changed, ElementsAre(1, 2));
    EXPECT_THAT(clicked, ElementsAre(0));
}

TEST_F(PageControlTest, KeepsItsEnds)
{
    pages->setInertia(false);
    drag(middle, middle + Vec2{200, 0});
    EXPECT_EQ(offsetOf(0), 0);
    EXPECT_FALSE(pages->getPageByIndex(4));
    // Index 4 is one past the last page, and 6 is past the end of the list: both calls must be
    // taken.
    pages->removePageAt(4);
    pages->addPageAt(Node::create(), 6);
    pages->gotoPage(3, true, 0.5f);
    step(1);
    EXPECT_EQ(pages->getBestIndex(), 3);
    EXPECT_EQ(offsetOf(3), 0);
    pages->removeAllPages();
    drag(middle, middle + Vec2{200, 0});
    step(1);
    EXPECT_EQ(pages->getBestIndex(), 0);
}

TEST_F(PageControlTest, TellsItsIndicatorOfEachPage)
{
    struct Indicator : PageIndicator {
        void resetPages(int count, int current) override { shown = {count, current}; }
        void onPageAdded(int) override { ++shown.first; }
        void onPageRemoved(Node*, int) override { --shown.first; }
        void onAllPagesRemoved() override { shown = {}; }
        void setCurrentPage(int index) override { shown.second = index; }
        std::pair<int, int> shown;
    };
    pages->setInitialPage(1);
    const auto indicator = makeRef<Indicator>();
    pages->setPageIndicator(indicator);
    EXPECT_EQ(indicator->shown, std::pair(4, 1));
    pages->addPage(Node::create());
    pages->gotoPage(4, true, 0.5f);
    step(1);
    EXPECT_EQ(indicator->shown, std::pair(5, 4));
    pages->removePageAt(0);
    EXPECT_EQ(indicator->shown.first, 4);
    pages->removeAllPages();
    EXPECT_EQ(indicator->shown, std::pair(0, 0));
}

TEST_F(WidgetsTest, ThrownOffsetsStopAtTheirBounds)
{
    Scroller scroller;
    const auto end = [&] {
        while (scroller.computeScrollOffset())
            frames();
        return scroller.getCurr();
    };
    // At this speed the throw ends at 463, well inside the bounds; at -5000 it would go beyond
    // -1000 and stops there.
    scroller.fling({}, {926.61f, 0}, {{-1000, 0}, {2000, 0}});
    EXPECT_EQ(end(), (Vec2{463, 0}));
    scroller.fling({}, {-5000, 0}, {{-1000, 0}, {2000, 0}});
    EXPECT_EQ(end(), (Vec2{-1000, 0}));
}

// Tamil letters of several signs stay whole, whatever the width.
TEST_F(WidgetsTest, ColouredTextTellsWhatWasTapped)
{
    std::vector<std::string> tapped;
    const auto label =
        MultiColorLabel::create("ஆஷா ||கோழிக்கோடு|255,0,0|40|-|7||!||கோ|0,0,255|30|-|7|1", 160, 400, {}, "",
            30, [&](int tag, const std::string& text) { tapped.push_back(std::to_string(tag) + text); });
    add(label)->setPosition(100, 300);
    const float height = label->contentSize().height;
    EXPECT_GT(height, 100) << "it takes three lines";
    // The label's top is at 300 + 400 = 700, so 700 - height is the foot of the text and 15 more
    // lies within the last line. x = 180 is the middle of its 160 units.
    tap({115, 700 - height + 15}); // left of the last line, which stands in the middle
    EXPECT_TRUE(tapped.empty());
    tap({180, 700 - height + 15});
    // Both coloured parts carry the tag 7, so a tap on one of them gives both texts joined,
    // without the ! between them.
    EXPECT_THAT(tapped, ElementsAre("7கோழிக்கோடுகோ"));
    label->autoSetHeight();
    EXPECT_EQ(label->viewSize().height, height);
    label->setString("||||");
    EXPECT_EQ(label->contentSize().height, 0);
}

TEST_F(WidgetsTest, NumbersRollToTheirTarget)
{
    const auto label = add(Label::create("100 coins"));
    int changes = 0;
    label->run(DigitalBeatingAction::create(1, 97, [&] { ++changes; }));
    step(0.5f);
    EXPECT_EQ(label->text(), "98");
    step(1);
    EXPECT_EQ(label->text(), "97");
    // From 100 to 97 the callback comes for 99, 98 and 97: once a change, not once a frame.
    EXPECT_EQ(changes, 3);
}

TEST_F(WidgetsTest, BarFollowsInHalfASecond)
{
    layout::read("Gallery"); // brings the pictures
    auto* bar = add(BloodStripsSprite::create());
    bar->setSize({200, 22});
    const auto widths = [&] {
        std::vector<float> widths;
        for (const auto& part : bar->children())
            widths.push_back(part->size().width);
        return widths;
    };
    bar->setProgressTimer(50, 20);
    // 20 of 50 is 80 of 200. The second part jumps there at once, the first keeps the old width
    // and shrinks after it.
    EXPECT_THAT(widths(), ElementsAre(200, 80));
    step(0.6f);
    EXPECT_THAT(widths(), ElementsAre(80, 80));
    bar->setProgressTimer(0, 20);
    step(0.6f);
    EXPECT_THAT(widths(), ElementsAre(0, 0));
}

TEST_F(WidgetsTest, PagesTurnThereAndBack)
{
    const auto page = GridNode::create({200, 300}, 8, 8);
    const auto paper = ColorLayer::create({255, 0, 0}, {200, 300});
    page->addChild(paper);
    add(page)->setPosition(360, 500);
    std::string told;
    const auto turn = [&] {
        return PageTurnAction::create(
            1, [&](Node*) { told += "there "; }, [&](Node*) { told += "back "; });
    };
    const auto isRed = [&](Vec2 point) {
        EXPECT_TRUE(Stage::get().capture(writableFolder() + "page.png"));
        const Image picture = Image::load(writableFolder() + "page.png");
        // Rows of the picture run from the top down while y runs up, hence 1279 - y for a stage of
        // 720 by 1280; a pixel has four bytes and red comes first.
        return picture.pixels[std::size_t((1279 - int(point.y)) * 720 + int(point.x)) * 4] > 200;
    };
    EXPECT_TRUE(isRed({500, 650}));
    page->run(turn());
    step(1.1f);
    // The left edge is at x = 360, so what was 140 right of it now lies 140 left of it.
    EXPECT_TRUE(isRed({220, 650})) << "it lies on the other side of its left edge";
    EXPECT_FALSE(isRed({500, 650}));
    page->run(turn().reversed());
    step(1.1f);
    EXPECT_TRUE(isRed({500, 650}));
    EXPECT_EQ(told, "there back ");
}

TEST_F(WidgetsTest, PathsNeedPointsAndAPictureThatRepeats)
{
    const std::vector<Vec2> points{{0, 0}, {100, 50}, {200, 0}, {300, 80}};
    const auto path = TexturedSpline::create(points, 10, "images/Pennants.png");
    ASSERT_TRUE(path);
    const auto way = path->GetInterpolatedPath(10);
    // Three sections of ten steps and the first point make 31, and the second section ends at
    // number 20, on points[2].
    ASSERT_EQ(way.size(), 31u);
    EXPECT_EQ(way.front(), points.front());
    EXPECT_EQ(way[20], points[2]);
    EXPECT_EQ(way.back(), points.back());
    EXPECT_FALSE(TexturedSpline::create({{0, 0}}, 10, "images/Pennants.png"));
    EXPECT_FALSE(TexturedSpline::create(points, 10, "images/txk_1_1.png")) << "120 x 320";
    EXPECT_TRUE(TexturedSpline::create({{5, 5}, {5, 5}}, 0, "images/Pennants.png")) << "it has no length";
    path->setTexture({});
    EXPECT_FALSE(path->buildGeometry(points, 10));
    add(path)->fadeOut(0);
    frames(2);
    EXPECT_EQ(path->opacity(), 0);
}
