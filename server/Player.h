#pragma once

#include "Accounts.h"
#include "GivenAnswers.h"

#include <functional>
#include <map>
#include <set>
#include <vector>

class Room;
struct Player;

// The line to one device.
struct Client {
    std::function<void(std::string)> write;
    bool onFriendsServer = false;
    Player* player = nullptr; // since its login
    std::vector<std::string> held; // frames that came before the login
    size_t bytesHeld = 0;
    bool hasTakenSeat = false; // on this very line
    std::string lostAccount, lostRoom; // id and code: its player has logged in elsewhere since
    bool hasOpenedAccount = false; // a new one: there is no other on this line

    void send(int command, int code, const std::optional<Record>& data = {}, std::string_view timestamp = "")
    {
        write(writeMessage(command, code, data, timestamp));
    }
};

// A player's account. Whoever looks at it may change it: the next save finds out.
class AccountInUse {
public:
    AccountInUse(Account* account = nullptr, Accounts* accounts = nullptr)
        : account(account)
        , accounts(accounts)
    {
    }
    Account& operator*() const { return accounts ? accounts->handOut(*account) : *account; }
    Account* operator->() const { return &**this; }

private:
    Account* account;
    Accounts* accounts; // none for a robot's
};

// How a match has ended, for devices that come back to it.
struct LastMatch {
    std::vector<std::string> state; // the messages that tell it
    Record game;
    double end = 0;
};

// Somebody who plays: a person, or a robot whom the server plays.
struct Player {
    AccountInUse account;
    bool robot = false;
    Client* client = nullptr; // none while the line is down
    Room* room = nullptr;
    LastMatch lastMatch; // until the next one
    std::set<std::string> askedToday; // to be buddies: each account is told once
    int feedbackToday = 0;
    std::map<std::string, double> challenges; // when the last one went to which account
    double saidUntil = 0; // others get that long to hear of what he has done
    int wrongCodes = 0; // of friends' rooms, one after the other
    double lastWrongCode = 0;
    int earlyDouble = 0; // the number of a doubled share that was asked for without a share
    GivenAnswers given;
    bool hasCome = false; // had a line since the day began

    void push(int command, const std::optional<Record>& data = {}, int code = 1)
    {
        if (client)
            client->send(command, code, data);
    }
    void hear(const std::vector<std::string>& state) // of a match
    {
        for (const std::string& message : state)
            client->write(message);
        pushAccount(); // the stake may be paid: the screen must not take it off once more
    }
    // The device learns of new coins and levels in no other way.
    void pushAccount()
    {
        if (client) // else the next save would look through an account that nobody has changed
            push(messages::account, account->forOwner());
    }
};
