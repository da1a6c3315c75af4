/*
 * Pairs two comma lists by position to make a mail's rewards.
 */
#include "Data/MailReward.h"

#include "LibZelkor/Util/StringUtil.h"

std::vector<MailReward> MailReward::read(std::string_view types, std::string_view amounts)
{
    std::vector<int> type, amount;
    StringUtil::analysisStringReturnInt(type, types, ',');
    StringUtil::analysisStringReturnInt(amount, amounts, ',');
    std::vector<MailReward> rewards;
    // Types "1,3" with amounts "500,7,9" give 500 coins and frame 7; the 9 is dropped.
    for (std::size_t i = 0; i < std::min(type.size(), amount.size()); ++i)
        rewards.push_back({type[i], amount[i]});
    return rewards;
}
