/*
 * Fills one row of the winners' list and colours it by whether it belongs to the player. The row
 * is filled again when another record is shown, so what it showed before must not linger.
 */
#include "GameUI/Main/Activity/LudoFestivalWinnerRankCell.h"

#include "Data/PlayerWinnersNet.h"
#include "GameUI/Main/Activity/FestivalPlace.h"
#include "GameUI/Main/PlayerHead.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/OwnAccount.h"

void LudoFestivalWinnerRankCell::bind(LayoutBinder& layout)
{
    layout.member("playerRankNoLabel", m_place);
    layout.member("playerPrizeLabel", m_prize);
    layout.member("playerNameLabel", m_name);
}

void LudoFestivalWinnerRankCell::initWithData(const PlayerWinnersNet& winner)
{
    constexpr Color3 own{74, 236, 31}, asDrawn{255, 255, 255};
    const bool isOwn = winner.getId() == OwnAccount::getUserData()->getId();
    // Sets the colour in both cases, so that a row that was the player's turns white again for
    // somebody else.
    for (Label* label : {m_place, m_prize, m_name})
        label->setColor(isOwn ? own : asDrawn);
    // From rank 4 on festivalPlace returns "", and the label keeps its text.
    if (const std::string place = festivalPlace(winner.getRank()); !place.empty())
        m_place->setText(place); // the layout names the others together
    m_prize->setText(StringUtil::formatFloatComma(winner.getPrize()));
    showPlayerName(m_name, winner.getName());
}
