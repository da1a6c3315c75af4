/*
 * Shows a country's name and flag, and hands the country to onSelect at a click.
 */
#include "GameUI/LoginLayer/CountryCell.h"

#include "Data/CountryInfo.h"
#include "LibZelkor/Util/StringUtil.h"

void CountryCell::bind(LayoutBinder& layout)
{
    layout.member("nationNameLabel", m_name);
    layout.member("nationIconSprite", m_flag);
    layout.click("onChooseCountry", &CountryCell::onChooseCountry);
}

void CountryCell::initWithData(CountryInfo* country)
{
    m_country = country;
    m_name->setText(country->getNewName());
    m_flag->setFrame(StringUtil::getGString("nation_%d.png", country->getCountryId()));
}

void CountryCell::onChooseCountry()
{
    // The country is null until initWithData has run, so a receiver must not rely on it.
    if (onSelect)
        onSelect(m_country);
}
