#include "TableTest.h"

#include "QuietTable.h"
#include "stage/Notifications.h"

std::ostream& operator<<(std::ostream& out, const Kind& kind)
{
    return out << (kind.type == Ludo ? "Ludo" : "Snakes & Ladders") << (kind.rules == Quick ? ", quick" : "")
               << (kind.mode == AgainstComputer ? ", against the computer" : ", on one device") << ", "
               << kind.players << " players" << (kind.teams == TwoTeams ? " in teams" : "");
}

void Kind::start() const
{
    GameService& game = *GameService::getInstance();
    game.setGameType(type);
    game.setGameMode(mode);
    game.setPlayMode(rules);
    game.setPlayTeam(teams);
    const Value::List names{"Asha", "Bela", "Chandra", "Dev", "Esha", "Farid"};
    const Value::List seats = players == 5 ? Value::List{0, 4, 2, 1, 3}
        : players == 6                     ? Value::List{0, 3, 5, 1, 2, 4}
                                           : Value::List{0, 1, 2, 3};
    post("game_start", Value::Map{{"colorData", seats}, {"nameData", names}, {"playerCount", players}});
}

TableTest::TableTest(bool isShown)
{
    if (!isShown)
        QuietTable::lay();
    for (const char* name : {"throw_enable", "ai_throw"})
        observe(&game, name, [this](const Value& player) { onThrow(player.toInt()); });
}

void TableTest::start(Kind kind)
{
    forgetTurn();
    kind.start();
}

void TableTest::play(int moments)
{
    for (int i = 0; i < moments && !game.getIsEnd() && !HasFailure(); ++i)
        ASSERT_TRUE(QuietTable::goOn()) << "the game stands still";
}

// Nobody who still plays is passed over.
void TableTest::onThrow(int playerNum)
{
    EXPECT_EQ(playerNum, game.getCurPlayerIndex());
    const int seats = game.getMaxPlayerCount();
    for (int passed = m_lastPlayer % seats + 1;
         m_lastPlayer && playerNum != m_lastPlayer && passed != playerNum; passed = passed % seats + 1)
        EXPECT_FALSE(game.getPlayerData(passed) && game.getPlayerData(passed)->getIsActivity()) << passed;
    m_lastPlayer = playerNum;
}
