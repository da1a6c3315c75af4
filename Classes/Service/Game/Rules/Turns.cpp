/*
 * Decides who plays, whose turn follows and what a throw allows, without changing the position.
 * judge first asks moverOf whose pawns are meant, so a verdict may name the partner instead of the
 * player who threw. On a Ludo board it then counts sixes and leaves the choice of pawns to
 * judgeLudo; other boards have one pawn to judge. The caller has to carry the verdict out,
 * including the new count of sixes.
 */
#include "Service/Game/Rules/Turns.h"

#include <algorithm>

namespace rules {

std::set<int> playersInGame(const std::vector<int>& seatOrder, int count)
{
    std::set<int> players;
    // Two players take every second entry: the order 0, 1, 2, 3 gives players 1 and 3. The order
    // therefore needs three entries even for two.
    const int step = count == 2 ? 2 : 1;
    for (int i = 0; i < count; ++i)
        players.insert(count > 3 ? i + 1 : seatOrder.at(std::size_t(i * step)) + 1);
    return players;
}

int moverOf(const Position& position, int player)
{
    const Player& own = position.player(player);
    if (own.isActive || own.team == 0)
        return player;
    for (int other = 1; other <= position.board.seats(); ++other)
        if (other != player && position.player(other).team == own.team)
            return other;
    return player;
}

int nextPlayer(const Position& position, int player)
{
    const int seats = position.board.seats();
    // The last round comes back to the player who has just played, so somebody left alone gets the
    // next turn again.
    for (int i = 0; i < seats; ++i) {
        player = player % seats + 1;
        const Player& next = position.player(player);
        // A finished player keeps a turn as long as the partner whose pawns it moves is still
        // active.
        if (next.isActive || (next.hasFinished && position.player(moverOf(position, player)).isActive))
            return player;
    }
    return 0;
}

namespace {

// All the same to the player: these pawns would make the same move.
bool isOneMove(const Position& position, const Verdict& verdict)
{
    const auto& steps = position.player(verdict.player).pawns;
    const Step first = steps[std::size_t(verdict.pawns.front())];
    // Pawns in the base are left to the player's choice, even though they all stand at step 0.
    return verdict.pawns.size() == 1 || (first > 0 && std::ranges::all_of(verdict.pawns, [&](int pawn) {
        return steps[std::size_t(pawn)] == first;
    }));
}

void judgeLudo(const Position& position, int point, Verdict& verdict)
{
    const Board& board = position.board;
    const auto& steps = position.player(verdict.player).pawns;
    const auto isNearHome = [&](Step step) { return step >= board.lastOnRing() && step < board.home(); };

    for (int pawn = 0; pawn < int(steps.size()); ++pawn) {
        const Step step = steps[std::size_t(pawn)];
        if (step == 0 ? point == 6 : step != board.home() && !isNearHome(step))
            verdict.pawns.push_back(pawn);
    }
    // Pawns in the base that a six lets out count as others, too.
    const bool hasOthers = !verdict.pawns.empty();
    for (int pawn = 0; pawn < int(steps.size()); ++pawn) {
        const Step step = steps[std::size_t(pawn)];
        if (!isNearHome(step) || step + point > board.home())
            continue; // home is reached exactly or not at all
        // With no other pawn to move, one that gets exactly home becomes the only choice, and so
        // the move is forced. Two squares from home, a throw of 2 does this.
        if (!hasOthers && step + point == board.home()) {
            verdict.pawns = {pawn};
            break;
        }
        verdict.pawns.push_back(pawn);
    }
    verdict.isForced = !verdict.pawns.empty() && isOneMove(position, verdict);
}

} // namespace

Verdict judge(const Position& position, int player, int point)
{
    Verdict verdict{.player = moverOf(position, player)};
    const Player& mover = position.player(verdict.player);
    if (!mover.isActive || mover.pawns.empty())
        return verdict;
    if (!position.board.isLudo()) {
        const Step step = mover.pawns.front();
        // The single pawn starts only with a 1, and stays where it is when the throw would carry
        // it past home.
        if (step == 0 ? point == 1 : step + point <= position.board.home())
            verdict.pawns = {0};
        verdict.isForced = !verdict.pawns.empty();
        return verdict;
    }
    // With two sixes stored, a third makes 3: the count goes back to 0 and no pawn is offered. Any
    // other face clears it as well.
    verdict.sixesInARow = point == 6 ? mover.sixesInARow + 1 : 0;
    if (verdict.sixesInARow > 2) {
        verdict.sixesInARow = 0;
        verdict.isForfeited = true;
        return verdict;
    }
    judgeLudo(position, point, verdict);
    return verdict;
}

} // namespace rules
