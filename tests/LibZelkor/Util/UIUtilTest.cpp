/*
 * Checks how nodes are scaled to the screen, how a list makes room for its scroll bar, and how
 * single letters are coloured. The scaling tests compare factors, while the colour test takes a
 * picture of the label, loads it again and counts red pixels, so it sees what was really drawn.
 */
#include "LibZelkor/Util/UIUtil.h"
#include "GameTest.h"
#include "controls/ScrollView.h"
#include "draw/ColorLayer.h"
#include "draw/Texture.h"

class UIUtilTest : public GameTest { };

// Device pixels for each design: what the two pairs of factors make of a square node.
TEST_F(UIUtilTest, FitsNodesInsideTheScreenOrOverIt)
{
    // Factors are taken against 1080 by 1920: for a height of 2340, 1920 / 2340 = 0.8205 shrinks
    // into the screen and 2340 / 1920 = 1.21875 spreads over it.
    const struct {
        Size screen;
        Vec2 inside, over;
    } cases[]{
        {{1080, 1920}, {1, 1}, {1, 1}},
        {{1080, 2340}, {1, 0.8205f}, {1.21875f, 1}},
        {{1080, 2000}, {1, 0.96f}, {1, 0.96f}},
        {{1536, 2048}, {0.75f, 1}, {1, 1.3333f}},
    };
    for (const auto& [screen, inside, over] : cases) {
        Stage::get().setFrameSize(screen);
        EXPECT_NEAR(UIUtil::getSmallScreenScale().distance(inside), 0, 0.001f) << screen.height;
        EXPECT_NEAR(UIUtil::getBigScreenScale().distance(over), 0, 0.001f) << screen.height;

        const auto ground = Node::create();
        UIUtil::nodeScaleToCover(ground);
        // A node's scale times the device pixels per unit gives its size on the glass; equal
        // products on both axes keep circles round.
        const Vec2 scale{ground->scaleX(), ground->scaleY()}, pixels = Stage::get().pixelsPerUnit();
        EXPECT_GE(std::min(scale.x, scale.y), 0.999f) << "a gap at " << screen.height;
        EXPECT_NEAR(scale.x * pixels.x, scale.y * pixels.y, 0.001f) << "round stars are flat";
    }
}

TEST_F(UIUtilTest, GrowsOnlyNodesThatHaveASize)
{
    const auto node = Node::create();
    // A node of width 0 gives nothing to divide by, so its scale stays 1. With width 50, (50 +
    // 100) / 50 = 3.
    UIUtil::nodeScaleAdjustWithCustom(node, 100, 0, true);
    EXPECT_EQ(node->scaleX(), 1);
    node->setSize({50, 20});
    UIUtil::nodeScaleAdjustWithCustom(node, 100, 0, false);
    EXPECT_EQ(node->scaleX(), 3);
    EXPECT_EQ(node->scaleY(), 1);
}

TEST_F(UIUtilTest, AListStandsInTheMiddleWhileNoScrollBarShows)
{
    frames::addSheet("ui/Main/Common.plist");
    const auto list = ScrollView::create({100, 100});
    add(Node::create())->addChild(list);
    UIUtil::addScrollBar(list);
    const float middle = list->position().x;
    EXPECT_GT(middle, 0);
    // Content of 300 in a view of 100 needs the bar, and the list moves from the middle to x = 0;
    // at 50 the bar goes and the list returns.
    list->setContentSize({100, 300}); // rows have come
    EXPECT_EQ(list->position().x, 0);
    list->scrollToBottom();
    EXPECT_EQ(list->position().x, 0);
    list->setContentSize({100, 50}); // and gone
    EXPECT_EQ(list->position().x, middle);
}

TEST_F(UIUtilTest, PaintsTheLettersAskedFor)
{
    const Color3 red{255, 0, 0};
    // The Tamil letter takes three bytes in UTF-8, so counting bytes instead of letters would
    // paint the wrong one.
    const auto label = add(Label::create("அ1\n 2\n ", 60));
    const auto paintedPixels = [&] {
        EXPECT_TRUE(UIUtil::toScreenShot1(label, {300, 300}, "label.png"));
        const Image image = Image::load(writableFolder() + "label.png");
        int count = 0;
        for (std::size_t i = 0; i < image.pixels.size(); i += 4)
            count += image.pixels[i] > 200 && image.pixels[i + 1] < 50 && image.pixels[i + 3] > 200;
        return count;
    };
    label->setAnchor({0, 0});
    EXPECT_EQ(paintedPixels(), 0);
    UIUtil::setLabelLetterColor(label, U"1", red);
    const int one = paintedPixels();
    EXPECT_GT(one, 0);
    UIUtil::setLabelLineColor(label, {}, {{U"2", red}}); // the line's first letter, after its blank
    EXPECT_GT(paintedPixels(), one);
    UIUtil::setLabelWordColorForEnglish(label, "nowhere", red);
    UIUtil::setLabelLetterLineColor(label, U"12", {});
}
