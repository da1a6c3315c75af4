/*
 * Shows the update text in a scrolled area. The button opens the market through the platform
 * service and then closes the dialog.
 */
#include "GameUI/Main/UpdateNoticeDialog.h"

#include "Service/Game/Screens.h"
#include "Service/Platform/PlatformService.h"

static const Answers<UpdateNoticeDialog> door{screens::updateNotice};

void UpdateNoticeDialog::bind(LayoutBinder& layout)
{
    layout.member("updateInfoTextNode", m_area);
    layout.click("onGoUpdate", &UpdateNoticeDialog::onGoUpdate);
}

void UpdateNoticeDialog::onGoUpdate()
{
    PlatformService::getInstance()->launchMarket();
    removeMyFromParent(true);
}
