/*
 * Answers the presses beside the games: shop, profile, settings, rankings, frames, friends and
 * sharing. What needs the server either goes through whenOnline, or leaves a wish in a flag of the
 * layer and starts a connection or a login. The rest fold the side menu and open their screen
 * directly. The profile editor and the frames screen get callbacks that hold the layer weakly, as
 * it may be gone by the time they run.
 */
#include "GameUI/Main/MainLayer.h"

#include "Constants/Events.h"
#include "Constants/ScreenNames.h"
#include "Data/Messages.h"
#include "GameUI/Main/ShareGame.h"
#include "Service/Game/Dialogs.h"
#include "Service/Game/Notices.h"
#include "Service/Game/Profile.h"
#include "Service/Game/Screens.h"
#include "Service/Game/UiService.h"
#include "Service/Platform/PlatformService.h"
#include "Service/Platform/StatisticsService.h"

// The shop opens once the server is there.
void MainLayer::onAddCoin()
{
    fold();
    // Set on both outcomes: without internet an earlier wish for the shop is dropped as well.
    m_wantsShop = Notices::checkInternet();
    if (m_wantsShop)
        post(messages::connect, 1);
}

void MainLayer::onChangePlayerInfoControl()
{
    whenOnline([] {
        StatisticsService::getInstance()->statisticsMainLayer(PageType::Hidden);
        PlatformService::getInstance()->onEventOneByOne(events::pageOpened, {"main", "1"});
        screens::ownProfile();
    });
}

void MainLayer::onSelfSetting()
{
    StatisticsService::getInstance()->statisticsMainLayer(PageType::Hidden);
    fold();
    screens::editProfile([self = WeakPtr<MainLayer>(this)] {
        auto home = self.lock();
        if (!home)
            return;
        // Reached only if the layer still lives; otherwise neither the refresh nor the
        // advertisement happens.
        home->initUserData();
        PlatformService::getInstance()->playAD(Interstitial, "cp_002");
    });
}

void MainLayer::onSettings()
{
    PlatformService::getInstance()->onEventOneByOne(events::settingsOpened, {kEventKey, "1"});
    fold();
    screens::settings();
}

void MainLayer::onRank()
{
    constexpr int rankings = 2;
    fold();
    // A player who is already logged in clears a wish left by an earlier press.
    m_wantsRankings = !Profile::getFacebookLogin();
    if (m_wantsRankings) {
        UiService::getInstance()->setFbLoginType(rankings);
        PlatformService::getInstance()->onEventOneByOne(events::facebookLogin, {"facebook", "2"});
        PlatformService::getInstance()->faceBookLogin();
    } else if (Notices::checkOnline()) {
        Dialogs::showRank();
    }
}

void MainLayer::onTrims()
{
    fold();
    PlatformService::getInstance()->onEventOneByOne(events::framesOpened, {"trim", "1"});
    screens::frames([self = WeakPtr<MainLayer>(this)] {
        if (auto home = self.lock())
            home->m_trim->setTrimCell(Profile::getTrimId());
    });
}

void MainLayer::onBuddies()
{
    // No fold() here, because whenOnline folds the menu itself.
    whenOnline([] { screens::buddies(); });
}

void MainLayer::onShare()
{
    fold();
    shareGame(this, "main");
}
