/*
 * Gathers friends until the owner asks for the game, then starts it once the last to come has had
 * time to read. Seat number 1 marks the owner throughout, so it passes on when the owner leaves.
 * Invitations are kept until the game starts or the room ends; whoever was invited and has no seat
 * then gets a mail about it.
 */
#include "FriendsRoom.h"

#include <algorithm>

static constexpr double timeToRead = 5; // what the room costs, and to leave

FriendsRoom::FriendsRoom(World& world, const GameRules& rules, std::string code)
    : Room(world, rules, std::move(code))
{
}

void FriendsRoom::join(Player& newcomer)
{
    Room::join(newcomer);
    lastCame = world.timers.now();
    patience.start(longestWait, [this] {
        tell(messages::membersLeft, {}, youHaveLeft);
        writeToWhoIsMissing();
        close();
    });
    for (const Seat& seat : seats)
        if (seat.player != &newcomer)
            newcomer.push(messages::member, describe(seat, newcomer));
    introduce(*seatOf(newcomer));
}

void FriendsRoom::leaveBeforeStart(Player& player)
{
    unseat(player);
    if (isOver())
        return writeToWhoIsMissing();
    const bool ownerHasLeft = !seatNumber(1);
    // The lowest number left inherits the room: of 2 and 4, seat 2 becomes 1.
    if (ownerHasLeft)
        std::ranges::min_element(seats, {}, &Seat::number)->number = 1;
    if (ownerHasLeft || seats.size() < 2)
        beginning.stop(); // nobody has asked for a game with whoever comes next
    tellMembers(messages::membersLeft);
}

void FriendsRoom::lineLost(Player& player)
{
    if (!hasStarted())
        leaveBeforeStart(player);
    else
        Room::lineLost(player);
}

bool FriendsRoom::startBy(Player& player)
{
    if (hasStarted() || seats.size() < 2 || seatOf(player)->number != 1)
        return false;
    startWhenRead();
    return true;
}

void FriendsRoom::startWhenRead()
{
    // Someone may join during the pause, so the time is worked out anew. Last came at 100, asked
    // at 102: it waits 3 seconds; if another joins at 104, it waits until 109.
    if (const double pause = lastCame + timeToRead - world.timers.now(); pause > 0)
        return beginning.start(pause, [this] { startWhenRead(); });
    // Checked again, since players may have left during the pause.
    if (hasStarted() || seats.size() < 2)
        return;
    std::ranges::sort(seats, {}, &Seat::number);
    // Two players get 1 and 3, more get 1, 2, 3 and so on; sorting first keeps the owner at 1.
    for (size_t i = 0; i < seats.size(); ++i)
        seats[i].number = seats.size() == 2 && i == 1 ? 3 : int(i) + 1;
    start();
    tellMembers(messages::friendsGame);
    writeToWhoIsMissing();
}

void FriendsRoom::writeToWhoIsMissing()
{
    for (auto [host, guest] : invited)
        if (!seatOf(*guest)) {
            guest->account->mails.missChallenge(host->account->id);
            guest->pushAccount();
        }
    invited.clear();
}
