/*
 * Plays complete games with the rules alone. Each turn goes from a random point through judge,
 * choosePawn and move, and then to nextPlayer unless the move grants another throw. The result is
 * the number of turns, with 0 for a game that came to no end.
 */
#include "Service/Game/Rules/ComputerPlayer.h"
#include "Service/Game/Rules/Moves.h"

#include "Positions.h"
#include "base/Random.h"

#include <algorithm>
#include <gtest/gtest.h>

using namespace rules;

namespace {

struct Kind {
    int players;
    bool isQuick = false;
    bool isTeamGame = false;
};

// A quick game opens with one pawn on step 1. The pawns not given here are filled up with 0 by
// position.
Position opening(Kind kind)
{
    std::map<int, std::vector<Step>> pawns;
    for (int number = 1; number <= kind.players; ++number)
        pawns[number] = {kind.isQuick ? 1 : 0};
    Position game = ludo(pawns);
    game.isQuick = kind.isQuick;
    return kind.isTeamGame ? inTeams(game) : game;
}

// Until all but one player (or one team) have finished. Answers the number of turns.
int play(Position& game, Kind kind, int longest)
{
    int player = 1;
    for (int turn = 1; turn <= longest; ++turn) {
        // Odd players choose with skill and even ones at random, so games mix both ways of
        // choosing.
        const int point = engine::random::number(1, 6);
        const Verdict verdict = judge(game, player, point);
        // verdict.player can be the partner of a finished player. The sixes and the move belong to
        // the one whose pawns are moved, while the turn stays with player.
        game.player(verdict.player).sixesInARow = verdict.sixesInARow;
        bool again = false;
        if (!verdict.pawns.empty())
            again =
                move(game, {verdict.player, choosePawn(game, verdict, point, player % 2)}, point).throwsAgain;
        // Two finishers end a team game; otherwise all but one must finish, so five of six.
        if (std::ranges::count(game.players, true, &Player::hasFinished)
            == (kind.isTeamGame ? 2 : kind.players - 1))
            return turn;
        if (!again)
            player = nextPlayer(game, player);
        if (!player)
            return 0;
    }
    return 0;
}

} // namespace

// No screen, no clock: what a new front end would do.
TEST(Rules, PlayEveryGameToItsEndAlone)
{
    for (Kind kind :
        {Kind{2}, {3}, {4}, {5}, {6}, {2, true}, {4, true}, {6, true}, {4, false, true}, {4, true, true}})
        for (int seed = 1; seed <= 20; ++seed) {
            // Seeded for each game, so that a failing kind and seed can be played again alike.
            engine::random::seed(std::uint64_t(seed));
            Position game = opening(kind);
            EXPECT_GT(play(game, kind, 5000), 0)
                << kind.players << " players, quick " << kind.isQuick << ", teams " << kind.isTeamGame;
        }
}
