/*
 * Shows one ranking page at a time, picked by two tabs and five boards, with the player's own
 * place beneath. A tab or board click ends in changeLayer, which creates the page for that pair on
 * first use, hides the others and asks it to reload. The page answers later with a message
 * carrying the player's own row, and initMySelf fills in place, wins or coins from it. If nothing
 * has come after the waiting time, sayNothingCame shows a notice instead.
 */
#include "GameUI/Rank/RankDialog.h"

#include "Data/Messages.h"
#include "Data/NetValue.h"
#include "Data/Texts.h"
#include "GameUI/Friends/ChallengeFriend.h"
#include "GameUI/Main/NetLoadingDialog.h"
#include "GameUI/Main/PlayerHead.h"
#include "GameUI/Main/Trim/TrimCell.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/Profile.h"
#include "Service/Game/Screens.h"
#include "Service/Platform/StatisticsService.h"

#include <algorithm>

static const Answers<RankDialog> door{screens::rankings};

void RankDialog::bind(LayoutBinder& layout)
{
    layout.member("playersRanksDisplayNode", m_display);
    layout.member("totalRanksControl", m_tabs[0]);
    layout.member("friendsRanksControl", m_tabs[1]);
    layout.member("ludoVsComRanksControl", m_boards[0]);
    layout.member("ludoOnlineRanksControl", m_boards[1]);
    layout.member("snakeVsComRanksControl", m_boards[2]);
    layout.member("snakeOnlineRanksControl", m_boards[3]);
    layout.member("coinsRanksControl", m_boards[4]);
    layout.member("selfPlayerHeadSprite", m_head);
    layout.member("selfPlayerTrimCCB", m_trim);
    layout.member("selfRankNumLabel", m_place);
    layout.member("selfNotInTheListTextLabel", m_unranked);
    layout.member("selfVictoryNumLabel", m_wins);
    layout.member("nobodyNode", m_nobody);
    layout.member("Text_rankEmpty", m_nobodyText);
    layout.member("myWinCountTitleLabel", m_winsTitle);
    layout.member("myCoinsCountTitleSprite", m_coinsTitle);
    for (const char* tab : {"onTotalRanks", "onFriendsRanks"})
        layout.click(tab, &RankDialog::onTab);
    for (const char* board :
        {"onLudoVsComRanks", "onLudoOnlineRanks", "onSnakeVsComRanks", "onSnakeOnlineRanks", "onCoinsRanks"})
        layout.click(board, &RankDialog::onBoard);
}

void RankDialog::onNodeLoaded()
{
    m_winsTitle->setText(Texts::getNameByNode("winLabel"));
    showOwnHead(m_head);
    m_trim->setTrimCell(Profile::getTrimId());
}

void RankDialog::onEnter()
{
    PageDialog::onEnter();
    // The listeners are in place before changeLayer asks the first page for data.
    observe(this, messages::localRankInitSelf, &RankDialog::initMySelf);
    observe(this, messages::rankToInviteFriends, &RankDialog::inviteFriend);
    // The ids are kept for the whole dialog and handed to a page at each reload, so a page opened
    // later also knows who has got coins.
    observe(this, messages::sendFriendsCoinsSuccess,
        [this](const std::string& friendId) { m_coinsSent.insert(friendId); });
    changeLayer(TotalRanks, LudoComputer);
}

std::string RankDialog::page() const
{
    return m_type == TotalRanks ? "RankDialog_Total" : "RankDialog_Friends";
}

void RankDialog::onTab(Ref* button)
{
    // The name from page() depends on m_type, so the old page is counted before changeLayer and
    // the new one after it.
    countPage(PageType::Hidden);
    // Tab values start at 1: the second button has index 1 and gives type 2. A button outside the
    // array would give 3, so only these two may use this click.
    changeLayer(EM_RANK_TYPE(std::ranges::find(m_tabs, button) - m_tabs.begin() + 1), m_board);
    countPage(PageType::Shown);
}

void RankDialog::onBoard(Ref* button)
{
    changeLayer(m_type, EM_RANK_BOARD(std::ranges::find(m_boards, button) - m_boards.begin() + 1));
}

void RankDialog::changeLayer(EM_RANK_TYPE type, EM_RANK_BOARD board)
{
    constexpr float patience = 5;
    m_type = type;
    m_board = board;
    // The button of the current choice is disabled, so it cannot be clicked again.
    for (std::size_t i = 0; i < m_tabs.size(); ++i)
        m_tabs[i]->setEnabled(int(i) + 1 != type);
    for (std::size_t i = 0; i < m_boards.size(); ++i)
        m_boards[i]->setEnabled(int(i) + 1 != board);
    for (const auto& [key, page] : m_pages)
        page->setVisible(false);
    // The reference points into the map, where a new pair starts as null. Assigning to `page`
    // below therefore stores the created layer, and m_display keeps it alive as its child.
    MyRankLayer*& page = m_pages[{type, board}];
    if (!page) {
        const auto created = MyRankLayer::createInstance(type, board, m_display->size());
        m_display->addChild(created);
        page = created.get();
    }
    page->setVisible(true);
    m_nobody->setVisible(false);
    for (Label* own : {m_place, m_wins})
        own->setText("0"); // until the page tells it
    m_place->setVisible(true);
    m_unranked->setVisible(false);
    page->reloadData(m_coinsSent);
    // The lambda copies the pointer, not the reference, so it checks the page that was asked for
    // here.
    once("late", patience, [this, page] {
        if (!page->hasCome())
            sayNothingCame(page);
    });
}

void RankDialog::sayNothingCame(Node* page)
{
    NetLoadingDialog::showOn(page, false);
    // This replaces the text for an empty list; initMySelf puts that back if the row still
    // arrives.
    m_nobodyText->setText(Texts::getNameByNode(Texts::lineLost));
    m_nobody->setVisible(true);
}

// Every page tells its own row when it arrives; only that of the page on show counts.
void RankDialog::initMySelf(RankData& row)
{
    // Rows are compared by address, not by player, since the same player has a row on each page.
    // The entry exists once changeLayer has run for the current pair.
    const MyRankLayer* page = m_pages[{m_type, m_board}];
    if (!page->isOwnRow(row))
        return;
    // An order of -1 means not in the list: the text node takes the place of the number. An order
    // of 12 shows "12".
    constexpr int unranked = -1;
    const bool isCoins = m_board == CoinsBoard;
    m_nobodyText->setText(Texts::getNameByNode("Text_rankEmpty"));
    m_nobody->setVisible(page->isEmpty());
    m_place->setVisible(row.getOrder() != unranked);
    m_unranked->setVisible(row.getOrder() == unranked);
    m_place->setText(std::to_string(row.getOrder()));
    m_trim->setTrimCell(row.getHeadBoxId());
    m_winsTitle->setVisible(!isCoins);
    m_coinsTitle->setVisible(isCoins);
    m_wins->setText(
        isCoins ? StringUtil::formatInt(row.getCoins(), 3, "%s%c") : std::to_string(row.getWins()));
}

// The request carries the game type as its number; its string is handed on unchanged.
void RankDialog::inviteFriend(NetValue& request)
{
    challengeFriend(this, EM_GAME_TYPE(request.getIntValue()), "", request.getStringValue());
}
