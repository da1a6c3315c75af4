#pragma once

#include "LibZelkor/Engine.h"
#include "base/Value.h"
#include "draw/Frame.h"

#include <string>

// Head pictures, built in or from the net: never none.
class HeadPictures {
public:
    static RefPtr<Frame> getMyHeadSpriteFrame();
    static RefPtr<Frame> getPlayerHead(const std::string& head, const std::string& key,
        const std::string& url, int playerNum, int trimId, int cacheType);
    static std::string getHeadName(const std::string& head);
    static void downLoadFBHeadByUrl(
        const std::string& url, const std::string& head, int playerNum, int trimId, int type, int cacheType);
    static void pushUserData(const Value& picture); // one that has arrived: perhaps the player's own
    static void deleHeadImage(const std::string& head);
    static void removeCacheDirectory();
    static void removeHeadFile(); // what earlier runs have left
};
