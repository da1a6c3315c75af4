#pragma once

#include <string>
#include <string_view>

// The store or partner through which the game came to its player, and what it allows.
class Channel {
public:
    static std::string getChannelId();
    static bool checkChannelId(std::string_view id);
    static int getChannelIdIdx();
    static bool isFarsend();
    static bool isOpenShop();
    static bool isShowRewardVideo();
};
