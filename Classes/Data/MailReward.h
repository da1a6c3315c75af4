#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// Something that a mail brings.
struct MailReward {
    int type; // 1 coins, 3 an avatar frame; others bring nothing
    int amount; // of coins, or the frame's number

    // From two lists with commas. What has no partner in the other list is left out.
    static std::vector<MailReward> read(std::string_view types, std::string_view amounts);
};
