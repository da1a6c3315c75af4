#include "Commands.h"

namespace {

// The seat of a player whose match is under way.
struct Playing {
    explicit Playing(Call& call)
        : room(call.player.room)
        , match(room ? room->runningMatch() : nullptr)
        , seat(match ? room->seatOf(call.player) : nullptr)
    {
    }
    explicit operator bool() const { return seat != nullptr; }

    Room* room;
    Match* match;
    Seat* seat;
};

// How the player's last match has ended; nothing when that is long ago.
const LastMatch* endedMatch(const Call& call)
{
    constexpr double day = 24 * 60 * 60;
    const LastMatch& last = call.player.lastMatch;
    return last.state.empty() || call.server.world.timers.now() > last.end + day ? nullptr : &last;
}

// The device shows a match. Whatever it has missed, it hears all that there is to know; false when that is
// nothing. Its line may break before it has heard: it may ask again.
bool comeToTable(Call& call)
{
    Player& player = call.player;
    if (player.room)
        player.room->ready(player);
    if (player.room)
        return true;
    const LastMatch* last = endedMatch(call);
    if (last)
        player.hear(last->state);
    return last;
}

void ready(Call& call) { comeToTable(call); }

void comeBack(Call& call)
{
    if (!comeToTable(call))
        call.refuse();
}

void endLongWait(Call& call)
{
    if (!comeToTable(call))
        call.answer(1); // makes the device leave a game that is no more
}

void throwDice(Call& call)
{
    if (Playing my{call})
        my.match->throwDice(*my.seat, call.data.number("value"));
}

void movePawn(Call& call)
{
    if (Playing my{call})
        my.match->choosePawn(*my.seat, call.data.number("value"));
}

void endMove(Call& call)
{
    if (Playing my{call})
        my.match->moveShown(
            *my.seat, call.data.text("value"), {call.data.number("playerNum"), call.data.number("cellNum")});
}

void endDice(Call& call)
{
    if (Playing my{call})
        my.match->diceShown(*my.seat, true);
}

void placePawn(Call& call)
{
    if (Playing my{call})
        my.match->pawnMoved(*my.seat, call.data.number("playerNum"), call.data.number("cellNum"),
            call.data.number("grideNum"));
}

void switchAutoPlay(Call& call)
{
    if (Playing my{call}; my && mayBeHeard(call, Act))
        my.match->setAutoPlay(*my.seat, call.data.number("autoStates") == 1);
}

// What the device has slept through waits in its line.
void wakeUp(Call& call) { call.confirm(); }

void ignore(Call&) { } // the board here knows

// The app was started again while the player's game went on.
void returnToGame(Call& call)
{
    Playing my{call};
    constexpr int atOnce = 2;
    const bool onFriendsServer = call.client.onFriendsServer;
    // Who has agreed to go back changes servers for that. Others do to open a room, and their home screen may
    // still ask by itself.
    const bool hasAgreed = onFriendsServer && call.data.number("type") == atOnce;
    if (my && my.room->rules.type == GameType::Ludo && !my.seat->watches && (my.seat->playing() || hasAgreed))
        return call.answer(
            1, my.room->describeGame(call.player, !my.room->rules.withFriends || onFriendsServer));
    if (const LastMatch* last = endedMatch(call); last && hasAgreed && !call.player.room)
        return call.answer(1, last->game);
    if (call.player.room && !my && !call.client.hasTakenSeat)
        call.player.room->leave(call.player); // it has forgotten that it waits there
    call.refuse();
}

void giveGift(Call& call)
{
    constexpr int giftCost = 10, lastGift = 32, tooFewCoins = 2;
    Playing my{call};
    int to = call.data.number("toPlayerNum"), gift = call.data.number("giftId");
    const Seat* taker = my ? my.room->seatNumber(to) : nullptr;
    if (!taker || taker->gaveUp() || gift < 1 || gift > lastGift || !mayBeHeard(call, Talk))
        return call.refuse();
    if (call.account().gold - my.seat->owed < giftCost)
        return call.answer(tooFewCoins);
    call.account().spend(giftCost);
    call.account().progress.count(Progress::Gift);
    my.room->tell(messages::gift,
        Record().set("fromPlayerNum", my.seat->number).set("toPlayerNum", to).set("giftId", gift));
    call.player.pushAccount();
}

void talk(Call& call)
{
    const std::string text = call.data.text("value");
    if (Playing my{call}; my && isWorthSaying(text) && mayBeHeard(call, Talk))
        my.room->tell(messages::line, Record().set("fromPlayerNum", my.seat->number).set("message", text));
}

} // namespace

const CommandTable matchCommands = {
    {1014, wakeUp},
    {2002, ready},
    {2006, throwDice},
    {2007, movePawn},
    {2008, endMove},
    {2009, endDice},
    {2011, ignore},
    {2012, placePawn},
    {2018, switchAutoPlay},
    {2019, comeBack},
    {2023, ignore},
    {2025, endLongWait},
    {2026, returnToGame},
    {3000, giveGift},
    {3001, talk},
};
