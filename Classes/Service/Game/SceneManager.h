#pragma once

#include "LibZelkor/Interface/SceneInterface.h"

// The game's screen stack: every screen and dialog opens and closes here, and each change ends one page view
// of the statistics and begins the next.
class SceneManager : public SceneInterface {
public:
    static SceneManager* getInstance();

    // Makes the screen, tells it the rest and shows it: a dialog lies on what is there, a whole screen takes
    // its place. None when the layout is missing.
    template <class Screen, class... Told> static Screen* open(Told&&... told)
    {
        const RefPtr<Screen> screen = Screen::createInstance(std::forward<Told>(told)...);
        getInstance()->show(screen);
        return screen && screen->parent() ? screen.get() : nullptr;
    }

    // An empty layer changes nothing: its layout was missing.
    void addNodeToScene(
        const std::string& name, RefPtr<LayoutLayer> node, int z = 0, bool show = true) override;
    void replaceScene(RefPtr<LayoutLayer> layer, const std::string& name);
    void pushScene(RefPtr<LayoutLayer> layer);
    void popScene(); // back to the scene below, or to a new home screen

    void returnToMainLayer(); // tells the home screen that it is seen again
    // Takes the node away and tells the first view of that class on the running scene the same.
    template <class T> static void returnToPreviousView(Node* node = nullptr)
    {
        if (node)
            node->removeFromParent();
        if (T* view = isNodeAlreadyAdded<T>())
            view->comeBack();
    }
    void comeBackHome() override { returnToMainLayer(); }

protected:
    void statisticsPageView() override;

private:
    SceneManager() = default;
    void show(RefPtr<LayoutLayer> screen);
};
