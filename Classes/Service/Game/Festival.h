#pragma once

#include <string>

// The festival towards the server, and whether the player has played for it.
class Festival {
public:
    // 4006; `data`: the account for prizes
    static bool sendLudoFestivalData(bool autoOpen, const std::string& data, bool coversScreen = true);
    static bool getIsAtutoOpenFestival();
    static void completeFestivalTask();
    static bool completedYesterday();
};
