#pragma once

#include "LibZelkor/ObjectBase/GameScene.h"
#include "LibZelkor/ObjectBase/LayoutLayer.h"

#include <string_view>

// Builds the node tree of one layout file and finishes its root. None when the file is missing or broken.
class LayoutFactory {
public:
    static RefPtr<LayoutLayer> getNode(std::string_view fileName, Size parent = {});
};

// What every `createInstance()` calls.
class SceneFactory {
public:
    // Empty when the file is missing or its root is no T.
    template <class T = LayoutLayer> static RefPtr<T> getLayer(std::string_view fileName)
    {
        auto layer = LayoutFactory::getNode(fileName);
        return RefPtr<T>(dynamic_cast<T*>(layer.get()));
    }
    static RefPtr<GameScene> getScene(RefPtr<Node> layer);
};
