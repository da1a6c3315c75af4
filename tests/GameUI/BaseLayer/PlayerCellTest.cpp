/*
 * Taps a pawn and counts the calls of its chooser, which must come only while the user may move
 * it, and once for two taps.
 */
#include "GameUI/BaseLayer/PlayerCell.h"

#include "GameTest.h"

class PlayerCellTest : public GameTest { };

TEST_F(PlayerCellTest, IsChosenOnce)
{
    const auto cell = PlayerCell::createInstance();
    auto* pawn = add(createObject<PlayerBase>());
    pawn->initWithData(1, 2, cell, 3);
    pawn->addChild(cell);
    pawn->setPosition(300, 600);
    int chosen = 0;
    cell->initWithData(4, [&](PlayerBase* base) { chosen += base->getCellNum(); });

    const Vec2 middle{331, 640};
    cell->playTimeLine(EM_PLAYER_CELL_TIMELINE::Movable, true);
    tap(middle);
    EXPECT_EQ(chosen, 0) << "it is another's turn";
    cell->playTimeLine(EM_PLAYER_CELL_TIMELINE::Movable, false);
    tap(middle);
    tap(middle);
    // Each call adds the pawn's number 2, so a second call would make it 4.
    EXPECT_EQ(chosen, 2);
}
