/*
 * Runs the end of the launch in a fixed order: platform data, language, remaining services,
 * storage notices, then the first screen. A player without a guest profile gets one and may be
 * sent straight into a game; everybody else lands on the home screen.
 */
#include "GameUI/LoginLayer/StartLayer.h"

#include "Constants/Events.h"
#include "Data/Texts.h"
#include "Data/UserSettings.h"
#include "GameUI/Main/NetLoadingDialog.h"
#include "GameUI/Setting/LanguageDialog.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "Service/Game/GuideService.h"
#include "Service/Game/Languages.h"
#include "Service/Game/Notices.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Game/Profile.h"
#include "Service/Game/Screens.h"
#include "Service/Game/UiService.h"
#include "Service/Game/UserDao.h"
#include "Service/Platform/PlatformService.h"
#include "files/Files.h"

void StartLayer::start(int language)
{
    PlatformService::getInstance()->onEventOneByOne(events::started, {"StartLayer", "1"});
    PlatformService::getInstance()->initAndroidData();
    // A language other than 0 counts as the player's answer, so it is applied and the answer is
    // saved; 0 leaves the choice to initLanguage.
    if (language) {
        Languages::changeLanguage(language, true);
        settings::save(LanguageDialog::isAnswered, 1);
    } else {
        Languages::initLanguage();
    }
    UiService::getInstance()->initServiceEnd();
    // Works out the fault on each call, so the stored handler reports the state at the time a
    // write fails. It captures nothing, so the copy stays valid after start has returned.
    const auto tell = [](bool showNow) { // what can't be read is not written either
        const char* fault = files::hasUnreadable() ? "unreadable" : "unwritable";
        Notices::addMassageQueue(Texts::getNameByNode(fault), showNow);
    };
    // With unreadable files the notice is queued once and no handler for failed writes is set
    // here.
    if (files::hasUnreadable())
        tell(false);
    else
        FileDataManager::getInstance()->onWriteFailed = [tell] { tell(true); };
    onReplace();
    NetLoadingDialog::getInstance(); // the request queue shows it when it has to wait
}

void StartLayer::onReplace()
{
    OwnAccount::getUserData();
    if (!Profile::getCreateGuestStatus()) {
        createGuest();
        auto* guide = GuideService::getInstance();
        // The order matters: openGuide is called only while the old guide has not ended, and the
        // game starts only if openGuide returns false and isABTest is 1. In the other cases the
        // new player goes on to the home screen.
        if (!guide->isOldGuideEnd() && !guide->openGuide() && GMConfigData::getIntForKey("isABTest") == 1)
            return guide->startGame();
    }
    screens::home();
}

void StartLayer::createGuest()
{
    Profile::savePlayerName("Guest");
    Profile::saveHead("AvatarHead_Default.png");
    UserDao::getInstance()->createGuest();
}
