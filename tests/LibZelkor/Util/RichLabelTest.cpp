/*
 * Feeds markup to RichLabel::create and checks the buttons that come of it: their number, their
 * rows, the tag a tap reports and the colour of the text. It runs on a GameTest stage because one
 * test really taps.
 */
#include "GameTest.h"

#include "LibZelkor/Util/RichLabel.h"

class RichLabelTest : public GameTest { };

TEST_F(RichLabelTest, MarkupBecomesRowsOfButtonsThatTellThemselvesApart)
{
    auto label = RichLabel::create("3|0,255,0|||24|1   #3|0,255,0|||24|2   #0#3|0,255,0|||24|3#");
    ASSERT_EQ(label->getButtonNum(), 3);
    int pressed = 0;
    // Three buttons leave some of the indices 0 to 4 without one, which setButtonEvent has to
    // bear.
    for (int index = 0; index <= 4; ++index)
        label->setButtonEvent(index, ControlEvent::TouchDown,
            [&](Ref* sender, ControlEvent) { pressed = static_cast<Node*>(sender)->tag(); });
    add(label)->setPosition(300, 600);
    frames();
    auto buttons = label->children();
    tap(buttons[2]->toStage({5, 5}));
    EXPECT_EQ(pressed, 3);
    // y grows upwards: the third button stands in a lower row than the first.
    EXPECT_LT(buttons[2]->toStage({}).y, buttons[0]->toStage({}).y);
}

TEST_F(RichLabelTest, MalformedSegmentsTakeDefaultsOrAddNothing)
{
    for (const char* markup : {"", "#", "7|x", "3", "1|1,2", "2||nowhere.png", "4|||"})
        EXPECT_TRUE(RichLabel::create(markup)) << markup;
}

TEST_F(RichLabelTest, AnEmptyPartOfAColourIsNone)
{
    const auto label = RichLabel::create("3|,255,|||24|Go");
    EXPECT_EQ(label->firstChild<Button>()->title()->textColor().rgb(), (Color3{0, 255, 0}));
}
