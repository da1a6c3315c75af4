/*
 * Plays the rolling timeline of a single dice and checks when it reports its end and which face it
 * is left with.
 */
#include "GameUI/BaseLayer/DiceCell.h"

#include "Data/Messages.h"
#include "GameTest.h"
#include "draw/Sprite.h"

class DiceCellTest : public GameTest {
protected:
    bool shows(const char* face) const { return find<Sprite>("diceSprite")->frame() == frames::find(face); }

    DiceCell* dice = add(DiceCell::createInstance());
};

TEST_F(DiceCellTest, TellsWhenTheRollHasEnded)
{
    int ends = 0;
    observe(dice, messages::moveWithPoint, [&ends] { ++ends; });
    dice->playTimeLine(EM_DICE_CELL_TIMELINE::Rolling, 4);
    // The two steps close in on the end of the roll: after 0.4 s nothing has been told, after 0.5
    // s exactly one message has.
    step(0.4f);
    EXPECT_EQ(ends, 0);
    EXPECT_FALSE(Stage::get().findShown("diceColorSprite"));
    step(0.1f);
    EXPECT_EQ(ends, 1);
    EXPECT_TRUE(Stage::get().findShown("diceColorSprite"));
    EXPECT_TRUE(shows("Dice_4.png"));
    EXPECT_EQ(find<Sprite>("diceSprite")->color(), Color3());
}

TEST_F(DiceCellTest, ShowsARedOneUntilItHasAColour)
{
    dice->playTimeLine(EM_DICE_CELL_TIMELINE::Rolling, 1);
    step(0.5f);
    EXPECT_TRUE(shows("Dice_1_Red.png"));
    // The same 1 is rolled again, so the colour set here is the only reason for the other picture.
    dice->setDiceColor(2);
    dice->playTimeLine(EM_DICE_CELL_TIMELINE::Rolling, 1);
    step(0.5f);
    EXPECT_TRUE(shows("Dice_1.png"));
}
