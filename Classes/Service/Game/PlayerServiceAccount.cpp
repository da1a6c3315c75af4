/*
 * Turns calls about the account, rewards, statistics and paid orders into numbered server
 * commands. A method here picks a command number, fills a record if the command needs one, and
 * mostly returns what send reports. The helpers in the unnamed namespace each fill one shape of
 * record for the commands that share it. Some calls lean on state kept between them: the user
 * record in sendUserInfoData, the reward list in sendQuestDaysReward, the switches in
 * sendGameNotice and the tick count that paces sendOrderData.
 */
#include "Data/FarsendShop.h"
#include "Data/NetIntValue.h"
#include "Data/NetStringValue.h"
#include "Data/PageDeepData.h"
#include "Data/RollPointNet.h"
#include "Data/UserBaseData.h"
#include "Data/UserFinishData.h"
#include "Data/VersionData.h"
#include "Service/Game/GameService.h"
#include "Service/Game/PayDao.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/SendRequest.h"
#include "Service/Game/UiService.h"
#include "Service/Game/UserDao.h"
#include "Service/Platform/PlatformService.h"

using requests::send;
using requests::sendType;

namespace {

bool sendNumber(int command, int value)
{
    return send<NetData>(command, [&](auto& data) { data.setValue(value); });
}

bool sendId(int command, int id)
{
    return send<NetData>(command, [&](auto& data) { data.setId(id); });
}

bool sendGameOver(int command, int value, int playerCount, int flyType)
{
    return send<UserFinishData>(command, [&](auto& game) {
        game.setValue(value);
        game.setPlayerCount(playerCount);
        game.setFlyType(flyType);
    });
}

bool sendGameOver(int command, int value)
{
    // Player count and play mode are those GameService holds at this moment, so a result has to be
    // reported before they change. In a game for 4, sendSingleWin(3) sends command 1007 with value
    // 3, player count 4 and the current play mode.
    const auto* game = GameService::getInstance();
    return sendGameOver(command, value, game->getCurPlayerCount(), game->getPlayMode());
}

bool sendVersion(int command)
{
    return send<VersionData>(command, [](auto& version) {
        version.setCode(PlatformService::getInstance()->getVersionCode());
        version.setChannelId(UiService::getInstance()->getChannelId());
    });
}

} // namespace

bool PlayerService::sendUserInfoData(bool withFbName)
{
    auto* platform = PlatformService::getInstance();
    auto* user = UserDao::getInstance();
    // The record is made once and kept. The platform's ids and version are asked for on the first
    // call alone, while name, heads and nation below are written again on each call, so their
    // changes reach the server with the next one.
    if (!m_userNetData) {
        m_userNetData = UserNetData::createInstance();
        m_userNetData->setUUID(platform->getUUID());
        m_userNetData->setCode(platform->getVersionCode());
        m_userNetData->setDeviceToken(platform->queryDeviceToken());
        m_userNetData->setAndroidId(platform->getMyDeviceId());
    }
    // The empty name has to be written too, since the kept record would otherwise still carry the
    // name of an earlier call.
    m_userNetData->setFbName(withFbName ? user->getFBName() : "");
    m_userNetData->setTrimsId(user->getTrimId());
    if (user->getFacebookLogin())
        m_userNetData->setFaceBookId(user->getFaceBookId());
    m_userNetData->setHead(user->getHead());
    m_userNetData->setHeadUrl(user->getFBHeadUrl());
    m_userNetData->setChannelId(UiService::getInstance()->getChannelId());
    m_userNetData->setNationId(user->getNationId());
    return send(1000, m_userNetData);
}

bool PlayerService::loginReward() { return send(1001); }
bool PlayerService::sendShopBuy(int shopId) { return sendNumber(1002, shopId); }

bool PlayerService::sendPrize(int value)
{
    return send<NetIntValue>(
        1003, [&](auto& data) { data.setIntValue(value); }, false);
}

