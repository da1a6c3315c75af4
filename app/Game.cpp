#include "Game.h"

#include "Gallery.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "files/Files.h"
#include "script/Driver.h"
#include "script/Player.h"
#include "stage/Stage.h"

using namespace engine;

void game::launch(const Options& options)
{
    Driver::hooks.playTurn = playTurn;
    files::setSearchPaths({files::writableFolder() + "Resources/", "Resources/"});
    for (const auto& [key, value] : options.config)
        GMConfigData::setDataForKey(key, value);
    auto scene = Scene::create();
    const auto layout = options.config.find("layout");
    scene->addChild(
        Gallery::create(layout == options.config.end() ? "Gallery" : layout->second, options.language));
    Stage::get().replace(scene);
}

void game::toBackground() { Stage::get().pause(); }
void game::toForeground() { Stage::get().resume(); }
