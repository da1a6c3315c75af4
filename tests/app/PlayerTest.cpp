#include "script/Player.h"

#include "../GameUI/BaseLayer/ShownTableTest.h"

// With fingers only: every button and pawn that the game waits for can be touched.
class PlayerTest : public ShownTableTest, public testing::WithParamInterface<Kind> { };

INSTANTIATE_TEST_SUITE_P(Tables, PlayerTest,
    testing::Values(Kind{Ludo, AgainstComputer, 4}, Kind{Ludo, PassAndPlay, 3, Quick},
        Kind{Ludo, PassAndPlay, 5}, Kind{Ludo, PassAndPlay, 6}, Kind{SnakesAndLadders, AgainstComputer, 2},
        Kind{SnakesAndLadders, PassAndPlay, 2}, Kind{SnakesAndLadders, PassAndPlay, 4}));

TEST_P(PlayerTest, TouchesItsWayThroughAGame)
{
    start(GetParam());
    for (int frame = 0; frame < 3600 * 60 && !game.getIsEnd() && !HasFailure(); ++frame) {
        playTurn();
        frames();
    }
    EXPECT_TRUE(game.getIsEnd());
}
