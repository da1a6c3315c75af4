#pragma once

#include "LibZelkor/ObjectBase/LayoutLayer.h"
#include "LibZelkor/ObjectBase/Night.h"
#include "stage/Stage.h"

#include <map>
#include <string>
#include <string_view>
#include <vector>

// The stack of open views: adds dialogs to the running scene, keeps their order for the back key, and holds
// back those that wait for their turn. The layout layers reach it through the delegate.
class SceneInterface : public Ref {
public:
    static SceneInterface* getDelegate() { return s_delegate; }
    static void setDelegate(SceneInterface* delegate) { s_delegate = delegate; }

    // Shows the node, or keeps it until `showNext` reaches it. z 0 takes the layer registered for the name.
    virtual void addNodeToScene(const std::string& name, RefPtr<LayoutLayer> node, int z, bool show);
    int getLayerZOrder(std::string_view name) const;

    bool isHaveViewData() const { return topView(); }
    bool takesBackKey() const { return m_viewList.empty() || m_isViewReady; }
    // A given view goes; without one, the back key has been pressed.
    void removeCurrentView(LayoutLayer* node, bool isPopScene);
    void forget(LayoutLayer* node); // has gone, whoever took it away
    void cleanShowAddViewList();
    // Dialogs darken what lies below, and push aside whose place they take. True when one has come back.
    bool arrange();
    virtual void comeBackHome() { }

    // The first view of that class directly on the running scene, or none.
    template <class T> static T* isNodeAlreadyAdded()
    {
        auto* scene = Stage::get().scene();
        return scene ? scene->firstChild<T>() : nullptr;
    }

    std::string getCurClassName() const; // of the top view
    const std::string& getHideClassName() const { return m_hideClassName; } // of an open side pane
    void setHideClassName(std::string name) { m_hideClassName = std::move(name); }
    const std::string& getSceneClassName() const { return m_sceneClassName; }
    bool getIsExecuteReturnKey() const { return m_isExecuteReturnKey; }
    void setIsExecuteReturnKey(bool execute) { m_isExecuteReturnKey = execute; }

protected:
    SceneInterface();
    void showNext(); // the next waiting dialog
    virtual void statisticsPageView() { }
    std::string viewedPage() const; // what the player sees: side pane, top view or scene

    std::string m_sceneClassName;
    std::string m_removedClassName; // until its page view has ended

private:
    void addNodeToViewList(const std::string& name, LayoutLayer* node);
    void pressBackKey();
    LayoutLayer* topView() const;

    static inline SceneInterface* s_delegate = nullptr;
    std::map<std::string, RefPtr<LayoutLayer>> m_waitShowNodeMap;
    std::vector<RefPtr<LayoutLayer>> m_viewList; // in order of opening, of all scenes
    RefPtr<Night> m_night = makeRef<Night>();
    std::string m_showingNodeName;
    std::string m_hideClassName;
    bool m_isViewReady = false; // the back key waits 0.3 s after a view has opened
    bool m_isExecuteReturnKey = true;
};
