/*
 * Leads one game from the first seat to the end. Players join, start gives their devices time to
 * show the board, and the last one ready or the timer brings beginMatch, after which a Match plays
 * on the same seats. What leaving or a lost line means depends on how far this has come and on
 * whether the seat still owes its stake. close ends the game and frees the players, but seats and
 * match stay until the room is destroyed.
 */
#include "Room.h"

#include <algorithm>

namespace {
constexpr double longestPreparation = 30; // seconds from the last player's coming to the start
}

Room::Room(World& world, const GameRules& rules, std::string code)
    : rules(rules)
    , code(std::move(code))
    , snakeMap(world.pick(1, int(world.tables.snakeMaps.size())))
    , world(world)
    , patience(world.timers)
{
}

// Robots are given back only here and not in close, because the seats point to them as long as the
// room exists.
Room::~Room()
{
    for (auto* robot : robots) {
        robot->isSeated = false;
        robot->player.room = nullptr;
    }
}

// Gives null for somebody who does not sit here. leave after the start, lineLost, lineBack in a
// started room and ready use the result unchecked, so they may be called only for a seated player.
Seat* Room::seatOf(const Player& player)
{
    auto seat = std::ranges::find(seats, &player, &Seat::player);
    return seat == seats.end() ? nullptr : &*seat;
}

Seat* Room::seatNumber(int number)
{
    auto seat = std::ranges::find(seats, number, &Seat::number);
    return seat == seats.end() ? nullptr : &*seat;
}

void Room::join(Player& player)
{
    // Takes the lowest free number: with 1 and 3 taken, the newcomer gets 2.
    int number = 1;
    while (seatNumber(number))
        ++number;
    seats.push_back({.player = &player, .number = number, .ready = player.robot, .owed = rules.price()});
    player.room = this;
    player.lastMatch = {};
}

// Needs at least one seat, for the first one sets the level.
Player& Room::hireRobot()
{
    const int level = seats.front().player->account->level;
    return robots.emplace_back(&world.robots.seat(level, world.luck))->player;
}

void Room::unseat(Player& player)
{
    player.room = nullptr;
    // Moves the seats behind it, so no reference to a seat may be used after this.
    std::erase_if(seats, [&](const Seat& seat) { return seat.player == &player; });
    if (!hasPerson())
        close();
}

void Room::leaveBeforeStart(Player& player) { unseat(player); }

// Before the start the seat disappears; afterwards it stays, and its debt decides. Unpaid in a
// quick match, a robot takes over; unpaid among friends, the game is called off. Once it is paid,
// a running match handles the leaving, and without one the seat is just marked.
void Room::leave(Player& player)
{
    if (!started)
        return leaveBeforeStart(player);
    player.room = nullptr;
    Seat& seat = *seatOf(player);
    seat.watches = false;
    if (seat.owed && !rules.withFriends) {
        replaceByRobot(seat);
    } else if (seat.owed) { // friends want no stranger in the place of the one who is missing
        seat.left = true;
        callOff();
    } else if (match) {
        match->leave(seat);
    } else {
        seat.left = true; // the others hear of it when the match has begun
    }
    // The others may have waited only for the one who left, so the match can begin now. After
    // callOff the room is over, and nothing begins.
    if (!hasPerson())
        close();
    else if (!match && !over)
        beginWhenReady();
}

// The others play on for all that their screens promise: the house pays the stake that is missing. Were it
// theirs to win without that, two accounts of one player could make coins out of nothing.
void Room::replaceByRobot(Seat& seat)
{
    // hireRobot may read the level of this very seat, which works because the seat is overwritten
    // only afterwards. The number and the debt carry over; all else starts afresh.
    seat = {.player = &hireRobot(), .number = seat.number, .ready = true, .owed = seat.owed};
    seat.player->room = this;
    takeStake(seat);
}

void Room::callOff()
{
    if (match)
        match->endWalk();
    if (over)
        return;
    // Only a paid stake goes back: at a price of 100, a seat that still owes 100 gets nothing, one
    // that owes 0 gets 100.
    for (Seat& seat : seats)
        if (seat.playing() && !seat.owed) {
            seat.player->account->gold += rules.price();
            seat.player->pushAccount();
        }
    constexpr int calledOff = 2; // 0 answers whoever comes back to a match that is over
    tell(messages::matchState, {}, calledOff);
    close();
}

void Room::takeStake(Seat& seat)
{
    if (!seat.owed)
        return;
    // The exchange clears the debt while reading it, so a second call takes nothing.
    seat.player->account->spend(std::exchange(seat.owed, 0));
    seat.player->pushAccount(); // the screen takes the stake off by itself, until any account comes
}

