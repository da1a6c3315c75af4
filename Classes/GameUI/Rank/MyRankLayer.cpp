/*
 * One page of the ranking, for a type and a board. createInstance asks for the rows, updateTable
 * takes them in and builds the table at the first answer, and the friends' rows lead to sendCoins
 * and challenge. The player's own row is kept apart from the list and posted for others to show.
 */
#include "GameUI/Rank/MyRankLayer.h"

#include "Data/Messages.h"
#include "Data/NetStringValue.h"
#include "Data/NetValue.h"
#include "Data/Texts.h"
#include "GameUI/Main/NetLoadingDialog.h"
#include "GameUI/Rank/RankFriendCell.h"
#include "GameUI/Rank/RankTotalCell.h"
#include "LibZelkor/Util/MyTableView.h"
#include "Service/Game/Buddies.h"
#include "Service/Game/FriendRequests.h"
#include "Service/Game/Notices.h"

#include <algorithm>

RefPtr<MyRankLayer> MyRankLayer::createInstance(EM_RANK_TYPE type, EM_RANK_BOARD board, Size size)
{
    auto page = createObject<MyRankLayer>();
    page->m_type = type;
    page->m_board = board;
    page->setSize(size);
    // Both observers are in place before the request is sent, so an answer can't slip by.
    observe(page.get(), messages::localRankUpdate(type, board), &MyRankLayer::updateTable);
    observe(page.get(), messages::localFriendsRankUpdate(type, board), &MyRankLayer::coinsAnswered);
    NetLoadingDialog::showOn(page.get(), true);
    Buddies::rankToSend(type, board);
    return page;
}

// The server puts the player's own row at the end, whatever its place.
void MyRankLayer::updateTable(ArrayBaseNet<RankData>& list)
{
    NetLoadingDialog::showOn(this, false);
    m_rows = list.getValue();
    // With 11 rows received, the eleventh becomes m_ownRow and the table shows 10. An empty list
    // has no own row, and back() must not be called on it.
    m_ownRow = m_rows.empty() ? nullptr : m_rows.back();
    if (m_ownRow) {
        m_rows.pop_back();
        post(messages::localRankInitSelf, *m_ownRow);
    }
    if (!m_table)
        createTableView();
    m_table->reload();
}

void MyRankLayer::createTableView()
{
    // Only the friends' cells can send coins or challenge; the total ranking just shows its rows.
    if (m_type == TotalRanks)
        m_table = MyTableView::create<RankTotalCell>(this, m_rows,
            [this](RankTotalCell* cell, const RefPtr<RankData>& row) { cell->initWithData(row, m_board); });
    else
        m_table = MyTableView::create<RankFriendCell>(
            this, m_rows, [this](RankFriendCell* cell, const RefPtr<RankData>& row) {
                cell->onSend = [this](RankData& friendsRow) { sendCoins(friendsRow); };
                cell->onChallenge = [this](RankData& friendsRow) { challenge(friendsRow); };
                cell->initWithData(row, m_board);
            });
}

// Marks the friends who have already been sent coins. It may be called before the first answer,
// when there is neither a table nor an own row, so both are checked.
void MyRankLayer::reloadData(const std::set<std::string>& coinsSent)
{
    for (const auto& row : m_rows)
        if (coinsSent.contains(row->getFaceBookId()))
            row->setIsSend(1);
    if (m_table)
        m_table->reload();
    if (m_ownRow)
        post(messages::localRankInitSelf, *m_ownRow);
}

void MyRankLayer::sendCoins(RankData& row)
{
    constexpr float patience = 5;
    // The line is checked first: were the flag set while offline, no request and no timer would
    // follow to clear it.
    if (!Notices::checkOnline() || std::exchange(m_isSending, true))
        return;
    FriendRequests::sendFaceBookIdCoins(row.getFaceBookId(), m_board);
    once("sending", patience, [this] { m_isSending = false; });
}

void MyRankLayer::coinsAnswered(NetStringValue& friendId)
{
    // Cleared for a refusal as well, so that the player can try again.
    m_isSending = false;
    const auto row = std::ranges::find(
        m_rows, friendId.getValue(), [](const auto& candidate) { return candidate->getFaceBookId(); });
    // Error code 1 is the success here. A friend who isn't in this list changes nothing either.
    if (row == m_rows.end() || friendId.getErrorCode() != 1)
        return;
    (*row)->setIsSend(1);
    m_table->reload();
    Notices::showCommonDialog(Texts::getNameByNode("goldSendSucc"), 2);
    post(messages::sendFriendsCoinsSuccess, friendId.getValue());
}

void MyRankLayer::challenge(RankData& row)
{
    const auto request = NetValue::createInstance();
    // The two snakes boards ask for SnakesAndLadders, and any other board for Ludo.
    request->setIntValue(m_board == SnakesComputer || m_board == SnakesOnline ? SnakesAndLadders : Ludo);
    request->setStringValue(row.getFaceBookId());
    post(messages::rankToInviteFriends, *request);
}
