#include "GameTest.h"

#include "LibZelkor/ModelBase/FileDataManager.h"
#include "Service/Game/UiService.h"
#include "draw/Frame.h"

GameTest::GameTest()
{
    allowSurvivors(); // services live as long as the process
    frames::setPackageScale(PACKAGE_SCALE);
    FileDataManager::getInstance()->initAllData();
    UiService::getInstance()->initLanguage();
}

void GameTest::speak(int language) { UiService::getInstance()->changeLanguage(language, true); }
