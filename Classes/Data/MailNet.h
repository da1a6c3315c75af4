#pragma once

#include "Data/MailReward.h"

// One mail.
class MailNet : public ModelBase {
    RECORD(MailNet)
    FIELD(std::string, Id, "id")
    FIELD(std::string, FaceBookId, "faceBookId") // of the sender, as all that follows
    FIELD(std::string, Name, "name")
    FIELD(int, HeadBoxId, "headBoxId") // avatar frame
    FIELD(std::string, Head, "head") // the avatar chosen in the profile
    FIELD(std::string, HeadUrl, "headUrl")
    FIELD(std::string, RewardType, "rewardType")
    FIELD(std::string, Reward, "reward")
    FIELD(int, Type, "type") // 1 from a player, 2 from the game, 3 to be accepted, 5 a notice
    FIELD(int, IsReward, "isReward") // 1 once it was taken
    FIELD(int, IsAccept, "isAccept")
    FIELD(int, DaysAgo, "daysAgo")
    FIELD(std::string, Content, "content")

public:
    std::vector<MailReward> rewards() const { return MailReward::read(m_RewardType, m_Reward); }
};
