/*
 * Plays a sound and shows the count it is opened with as a prize number, hung on a node from the
 * layout.
 */
#include "GameUI/Main/Activity/XmasGetGingerDialog.h"

#include "GameUI/Main/PrizeNumber.h"
#include "Service/Game/SoundService.h"

void XmasGetGingerDialog::bind(LayoutBinder& layout)
{
    layout.member("gingerBreadNumNode", m_place);
    layout.click("onClaim", &XmasGetGingerDialog::onClaim);
}

void XmasGetGingerDialog::onCreated(int count)
{
    SoundService::getInstance()->playEffect("yx_Coins");
    addPrizeNumber(m_place)->setText(std::to_string(count));
}
