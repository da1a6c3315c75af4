#pragma once

#include "Calendar.h"
#include "Fields.h"
#include "Reward.h"

#include <string>
#include <vector>

// Its text is a key of the game's language table: each player reads it in their own language.
struct Mail {
    enum Type { Present = 1, Gift = 2, Challenge = 3, Notice = 5 };

    int type = Notice;
    std::string content;
    Reward reward;
    std::string from = {}; // the sender's account; "" = the game itself
    int day = today();
    int id = 0;
    bool isDone = false; // claimed, or seen where there is nothing to claim
};

// What a player got by mail, the newest first.
class Mailbox {
public:
    void receive(Mail);
    void missChallenge(const std::string& from); // told once a day
    bool hasNews() const;
    const std::vector<Mail>& current(); // drops what is old and done
    void see(); // whatever has nothing to claim
    bool has(int id) const;
    Reward claim(int id); // nothing the second time
    Reward claimAll();
    void clear() { mails.clear(); }

    std::vector<Record> stored() const;
    void restore(const std::vector<Fields>&);

private:
    std::vector<Mail> mails;
    int lastId = 0;
};
