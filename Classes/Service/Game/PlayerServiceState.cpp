/*
 * Keeps what the server last said about switches, red dots and the check-in, and answers questions
 * from it. A reply is stored in the members first and announced by a posted message afterwards, so
 * listeners that ask back get the new values. Switches are also saved to a file, from which
 * initSwitchData fills the map.
 */
#include "Data/Messages.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/UiService.h"

#include <algorithm>

// --- Switches

// Which switch turns an advertisement on: "sp_" rewarded videos, "ba_" banners, "cp_" full screens.
static const std::map<std::string, int> adMap{{"sp_001", 1}, {"sp_002", 2}, {"sp_003", 3}, {"ba_001", 4},
    {"ba_007", 5}, {"ba_002", 6}, {"ba_003", 7}, {"ba_008", 8}, {"ba_009", 9}, {"ba_010", 10}, {"ba_004", 11},
    {"ba_005", 12}, {"ba_006", 13}, {"ba_011", 14}, {"ba_012", 15}, {"cp_001", 16}, {"cp_002", 17},
    {"cp_003", 18}, {"cp_007", 27}, {"cp_004", 30}, {"cp_005", 31}, {"cp_006", 32}};

void PlayerService::initSwitchData()
{
    // try_emplace leaves an id that is already in the map alone, so a stored value does not
    // replace one that came from the server.
    for (SwitchData* stored : FileDataManager::getInstance()->getDataList<SwitchData>())
        m_switchDataMap.try_emplace(stored->getId(), stored);
}

void PlayerService::updataSwitchData(ArrayBaseNet<NetData>* reply)
{
    if (!reply)
        return;
    if (GMConfigData::getIntForKey("isDebugSwitch") == 1 && !reply->getValue().empty())
        UiService::getInstance()->showCommonDialog("Switch Data", 2);
    auto* files = FileDataManager::getInstance();
    for (const auto& row : reply->getValue()) {
        RefPtr<SwitchData>& known = m_switchDataMap[row->getId()];
        // The lookup above makes an empty entry for an unseen id, so this has to be noted before
        // the entry is filled. Known switches change in place; only a new one is added to the
        // stored list.
        const bool isNew = !known;
        if (isNew) {
            known = SwitchData::createInstance();
            known->setId(row->getId());
        }
        known->setValue(row->getValue());
        if (isNew)
            files->insertData(SwitchData::CLAZZ, known, MyDataType::List, false);
    }
    files->saveDataToFile(SwitchData::CLAZZ);
    // Asked after all rows are in, since this reply may have brought the very switch it looks at.
    if (versionToChangeUrl())
        CommandHandler::getInstance()->changeUrl("", MainServer, EnterRoom);
    post(messages::initActivityUiBySwitch);
}

bool PlayerService::isOpenBySwitch(int id) const
{
    // A missing switch is closed, as is one with a value other than 1.
    const auto found = m_switchDataMap.find(id);
    return found != m_switchDataMap.end() && found->second->getValue() == 1;
}

bool PlayerService::versionToChangeUrl() const
{
    constexpr int testVersion = 29;
    // This switch carries a version, not on or off: with a VersionCode of 57 the value 57 gives
    // true, 1 or 58 false.
    const auto found = m_switchDataMap.find(testVersion);
    return found != m_switchDataMap.end()
        && found->second->getValue() == GMConfigData::getIntForKey("VersionCode");
}

bool PlayerService::isShowAd(const std::string& placement) const
{
    // cp_007, for example, asks switch 27; a placement missing from the table is not shown.
    const auto found = adMap.find(placement);
    return found != adMap.end() && isOpenBySwitch(found->second);
}

// --- Red dots

void PlayerService::setNewRedTipData(RedTipData* reply)
{
    if (reply && !m_redTipData)
        m_redTipData = RedTipData::createInstance();
    // Without a reply the mail dot stays as it is, and only the buddy dot is worked out again from
    // the counts last kept.
    if (reply) {
        m_redTipData->copyWithOther(*reply);
        post(messages::updataRed, reply->getHaveMail() ? "mail_1" : "mail_0");
    }
    const bool hasNews = UiService::getInstance()->haveNewFriends()
        || (m_redTipData
            && (m_redTipData->getBuddyRequestCount() || m_redTipData->getBuddyChatCount()
                || m_redTipData->getFBChatCount()));
    post(messages::updataRed, hasNews ? "buddy_1" : "buddy_0");
}

// --- The seven days of the check-in

void PlayerService::receivedRewardData(ArrayBaseNet<RewardInfo>* reply)
{
    m_rewardDay = reply->getType();
    m_canReceive = reply->getCanReceive();
    m_rewardInfoList = reply->getValue();
    post(messages::updataRed, isShowReward() ? "checkIn_1" : "checkIn_0");
    if (UiService::getInstance()->getIsClickCheck())
        post(messages::initSevendaysreward);
}

bool PlayerService::isShowReward() const
{
    // With m_rewardDay at 2 the entry with id 3 decides: it must exist and not be received yet,
    // and m_canReceive must be set.
    return m_canReceive && std::ranges::any_of(m_rewardInfoList, [this](const auto& day) {
        return day->getId() == m_rewardDay + 1 && !day->getReceived();
    });
}

bool PlayerService::isShowRewardByData()
{
    if (!m_rewardInfoList.empty())
        return true;
    // The list arrives later through receivedRewardData, so this call answers false and one after
    // the reply can answer true.
    sendQuestDaysReward();
    return false;
}
