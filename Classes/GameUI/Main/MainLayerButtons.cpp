#include "Data/UserDao.h"
#include "GameUI/Main/MainLayer.h"
#include "GameUI/Rank/PlayerStatsDialog.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/TaskService.h"
#include "Service/Game/UiService.h"
#include "Service/Platform/PlatformService.h"
#include "Service/Platform/StatisticsService.h"
#include "stage/Notifications.h"

void MainLayer::onAddCoin()
{
    fold();
    m_wantsShop = TaskService::getInstance()->isConnected();
    if (m_wantsShop)
        post("connect", 1);
}

void MainLayer::onChangePlayerInfoControl()
{
    fold();
    if (!TaskService::getInstance()->isConnected())
        return;
    StatisticsService::getInstance()->statisticsMainLayer(PageType::Hidden);
    StatisticsService::getInstance()->onEvent(9201, "main", "1");
    SceneManager::getInstance()->addNodeToScene(
        "PlayerStatsDialog", PlayerStatsDialog::createInstance(nullptr));
}

void MainLayer::onSelfSetting() { fold(); }

void MainLayer::onSettings()
{
    StatisticsService::getInstance()->onEvent(9006, "key", "1");
    fold();
}

void MainLayer::onRank()
{
    fold();
    auto* ui = UiService::getInstance();
    if (!UserDao::getInstance()->getFacebookLogin()) {
        PlatformService::getInstance()->onEventOneByOne(2400, {"facebook", "2"});
        PlatformService::getInstance()->faceBookLogin();
    } else if (CommandHandler::getInstance()->isConnected()) {
        ui->showRank();
    } else {
        ui->addMassageQueue(ui->getNameByNode("key2"), true);
    }
}

void MainLayer::onTrims()
{
    fold();
    PlatformService::getInstance()->onEventOneByOne(9100, {"trim", "1"});
}

void MainLayer::onBuddies()
{
    fold();
    TaskService::getInstance()->isConnected();
}

void MainLayer::onShare()
{
    fold();
    setIsClick(false);
    auto* platform = PlatformService::getInstance();
    platform->onEventOneByOne(2401, {"share", "1"});
    const std::string text = GMConfigData::getLanguageByKey("fbFriends1");
    const std::string link =
        GMConfigData::getDataByPropertyKey("shareUrl" + UiService::getInstance()->getChannelId());
    platform->toShare(0, text, text, link, [self = WeakPtr<MainLayer>(this)](CallBackStatus status) {
        if (status == CallBackStatus::Success) {
            PlatformService::getInstance()->onEventOneByOne(2411, {"share", "main"});
            PlayerService::getInstance()->sendShareWatchVedio(0);
        }
        if (auto home = self.lock())
            home->setIsClick(true);
    });
}
