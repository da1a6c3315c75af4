#include "GameUI/LoginLayer/GameApp.h"

#include "GameUI/LoadLayer/SaveDialog.h"
#include "GameUI/LoginLayer/StartLayer.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "Service/Game/GameHelper.h"
#include "Service/Game/GameService.h"
#include "Service/Game/Profile.h"
#include "Service/Game/SoundService.h"
#include "Service/Game/UserDao.h"
#include "Service/Platform/PlatformService.h"
#include "draw/Frame.h"
#include "stage/Stage.h"

static void start(const Value& oldSettings, int language)
{
    const FileDataManager::SaveTogether onceForAll; // a new player's settings are some thirty
    const auto sky = Texture::load("ui/Main/HomeBG.jpg"); // held until the home screen does
    if (sky)
        sky->prepare();
    for (const char* sheet : {"Common", "Home"}) // the rest of what it shows first
        frames::prepareSheet("ui/Main/" + std::string(sheet) + ".plist");
    PlatformService::getInstance(); // first: it hears the Java part
    auto* data = FileDataManager::getInstance();
    data->replaceLocalFile("DictionaryData_List.json", "DizivadDictionary_List.json");
    data->replaceLocalFile("UserData.json", "GDUserData.json");
    data->initAllData();
    if (Profile::getCreateGuestStatus()) // a newcomer has chosen no head yet
        frames::prepareSheet("ui/Main/Heads.plist");
    Stage::get().setShowStatistics(GMConfigData::getIntForKey("isDebug") != 0);
    GameApp::checkUpdata(oldSettings);
    GameService::getInstance(); // hears from now on which game is wanted
    StartLayer::start(language);
}

// The store hands over what it still owes, and strikes it. So the game must write that down at once, and not
// with all else that a start changes.
void GameApp::launch(const Value& oldSettings, int language)
{
    start(oldSettings, language);
    PlatformService::getInstance()->appActivityOnCreate();
}

// What the player would be asked at the table goes without saying here.
static bool isToBeKept(const GameService& game)
{
    const bool isRunning = game.getIsGaming() && !game.getIsEnd();
    return isRunning
        && (game.getGameMode() == AgainstComputer
            || (game.getGameMode() == PassAndPlay && game.isLudo() && game.hasMoved()));
}

static std::string s_keptIn; // the list whose file holds the running game, too

static void keepGame()
{
    const auto& game = *GameService::getInstance();
    if (!isToBeKept(game))
        return;
    RefPtr<ModelBase> save;
    if (game.getGameMode() == AgainstComputer)
        save = game.computerSave();
    else
        save = game.localSave(SaveDialog::proposedName(), SaveDialog::getTimeString());
    if (!save)
        return;
    FileDataManager::getInstance()->saveWith(*save);
    s_keptIn = save->getClassName();
}

static void forgetKeptGame()
{
    if (!s_keptIn.empty())
        FileDataManager::getInstance()->saveDataToFile(std::exchange(s_keptIn, {}));
}

void GameApp::enterBackground()
{
    keepGame(); // phones end a program there, and tell nobody
    GameService::getInstance()->pageDeep(0);
    GameHelper::getInstance()->enterBackGround(true);
    UserDao::getInstance()->pushApplicationDidEnterBackground(1);
    Stage::get().pause();
    SoundService::getInstance()->pauseSound();
}

void GameApp::enterForeground()
{
    Stage::get().resume();
    SoundService::getInstance()->resumeSound();
    UserDao::getInstance()->pushApplicationDidEnterBackground(0);
    GameHelper::getInstance()->enterBackGround(false);
    forgetKeptGame(); // the player plays on, and has not saved anything
}

void GameApp::end()
{
    auto& game = *GameService::getInstance();
    if (!isToBeKept(game))
        return;
    if (game.getGameMode() == AgainstComputer)
        game.savaCompData();
    else
        game.saveLocalGame(SaveDialog::proposedName(), SaveDialog::getTimeString(), false);
    forgetKeptGame(); // its last walk may have ended it
}
