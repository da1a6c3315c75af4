/*
 * Plays games in a row at one table and disturbs them: players are thrown out, new games start
 * over old ones, seats are chosen freely. Scores, ranks and counters are then compared with what
 * the games should have brought. The onThrow hook watches each throw meanwhile. Before a next game
 * at the same table the tests call forgetTurn, because another player may open it.
 */
#include "TableTest.h"

#include "Data/Messages.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "Service/Game/UserDao.h"
#include "base/Random.h"

#include <algorithm>
#include <numeric>

class Series : public TableTest {
protected:
    // The seats still in play, in rising order. A player who was thrown out or has finished can be
    // missing, so the set is read anew each time.
    std::set<int> active() const
    {
        std::set<int> numbers;
        for (const auto& [number, player] : game.getPlayerDataList())
            if (player->getIsActivity())
                numbers.insert(number);
        return numbers;
    }

    // Only partners in a classic game may play on alone: that one ends.
    void onThrow(int player) override
    {
        // The checks of TableTest run first, then at least one active player must be a rival of
        // the one who throws.
        TableTest::onThrow(player);
        const auto isRival = [&](int other) { return game.position().areRivals(player, other); };
        EXPECT_TRUE((game.isTeamPlay() && !game.isQuick()) || std::ranges::any_of(active(), isRival))
            << "against whom?";
    }
};

TEST_F(Series, TheNextGameBringsEveryoneBackAndTheNextPlayerOpens)
{
    start({Ludo, PassAndPlay, 3});
    EXPECT_EQ(game.getCurPlayerIndex(), 1);
    play(10);
    // Player 2 is missing for the rest of this game only and opens the next one.
    game.removePlayer(2, true);
    EXPECT_EQ(active(), (std::set{1, 3}));
    play();
    // After one game the totals are just its scores. They must survive the start of the next game
    // and grow by its end.
    const auto totals = game.localTotalScores();
    EXPECT_EQ(totals, game.localScores());

    forgetTurn();
    game.continuePlaying();
    EXPECT_EQ(active(), (std::set{1, 2, 3}));
    EXPECT_EQ(game.getCurPlayerIndex(), 2);
    EXPECT_EQ(game.localTotalScores(), totals);
    play();
    EXPECT_GT(std::accumulate(game.localTotalScores().begin(), game.localTotalScores().end(), 0),
        std::accumulate(totals.begin(), totals.end(), 0));
}

// Also while the game goes on behind the question whom to throw out. Without rivals it is over.
TEST_F(Series, PlayersMayBeThrownOutAtAnyMoment)
{
    for (int seed = 1; seed <= 200 && !HasFailure(); ++seed) {
        // Three to six players. Seed 9 gives 3 + 1 = 4 and 9 % 8 == 1, so teams, and classic rules
        // since 9 is divisible by 3.
        const int players = 3 + seed % 4;
        const Kind kind{Ludo, PassAndPlay, players, seed % 3 ? Quick : Classic,
            players == 4 && seed % 8 == 1 ? TwoTeams : EveryoneAlone};
        SCOPED_TRACE(testing::Message() << "seed " << seed << ": " << kind);
        random::seed(std::uint64_t(seed));
        start(kind);
        // At most players - 2 are thrown out, which leaves two to play.
        for (int out = random::number(1, players - 2); out > 0 && !game.getIsEnd(); --out) {
            play(random::number(0, 500));
            // The choice is made from those active now, but the game runs up to 30 moments further
            // before the removal. By then the chosen one may have finished, or the game may be
            // over.
            const auto offered = active();
            if (offered.size() < 3)
                break;
            play(random::number(0, 30));
            game.removePlayer(*std::next(offered.begin(), random::number(0, int(offered.size()) - 1)), true);
        }
        play();
        EXPECT_TRUE(game.getIsEnd());
        game.gameDestroy(RestartInPlace);
    }
}

