/*
 * Gives new layers and scenes the stage's design size, with their position as lower left corner
 * and their centre as pivot.
 */
#include "stage/Layer.h"

#include "stage/Stage.h"

namespace engine {

RefPtr<Layer> Layer::create() { return createObject<Layer>(); }

bool Layer::init()
{
    setAnchor({0.5f, 0.5f});
    setPlacedByCorner(true);
    setSize(Stage::get().designSize());
    return true;
}

RefPtr<Scene> Scene::create() { return createObject<Scene>(); }

bool Scene::init()
{
    setAnchor({0.5f, 0.5f});
    setPlacedByCorner(true);
    setSize(Stage::get().designSize());
    return true;
}

} // namespace engine
