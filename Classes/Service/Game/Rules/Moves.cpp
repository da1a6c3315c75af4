/*
 * Works out where a throw takes a pawn and what it does to the others. move changes the given
 * position as it goes and returns a record of the same events. The order counts, because each test
 * for captures sees the pawns as the step before left them. nextStep and walk change nothing, so
 * they also serve to look ahead.
 */
#include "Service/Game/Rules/Moves.h"

#include <algorithm>

namespace rules {

// With four seats a pawn on 51 goes on to 52, into the home column, or with a closed home to 58,
// the detour, and then to 1. Nothing stops it at home, so the caller must have ruled out throws
// that are too high.
Step nextStep(const Position& position, int player, Step step)
{
    const Board& board = position.board;
    if (board.isLudo() && step == board.detour())
        return 1;
    if (board.isLudo() && step == board.lastOnRing() && position.isHomeClosed(player))
        return board.detour();
    return step + 1;
}

std::vector<Step> walk(const Position& position, PawnId pawn, int point)
{
    Step step = position.step(pawn);
    if (step == 0)
        return {1}; // out of the base it is one square, whatever the throw
    std::vector<Step> steps;
    // One entry for each square passed, the last being the target. move reads that last entry, so
    // a throw must be at least 1.
    for (int i = 0; i < point; ++i)
        steps.push_back(step = nextStep(position, pawn.player, step));
    return steps;
}

namespace {

// A rival who stands alone, where nothing protects it.
std::vector<PawnId> loneRival(const Position& position, PawnId arriving, int square)
{
    auto others = position.pawnsOn(square);
    // After a walk or a flight the pawn already stands on the square and must not count as company
    // for the rival. In the middle of a flight it is not there, and this removes nothing.
    std::erase(others, arriving);
    // Two pawns together protect each other, even if both are rivals of the one arriving.
    if (others.size() == 1 && position.areRivals(arriving.player, others[0].player)
        && !position.board.square(square).isSafe)
        return others;
    return {};
}

// Two of a team drive out one or two rivals who stand with them.
std::vector<PawnId> drivenOutByTeam(const Position& position, PawnId pawn)
{
    const int square = position.squareOf(pawn);
    if (position.player(pawn.player).team == 0 || position.board.square(square).isSafe)
        return {};
    auto rivals = position.pawnsOn(square);
    // Takes the friends out of the list and counts them, the pawn itself included, so 2 means the
    // pawn and exactly one companion. Three friends, or three rivals, drive nobody out.
    const auto friends =
        std::erase_if(rivals, [&](PawnId other) { return !position.areRivals(pawn.player, other.player); });
    return friends == 2 && rivals.size() <= 2 ? rivals : std::vector<PawnId>();
}

void beat(Position& position, int player, const std::vector<PawnId>& victims)
{
    for (const PawnId& victim : victims) {
        position.step(victim) = 0;
        // Inside the loop, so that an empty list of victims does not count as a capture.
        position.player(player).hasCaptured = true;
    }
}

Flight fly(Position& position, PawnId pawn)
{
    const Board& board = position.board;
    // Two seats further on, counted from 1: on four seats, seat 1 gets 3, seat 3 gets 1 and seat 4
    // gets 2.
    const int across = (position.player(pawn.player).seat + 1) % board.seats() + 1;
    Flight flight{.middle = board.squareAt(across, board.home() - 2), .end = position.step(pawn) + flightWay};
    // The flight crosses that seat's home column and captures there in passing; the pawn itself is
    // never put on the square.
    flight.beatenInMiddle = loneRival(position, pawn, flight.middle);
    beat(position, pawn.player, flight.beatenInMiddle);
    position.step(pawn) = flight.end;
    flight.beatenAtEnd = loneRival(position, pawn, position.squareOf(pawn));
    beat(position, pawn.player, flight.beatenAtEnd);
    return flight;
}

void finish(Position& position, Move& move)
{
    Player& player = position.player(move.pawn.player);
    const Step home = position.board.home();
    move.isHome = position.step(move.pawn) == home;
    // In quick games one pawn at home is enough, otherwise all of them must be there.
    move.hasFinished = move.isHome
        && (position.isQuick || std::ranges::all_of(player.pawns, [&](Step step) { return step == home; }));
    if (!move.hasFinished)
        return;
    player.hasFinished = true;
    player.isActive = false;
    for (Step& step : player.pawns)
        if (step != home)
            step = 0; // in quick games the others clear the board
}

} // namespace

// Listed in the order in which they are beaten, from the start square to the end of the flight.
std::vector<PawnId> Move::allBeaten() const
{
    std::vector<PawnId> all = beatenAtStart;
    const auto add = [&](const std::vector<PawnId>& more) {
        all.insert(all.end(), more.begin(), more.end());
    };
    add(beaten);
    if (flight) {
        add(flight->beatenInMiddle);
        add(flight->beatenAtEnd);
    }
    return all;
}

Move move(Position& position, PawnId pawn, int point)
{
    Move move{.pawn = pawn};
    // Has to be read before the first capture, because opensHome compares it with the state after
    // the last one.
    const bool wasHomeClosed = position.isHomeClosed(pawn.player);
    // Settled on the old square before the pawn leaves, since its team needs it there to make two.
    move.beatenAtStart = drivenOutByTeam(position, pawn);
    beat(position, pawn.player, move.beatenAtStart);

    move.walk = walk(position, pawn, point);
    position.step(pawn) = move.walk.back();
    const int square = position.squareOf(pawn);
    const Board::Square& effect = position.board.square(square);
    // Snakes and Ladders ends in this branch, without captures on landing and without flights.
    if (!position.board.isLudo()) {
        move.ride = effect.jumpTarget;
        position.step(pawn) = move.end();
        finish(position, move);
        return move;
    }
    move.beaten = loneRival(position, pawn, square);
    beat(position, pawn.player, move.beaten);
    // A capture on the landing square takes the place of the flight. Seats count from 1, so a
    // flySeat of 0 fits nobody.
    if (move.beaten.empty() && effect.flySeat == position.player(pawn.player).seat)
        move.flight = fly(position, pawn);
    // Tested where the pawn finally stands, as its arrival may have made two of the team there.
    const auto drivenOut = drivenOutByTeam(position, pawn);
    beat(position, pawn.player, drivenOut);
    // These victims are entered with the place where they stood, the end of the flight or else of
    // the walk.
    auto& beatenLast = move.flight ? move.flight->beatenAtEnd : move.beaten;
    beatenLast.insert(beatenLast.end(), drivenOut.begin(), drivenOut.end());

    move.opensHome = wasHomeClosed && !position.isHomeClosed(pawn.player);
    finish(position, move);
    // Comes after finish, because a player who is through gets no further throw, not even for a 6.
    // Otherwise a 6, a pawn brought home or any capture on the way is enough.
    move.throwsAgain = !move.hasFinished && (point == 6 || move.isHome || !move.allBeaten().empty());
    return move;
}

} // namespace rules
