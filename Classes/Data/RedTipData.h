#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// The server's counts behind the red dots of the home screen.
class RedTipData : public ModelBase {
    RECORD(RedTipData)
    FIELD(int, HaveMail, "haveMail")
    FIELD(int, BuddyCount, "buddyCount")
    FIELD(int, BuddyRequestCount, "buddyRequestCount")
    FIELD(int, BuddyChatCount, "buddyChatCount")
    FIELD(int, FBChatCount, "fbChatCount")
};
