#include "Game.h"

#include "files/Files.h"
#include "layout/LayoutReader.h"
#include "stage/Stage.h"

using namespace engine;

void game::launch(const Options& options)
{
    files::setSearchPaths({files::writableFolder() + "Resources/", "Resources/"});
    auto scene = Scene::create();
    if (auto gallery = layout::read("Gallery"))
        scene->addChild(gallery);
    Stage::get().replace(scene);
}

void game::toBackground() { Stage::get().pause(); }
void game::toForeground() { Stage::get().resume(); }
