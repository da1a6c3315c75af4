/*
 * Shows the account that was typed in and sends it only after a yes. Either button closes the
 * dialog, and a no sends nothing to the festival, so the player can correct the text in the dialog
 * beneath.
 */
#include "GameUI/Main/Activity/LudoFestivalAccountConfirmDialog.h"

#include "Constants/Events.h"
#include "Data/Messages.h"
#include "Service/Game/Festival.h"
#include "Service/Game/Notices.h"
#include "Service/Platform/PlatformService.h"

void LudoFestivalAccountConfirmDialog::bind(LayoutBinder& layout)
{
    layout.member("playerAccountLabel", m_accountLabel);
    layout.click("onYes", &LudoFestivalAccountConfirmDialog::onYes);
    layout.click("onNo", &LudoFestivalAccountConfirmDialog::onNo);
}

void LudoFestivalAccountConfirmDialog::onCreated(const std::string& account)
{
    m_account = account;
    m_accountLabel->setText(account);
}

void LudoFestivalAccountConfirmDialog::onYes()
{
    // Without a connection the dialog stays open, so yes can be tapped again.
    if (!Notices::checkInternet())
        return;
    PlatformService::getInstance()->onEventOneByOne(events::festivalAccountSent, {"1", "1"});
    Festival::sendLudoFestivalData(false, m_account);
    // Carries no account: LudoFestivalDialog answers by showing its own m_account, the text it
    // passed to this dialog.
    post(messages::submitPaytmSuccess);
    removeMyFromParent(true);
}

void LudoFestivalAccountConfirmDialog::onNo()
{
    PlatformService::getInstance()->onEventOneByOne(events::festivalAccountCorrected, {"1", "1"});
    removeMyFromParent(true);
}
