/*
 * Leads a match as a server would and compares its own board with that of the device. turn()
 * throws, moves a pawn on the board called server by the shared rules, and tells the device by
 * messages, or keeps silent when the line is lost. seat() has to come first, as it starts the
 * match and copies the opening position. Further tests send impossible values, let players leave,
 * and end a match around a lost line.
 */
#include "GameUI/BaseLayer/ShownTableTest.h"

#include "Data/CellArrayNet.h"
#include "Data/Messages.h"
#include "Data/ThrowValue.h"
#include "Service/Game/UserDao.h"
#include "base/Random.h"

// A device follows a match that the test leads as the server does.
class OnlineGames : public ShownTableTest {
protected:
    void seat(EM_GAME_MODE mode, int players, int user)
    {
        UserDao::getInstance()->getUserData()->setId("me");
        GameService::Start start{.mode = mode, .playerCount = players};
        for (int number = 1; number <= 4; ++number) {
            const auto player = makeRef<PlayerData>(number - 1, "Player", "AvatarHead_0.png", -1, 1, 1, 3);
            player->setPlayerNum(number);
            // Two players sit opposite each other on seats 1 and 3. Three or four take the seats
            // from 1 on.
            player->setIsActivity(players == 2 ? number % 2 == 1 : number <= players);
            player->setId(number == user ? "me" : "other" + std::to_string(number));
            start.players[number] = player;
        }
        game.startPlayGame(std::move(start));
        post(messages::allPlayerEnter);
        // From here on the two boards are separate: this copy changes only in turn(), the game's
        // own only by what it is told.
        server = game.position();
    }

    // One turn of the match. A hurried server names the next player while the pawn still walks.
    void turn(bool isHurried, bool isOnLine)
    {
        const int point = random::number(1, 6);
        // Without a line the match goes on here and the device hears nothing of it.
        const auto tell = [&](auto&&... message) {
            if (isOnLine)
                post(message...);
        };
        tell(messages::playerTurn, player);
        if (isOnLine)
            game.setCurPoint(point);
        tell(messages::moveWithPoint);
        const rules::Verdict verdict = rules::judge(server, player, point);
        // The verdict only reports the run of sixes. Unless it is stored, the next throw of this
        // player would be judged by an old count.
        server.player(player).sixesInARow = verdict.sixesInARow;
        bool again = false;
        // When no pawn can go, nothing is moved and the turn passes on.
        if (!verdict.pawns.empty()) {
            const int pawn = verdict.pawns[std::size_t(random::number(0, int(verdict.pawns.size()) - 1))];
            const auto move = makeRef<ThrowValue>();
            move->setPlayerNum(player);
            // Messages count pawns from 1, the rules from 0.
            move->setCellNum(pawn + 1);
            if (game.isMyTurn())
                tell(messages::playerActionEnable);
            tell(messages::playerMove, *move);
            again = rules::move(server, {player, pawn}, point).throwsAgain;
        }
        step(isHurried ? 0.3f : 3);
        if (!again)
            player = rules::nextPlayer(server, player);
    }

    void expectSameBoard()
    {
        for (int number = 1; number <= 4; ++number)
            EXPECT_EQ(game.position().player(number).pawns, server.player(number).pawns)
                << "player " << number;
    }

    RefPtr<CellArrayNet> board()
    {
        const auto cells = CellArrayNet::createInstance();
        for (int number = 1; number <= 4; ++number) {
            const rules::Player& seat = server.player(number);
            for (int pawn = 0; pawn < int(seat.pawns.size()); ++pawn)
                cells->setPlayerNetCell(number, pawn + 1, seat.pawns[std::size_t(pawn)], pawn);
            // Two numbers follow for each player, and their order matters: first whether the
            // player has captured, then 0.
            for (int value : {int(seat.hasCaptured), 0}) {
                cells->getPlayerDataNet(number)->push_back(NetIntValue::createInstance());
                cells->getPlayerDataNet(number)->back()->setIntValue(value);
            }
        }
        return cells;
    }

    rules::Position server = game.position();
    int player = 1;
};

