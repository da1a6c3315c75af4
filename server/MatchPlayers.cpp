#include "Match.h"

#include "Festival.h"
#include "Room.h"

#include <algorithm>

namespace {
constexpr double absenceCheck = 10;
} // namespace

Seat& Match::nextSeat()
{
    int number = current->number;
    for (int i = 0; i < Board::seats; ++i) {
        number = number % Board::seats + 1;
        if (Seat* seat = room.seatNumber(number); seat && seat->playing())
            return *seat;
    }
    return *current;
}

// The device whose reports count: the mover's own, or that of another one who plays. All others may sleep.
const Seat* Match::witness() const
{
    const auto trust = [this](const Seat& seat) {
        const bool isAwake = seat.playing() && !seat.autoPlay;
        return !seat.watches ? 0 : !isAwake ? 1 : &seat != current ? 2 : 3;
    };
    const Seat& best = *std::ranges::max_element(room.seats, {}, trust);
    return best.watches ? &best : nullptr;
}

// As the devices throw: while no pawn is on its way, the face that brings one out has a quarter of the dice
// and a twelfth more for each miss; the other five share the rest.
int Match::robotPoint()
{
    if (board->hasPawnOutside(current->number))
        return world.pick(1, 6);
    const bool isWanted = world.pick(1, 12) <= 3 + current->misses;
    current->misses = isWanted ? 0 : current->misses + 1;
    return isWanted ? board->entryPoint() : (board->entryPoint() + world.pick(0, 4)) % 6 + 1;
}

void Match::tell(int command, const Record& record)
{
    for (const Seat& seat : room.seats)
        if (seat.watches)
            seat.player->push(command, record);
}

void Match::takePlace(Seat& seat, bool won)
{
    seat.place = ++places;
    if (!seat.ready)
        return; // it has paid nothing either
    Account& account = *seat.player->account;
    account.gold += seat.prize = room.rules.prize(seat.place, stillThere());
    account.grow(won ? 10 : 5);
    count(account, won);
    seat.player->pushAccount();
}

void Match::count(Account& account, bool won) const
{
    const Statistics::Game game{room.rules.type, room.rules.quick(), int(room.seats.size())};
    account.progress.count(game, room.rules.withFriends ? Progress::WithFriends : Progress::InMatch, won);
    if (room.rules.withFriends)
        return account.statistics.countFriends(game); // the device counts those wins itself
    account.statistics.countOnline(game, won);
    account.countMatch(room.rules.type, won);
}

int Match::stillThere() const
{
    return int(std::ranges::count_if(room.seats, [](const Seat& seat) { return !seat.gaveUp(); }));
}

void Match::settle()
{
    int started = int(room.seats.size());
    int lastPlace = started == 2 ? 1 : started == 3 || !room.rules.withFriends ? 2 : 3;
    auto playing = std::ranges::count_if(room.seats, &Seat::playing);
    if (places < lastPlace && playing > 1)
        return;
    const bool lastOneWins = places < lastPlace; // the others have gone
    const bool isAnybodyHome = places > 0;
    for (int number = 1; number <= Board::seats; ++number)
        if (Seat* seat = room.seatNumber(number); seat && seat->playing())
            takePlace(*seat, lastOneWins);
    if (isAnybodyHome)
        giveTickets();
    if (room.rules.type == GameType::Ludo)
        keepEnd();
    room.close();
}

// For devices that have missed it.
void Match::keepEnd() const
{
    const std::vector<std::string> state = describe();
    for (const Seat& seat : room.seats)
        if (!seat.left && !seat.player->robot)
            seat.player->lastMatch = {state, room.describeGame(*seat.player), world.timers.now()};
}

// For the festival, to all who have stayed to the end of a friends' game.
void Match::giveTickets()
{
    const int draw = festival::nextDraw();
    if (draw == 0 || !room.rules.withFriends || room.rules.type != GameType::Ludo)
        return;
    for (const Seat& seat : room.seats)
        if (!seat.gaveUp())
            seat.player->account->lots.receiveTicket(draw);
}

void Match::dismiss(Seat& seat)
{
    seat.player->push(messages::playerGone, numberRecord(seat.number)); // the device leaves by that
    room.leave(*seat.player);
}

// A winner may be gone sooner than the report of his last walk, and others leave when they see it.
void Match::endWalk()
{
    if (phase == Phase::Walk)
        afterMove();
}

void Match::leave(Seat& seat)
{
    endWalk();
    bool played = seat.playing();
    seat.left = true;
    if (!played)
        return;
    board->clear(seat.number);
    if (seat.ready && phase != Phase::Seating)
        count(*seat.player->account, false);
    tell(messages::playerGone, numberRecord(seat.number));
    settle();
    if (!over && &seat == current && phase != Phase::Seating)
        startTurn(nextSeat());
}

void Match::dropAbsent()
{
    absences.start(absenceCheck, [this] { dropAbsent(); });
    for (Seat& seat : room.seats)
        if (!over && seat.isAway() && world.timers.now() - seat.awaySince > world.absence)
            room.leave(*seat.player);
}

void Match::welcome(Seat& seat)
{
    endWalk(); // the board shows where it leads
    if (over)
        return;
    seat.watches = true;
    seat.player->hear(describe());
    seat.player->push(messages::autoPlay, autoPlayRecord(seat));
    if (phase == Phase::Seating)
        return;
    room.takeStake(seat);
    seat.player->push(messages::turn, numberRecord(current->number));
    if (phase != Phase::Throw)
        seat.player->push(messages::dice, throwRecord());
    if (&seat == current && !seat.autoPlay)
        phase == Phase::Throw ? waitForThrow() : waitForDice(); // what was thrown stands
}

// Who has left comes before the board: with it the device finishes whoever has got a place.
std::vector<std::string> Match::describe() const
{
    std::vector<std::string> state{writeMessage(messages::start, 1, {})};
    for (const Seat& seat : room.seats)
        if (seat.gaveUp())
            state.push_back(writeMessage(messages::playerGone, 1, numberRecord(seat.number)));
    state.push_back(writeMessage(messages::board, 1, boardRecord()));
    return state;
}

Record Match::boardRecord() const
{
    Record cells;
    for (const Seat& seat : room.seats) {
        std::vector<Record> pawns;
        for (int k = 1; !seat.gaveUp() && k <= board->pawnCount(); ++k)
            pawns.push_back(Record()
                                .set("value", "")
                                .set("playerNum", seat.number)
                                .set("cellNum", k)
                                .set("grideNum", board->at(seat.number, k)));
        std::string number = std::to_string(seat.number);
        cells.set("player" + number, pawns);
        cells.set("playerData" + number,
            {numberRecord(board->hasCaptured(seat.number)), numberRecord(seat.place),
                numberRecord(seat.prize)});
    }
    return cells;
}
