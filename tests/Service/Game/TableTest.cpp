/*
 * Starts games from a kind or from a save and drives them without a screen. Both messages that ask
 * for a throw, the player's and the computer's, lead to onThrow, which compares each turn with the
 * one before.
 */
#include "TableTest.h"

#include "Data/Messages.h"
#include "QuietTable.h"

std::ostream& operator<<(std::ostream& out, const Kind& kind)
{
    return out << (kind.type == Ludo ? "Ludo" : "Snakes & Ladders") << (kind.rules == Quick ? ", quick" : "")
               << (kind.mode == AgainstComputer ? ", against the computer" : ", on one device") << ", "
               << kind.players << " players" << (kind.teams == TwoTeams ? " in teams" : "");
}

void Kind::start() const
{
    GameService& game = *GameService::getInstance();
    game.choose(type, mode, rules);
    game.setPlayTeam(teams);
    std::vector<int> seats{0, 1, 2, 3};
    if (players == 5)
        seats = {0, 4, 2, 1, 3};
    else if (players == 6)
        seats = {0, 3, 5, 1, 2, 4};
    post(messages::gameStart, {seats, {"Asha", "Bela", "Chandra", "Dev", "Esha", "Farid"}, players});
}

TableTest::TableTest(bool isShown)
{
    if (!isShown)
        QuietTable::lay();
    observe(&game, messages::throwEnable, [this](int player) { onThrow(player); });
    observe(&game, messages::aiThrow, [this](int player) { onThrow(player); });
}

void TableTest::start(Kind kind)
{
    // Must come before the start, or the first throw would be measured against the last player of
    // the game before.
    forgetTurn();
    kind.start();
}

void TableTest::load(SaveData& save)
{
    GameService::Start start{.mode = PassAndPlay, .playerCount = save.getTotlePlayerCount(), .save = &save};
    // Numbers begin at 1. A seat without data is skipped and its number stays unused, so the
    // others keep theirs.
    for (int number = 1; number <= save.getTotlePlayerCount(); ++number) {
        const SavePlayerData* seat = save.getPlayerData(number);
        if (!seat)
            continue;
        start.players[number] = makeRef<PlayerData>(
            seat->getPlayerColorIndex(), seat->getPlayerName(), "AvatarHead_Local_1.png", -1, 1, 1, 3);
        start.players[number]->setPlayerNum(number);
    }
    game.startPlayGame(std::move(start));
}

void TableTest::play(int moments)
{
    // A failure in onThrow also ends the loop, so one wrong turn isn't followed by a flood of
    // others.
    for (int i = 0; i < moments && !game.getIsEnd() && !HasFailure(); ++i)
        ASSERT_TRUE(QuietTable::goOn()) << "the game stands still";
}

// Nobody who still plays is passed over.
void TableTest::onThrow(int playerNum)
{
    EXPECT_EQ(playerNum, game.getCurPlayerIndex());
    const int seats = game.getMaxPlayerCount();
    // With four seats, last player 3 and now 2, this visits 4 and 1, which must be empty or
    // inactive. Nothing is checked on the first throw or when the same player throws again.
    for (int passed = m_lastPlayer % seats + 1;
         m_lastPlayer && playerNum != m_lastPlayer && passed != playerNum; passed = passed % seats + 1)
        EXPECT_FALSE(game.getPlayerData(passed) && game.getPlayerData(passed)->getIsActivity()) << passed;
    m_lastPlayer = playerNum;
}
