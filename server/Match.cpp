#include "Match.h"

#include "Room.h"

#include <algorithm>

namespace {

constexpr double turnLength = 16; // the ring round the head runs for 15 s, and the line takes its time
constexpr double shortestTurn = 5; // for whoever is late, or takes over from the server
constexpr double longestDice = 6; // until a device has shown the dice
constexpr double longestWalk = 12; // until a device has shown a move
constexpr double pauseWithoutDevice = 1; // for each of both when no device watches

} // namespace

Match::Match(World& world, Room& room)
    : world(world)
    , room(room)
    , board(Board::create(room.rules.type, room.rules.quick(), world.tables.snakeMaps.at(room.snakeMap)))
    , step(world.timers)
    , absences(world.timers)
{
}

void Match::begin()
{
    current = &room.seats[world.pick(0, int(room.seats.size()) - 1)];
    for (const Seat& seat : room.seats)
        if (seat.left)
            tell(messages::playerGone, numberRecord(seat.number));
    settle();
    if (over)
        return;
    dropAbsent();
    // The devices seat the players first.
    step.start(1, [this] { startFirstTurn(); });
}

// Until now whoever leaves, or loses the line, pays nothing. Who comes later can be told where the pawns
// stand in Ludo alone.
void Match::startFirstTurn()
{
    for (Seat& seat : room.seats) {
        if (seat.ready)
            room.takeStake(seat);
        else if (!seat.left && room.rules.type == GameType::Snakes)
            dismiss(seat);
        if (over) // called off: nobody pays any more
            return;
    }
    startTurn(current->playing() ? *current : nextSeat());
}

void Match::stop()
{
    over = true;
    step.stop();
    absences.stop();
}

void Match::startTurn(Seat& seat)
{
    current = &seat;
    phase = Phase::Throw;
    turnEnds = world.timers.now() + turnLength;
    tell(messages::turn, numberRecord(seat.number));
    waitForThrow();
}

// Devices may ask for more time, or for the same once more. Nobody draws a turn out by that.
void Match::wait(double seconds, std::function<void()> next)
{
    const double left = turnEnds + shortestTurn + longestDice - world.timers.now();
    step.start(std::clamp(left, 0.0, seconds), std::move(next));
}

void Match::waitForThrow()
{
    if (current->playedByServer() && !current->owed)
        wait(world.pick(10, 20) / 10.0, [this] { roll(robotPoint()); });
    else
        waitForPlayer();
}

void Match::waitForChoice()
{
    if (current->playedByServer()) {
        wait(world.pick(5, 12) / 10.0, [this] {
            int chosen = board->choose(current->number, point);
            chosen ? walk(chosen) : startTurn(nextSeat());
        });
        return;
    }
    if (current->watches)
        current->player->push(messages::choosePawn);
    waitForPlayer();
}

void Match::waitForPlayer()
{
    wait(std::max(shortestTurn, turnEnds - world.timers.now()), [this] { timeUp(); });
}

void Match::timeUp()
{
    Seat& late = *current;
    if (late.owed) { // a robot takes the seat of who has not come at all
        dismiss(late);
        if (!over)
            waitForThrow();
    } else if (room.rules.type == GameType::Ludo) {
        setAutoPlay(late, true);
    } else if (late.chancesLeft > 0) {
        --late.chancesLeft;
        tell(messages::timedOut, numberRecord(late.number));
        startTurn(nextSeat());
    } else {
        dismiss(late);
    }
}

Record Match::autoPlayRecord(const Seat& seat)
{
    return Record().set("playerNum", seat.number).set("autoStates", seat.autoPlay ? 1 : 0);
}

void Match::setAutoPlay(Seat& seat, bool on)
{
    if (room.rules.type != GameType::Ludo || !seat.playing())
        return;
    seat.autoPlay = on;
    tell(messages::autoPlay, autoPlayRecord(seat));
    if (&seat != current)
        return;
    if (phase == Phase::Throw)
        waitForThrow();
    else if (phase == Phase::Choice)
        waitForChoice();
}

void Match::throwDice(Seat& seat, int thrown)
{
    if (&seat == current && phase == Phase::Throw && !seat.playedByServer() && !seat.owed && thrown >= 1
        && thrown <= 6)
        roll(thrown);
}

void Match::roll(int thrown)
{
    point = thrown;
    current->sixesInARow = point == 6 ? current->sixesInARow + 1 : 0;
    const bool isForfeited = room.rules.type == GameType::Ludo && current->sixesInARow > 2;
    if (isForfeited)
        current->sixesInARow = 0;
    canMove = !isForfeited && board->choose(current->number, point) != 0;
    tell(messages::dice, throwRecord());
    waitForDice();
}

Record Match::throwRecord() const
{
    return Record().set("playerNum", current->number).set("point", point).set("cellNum", 0);
}

void Match::waitForDice()
{
    phase = Phase::Dice;
    wait(witness() ? longestDice : pauseWithoutDevice, [this] { afterDice(); });
}

// A device that was away may have missed a six, and does not know the third one.
void Match::diceShown(Seat& reporter, bool reportsMove)
{
    if (phase == Phase::Dice && &reporter == witness() && (point == 6 || check(reportsMove == canMove)))
        afterDice();
}

void Match::afterDice()
{
    if (!canMove)
        return startTurn(nextSeat());
    phase = Phase::Choice;
    waitForChoice();
}

void Match::choosePawn(Seat& seat, int chosen)
{
    if (&seat == current && phase == Phase::Choice && !seat.playedByServer() && chosen >= 1
        && chosen <= board->pawnCount() && board->canMove(seat.number, chosen, point))
        walk(chosen);
}

void Match::walk(int chosen)
{
    phase = Phase::Walk;
    pawn = chosen;
    outcome = board->move(current->number, pawn, point);
    tell(messages::pawnMoves,
        Record().set("playerNum", current->number).set("point", point).set("cellNum", pawn));
    step.start(witness() ? longestWalk : pauseWithoutDevice, [this] { afterMove(); });
}

bool Match::check(bool isTrue)
{
    world.refusedReports += !isTrue;
    return isTrue;
}

void Match::pawnMoved(Seat& reporter, int number, int moved, int place)
{
    if (phase == Phase::Walk && &reporter == witness())
        check(board->isAt(number, moved, place));
}

void Match::moveShown(Seat& reporter, std::string_view result, Board::Pawn shown)
{
    if (phase == Phase::Dice && result.empty())
        return diceShown(reporter, false);
    if (phase != Phase::Walk || &reporter != witness())
        return;
    const bool isTrue = outcome.captured ? result == "beat" && shown == outcome.captured
        : outcome.reachedHome            ? result == "endPoint" && shown == Board::Pawn{current->number, pawn}
                                         : result.empty();
    if (check(isTrue))
        afterMove();
}

void Match::afterMove()
{
    Seat& mover = *current;
    if (board->finished(mover.number)) {
        takePlace(mover, true);
        settle();
    }
    if (over)
        return;
    bool again = outcome.captured || outcome.reachedHome || point == 6;
    startTurn(mover.playing() && again && room.rules.type == GameType::Ludo ? mover : nextSeat());
}
