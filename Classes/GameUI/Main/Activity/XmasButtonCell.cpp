#include "GameUI/Main/Activity/XmasButtonCell.h"

#include "GameUI/Main/EventLight.h"
#include "GameUI/Task/XmasTasksDialog.h"
#include "LibZelkor/Factory/LayoutLayerLoader.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/TaskService.h"
#include "Service/Game/UiService.h"
#include "Service/Platform/PlatformService.h"

static const LayoutLayerLoader<XmasButtonCell> loader{"XmasButtonCell"};

void XmasButtonCell::bind(LayoutBinder& layout)
{
    layout.member("xmasTasksControl", m_button);
    layout.click("onXmasTasks", &XmasButtonCell::onXmasTasks);
}

void XmasButtonCell::onEnter()
{
    LayoutCell::onEnter();
    eventLight::show(m_button);
}

void XmasButtonCell::onXmasTasks()
{
    if (!UiService::getInstance()->checkOnline())
        return;
    PlatformService::getInstance()->onEventOneByOne(9300, {"onXmasTask", "1"});
    SceneManager::getInstance()->addNodeToScene(
        "TasksDialog", XmasTasksDialog::createInstance(!TaskService::getInstance()->isShowActivity()));
}
