#include "GameUI/Main/MainLayer.h"

#include "LibZelkor/Factory/SceneFactory.h"

RefPtr<MainLayer> MainLayer::createInstance() { return SceneFactory::getLayer<MainLayer>("MainLayer"); }
