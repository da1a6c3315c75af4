#include "GameUI/Main/Activity/XmasGetGingerDialog.h"

#include "Service/Game/SoundService.h"

void XmasGetGingerDialog::bind(LayoutBinder& layout)
{
    layout.member("gingerBreadNumNode", m_place);
    layout.click("onClaim", &XmasGetGingerDialog::onClaim);
}

void XmasGetGingerDialog::onCreated(int count)
{
    SoundService::getInstance()->playEffect("yx_Coins");
    const auto digits = DigitLabel::create("Fonts/levelFont.png", {24, 40});
    digits->setText(std::to_string(count));
    digits->setAnchor({0.5f, 0.5f});
    digits->setPosition(m_place->size().width / 2, m_place->size().height / 2);
    digits->setScale(1.3f);
    m_place->addChild(digits);
}
