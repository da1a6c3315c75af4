#pragma once

#include "Data/RedTipData.h"

// What waits for the player, as the server last counted it, and which buddies he has not seen yet.
class RedDots {
public:
    static RedTipData* getRedTipData(); // none before the server's first counters
    static void setNewRedTipData(RedTipData* reply);

    static bool haveNewFriends();
    static bool hasBuddyNews(); // these, requests, or unread lines
    static int getCurBuddyCount();
    static int getRequestCount();
    static void saveBuddyCount(int count); // 0: the player has seen the list
    static void saveUserRequestNum(int count);
};
