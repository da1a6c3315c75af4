/*
 * Carries the talk between buddies. A line is stored in the accounts of both, so each has a
 * history of its own, and is pushed to the other player if the server has one. The two checks at
 * the end decide whether a text is accepted at all and whether it comes too soon.
 */
#include "Commands.h"

#include <algorithm>

namespace {

enum Wish { Say = 1, ReadAll = 2, Pushed = 3, Open = 4 };

Record line(int type, const std::string& speaker, const std::string& text)
{
    return Record().set("type", type).set("playerId", speaker).set("message", text);
}

// Its device then asks for the red dots again.
void read(Call& call, const Account& buddy)
{
    if (call.account().talks.read(buddy.id))
        call.player.pushAccount();
}

void say(Call& call, Account& buddy)
{
    const std::string text = call.data.text("message");
    // The text is checked first, so an empty one does not use up any of the player's allowance.
    if (!isWorthSaying(text) || !mayBeHeard(call, Talk))
        return call.refuse();
    Account& account = call.account();
    account.talks.add(buddy.id, {.isOwn = true, .text = text});
    buddy.talks.add(account.id, {.isOwn = false, .text = text});
    if (Player* player = call.server.findPlayer(buddy.id)) {
        player->push(messages::buddyChat, listRecord(Pushed, {line(Pushed, account.id, text)}));
        player->pushAccount();
    }
    call.confirm(line(Say, account.id, text));
}

void sendHistory(Call& call, const Account& buddy)
{
    std::vector<Record> lines;
    for (const Talks::Line& said : call.account().talks.with(buddy.id))
        lines.push_back(line(ReadAll, said.isOwn ? call.account().id : buddy.id, said.text));
    // The lines are sent before read() marks them and has the red dots asked for again.
    call.answer(1, listRecord(ReadAll, lines));
    read(call, buddy);
}

void talkToBuddy(Call& call)
{
    Account* buddy = call.server.accounts.find(call.data.text("playerId"));
    if (!buddy || !call.account().isBuddyOf(*buddy))
        return call.refuse();
    switch (call.data.number("type")) {
    case Say:
        return say(call, *buddy);
    case ReadAll:
        return sendHistory(call, *buddy);
    case Open:
        call.answer(1);
        return read(call, *buddy);
    default:
        return call.refuse();
    }
}

} // namespace

bool isWorthSaying(const std::string& text)
{
    // In bytes, so letters beyond ASCII count more than once in UTF-8.
    constexpr size_t longest = 1000;
    return text.size() <= longest && text.find_first_not_of(" \t\r\n") != text.npos;
}

bool mayBeHeard(Call& call, AtOnce most)
{
    constexpr double pause = 0.5;
    const double now = call.server.world.timers.now();
    // Each accepted line moves saidUntil on by half a second. If most is 3, three lines at once
    // reach 0.5, 1.0 and 1.5 seconds ahead and pass; a fourth would reach 2.0 and is refused. A
    // refused line leaves saidUntil alone, so trying again costs nothing.
    const double until = std::max(call.player.saidUntil, now) + pause;
    if (until > now + int(most) * pause)
        return false;
    call.player.saidUntil = until;
    return true;
}

const CommandTable chatCommands = {
    {3005, talkToBuddy},
};
