#pragma once

#include "Data/GDUserData.h"

// The account as the server last told it, kept on the device.
class OwnAccount {
public:
    static GDUserData* getUserData(); // never none
    static void setUserData(GDUserData* record); // takes its values
    static void saveUseData();

    static int getLevel(); // 0 before the account was first asked for
    static std::int64_t getUserGold();
    static void addUserGold(int amount); // not below 0
    static bool isShowVedio(); // false once the player has bought advertisements off
    static bool isHeadFrameById(int id); // whether the player owns that avatar frame
    static void updataTrimStar(); // the frame in use rises to its best owned grade
};
