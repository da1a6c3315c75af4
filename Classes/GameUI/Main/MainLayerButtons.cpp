#include "GameUI/LoginLayer/GuestDialog.h"
#include "GameUI/Main/BuddiesDialog.h"
#include "GameUI/Main/MainLayer.h"
#include "GameUI/Main/ShareGame.h"
#include "GameUI/Main/Trim/TrimsDialog.h"
#include "GameUI/Rank/PlayerStatsDialog.h"
#include "GameUI/Setting/SettingDialog.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/TaskService.h"
#include "Service/Game/UiService.h"
#include "Service/Game/UserDao.h"
#include "Service/Platform/PlatformService.h"
#include "Service/Platform/StatisticsService.h"
#include "stage/Notifications.h"

void MainLayer::open(const char* name, RefPtr<LayoutLayer> dialog)
{
    SceneManager::getInstance()->addNodeToScene(name, std::move(dialog));
}

// The shop opens once the server is there.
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
    open("PlayerStatsDialog", PlayerStatsDialog::createInstance(nullptr));
}

void MainLayer::onSelfSetting()
{
    StatisticsService::getInstance()->statisticsMainLayer(PageType::Hidden);
    fold();
    open("GuestDialog", GuestDialog::createInstance([self = WeakPtr<MainLayer>(this)] {
        auto home = self.lock();
        if (!home)
            return;
        home->initUserData();
        PlatformService::getInstance()->playAD(Interstitial, "cp_002");
    }));
}

void MainLayer::onSettings()
{
    StatisticsService::getInstance()->onEvent(9006, "key", "1");
    fold();
    open("SettingDialog", SettingDialog::createInstance());
}

void MainLayer::onRank()
{
    fold();
    if (!UserDao::getInstance()->getFacebookLogin()) {
        PlatformService::getInstance()->onEventOneByOne(2400, {"facebook", "2"});
        PlatformService::getInstance()->faceBookLogin();
    } else if (UiService::getInstance()->checkOnline()) {
        UiService::getInstance()->showRank();
    }
}

void MainLayer::onTrims()
{
    fold();
    PlatformService::getInstance()->onEventOneByOne(9100, {"trim", "1"});
    open("TrimsDialog", TrimsDialog::createInstance([self = WeakPtr<MainLayer>(this)] {
        if (auto home = self.lock())
            home->m_trim->setTrimCell(UserDao::getInstance()->getTrimId());
    }));
}

void MainLayer::onBuddies()
{
    fold();
    if (TaskService::getInstance()->isConnected())
        open("BuddiesDialog", BuddiesDialog::createInstance());
}

void MainLayer::onShare()
{
    fold();
    shareGame(this, "main");
}