// The time noted here lets a quick room tell a short gap from a device that is gone for good.
void Room::lineLost(Player& player)
{
    Seat& seat = *seatOf(player);
    seat.awaySince = world.timers.now();
    seat.watches = false;
    if (rules.type == GameType::Snakes && seat.ready)
        leave(player); // its device has left the game already
    else if (!match || seat.owed)
        seat.ready = false; // it says so again when it is back
}

void Room::lineBack(Player& player)
{
    // A seat that is not ready may have missed the introductions, so it gets every member again,
    // itself included.
    if (started && !seatOf(player)->ready)
        for (const Seat& seat : seats)
            player.push(messages::member, describe(seat, player));
}

void Room::start()
{
    started = true;
    // Everybody remembers the people he plays with; robots remember people, too, but nobody
    // remembers a robot.
    for (Seat& seat : seats)
        for (const Seat& other : seats)
            if (&seat != &other && !other.player->robot)
                seat.player->account->meet(*other.player->account);
    patience.start(longestPreparation, [this] { beginMatch(); });
}

// Before the match this may complete the circle and begin it; during the match it brings a late or
// returning device into the game. Repeating it while the seat watches does nothing.
void Room::ready(Player& player)
{
    Seat& seat = *seatOf(player);
    if (!started || seat.watches)
        return;
    seat.ready = true;
    if (match)
        return match->welcome(seat);
    seat.watches = true;
    beginWhenReady();
}

void Room::beginWhenReady()
{
    // Who has left holds nobody up.
    if (std::ranges::all_of(seats, [](const Seat& seat) { return seat.ready || seat.left; }))
        beginMatch();
}

void Room::beginMatch()
{
    // When the last player was ready before the time ran out, the timer still runs and would begin
    // a second match.
    patience.stop();
    for (const Seat& seat : seats)
        if (seat.watches)
            seat.player->push(messages::start);
    match = std::make_unique<Match>(world, *this);
    match->begin();
}

// Robots alone keep no room alive, nor does somebody who left but whose seat remains.
bool Room::hasPerson() const
{
    return std::ranges::any_of(seats, [](const Seat& seat) { return !seat.left && !seat.player->robot; });
}

void Room::close()
{
    over = true;
    patience.stop();
    if (match)
        match->stop();
    // Who left earlier may sit in another room by now, and that link must stay. A second close
    // changes nothing.
    for (Seat& seat : seats)
        if (seat.player->room == this)
            seat.player->room = nullptr;
}

void Room::tell(int command, const std::optional<Record>& data, int code)
{
    for (Seat& seat : seats)
        if (seat.present())
            seat.player->push(command, data, code);
}

Record Room::describe(const Seat& seat, const Player& reader) const
{
    const Account& account = *seat.player->account;
    // 1 marks a buddy, 2 somebody the reader has asked, 0 neither; a buddy stays 1 even if he was
    // asked as well.
    const int mark = reader.account->isBuddyOf(account) ? 1 : reader.account->hasAsked(account) ? 2 : 0;
    Record record = account.forOthers();
    for (const char* unused :
        {"overNum", "isOver", "colorIndex", "exitPointNum", "_endThrowNum", "isFbFriend"})
        record.set(unused, 0);
    return record.set("id", account.id)
        .set("playerNum", seat.number)
        .set("name", account.playerName)
        .set("isFriend", mark)
        .set("nationId", account.nationId)
        .set("trimsId", account.trimsId)
        .set("level", account.level)
        .set("matchFlyWin", account.matchFlyWin)
        .set("matchFlyLose", account.matchFlyLose)
        .set("matchSnakeWin", account.matchSnakeWin)
        .set("matchSnakeLose", account.matchSnakeLose)
        .set("snakeMapIndex", snakeMap)
        .set("timeOutLeftCount", seat.chancesLeft);
}

std::vector<Record> Room::describeAll(const Player& reader) const
{
    std::vector<Record> records;
    for (const Seat& seat : seats)
        records.push_back(describe(seat, reader));
    return records;
}

Record Room::describeGame(const Player& reader, bool withMembers) const
{
    // enterRoom reads the same 4 from gameMode for a room with friends.
    constexpr int quickMatch = 3, friendsRoom = 4;
    return Record()
        .set("gameMode", rules.withFriends ? friendsRoom : quickMatch)
        .set("flyType", rules.flyType)
        .set("roomId", rules.stake.index)
        .set("roomCode", code)
        .set("value", withMembers ? describeAll(reader) : std::vector<Record>());
}

void Room::introduce(const Seat& newcomer)
{
    for (const Seat& seat : seats)
        if (seat.present())
            seat.player->push(messages::member, describe(newcomer, *seat.player));
}

void Room::tellMembers(int command)
{
    for (const Seat& seat : seats)
        if (seat.present())
            seat.player->push(command, Record().set("value", describeAll(*seat.player)));
}
