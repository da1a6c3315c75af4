/*
 * Checks how a seat judges its pawns: when the last one brings it to the end, and when they count
 * as being at home. seatWithPawns() gives each test a fresh seat.
 */
#include "Data/CurrentGame.h"
#include "Data/PlayerData.h"
#include "GameUI/BaseLayer/ChessmanSprite.h"

#include <gtest/gtest.h>

namespace {

RefPtr<PlayerData> seatWithPawns(int count)
{
    auto seat = PlayerData::createInstance();
    for (int i = 0; i < count; ++i) {
        auto pawn = makeRef<ChessmanSprite>();
        seat->addPlayerCell(pawn);
    }
    return seat;
}

} // namespace

TEST(PlayerData, FinishesWithItsLastPawnOrInQuickGamesWithItsFirst)
{
    auto seat = seatWithPawns(4);
    // Pawns 0 to 2 must answer false; only pawn 3 completes the seat.
    for (int pawn = 0; pawn < 4; ++pawn)
        EXPECT_EQ(seat->reachEndPoint(seat->getPlayerCell(pawn)), pawn == 3);
    EXPECT_EQ(seat->getIsOver(), 1);

    // The rules are global and not part of the seat, so they are set before the pawn arrives.
    currentGame.rules = Quick;
    auto quick = seatWithPawns(4);
    EXPECT_TRUE(quick->reachEndPoint(quick->getPlayerCell(0)));
}

TEST(PlayerData, KnowsWhenEveryPawnIsAtHome)
{
    auto seat = seatWithPawns(2);
    // An empty place takes index 2 but does not keep the seat from being at home.
    seat->addPlayerCell(nullptr);
    EXPECT_TRUE(seat->isAllCellInBase());
    seat->getPlayerCell(1)->setCurIndex(5);
    EXPECT_FALSE(seat->isAllCellInBase());
    // A finished pawn counts as at home, though its index is still 5.
    seat->getPlayerCell(1)->setIsOver(1);
    EXPECT_TRUE(seat->isAllCellInBase());
    EXPECT_EQ(seat->getPlayerCell(-1), nullptr);
    EXPECT_EQ(seat->getPlayerCell(3), nullptr);
    seat->removeAllCell();
    EXPECT_EQ(seat->getPlayerCellNum(), 0);
    seat->setPlayerNum(0);
    EXPECT_FALSE(seat->isAllCellInBase());
}
