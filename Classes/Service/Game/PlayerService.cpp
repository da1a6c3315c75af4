#include "Service/Game/PlayerService.h"

#include "Data/Messages.h"
#include "LibZelkor/Util/GameLog.h"
#include "Service/Game/GameService.h"
#include "Service/Game/TaskService.h"
#include "Service/Game/UiService.h"
#include "Service/Game/UserDao.h"
#include "Service/Platform/PlatformService.h"

#include <cstdlib>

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
    auto* user = UserDao::getInstance();
    if (user->getFacebookLogin() && !user->getFBName().empty())
        saveFaceBookData("");
    else if (user->getFacebookLogin()) {
        user->saveFacebookLogin(false);
        PlatformService::getInstance()->faceBookLogout();
    }
    removeHeadFile();
}

// The platform's id, or, where it has none, two of ours: "first|##|second".
std::string PlayerService::getUUID(bool save)
{
    const std::string text = PlatformService::getInstance()->getUUID();
    std::vector<std::string> parts;
    StringUtil::splitString(text, "|##|", parts);
    if (parts.size() > 2)
        return text;
    const std::string id = parts.empty() ? "" : parts.front();
    const bool isNew = parts.size() < 2 || (!id.empty() && id != parts[1]);
    if (save && isNew)
        UserDao::getInstance()->saveDiveceId(id);
    return id.empty() && parts.size() == 2 ? parts[1] : id;
}

void PlayerService::saveFaceBookData(const std::string& data)
{
    const std::string deviceId = getUUID(true);
    GAME_LOG("FaceBookName == %s", data.c_str());
    if (data.empty())
        return post(messages::flushUserData, false);
    auto* user = UserDao::getInstance();
    user->saveFacebookLogin(true);
    const std::size_t bar = data.find('|');
    const std::string url = bar == data.npos ? "" : data.substr(bar + 1);
    const std::string name = bar == 0 ? user->getPlayerName() : data.substr(0, bar);
    user->savePlayerName(name);
    user->saveFBName(name);
    if (url != user->getFBHeadUrl())
        user->saveFBHeadUrl(url);
    downLoadFBHeadByUrl(url, deviceId, 0, user->getTrimId(), 0, 1);
    sendUserInfoData(true);
}

void PlayerService::loginSuccess(const std::string& faceBookId)
{
    UserDao::getInstance()->saveFaceBookId(faceBookId);
    clearRewardData();
    sendQuestDaysReward();
    TaskService::getInstance()->resetTaskAdnAchiev();
    post(messages::loginFbSuccessBuddy);
}

void PlayerService::getGoods(const std::string& shopId)
{
    constexpr int coins = 1, noAds = 2;
    const int id = std::atoi(shopId.c_str());
    sendShopBuy(id);
    auto* platform = PlatformService::getInstance();
    platform->onEventOneByOne(1009 + id, {"shop", std::to_string(id)});
    platform->onEventDiamondByOther(1, id);
    platform->onEventOneByOne(11010, {"Shoo_BuySuccess", "1"});
    auto* item = UserDao::getInstance()->getShopInfoById(id);
    if (!item)
        return;
    auto* ui = UiService::getInstance();
    const bool isGaming = GameService::getInstance()->getIsGaming();
    if (!isGaming && item->getType() == coins)
        ui->showGetCoinDialog(item->getGold());
    else if (!isGaming && item->getType() == noAds)
        ui->showCommonDialog(ui->getNameByNode("buySuccess"), 1);
    UserDao::getInstance()->addUserGold(item->getGold());
}
