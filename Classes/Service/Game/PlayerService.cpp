#include "Service/Game/PlayerService.h"

#include "Data/CurrentGame.h"
#include "Data/Messages.h"
#include "Data/Texts.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "LibZelkor/Util/GameLog.h"
#include "Service/Game/Catalogue.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/Notices.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Game/PayDao.h"
#include "Service/Game/Purchases.h"
#include "Service/Game/Screens.h"
#include "Service/Game/SendRequest.h"
#include "Service/Game/TaskService.h"
#include "Service/Platform/Channel.h"
#include "Service/Platform/JniService.h"

PlayerService* PlayerService::getInstance()
{
    static RefPtr<PlayerService> service(new PlayerService);
    // Not in the constructor: what it calls asks for this object.
    static bool isNew = true;
    if (std::exchange(isNew, false))
        service->init();
    return service;
}

void PlayerService::init()
{
    if (Profile::getFacebookLogin() && !Profile::getFBName().empty())
        saveFaceBookData("");
    else if (Profile::getFacebookLogin()) {
        Profile::saveFacebookLogin(false);
        JniService::logout(FacebookAccount);
    }
    removeHeadFile();
}

void PlayerService::saveFaceBookData(const std::string& data)
{
    getUUID(true); // keeps it
    GAME_LOG("FaceBookName == %s", data.c_str());
    if (data.empty())
        return post(messages::flushUserData, false);
    Profile::saveFacebookLogin(true);
    const std::size_t bar = data.find('|');
    const std::string url = bar == data.npos ? "" : data.substr(bar + 1);
    const std::string name = bar == 0 ? Profile::getPlayerName() : data.substr(0, bar);
    Profile::savePlayerName(name);
    Profile::saveFBName(name);
    if (url != Profile::getFBHeadUrl())
        Profile::saveFBHeadUrl(url);
    getMyHeadSpriteFrame(); // puts the picture on, and asks for it
    sendUserInfoData(true);
}

void PlayerService::loginSuccess(const std::string& faceBookId)
{
    Profile::saveFaceBookId(faceBookId);
    if (Profile::getFacebookLogin())
        sendUserInfoData(true); // the last one went out before the platform had named it
    clearRewardData();
    sendQuestDaysReward();
    TaskService::getInstance()->resetTaskAdnAchiev();
    post(messages::loginFbSuccessBuddy);
}

void PlayerService::getGoods(int shopId, int order)
{
    constexpr int endOfAds = 2;
    const ShopInfo* item = Catalogue::getShopInfoById(shopId);
    if (!PayDao::getInstance()->reorder(shopId, order))
        return;
    purchases::countPaid(shopId);
    if (!item) // sold by another version: the server knows what it is
        return;
    const bool endsAds = item->getType() == endOfAds;
    if (endsAds)
        OwnAccount::getUserData()->setIsNoAds(1);
    OwnAccount::addUserGold(item->getGold()); // also tells the screens
    if (currentGame.isGaming)
        return;
    if (endsAds)
        Notices::showCommonDialog(Texts::getNameByNode("buySuccess"), 1);
    else
        screens::coinsReceived(item->getGold());
}

// Every new line brings the switches. Once a run is enough: whoever is in a friends' room stays there.
static bool knowsTestServers = false;

void PlayerService::updataSwitchData(ArrayBaseNet<NetData>* reply)
{
    if (!reply)
        return;
    if (GMConfigData::getIntForKey("isDebugSwitch") == 1 && !reply->getValue().empty())
        Notices::showCommonDialog("Switch Data", 2);
    Switches::save(reply->getValue());
    if (versionToChangeUrl() && !std::exchange(knowsTestServers, true))
        CommandHandler::getInstance()->changeUrl("", MainServer, EnterRoom);
    post(messages::initActivityUiBySwitch);
}

// At once, or about once a minute for as long as an order waits.
void PlayerService::sendOrderData(bool now)
{
    constexpr int framesBetweenLooks = 3600;
    m_orderTickCount = now ? 0 : m_orderTickCount + 1;
    if ((m_orderTickCount != 0 && m_orderTickCount != framesBetweenLooks) || !Channel::isFarsend()
        || !PayDao::getInstance()->needSendShopOrder())
        return;
    m_orderTickCount = 1;
    const auto orders = PayDao::getInstance()->getAllShopData();
    if (!orders.empty())
        requests::send<ArrayBaseNet<FarsendShop>>(1044, [&](auto& list) {
            list.setValue({orders.begin(), orders.end()});
        });
}