// Whose partner has finished moves the partner's pawns: with the partner gone the turn goes on.
TEST_F(Series, ATeamPlaysOnWithoutAPartner)
{
    int waits = 0;
    for (int seed = 1; seed <= 40 && !HasFailure(); ++seed) {
        SCOPED_TRACE(testing::Message() << "seed " << seed);
        random::seed(std::uint64_t(seed));
        start({Ludo, PassAndPlay, 4, Classic, TwoTeams});
        // A choice is open, but for pawns of another than the player whose turn it is: a finished
        // player is moving for the partner.
        const auto movesForPartner = [&] {
            return !game.choice().pawns.empty() && game.choice().player != game.getCurPlayerIndex();
        };
        while (!game.getIsEnd() && !movesForPartner() && !HasFailure())
            play(1);
        if (game.getIsEnd())
            continue;
        ++waits;
        // Takes away the very pawns that the open choice is about. The game must find its way to
        // the next turn and not wait for a choice that cannot come.
        game.removePlayer(game.choice().player, true);
        play();
    }
    // Many games may end without such a moment, so at least one must have been reached.
    EXPECT_GT(waits, 0);
}

TEST_F(Series, AQuickTeamHasWonOnceTheOtherIsGone)
{
    start({Ludo, PassAndPlay, 4, Quick, TwoTeams});
    play(20);
    // One rival is left after this, so the game goes on. Without player 4 there is none, and the
    // remaining team takes ranks 1 and 2.
    game.removePlayer(2, true);
    EXPECT_FALSE(game.getIsEnd());
    game.removePlayer(4, true);
    EXPECT_TRUE(game.getIsEnd());
    EXPECT_EQ(game.getPlayerRank(1), 1);
    EXPECT_EQ(game.getPlayerRank(3), 2);
}

TEST_F(Series, ANewGameTakesThePlaceOfTheOneThatStillStands)
{
    start({Ludo, PassAndPlay, 6});
    play(30);
    // Started without gameDestroy. Nothing that the old game still waits for may reach the new
    // one, which differs in board, mode and players.
    start({SnakesAndLadders, AgainstComputer, 2});
    play(5);
    start({Ludo, AgainstComputer, 4, Quick});
    EXPECT_TRUE(game.isQuick());
    play();
    EXPECT_TRUE(game.getIsEnd());
}

TEST_F(Series, TwoPlayersKeepTheSeatsThatTheyChose)
{
    game.choose(Ludo, PassAndPlay);
    // Two players take the seats that hold 0 and 2, here the fourth and the second. The lower
    // number opens.
    post(messages::gameStart, {{1, 2, 3, 0}, {"a", "b", "c", "d"}, 2});
    EXPECT_EQ(active(), (std::set{2, 4}));
    EXPECT_EQ(game.getCurPlayerIndex(), 2);
    play();
    forgetTurn();
    game.replayGame();
    EXPECT_EQ(active(), (std::set{2, 4}));
    game.gameDestroy(RestartInPlace);

    forgetTurn();
    game.choose(SnakesAndLadders, PassAndPlay);
    // The same choice, but this map seats its two players at 1 and 3. The number at a seat picks
    // name and color: seat 1 holds 1, so "b", and seat 3 holds 3.
    post(messages::gameStart, {{1, 2, 3, 0}, {"a", "b", "c", "d"}, 2});
    EXPECT_EQ(active(), (std::set{1, 3})) << "its panels are there";
    EXPECT_EQ(game.getPlayerData(1)->getName(), "b");
    EXPECT_EQ(game.getPlayerData(3)->getColorIndex(), 3);
}

// Whatever happens after the user has finished, the win counts once.
TEST_F(Series, AWinIsBookedOnce)
{
    auto* user = UserDao::getInstance();
    // A reference, so the counters are read fresh after each game.
    const GDUserData& account = *user->getUserData();
    int games = 0, wins = 0, losses = 0;
    for (int seed = 1; seed <= 12 && !HasFailure(); ++seed) {
        random::seed(std::uint64_t(seed));
        // Two to four players. Teams come with seeds 5 and 11, where 2 + 5 % 3 = 4.
        start({Ludo, AgainstComputer, 2 + seed % 3, Quick,
            seed % 3 == 2 && seed % 2 ? TwoTeams : EveryoneAlone});
        play();
        ++games;
        ++(game.getIsWin() ? wins : losses);
        // Wins and losses have their own counters, and the other two grow by one for either.
        // Booking a win both when the user finishes and at the end would show here.
        EXPECT_EQ(user->getCompletedNum(), games);
        EXPECT_EQ(user->getRounds(), games);
        EXPECT_EQ(account.getFlyWin(), wins);
        EXPECT_EQ(account.getFlyLose(), losses);
        game.gameDestroy(RestartInPlace);
        forgetTurn();
    }
    // Both outcomes must occur, or one of the counters would go untested.
    EXPECT_GT(wins, 0);
    EXPECT_GT(losses, 0);
}
