#include "GameUI/LoginLayer/StartLayer.h"

#include "Constants/Events.h"
#include "Data/UserSettings.h"
#include "GameUI/Main/NetLoadingDialog.h"
#include "GameUI/Setting/LanguageDialog.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "Service/Game/GuideService.h"
#include "Service/Game/Screens.h"
#include "Service/Game/UiService.h"
#include "Service/Game/UserDao.h"
#include "Service/Platform/PlatformService.h"
#include "files/Files.h"

void StartLayer::start(int language)
{
    PlatformService::getInstance()->onEventOneByOne(events::started, {"StartLayer", "1"});
    PlatformService::getInstance()->initAndroidData();
    auto* ui = UiService::getInstance();
    if (language) {
        ui->changeLanguage(language, true);
        settings::save(LanguageDialog::isAnswered, 1);
    } else {
        ui->initLanguage();
    }
    ui->initServiceEnd();
    if (files::hasUnreadable())
        ui->addMassageQueue(ui->getNameByNode("unreadable"), false);
    FileDataManager::getInstance()->onWriteFailed = [ui] {
        ui->addMassageQueue(ui->getNameByNode("unwritable"), true);
    };
    onReplace();
    NetLoadingDialog::getInstance(); // the request queue shows it when it has to wait
}

void StartLayer::onReplace()
{
    UserDao::getInstance()->getUserData();
    if (!UserDao::getInstance()->getCreateGuestStatus()) {
        createGuest();
        auto* guide = GuideService::getInstance();
        if (!guide->isOldGuideEnd() && !guide->openGuide() && GMConfigData::getIntForKey("isABTest") == 1)
            return guide->startGame();
    }
    screens::home();
}

void StartLayer::createGuest()
{
    auto* user = UserDao::getInstance();
    user->savePlayerName("Guest");
    user->saveHead("AvatarHead_Default.png");
    user->createGuest();
}
