/*
 * Shows the new frame round the player's own picture and puts it on without asking; the button
 * only calls the next tip and closes.
 */
#include "GameUI/Main/GetTrimDialog.h"

#include "Data/Messages.h"
#include "Service/Game/AccountRequests.h"
#include "Service/Game/HeadPictures.h"
#include "Service/Game/Profile.h"
#include "Service/Game/Screens.h"
#include "draw/Sprite.h"

static const Answers<GetTrimDialog> door{screens::frameReceived};

void GetTrimDialog::bind(LayoutBinder& layout)
{
    layout.member("TrimCellCCB", m_trim);
    layout.member("playerHeadSprite", m_head);
    layout.click("onOk", &GetTrimDialog::onOk);
}

void GetTrimDialog::show(int trimId)
{
    m_trim->setTrimCell(trimId);
    m_head->setFrame(HeadPictures::getMyHeadSpriteFrame().get());
    // Saved first, because neither the request nor the message below is given the id.
    Profile::saveTrimId(trimId);
    AccountRequests::sendUserInfoData(false);
    post(messages::updataImage, {});
}

void GetTrimDialog::onOk()
{
    post(messages::playNextTip);
    removeMyFromParent(true);
}
