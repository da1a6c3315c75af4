/*
 * Draws one row of a ranking and opens that player's card on a click. initWithData stores the row
 * and fills the labels, and onPlayerInfo later passes the same row on, so a cell must be filled
 * before it is clicked.
 */
#include "GameUI/Rank/RankTotalCell.h"

#include "Constants/Events.h"
#include "GameUI/Main/PlayerHead.h"
#include "GameUI/Rank/PlayerStatsDialog.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/SceneManager.h"
#include "Service/Platform/PlatformService.h"

void RankTotalCell::bind(LayoutBinder& layout)
{
    layout.member("playerRankNoLabel", m_place);
    layout.member("playerNameLabel", m_name);
    layout.member("playerVictoryCountLabel", m_wins);
    layout.member("playerCoinsCountLabel", m_coins);
    layout.member("playerHeadSprite", m_head);
    layout.click("onPlayerInfo", &RankTotalCell::onPlayerInfo);
}

void RankTotalCell::initWithData(RankData* row, int board)
{
    m_row = row;
    // Wins and coins are both filled in below, whichever timeline the board selects.
    playTimeline(board == CoinsBoard ? "TlCoinsRank" : "TlVictoryRank");
    m_place->setText(std::to_string(row->getOrder()));
    showPlayerName(m_name, row->getName());
    m_wins->setText(std::to_string(row->getWins()));
    m_coins->setText(StringUtil::formatInt(row->getCoins(), 3, "%s%c"));
    showHead(m_head, *row);
}

void RankTotalCell::onPlayerInfo()
{
    PlatformService::getInstance()->onEventOneByOne(events::pageOpened, {"rank_total", "1"});
    SceneManager::open<PlayerStatsDialog>(m_row.get());
}
