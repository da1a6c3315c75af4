/*
 * Shows the Christmas button while the season lasts and opens the tasks on a tap. TaskService
 * decides on the season; the button only asks it again when task data is announced.
 */
#include "GameUI/Main/Activity/XmasButtonCell.h"

#include "Constants/Events.h"
#include "Data/Messages.h"
#include "GameUI/Main/EventLight.h"
#include "Service/Game/Notices.h"
#include "Service/Game/Screens.h"
#include "Service/Game/TaskService.h"
#include "Service/Platform/PlatformService.h"

void XmasButtonCell::bind(LayoutBinder& layout)
{
    layout.member("xmasTasksControl", m_button);
    layout.click("onXmasTasks", &XmasButtonCell::onXmasTasks);
}

void XmasButtonCell::onNodeLoaded()
{
    const auto showInSeason = [this] { m_button->setVisible(TaskService::getInstance()->isChristmas()); };
    observe(this, messages::xmastaskdialogInitData, showInSeason);
    // Called once directly, so the button is right even before the first message comes.
    showInSeason();
}

void XmasButtonCell::onEnter()
{
    LayoutCell::onEnter();
    eventLight::show(m_button, eventLight::Turn::Event);
}

void XmasButtonCell::onXmasTasks()
{
    // Offline the tap ends here, before the event is counted.
    if (!Notices::checkOnline())
        return;
    PlatformService::getInstance()->onEventOneByOne(events::christmasOpened, {"onXmasTask", "1"});
    screens::christmasTasks(!TaskService::getInstance()->isShowActivity());
}
