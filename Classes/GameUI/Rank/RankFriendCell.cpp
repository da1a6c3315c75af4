/*
 * Draws one ranking row with its medal, online mark and buttons, and opens the player's card on a
 * click. initWithData must come before any click, because the click handlers use the row it
 * stores. Sending coins and challenging are left to the callbacks of whoever set up the cell.
 */
#include "GameUI/Rank/RankFriendCell.h"

#include "Constants/Events.h"
#include "GameUI/Main/PlayerHead.h"
#include "GameUI/Main/Trim/TrimCell.h"
#include "GameUI/Rank/PlayerStatsDialog.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/SceneManager.h"
#include "Service/Platform/PlatformService.h"

void RankFriendCell::bind(LayoutBinder& layout)
{
    layout.member("playerRankNoLabel", m_place);
    layout.member("playerRankIconSprite", m_medal);
    layout.member("playerNameLabel", m_name);
    layout.member("playerVictoryCountLabel", m_wins);
    layout.member("playerCoinsCountLabel", m_coins);
    layout.member("selfPlayerHeadSprite", m_head);
    layout.member("selfPlayerTrimCCB", m_trim);
    layout.member("livePlayerIconSprite", m_online);
    layout.member("sendCoinsControl", m_send);
    layout.member("challengePlayerControl", m_challenge);
    layout.click("onPlayerInfo", &RankFriendCell::onPlayerInfo);
    layout.click("onSendCoins", &RankFriendCell::onSendCoins);
    layout.click("onChallengePlayer", &RankFriendCell::onChallengePlayer);
}

void RankFriendCell::initWithData(RankData* row, int board)
{
    constexpr int medals = 3;
    // A cell may be filled again with another row, so what is shown for one row is also hidden for
    // the next.
    m_row = row;
    playTimeline(board == CoinsBoard ? "TlCoinsRank" : "TlVictoryRank");
    m_place->setText(std::to_string(row->getOrder()));
    // Orders 1 to 3 have a picture, such as "RankIcon_02.png" for 2; order 4 or -1 hides the
    // medal.
    m_medal->setVisible(row->getOrder() >= 1 && row->getOrder() <= medals);
    if (m_medal->isVisible())
        m_medal->setFrame(StringUtil::getGString("RankIcon_0%d.png", row->getOrder()));
    m_wins->setText(std::to_string(row->getWins()));
    m_coins->setText(StringUtil::formatInt(row->getCoins(), 3, "%s%c"));
    showHead(m_head, *row);
    m_trim->setTrimCell(row->getHeadBoxId());
    m_online->setVisible(row->getIsOnline());
    // The player's own row offers no coins to send, and a friend who has been sent some keeps the
    // button, but disabled.
    m_send->setVisible(!row->getIsSelf());
    m_send->setEnabled(!row->getIsSend());
    m_challenge->setVisible(row->getIsOnline() && row->getCanChallenge() && board != CoinsBoard);
    constexpr float besideBoth = 194, besideOne = 290; // buttons
    // The room for the name depends on the challenge button, so its visibility is settled first:
    // 194 beside both buttons, otherwise 290.
    m_name->setRoom({m_challenge->isVisible() ? besideBoth : besideOne, 0});
    showPlayerName(m_name, row->getName());
}

void RankFriendCell::onPlayerInfo()
{
    PlatformService::getInstance()->onEventOneByOne(events::pageOpened, {"rank_friend", "1"});
    SceneManager::open<PlayerStatsDialog>(m_row.get());
}
