#include "Game.h"

#include "Gallery.h"
#include "files/Files.h"
#include "layout/LayoutReader.h"
#include "stage/Stage.h"

using namespace engine;

void game::launch(const Options& options)
{
    files::setSearchPaths({files::writableFolder() + "Resources/", "Resources/"});
    auto scene = Scene::create();
    if (auto root = layout::read("Gallery")) {
        scene->addChild(root);
        if (auto* gallery = dynamic_cast<Gallery*>(root.get()); gallery && options.language)
            gallery->setLanguage(options.language);
    }
    Stage::get().replace(scene);
}

void game::toBackground() { Stage::get().pause(); }
void game::toForeground() { Stage::get().resume(); }
