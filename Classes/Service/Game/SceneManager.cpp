/*
 * Opens and closes screens and keeps the page views of the statistics in step with them. show
 * sends a dialog to addNodeToScene and any other screen to replaceScene; both end the old page
 * view before the change and begin the new one after it. popScene leads back, either by one scene
 * or to a new home screen.
 */
#include "Service/Game/SceneManager.h"

#include "LibZelkor/Factory/SceneFactory.h"
#include "LibZelkor/ObjectBase/LayoutDialog.h"
#include "Service/Game/Screens.h"
#include "Service/Platform/StatisticsService.h"

SceneManager* SceneManager::getInstance()
{
    // The delegate is set inside the initializer, so this happens once, and the static pointer
    // keeps the manager alive.
    static RefPtr<SceneManager> manager = [] {
        RefPtr<SceneManager> created(new SceneManager);
        setDelegate(created);
        return created;
    }();
    return manager;
}

void SceneManager::show(RefPtr<LayoutLayer> screen)
{
    if (!screen)
        return;
    // The name is taken first, because the pointer is moved away below.
    const std::string name = screen->getClassName();
    if (dynamic_cast<DialogLayer*>(screen.get()))
        addNodeToScene(name, std::move(screen));
    else
        replaceScene(std::move(screen), name);
}

void SceneManager::addNodeToScene(const std::string& name, RefPtr<LayoutLayer> node, int z, bool show)
{
    if (!node)
        return;
    auto* statistics = StatisticsService::getInstance();
    if (!viewedPage().empty())
        statistics->endLogPageView(viewedPage());
    SceneInterface::addNodeToScene(name, std::move(node), z, show);
    if (!name.empty())
        statistics->beginLogPageView(name);
}

void SceneManager::replaceScene(RefPtr<LayoutLayer> layer, const std::string& name)
{
    if (!layer)
        return;
    auto* statistics = StatisticsService::getInstance();
    if (!m_sceneClassName.empty())
        statistics->endLogPageView(m_sceneClassName);
    m_sceneClassName = name;
    const auto scene = SceneFactory::getScene(layer);
    scene->follow(Stage::get().scene());
    Stage::get().replace(scene);
    cleanShowAddViewList();
    if (!name.empty())
        statistics->beginLogPageView(name);
}

void SceneManager::pushScene(RefPtr<LayoutLayer> layer)
{
    if (layer)
        Stage::get().push(SceneFactory::getScene(layer));
}

void SceneManager::popScene()
{
    auto* top = isNodeAlreadyAdded<LayoutLayer>();
    if (!top)
        return;
    // A screen that is marked for it uncovers the scene below. Otherwise the stack is emptied down
    // to its root and home is opened anew.
    if (top->getIsPopScene()) {
        Stage::get().pop();
        arrange();
        return;
    }
    Stage::get().popToRoot();
    screens::home();
}

void SceneManager::returnToMainLayer()
{
    if (auto* home = screens::home.shown())
        home->comeBack();
}

void SceneManager::statisticsPageView()
{
    auto* statistics = StatisticsService::getInstance();
    // Exchanging the name for an empty one makes sure that a removed view is ended only once.
    if (!m_removedClassName.empty())
        statistics->endLogPageView(std::exchange(m_removedClassName, {}));
    if (!viewedPage().empty())
        statistics->beginLogPageView(viewedPage());
}
