/*
 * Plays games of each listed kind from start to end with seeded chance and checks the result: the
 * places, the coins and the points kept on the device. TableTest checks the turns on the way, so a
 * failure may also come from the middle of a game.
 */
#include "TableTest.h"

#include "base/Random.h"

#include <numeric>

class WholeGames : public TableTest, public testing::WithParamInterface<Kind> { };

INSTANTIATE_TEST_SUITE_P(All, WholeGames,
    testing::Values(Kind{Ludo, AgainstComputer, 2}, Kind{Ludo, AgainstComputer, 3},
        Kind{Ludo, AgainstComputer, 4}, Kind{Ludo, AgainstComputer, 2, Quick},
        Kind{Ludo, AgainstComputer, 3, Quick}, Kind{Ludo, AgainstComputer, 4, Quick},
        Kind{Ludo, AgainstComputer, 4, Classic, TwoTeams}, Kind{Ludo, AgainstComputer, 4, Quick, TwoTeams},
        Kind{Ludo, PassAndPlay, 2}, Kind{Ludo, PassAndPlay, 3}, Kind{Ludo, PassAndPlay, 4},
        Kind{Ludo, PassAndPlay, 5}, Kind{Ludo, PassAndPlay, 6}, Kind{Ludo, PassAndPlay, 2, Quick},
        Kind{Ludo, PassAndPlay, 4, Quick}, Kind{Ludo, PassAndPlay, 5, Quick},
        Kind{Ludo, PassAndPlay, 6, Quick}, Kind{Ludo, PassAndPlay, 4, Classic, TwoTeams},
        Kind{Ludo, PassAndPlay, 4, Quick, TwoTeams}, Kind{SnakesAndLadders, AgainstComputer, 2},
        Kind{SnakesAndLadders, PassAndPlay, 2}, Kind{SnakesAndLadders, PassAndPlay, 3},
        Kind{SnakesAndLadders, PassAndPlay, 4}));

// With the 23 kinds above this makes 1035 games.
constexpr int gamesOfEachKind = 45; // more than a thousand together

TEST_P(WholeGames, EndWithAPlaceForEveryone)
{
    for (int seed = 1; seed <= gamesOfEachKind && !HasFailure(); ++seed) {
        SCOPED_TRACE(testing::Message() << "seed " << seed);
        // Seeded before the start, so that anything drawn while setting up repeats too. The trace
        // names the seed, with which a failed game can be played again.
        random::seed(std::uint64_t(seed));
        start(GetParam());
        play();
        EXPECT_TRUE(game.getIsEnd());

        // A set, so a player placed twice counts once and the size shows that nobody is missing.
        std::set<int> placed;
        for (const auto& [place, player] : game.getRankPlayers())
            placed.insert(player->getPlayerNum());
        EXPECT_EQ(placed.size(), std::size_t(GetParam().players));
        EXPECT_EQ(game.getRankPlayers().rbegin()->first, GetParam().players);
        if (GetParam().mode == AgainstComputer) {
            EXPECT_EQ(game.getWinCoins(), game.getIsWin() ? 500 : 0);
        }
        const auto& scores = game.localScores();
        const int points = std::accumulate(scores.begin(), scores.end(), 0);
        // Points are expected for Ludo on one device and for no other kind.
        EXPECT_EQ(points > 0, GetParam().type == Ludo && GetParam().mode == PassAndPlay);
        game.gameDestroy(RestartInPlace);
    }
}
