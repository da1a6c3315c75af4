#include "GameUI/Main/Activity/LudoFestivalMainButtonCell.h"

#include "GameUI/Main/EventLight.h"

void LudoFestivalMainButtonCell::bind(LayoutBinder& layout)
{
    layout.member("millionPrizeControl", m_button);
    layout.member("millionPrizeNoticeMarkSprite", m_dot);
    layout.click("onMillionPrize", &LudoFestivalMainButtonCell::onMillionPrize);
}

void LudoFestivalMainButtonCell::onEnter()
{
    LayoutCell::onEnter();
    eventLight::show(m_button, 1.5f);
}

void LudoFestivalMainButtonCell::onMillionPrize()
{
    if (m_onTap)
        m_onTap();
}