TEST_F(OnlineGames, TheBoardFollowsTheServer)
{
    for (int seed = 1; seed <= 8; ++seed) {
        SCOPED_TRACE(testing::Message() << "seed " << seed);
        // The test and the game draw from the same numbers, so a failing seed can be played again.
        random::seed(std::uint64_t(seed));
        game.setPlayMode(seed % 2 ? Classic : Quick);
        // The user has to get a seat that is taken. Seed 4 gives three players and seat 2, seed 6
        // gives two players and seat 3, and odd seeds give seat 1, which is taken in each match.
        seat(seed % 4 < 2 ? OnlineMatch : FriendsRoom, 2 + seed % 3, seed % 2 ? 1 : 3 - seed % 3 % 2);
        player = 1;
        // The limit turns a match that never ends into a failure. A player of 0 ends the loop too.
        for (int turns = 0; turns < 3000 && player && !game.getIsEnd() && !HasFailure(); ++turns) {
            turn(random::number(0, 9) == 0, true);
            // A hurried turn leaves the pawn walking, so the next player is named before the
            // boards are compared. turn() names the same player again, which must do no harm.
            post(messages::playerTurn, player);
            expectSameBoard();
            checkBoard();
        }
        EXPECT_TRUE(game.getIsEnd());
        game.gameDestroy(RestartInPlace);
        forgetTurn();
    }
}

TEST_F(OnlineGames, ALostLineIsMadeUpFor)
{
    seat(OnlineMatch, 4, 2);
    for (int i = 0; i < 60; ++i)
        turn(false, true);
    post(messages::connect, 0);
    forgetTurn();
    // The server plays on alone, so the boards drift apart until the whole position is handed over
    // below.
    for (int i = 0; i < 40; ++i)
        turn(false, false);
    // 1 stands for a match that still goes on. The test of the finished match posts 0 instead.
    post(messages::inGameConnectSuccess, 1);
    const auto cells = board();
    game.resetCheckerboard(cells);
    expectSameBoard();
    checkBoard();
    for (int i = 0; i < 40; ++i)
        turn(false, true);
    post(messages::playerTurn, player);
    expectSameBoard();
}

TEST_F(OnlineGames, WhatTheServerSaysOfNoPawnOrSquareIsLeftOut)
{
    seat(OnlineMatch, 4, 1);
    const auto cells = CellArrayNet::createInstance();
    // There is no pawn 9 and no square 200. Only the third entry is valid, and it has to be taken
    // although it follows the bad ones: pawn 2 stands on 12.
    cells->setPlayerNetCell(1, 9, 10, 0);
    cells->setPlayerNetCell(1, 1, 200, 1);
    cells->setPlayerNetCell(1, 2, 12, 2);
    game.resetCheckerboard(cells);
    EXPECT_EQ(game.position().player(1).pawns, (std::vector{0, 12, 0, 0}));

    post(messages::playerTurn, 1);
    // No die shows 9, so the point stays 0.
    game.setCurPoint(9);
    EXPECT_EQ(game.getCurPoint(), 0);
    const auto move = makeRef<ThrowValue>();
    move->setPlayerNum(7);
    move->setCellNum(-3);
    post(messages::playerMove, *move);
    step(1);
    checkBoard();
}

TEST_F(OnlineGames, WhoStaysWinsAgainstThoseWhoLeave)
{
    seat(OnlineMatch, 4, 1);
    // Player 3 is reported twice and may be counted once only: four players less 3 and 4 leave
    // two, and the match goes on.
    for (int leaving : {3, 3, 4}) {
        game.removePlayer(leaving, true);
        game.checkNetPlayerNum();
    }
    EXPECT_EQ(game.getCurPlayerCount(), 2);
    EXPECT_FALSE(game.getIsEnd());
    game.removePlayer(2, true);
    game.checkNetPlayerNum();
    EXPECT_TRUE(game.getIsEnd());
    std::vector<int> places;
    for (const auto& [place, placed] : game.getRankPlayers())
        places.push_back(placed->getPlayerNum());
    EXPECT_EQ(places, (std::vector{1, 3, 4, 2})) << "in the order in which they went";
}

// It was lost during the last walk, or after it, and the server knows no such match any more.
TEST_F(OnlineGames, ALostLineLeavesTheResultAlone)
{
    // The line is lost before the end in the first round and after it in the second. In both the
    // result has to stay on the screen when the server answers with 0.
    for (const bool isLostBefore : {true, false}) {
        seat(OnlineMatch, 2, 1);
        if (isLostBefore)
            post(messages::connect, 0);
        game.removePlayer(3, true);
        game.checkNetPlayerNum();
        ASSERT_TRUE(game.getIsEnd());
        if (!isLostBefore)
            post(messages::connect, 0);
        post(messages::inGameConnectSuccess, 0);
        step(2);
        EXPECT_TRUE(game.getIsGaming()) << "the player is sent home";
        EXPECT_TRUE(Stage::get().findShown("youWinLabel"));
    }
}
