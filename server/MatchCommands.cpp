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

void ready(Call& call)
{
    if (call.player.room)
        call.player.room->ready(call.player);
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

void win(Call&) { } // the board here knows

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

// In Snakes & Ladders nothing could tell the device what it misses.
void wakeUp(Call& call)
{
    constexpr int backInGame = 2;
    Playing my{call};
    if (my && my.room->rules.type == GameType::Ludo && call.data.number("value") == backInGame
        && my.seat->view == View::Live)
        my.seat->view = View::Behind;
    call.confirm();
}

// After a lost line the device still shows the game.
void comeBack(Call& call)
{
    call.client.cameBackToGame = true;
    Room* room = call.player.room;
    if (!room || room->rules.type != GameType::Ludo)
        return call.refuse();
    Playing my{call};
    if (!my || !my.seat->seated) // it has missed nothing; that it is ready may have been lost with the line
        return room->ready(call.player) ? call.answer(1) : call.refuse();
    room->ready(call.player); // who was away for the first turn pays now
    call.player.pushAccount();
    call.answer(1, my.match->boardRecord());
    my.match->resume(*my.seat);
}

// Every device tells what it shows, at each turn. Only one that has just come needs an answer.
void exchangeBoard(Call& call)
{
    Playing my{call};
    if (!my)
        return;
    my.seat->seated = true;
    if (my.seat->view != View::Arriving)
        return;
    call.answer(1, my.match->boardRecord());
    my.match->resume(*my.seat);
}

// The device has waited for the start: it is ready, and may have said so to a dying line.
void endLongWait(Call& call)
{
    if (!call.player.room || !call.player.room->ready(call.player))
        call.answer(1); // makes the device leave a game that is no more
}

// The app was started again while the player's game went on.
void returnToGame(Call& call)
{
    constexpr int quickMatch = 3, withFriends = 4;
    Playing my{call};
    if (call.client.cameBackToGame)
        return call.refuse();
    if (!my || my.room->rules.type != GameType::Ludo || !my.seat->playing()) {
        if (call.player.room && !my && !call.client.hasTakenSeat)
            call.player.room->leave(call.player); // it has forgotten that it waits there
        return call.refuse();
    }
    my.seat->view = View::Nothing;
    my.seat->seated = false;
    const GameRules& rules = my.room->rules;
    bool otherServer = rules.withFriends && !call.client.onFriendsServer;
    call.answer(1,
        Record()
            .set("gameMode", rules.withFriends ? withFriends : quickMatch)
            .set("flyType", rules.flyType)
            .set("roomId", rules.stake.index)
            .set("roomCode", my.room->code)
            .set("value", otherServer ? std::vector<Record>() : my.room->describeAll(call.player)));
}

void giveGift(Call& call)
{
    constexpr int giftCost = 10, lastGift = 32, tooFewCoins = 2;
    Playing my{call};
    int to = call.data.number("toPlayerNum"), gift = call.data.number("giftId");
    if (!my || !my.room->seatNumber(to) || gift < 1 || gift > lastGift || !mayBeHeard(call, Talk))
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
    {2011, win},
    {2012, placePawn},
    {2018, switchAutoPlay},
    {2019, comeBack},
    {2023, exchangeBoard},
    {2025, endLongWait},
    {2026, returnToGame},
    {3000, giveGift},
    {3001, talk},
};
