#include "TableTest.h"

#include "GameUI/BaseLayer/ChessmanSprite.h"
#include "GameUI/BaseLayer/GridCell.h"
#include "base/Random.h"
#include "stage/Notifications.h"

#include <algorithm>

std::ostream& operator<<(std::ostream& out, const Kind& kind)
{
    return out << (kind.type == Ludo ? "Ludo" : "Snakes & Ladders") << (kind.rules == Quick ? ", quick" : "")
               << (kind.mode == AgainstComputer ? ", against the computer" : ", on one device") << ", "
               << kind.players << " players" << (kind.teams == TwoTeams ? " in teams" : "");
}

TableTest::TableTest()
{
    observe(&game, "throw_enable", [this](const Value& player) { onThrow(player.toInt(), false); });
    observe(&game, "ai_throw", [this](const Value& player) { onThrow(player.toInt(), true); });
}

void TableTest::start(Kind kind)
{
    forgetTurn();
    game.setGameType(kind.type);
    game.setGameMode(kind.mode);
    game.setPlayMode(kind.rules);
    game.setPlayTeam(kind.teams);
    const Value::List names{"Asha", "Bela", "Chandra", "Dev", "Esha", "Farid"};
    const Value::List seats = kind.players == 5 ? Value::List{0, 4, 2, 1, 3}
        : kind.players == 6                     ? Value::List{0, 3, 5, 1, 2, 4}
                                                : Value::List{0, 1, 2, 3};
    post("game_start", Value::Map{{"colorData", seats}, {"nameData", names}, {"playerCount", kind.players}});
}

void TableTest::forgetTurn()
{
    m_lastPlayer = 0;
    m_isAsked = false;
    m_rollEnds = 0;
}

void TableTest::play(int throws, float seconds)
{
    constexpr float tick = 0.1f;
    const int last = m_throws + throws;
    const double end = Stage::get().time() + seconds;
    m_lastThrow = Stage::get().time();
    while (!game.getIsEnd() && m_throws < last && Stage::get().time() < end && !HasFailure()) {
        ASSERT_LT(Stage::get().time(), m_lastThrow + 20) << "the game stands still";
        act();
        Stage::get().step(tick);
    }
}

// The dice rolls for a while, and a choice takes its time.
void TableTest::act()
{
    const double now = Stage::get().time();
    if (std::exchange(m_isAsked, false)) {
        game.throwPoint(0);
        m_rollEnds = now + 0.5;
    }
    if (m_rollEnds > 0 && now >= m_rollEnds) {
        m_rollEnds = 0;
        m_choiceEnds = now + 0.3;
        post("move_with_point");
    }
    const auto& pawns = game.movablePawns();
    if (now >= m_choiceEnds && !pawns.empty() && !game.isComputer(pawns.front()->getPlayerNum()))
        game.selectChessman(pawns[std::size_t(random::number(0, int(pawns.size()) - 1))]);
}

void TableTest::onThrow(int playerNum, bool isComputer)
{
    ++m_throws;
    m_lastThrow = Stage::get().time();
    m_isAsked = !isComputer;
    checkBoard();
    checkTurnOrder(playerNum);
}

// Every pawn stands where its place says, and every square knows who stands on it.
void TableTest::checkBoard()
{
    std::map<GridCell*, int> standing;
    for (const auto& [number, player] : game.getPlayerDataList())
        for (int i = 0; i < player->getPlayerCellNum(); ++i) {
            const ChessmanSprite* pawn = player->getPlayerCell(i);
            GridCell* square = game.getPlayerGridCell(number, pawn->getCurIndex() - 1);
            EXPECT_EQ(pawn->getGridCell(), square) << number << "." << i << " at " << pawn->getCurIndex();
            if (square) {
                ++standing[square];
                EXPECT_EQ(std::ranges::count(square->pawns(), pawn), 1) << number << "." << i;
            } else {
                EXPECT_LT(pawn->position().distance(pawn->getOriginPoint()), 1) << number << "." << i;
            }
        }
    for (const auto& [square, count] : standing)
        EXPECT_EQ(square->getChessmanCount(), count) << "square " << square->getIdx();
}

// Nobody who still plays is passed over.
void TableTest::checkTurnOrder(int playerNum)
{
    EXPECT_EQ(playerNum, game.getCurPlayerIndex());
    const int seats = game.getMaxPlayerCount();
    for (int passed = m_lastPlayer % seats + 1;
         m_lastPlayer && playerNum != m_lastPlayer && passed != playerNum; passed = passed % seats + 1)
        EXPECT_FALSE(game.getPlayerData(passed) && game.getPlayerData(passed)->getIsActivity()) << passed;
    m_lastPlayer = playerNum;
}
