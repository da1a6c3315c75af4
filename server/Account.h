#pragma once

#include "Christmas.h"
#include "Lots.h"
#include "Mailbox.h"
#include "Prizes.h"
#include "Progress.h"
#include "Talks.h"

#include <algorithm>
#include <cstdint>
#include <string>
#include <vector>

struct Tables;

// What the server remembers of a player. Everybody may know the id; the device logs in, so only its owner
// sends it. The Facebook id is what a device says: others are told the id in its place.
struct Account {
    // What a file may hold of anything: there is room to count on.
    static constexpr int mostOfAll = 1'000'000'000, highestLevel = 10'000;
    static constexpr int64_t mostCoins = 1'000'000'000'000'000, highestGame = mostCoins;

    std::string id, device;
    std::string name, head, headUrl, faceBookId, channelId;
    std::string playerName; // under which it last sat down to play
    int64_t gold = 1000;
    int64_t lastGame = 0; // id of the last one that its device has reported
    int nationId = 0, trimsId = 10001;
    int level = 1, growth = 0;
    int win = 0, lose = 0, winS = 0, loseS = 0; // against the computer, the latter two in Snakes & Ladders
    int matchFlyWin = 0, matchFlyLose = 0, matchSnakeWin = 0, matchSnakeLose = 0;
    int ads = 0; // 1: the player has paid for none
    int toldFestival = 0; // first day of the last one of which it has heard
    bool isWorthKeeping = false; // its device has done more than log in
    std::vector<int> frames = {10001};
    Statistics statistics;
    Prizes prizes;
    Lots lots; // in the festival
    Christmas christmas;
    Progress progress;

    using Ids = std::vector<std::string>;
    Ids purchases; // orders of the store that have been delivered
    Ids buddies;
    Ids asked; // to be buddies; they have not answered yet
    Ids met; // in online games, the last one first
    Ids presented; // with coins, on the day of the last one
    int presentDay = 0;
    Talks talks; // with buddies
    Mailbox mails;

    // Takes coins, as many as there are.
    void spend(int64_t coins);
    void take(const Reward&);
    // By a game. Growth becomes a level each time it suffices for the next one.
    void grow(int points);
    void countMatch(GameType, bool won);
    void meet(const Account&);
    bool owns(int frame) const { return std::ranges::find(frames, frame) != frames.end(); }
    bool isBuddyOf(const Account& other) const { return contains(buddies, other); }
    bool hasPresented(const Account& other) const
    {
        return presentDay == today() && contains(presented, other);
    }
    void present(Account& other, int coins);
    bool hasAsked(const Account& other) const { return contains(asked, other); }

    int unreadFrom(const Account& other) const { return isBuddyOf(other) ? talks.unreadFrom(other.id) : 0; }

    std::string shownName() const;
    Record forOthers() const; // who this is: what others are told of a player begins with it
    // What others get to see. Older games name the player's picture and Facebook account by the device, and a
    // stranger may name any picture of the game, to cover everybody's screen with it.
    void makePresentable(const Tables&);

    Record stored() const;
    static Account restored(const Fields&);
    // The form in which its owner gets it.
    Record forOwner() const;

    std::size_t savedHash = 0; // of the text that the disk has

private:
    static bool contains(const Ids& ids, const Account& account)
    {
        return std::ranges::find(ids, account.id) != ids.end();
    }
};
