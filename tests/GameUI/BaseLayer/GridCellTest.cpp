/*
 * Places pawns on one square of a Ludo board for four and takes them off again, to see how the
 * square spreads and scales the pawns it holds. The helper pawn() makes each one and enters it on
 * the board by seat and number. The last test follows a pawn through its pool and back.
 */
#include "GameUI/BaseLayer/GridCell.h"

#include "GameTest.h"
#include "GameUI/FlyLayer/FlyGameCell.h"

#include <set>

namespace {

class GridCellTest : public GameTest {
protected:
    // A pawn of the seat, on the board.
    ChessmanSprite* pawn(int seat, int number)
    {
        const auto pawn = ChessmanSprite::create(3);
        pawn->setData(seat, number, seat, seat - 1, {});
        board->addPlayerCellToMap(pawn, seat, number);
        return pawn;
    }

    FlyGameCell* board = add(FlyGameCell::createInstance(4));
    // Looked up on the board, so it must be declared after it: members are initialised in the
    // order of declaration.
    GridCell* square = board->getGridCellByTag(5);
};

} // namespace

TEST_F(GridCellTest, PawnsOnOneSquareTellApart)
{
    const Vec2 middle = square->getGridPosition();
    float scale = 1;
    for (int count = 1; count <= 16; ++count) {
        // Fills seats 1 to 4 with four pawns each: count 6 gives seat 5 / 4 + 1 = 2 and pawn 5 % 4
        // + 1 = 2.
        square->addPlayerCell(pawn((count - 1) / 4 + 1, (count - 1) % 4 + 1));
        std::set<std::pair<float, float>> places;
        for (const ChessmanSprite* pawn : square->pawns()) {
            places.emplace(pawn->position().x, pawn->position().y);
            EXPECT_LT(pawn->position().distance(middle), 24) << count << " pawns: one leaves the square";
            // The limit is the scale at the previous count, so more pawns may make each other
            // smaller but not larger.
            EXPECT_LE(pawn->scale(), scale) << count;
        }
        EXPECT_EQ(places.size(), count) << "some stand behind each other";
        scale = square->pawns().front()->scale();
    }
}

TEST_F(GridCellTest, ThoseWhoStayMoveTogether)
{
    ChessmanSprite *first = pawn(1, 1), *second = pawn(2, 1), *third = pawn(2, 2);
    // The third is added twice and must count once, and the second is removed twice below without
    // harm to the others.
    for (ChessmanSprite* pawn : {first, second, third, third})
        square->addPlayerCell(pawn);
    EXPECT_EQ(square->getChessmanCount(), 3);
    square->removePlayerCell(second);
    square->removePlayerCell(second);
    EXPECT_THAT(square->pawns(), testing::ElementsAre(first, third));
    square->removePlayerCell(first);
    EXPECT_EQ(third->position(), square->getGridPosition());
    EXPECT_FLOAT_EQ(third->scale(), third->getOriginScale());
}

// A pawn that leaves the board waits for the next game and starts it afresh.
TEST_F(GridCellTest, PawnsComeBackFromThePoolAsNew)
{
    ChessmanSprite* used = pawn(2, 3);
    used->setCurIndex(12);
    used->setGridCell(square);
    used->setOpacity(0);
    used->toDestroy();
    // The second call must not put the pawn into the pool again, or both create() calls below
    // would return the same object.
    used->toDestroy();
    const auto again = ChessmanSprite::create(3), another = ChessmanSprite::create(3);
    EXPECT_EQ(again.get(), used);
    EXPECT_NE(another.get(), used);
    EXPECT_EQ(again->getCurIndex(), 0);
    EXPECT_EQ(again->getGridCell(), nullptr);
    EXPECT_EQ(again->opacity(), 255);
}