bool PlayerService::sendSingleWin(int gameType) { return sendGameOver(1007, gameType); }
bool PlayerService::sendSingleLose(int gameType) { return sendGameOver(1008, gameType); }
bool PlayerService::sendWatchVedio() { return send(1009); }
bool PlayerService::sendWatchVedio(int value) { return sendNumber(1010, value); }
bool PlayerService::sendShareWatchVedio(int value) { return sendNumber(1011, value); }
bool PlayerService::sendPrizeWatchVedio() { return send(1012); }
bool PlayerService::sendLeave(int value) { return sendNumber(1014, value); }
bool PlayerService::sendTaskGetData(int type) { return sendType(1016, type); }

bool PlayerService::sendTaskReward(int id, int type, int value)
{
    return send<NetData>(1017, [&](auto& data) {
        data.setId(id);
        data.setType(type);
        data.setValue(value);
    });
}

bool PlayerService::sendQuestActiveReward(int type, int id)
{
    return send<NetData>(1018, [&](auto& data) {
        data.setType(type);
        data.setId(id);
    });
}

void PlayerService::sendQuestDaysReward()
{
    // An empty list counts as not yet received; once it has entries the request is no longer sent.
    if (m_rewardInfoList.empty())
        send(1019);
}

bool PlayerService::sendQuestReceiveDailyRewards(int day) { return sendId(1020, day); }
bool PlayerService::sendQuestBuyTrim(int trimId) { return sendId(1021, trimId); }
bool PlayerService::sendQuestActiveReward2(int type) { return sendType(1022, type); }
bool PlayerService::sendWakeReward(int type) { return sendType(1028, type); }
bool PlayerService::sendUpdateRequent() { return sendVersion(1030); }

bool PlayerService::sendLocalOverData(int value, int playerCount, int flyType)
{
    // The caller gives count and mode itself, so nothing is read from GameService here, unlike in
    // the win and lose requests.
    return sendGameOver(1036, value, playerCount, flyType);
}

bool PlayerService::sendGetUserData(const std::string& userId)
{
    return send<UserBaseData>(1037, [&](auto& user) { user.setId(userId); });
}

bool PlayerService::sendPlayerOpinion(const std::string& text, const std::string& contact)
{
    return send<NetStringValue>(1038, [&](auto& opinion) {
        opinion.setValue(text);
        opinion.setValue2(contact);
    });
}

bool PlayerService::sendStatisticsUI(const std::string& pageName, int value)
{
    return send<PageDeepData>(1039, [&](auto& page) {
        page.setPageName(pageName);
        page.setValue(value);
    });
}

bool PlayerService::sendPrizeVedioTimes(int type)
{
    return send<NetIntValue>(1040, [&](auto& data) { data.setType(type); });
}

bool PlayerService::sendPageDeep(int type, int mode, int playerCount, int throwCount, int quitCount)
{
    return send<PageDeepData>(1041, [&](auto& game) {
        game.setType(type);
        game.setMode(mode);
        game.setPlayerCount(playerCount);
        game.setThrowCount(throwCount);
        game.setQuitCount(quitCount);
    });
}

bool PlayerService::sendRollPoint(RollPointNet* record) { return send(1042, record); }

void PlayerService::sendGameNotice()
{
    constexpr int notices = 36;
    // A switch the server has not named counts as closed, and the request is then left out.
    if (isOpenBySwitch(notices))
        sendVersion(1043);
}

// At once, or about once a minute for as long as an order waits.
void PlayerService::sendOrderData(bool now)
{
    constexpr int framesBetweenLooks = 3600;
    // A call with now sets the count to 0, which passes at once; other calls count on to 3600. If
    // that look finds nothing to send, the count runs past 3600 and further looks wait for a call
    // with now. The count also moves while isFarsend is false, because it is raised before that
    // test.
    m_orderTickCount = now ? 0 : m_orderTickCount + 1;
    if ((m_orderTickCount != 0 && m_orderTickCount != framesBetweenLooks)
        || !UiService::getInstance()->isFarsend() || !PayDao::getInstance()->needSendShopOrder())
        return;
    // Reached only when an order waits. Starting from 1 again, the next look comes 3599 calls
    // later.
    m_orderTickCount = 1;
    const auto orders = PayDao::getInstance()->getAllShopData();
    if (!orders.empty())
        send<ArrayBaseNet<FarsendShop>>(1044, [&](auto& list) {
            list.setValue({orders.begin(), orders.end()});
        });
}
