#pragma once

#include "Data/MailReward.h"

// What the player got from one mail or from all.
class MailRewardNet : public ModelBase {
    RECORD(MailRewardNet)
    FIELD(int, Type, "type") // 1 one mail, 2 all claimed, 3 all deleted
    FIELD(std::string, Id, "id") // of the mail; the request says it
    FIELD(std::string, RewardType, "rewardType")
    FIELD(std::string, Reward, "reward")

public:
    std::vector<MailReward> rewards() const { return MailReward::read(m_RewardType, m_Reward); }
};
