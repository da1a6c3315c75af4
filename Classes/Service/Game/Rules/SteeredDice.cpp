/*
 * Picks the face of a throw by narrowing the six faces and then drawing from what is left.
 * steeredPoint first drops faces that would put two pawns of another seat together, then takes one
 * of three ways: a sparing draw for a computer facing a new player, an even draw, or a weighted
 * draw that also helps a pawn home. The caller has to keep `missed` between throws, since the help
 * depends on it.
 */
#include "Service/Game/Rules/SteeredDice.h"

#include "Service/Game/Rules/Moves.h"
#include "base/Random.h"

#include <algorithm>
#include <array>

namespace rules {

namespace {

using Weights = std::array<int, 6>; // percent, by face
constexpr Weights forNovices{10, 10, 10, 20, 20, 30};
constexpr Weights forSkilled{10, 10, 15, 20, 25, 20};

int uniform(const std::vector<int>& faces)
{
    return faces[std::size_t(engine::random::number(0, int(faces.size()) - 1))];
}

// The draw is carried down the faces, less each weight it passes: 45 with forNovices becomes 35,
// 25 and 15, which is within the 20 of the fourth face, so the throw is 4.
int weighted(const Weights& weights)
{
    int draw = engine::random::number(0, 99);
    for (std::size_t i = 0; i < weights.size(); ++i) {
        if (draw <= weights[i])
            return int(i) + 1;
        draw -= weights[i];
    }
    return 1;
}

// Two pawns of the seat would come to stand on one square, at once or after a flight.
bool joinsOwnPawns(const Position& position, int player, int face)
{
    const Player& own = position.player(player);
    const auto squareAt = [&](Step step) {
        return position.board.square(position.board.squareAt(own.seat, step));
    };
    // Steps can be compared directly here because all these pawns start from the same seat. A safe
    // square does not count as taken.
    const auto isTaken = [&](Step step) {
        return !squareAt(step).isSafe && std::ranges::count(own.pawns, step) > 0;
    };
    return std::ranges::any_of(own.pawns, [&](Step step) {
        const Step target = step + face;
        return step > 0 && target <= position.board.home()
            && (isTaken(target) || (squareAt(target).flySeat == own.seat && isTaken(target + flightWay)));
    });
}

// A pawn of the user's would be captured. After one loss only pawns that have come far are spared.
bool capturesUser(const Position& position, int player, int face, const Steering& steering)
{
    // Unless there has been exactly one loss, this is 1, which spares each pawn that has left its
    // base.
    const int spareFrom = steering.lossesInARow == 1 ? position.board.home() / 2 - 1 : 1;
    for (int pawn = 0; pawn < int(position.player(player).pawns.size()); ++pawn) {
        if (position.step({player, pawn}) == 0
            || position.step({player, pawn}) + face > position.board.home())
            continue;
        // The move is tried on a copy. How far the victim had come is read from the untouched
        // position, because the copy has already been changed by the capture.
        Position after = position;
        for (const PawnId victim : move(after, {player, pawn}, face).allBeaten())
            if (victim.player == steering.user && position.step(victim) >= spareFrom)
                return true;
    }
    return false;
}

// The throw that takes the first pawn near home exactly there; 0 without one.
int pointToHome(const Position& position, int player)
{
    for (const Step step : position.player(player).pawns)
        if (const int way = position.board.home() - step; way >= 1 && way <= 6)
            return way;
    return 0;
}

bool isAllNearHome(const Position& position, int player)
{
    // A pawn already home is 0 squares away and counts as near, too.
    return std::ranges::all_of(
        position.player(player).pawns, [&](Step step) { return position.board.home() - step <= 6; });
}

} // namespace

int steeredPoint(const Position& position, int player, const Steering& steering, int& missed)
{
    std::vector<int> faces{1, 2, 3, 4, 5, 6};
    if (player != steering.user && position.board.isLudo())
        std::erase_if(faces, [&](int face) { return joinsOwnPawns(position, player, face); });
    if (faces.empty())
        return 1;
    if (steering.isAgainstComputer && player != steering.user && !steering.isSkilled) {
        std::vector<int> sparing{1, 2, 3, 4, 5, 6};
        std::erase_if(sparing, [&](int face) { return capturesUser(position, player, face, steering); });
        // When each face would capture, none can be spared and the throw is an ordinary one. The
        // faces dropped above for joining pawns are allowed again on this way.
        return sparing.empty() ? engine::random::number(1, 6) : uniform(sparing);
    }
    if (!position.board.isLudo() || steering.isOnOneDevice)
        return uniform(faces);
    int face = weighted(steering.isSkilled ? forSkilled : forNovices);
    if (const int needed = pointToHome(position, player)) {
        // For a new player the third miss in a row is turned into the needed face and the count
        // starts again. A skilled one waits for the fifth, and is helped only as player 1 with all
        // pawns near home.
        missed = face == needed ? 0 : missed + 1;
        const bool isHelped = !steering.isSkilled || (player == 1 && isAllNearHome(position, player));
        if (isHelped && missed >= (steering.isSkilled ? 5 : 3)) {
            missed = 0;
            face = needed;
        }
    }
    // This also holds for a face chosen as help: if it was dropped above, another is drawn from
    // those left.
    return std::ranges::find(faces, face) == faces.end() ? uniform(faces) : face;
}

} // namespace rules
