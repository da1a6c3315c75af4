#pragma once

#include "Data/ArrayBaseNet.h"
#include "Data/PlayerData.h"

#include <set>
#include <string>

// What friends do to play together: one makes a room and tells its code, the others enter, and it starts when
// all are there. The code goes through a file that the devices share.
class Friends : public Ref {
public:
    Friends(std::string codeFile, int members, bool isOwner);

private:
    void goThere();
    void enter(const std::string& code);
    void count(const PlayerData& member);
    static void start(const ArrayBaseNet<PlayerData>& members);

    std::string m_codeFile;
    int m_members;
    bool m_isOwner;
    std::string m_code = "-1"; // a new room
    std::set<int> m_present; // player numbers
};
