#pragma once

#include "GameServer.h"

#include <map>

// One request of a player who has logged in, and what it takes to answer it.
struct Call {
    GameServer& server;
    Client& client;
    Player& player;
    const Request& request;
    Fields data;

    Account& account() { return *player.account; }
    void answer(int code, const std::optional<Record>& record = {})
    {
        client.send(request.command, code, record, request.timestamp);
    }
    // What must not happen twice: whoever asks again under the same number gets this answer again. It leaves
    // when all is on the disk; until then the device asks on.
    void confirm(const std::optional<Record>& record = {}, bool withAccount = false)
    {
        const std::string message = writeMessage(request.command, 1, record, request.timestamp);
        player.given.keep(request, message);
        if (!server.accounts.save())
            return;
        if (withAccount)
            pushAccount();
        client.write(message);
    }
    // Also to a device whose player has logged in elsewhere since.
    void pushAccount()
    {
        player.pushAccount();
        if (player.client != &client)
            client.send(messages::account, 1, account().forOwner());
    }
    // The account comes before the answer: there dialogs read points, videos and frames.
    void pay(const Reward& reward, const std::optional<Record>& record = {})
    {
        account().take(reward);
        confirm(record, true);
    }
    // Every screen takes this for "not now".
    void refuse() { answer(0); }
};

using Command = void (*)(Call&);
using CommandTable = std::map<int, Command>;

// A new command is a function and a line in the table of its subject. What no table knows is refused.
extern const CommandTable accountCommands, buddyCommands, chatCommands, festivalCommands, mailCommands,
    prizeCommands, rankingCommands, roomCommands, matchCommands, shopCommands, taskCommands;

Command findCommand(int number);

// Christmas tasks come and are claimed by the commands of all tasks.
void sendChristmasTasks(Call&);
void claimOfChristmas(Call&);

bool isWorthSaying(const std::string& text); // neither blank nor endless
// Others are told what the player does, but no more than anybody taps: it would fill their lines until they
// break. Who has talked a lot can still act.
enum AtOnce { Talk = 10, Act = 20 };
bool mayBeHeard(Call&, AtOnce);
