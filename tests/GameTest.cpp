#include "GameTest.h"

#include "LibZelkor/ModelBase/FileDataManager.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "Service/Game/GuideService.h"
#include "Service/Game/UiService.h"
#include "draw/Frame.h"
#include "files/Files.h"
#include "text/Fonts.h"

GameTest::GameTest()
{
    allowSurvivors(); // services live as long as the process
    frames::setPackageScale(PACKAGE_SCALE);
    fonts::addFolder(files::packageFolder() + "Resources/Fonts");
    fonts::setFamily("", "Baloo 2, Baloo Bhai 2, Baloo Thambi 2, Noto Sans");
    GMConfigData::setDataForKey("SocketURL", ""); // no server, unless a test brings one
    FileDataManager::getInstance()->initAllData();
    UiService::getInstance()->initLanguage();
    FileDataManager::getInstance()->setIntegerForKey("newUser", 1, false); // who has chosen the language
    GMConfigData::setDataForKey("isDebugGuide", "1");
    GuideService::getInstance()->openGuide(); // nobody explains the game
}

void GameTest::speak(int language) { UiService::getInstance()->changeLanguage(language, true); }
