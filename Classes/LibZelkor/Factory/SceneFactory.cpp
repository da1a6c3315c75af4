/*
 * Loads a layout by file name, requires its root to be a LayoutLayer, and wraps layers in scenes.
 */
#include "LibZelkor/Factory/SceneFactory.h"

#include "base/Log.h"

RefPtr<LayoutLayer> LayoutFactory::getNode(std::string_view fileName, Size parent)
{
    // Drops the extension and what follows: "TalkDialog.ccbi" gives "TalkDialog". Without one,
    // `find` returns npos and the whole name stays.
    std::string name(fileName.substr(0, fileName.find(".ccbi")));
    auto root = layout::read(name, parent);
    RefPtr<LayoutLayer> layer(dynamic_cast<LayoutLayer*>(root.get()));
    if (!layer) {
        if (root)
            logFault(name + ": the layout's root class is no screen");
        return {};
    }
    layer->setClassName(name);
    return layer;
}

RefPtr<GameScene> SceneFactory::getScene(RefPtr<Node> layer)
{
    // An empty layer gives an empty scene, so a failed load can be passed straight in.
    return layer ? GameScene::create(std::move(layer)) : nullptr;
}
