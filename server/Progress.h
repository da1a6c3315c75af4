#pragma once

#include "Statistics.h"

#include <set>

// What was done, and which rewards were taken for it, within a day, a week, or ever.
struct Tally {
    int period = 0; // which day or week it is
    int points = 0;
    std::map<int, int> counts; // by kind of deed
    std::set<int> taken; // tasks or achievements
    std::set<int> opened; // chests

    Tally& in(int now); // begins anew with another day or week
    int pointsIn(int now) const { return period == now ? points : 0; }

    Record stored() const;
    void restore(const Fields&);
};

// How far a player is with tasks and achievements.
class Progress {
public:
    enum Deed { Login, Spin, Video, Share, Gift };
    enum Way { AgainstComputer, OnOneDevice, InMatch, WithFriends };
    static constexpr int reachedLevel = 15; // the achievement that nobody counts: the account tells it

    void count(Deed);
    void count(const Statistics::Game&, Way, bool won);

    Tally& day();
    Tally& week();
    Tally& ever() { return forever; }

    void tell(Record& account) const; // to its owner
    std::vector<Record> stored() const;
    void restore(const std::vector<Fields>&);

private:
    void count(int task, int achievement); // 0: none of them

    Tally ofDay, ofWeek, forever;
};
