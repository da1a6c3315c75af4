/*
 * Starts the program and passes the app's later events on to GameApp. launch sets the driver's
 * hooks, chooses the picture folders and stores the configuration before it opens anything, since
 * what it opens depends on them. It then shows either a single layout in the gallery or the whole
 * game.
 */
#include "Game.h"

#include "Gallery.h"
#include "GameUI/LoginLayer/GameApp.h"
#include "LibZelkor/Interface/SceneInterface.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "Service/Game/Profile.h"
#include "draw/Frame.h"
#include "files/Files.h"
#include "script/Driver.h"
#include "script/Player.h"
#include "stage/Stage.h"

using namespace engine;

// Screens refuse presses while they open; a script waits like a player.
static bool takesPress(const Node& button)
{
    // Goes from the button up through its parents; one closed screen among them is enough to
    // refuse.
    for (const Node* node = &button; node; node = node->parent())
        if (auto* screen = dynamic_cast<const LayoutLayer*>(node); screen && !screen->isClick())
            return false;
    return true;
}

static bool takesKey()
{
    const auto* views = SceneInterface::getDelegate();
    // Without a delegate there is no one to object, so the key is accepted.
    return !views || views->takesBackKey();
}

static void showLayout(const std::string& name, int language)
{
    auto scene = Scene::create();
    scene->addChild(Gallery::create(name, language));
    Stage::get().replace(scene);
}

// A screen that shows hardly more than a pixel a unit needs no finer pictures.
static void usePictures()
{
    constexpr float coarse = 1.2f;
    const bool isCoarse = Stage::get().pixelsPerUnit().x <= coarse;
    // Earlier folders win: a file in the writable folder replaces the packaged one, and a picture
    // missing from the small folder is taken from the full one.
    std::vector<std::string> folders{files::writableFolder() + "Resources/"};
    if (isCoarse)
        folders.emplace_back("Resources/small/");
    folders.emplace_back("Resources/");
    frames::setPackageScale(isCoarse ? 1 : PACKAGE_SCALE);
    files::setSearchPaths(std::move(folders));
}

void game::launch(const Options& options)
{
    Driver::hooks = {.takesPress = takesPress, .takesKey = takesKey, .playTurn = playTurn};
    usePictures();
    for (const auto& [key, value] : options.config)
        GMConfigData::setDataForKey(key, value);
    // A "layout" entry shows that layout alone; GameApp is then not launched.
    if (const auto layout = options.config.find("layout"); layout != options.config.end())
        return showLayout(layout->second, options.language);
    GameApp::launch({}, options.language);
}

void game::toBackground() { GameApp::enterBackground(); }
void game::toForeground() { GameApp::enterForeground(); }
void game::end() { GameApp::end(); }
std::string game::playerName() { return Profile::getPlayerName(); }
