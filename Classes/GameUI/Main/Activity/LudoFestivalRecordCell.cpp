/*
 * Writes one of the player's prizes into a table row as name, amount and date. The reward type
 * serves as the place: 1 to 3 are named by festivalPlace, anything above is a participation award.
 */
#include "GameUI/Main/Activity/LudoFestivalRecordCell.h"

#include "Data/Texts.h"
#include "Data/WinnersNet.h"
#include "GameUI/Main/Activity/FestivalPlace.h"
#include "LibZelkor/Util/StringUtil.h"
#include "LibZelkor/Util/TimeUtil.h"

void LudoFestivalRecordCell::bind(LayoutBinder& layout)
{
    layout.member("prizeNameLabel", m_name);
    layout.member("prizeNumTextLabel", m_amount);
    layout.member("prizeDateTextLabel", m_date);
}

void LudoFestivalRecordCell::initWithData(const WinnersNet& prize)
{
    // Has to match the number of ordinals in festivalPlace. If it were 4, a prize of type 4 would
    // get an empty name.
    constexpr int lastNamedPlace = 3;
    m_name->setText(prize.getRewardType() > lastNamedPlace ? Texts::getNameByNode("participationAward")
                                                           : festivalPlace(prize.getRewardType()));
    m_amount->setText(StringUtil::formatFloatComma(prize.getRewardNum()));
    m_date->setText(TimeUtil::GetYearMonDay(prize.getRewardTime(), "/"));
}
