/*
 * Runs four tabs over two tables, one for players met lately and one for the other three lists. A
 * tab change empties both tables and asks the server; the answer comes back as a message and is
 * shown only if it belongs to the open tab. Pushed chat lines then raise the unread counts of the
 * players shown. The red dots are drawn from RedDots together with the dialog's own flag for
 * accepted requests.
 */
#include "GameUI/Main/BuddiesDialog.h"

#include "Data/ArrayBaseNet.h"
#include "Data/Messages.h"
#include "Data/Texts.h"
#include "GameUI/Friends/ChallengeFriend.h"
#include "GameUI/Main/BuddyRecentlyMatchedCell.h"
#include "GameUI/Main/NetLoadingDialog.h"
#include "LibZelkor/Util/MyTableView.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/Buddies.h"
#include "Service/Game/FriendRequests.h"
#include "Service/Game/RedDots.h"
#include "Service/Game/Screens.h"

#include <algorithm>

static const Answers<BuddiesDialog> door{screens::buddies};

void BuddiesDialog::bind(LayoutBinder& layout)
{
    layout.member("middleNode", m_panel);
    // Buttons, icons and tabs share one index, and onTab relies on it to turn a button back into
    // its tab.
    for (std::size_t i = 0; i < tabs.size(); ++i) {
        layout.member(tabs[i].button, m_buttons[i]);
        layout.click(tabs[i].handler, &BuddiesDialog::onTab);
    }
    layout.members("tabIcon%dSprite", m_icons);
    layout.member("buddiesNoticeMarkSprite", m_dots[0]);
    layout.member("facebookNoticeMarkSprite", m_dots[1]);
    layout.member("requestNoticeMarkSprite", m_dots[2]);
    layout.member("buddyCountLabel", m_count);
    layout.member("emptyNode", m_empty);
    layout.member("noBuddyTextLabel", m_emptyText);
    layout.member("buddiesDisplayNode", m_friendsPlace);
    layout.member("recentDisplayNode", m_metPlace);
}

void BuddiesDialog::onNodeLoaded()
{
    m_friendsTable = MyTableView::create<BuddiesCell>(
        m_friendsPlace, m_friends, [this](BuddiesCell* row, const RefPtr<FriendsNet>& player) {
            // The tab is read when a row is filled, not when the table is made, so m_tab must be
            // right before a reload.
            row->initWithData(player.get(), m_tab->list);
            row->onAccepted = [this] { m_hasAccepted = true; };
            row->onInvited = [this](const FriendsNet& buddy) { challengeFriend(this, Ludo, buddy.getId()); };
            row->onChatOpened = [this](FriendsNet& buddy) { openChat(buddy); };
        });
    m_metTable = MyTableView::create<BuddyRecentlyMatchedCell>(
        m_metPlace, m_met, [this](BuddyRecentlyMatchedCell* row, const RefPtr<FriendsNet>& player) {
            // The callback holds its own reference, so the player outlives the entry that addBuddy
            // erases from m_met.
            row->initWithData(player.get(), [this, player] { addBuddy(player); });
        });
    observe(this, messages::getFriendsList, &BuddiesDialog::initTableWithNet);
    // Changed friend data takes the same path as a tap on the open tab: empty the tables, show the
    // loading sign and ask again.
    observe(this, messages::refreshFriendData, [this] { changeType(*m_tab); });
    observe(this, messages::updataRed, &BuddiesDialog::initRed);
    observe(this, messages::chatData, &BuddiesDialog::markWhoWrote);
    showCount(0);
    changeType(*m_tab);
    initRed();
}

void BuddiesDialog::onExit()
{
    // Done first, so that the changes to the red dots below no longer reach a dialog that is
    // closing.
    unobserve(this, messages::updataRed);
    PageDialog::onExit();
    RedDots::saveBuddyCount(0);
    RedDots::setNewRedTipData(nullptr); // tells the home screen
}

void BuddiesDialog::onTab(Ref* button)
{
    // The button must be one of m_buttons: if it were not found, the index would lie past the last
    // tab.
    changeType(tabs[std::size_t(std::ranges::find(m_buttons, button) - m_buttons.begin())]);
}

// --- The lists

void BuddiesDialog::changeType(const Tab& tab)
{
    constexpr Color3 onTab{255, 255, 255}, onPaper{123, 109, 120};
    constexpr float longest = 5;
    m_tab = &tab;
    for (std::size_t i = 0; i < tabs.size(); ++i) {
        // The open tab's button is disabled, so tapping it again cannot start another request.
        m_buttons[i]->setEnabled(m_tab != &tabs[i]);
        m_icons[i]->setColor(m_tab == &tabs[i] ? onTab : onPaper);
    }
    m_count->setVisible(tab.list == BuddiesList);
    m_friendsPlace->setVisible(tab.list != LatelyMetList);
    m_metPlace->setVisible(tab.list == LatelyMetList);
    // Needs the new m_tab, by which showFriends chooses the list to fill. Here it clears the rows
    // of the tab just left.
    showFriends({});
    m_empty->setVisible(false);
    NetLoadingDialog::showOn(m_panel, true);
    // Ends the wait of the tab before. Without this, a change after 3 of the 5 would leave the new
    // list only the remaining 2.
    cancel("loading");
    once("loading", longest, [this] { endLoading(false); });
    Buddies::friendToSend(tab.list);
}

void BuddiesDialog::endLoading(bool hasCome)
{
    cancel("loading");
    NetLoadingDialog::showOn(m_panel, false);
    m_emptyText->setText(Texts::getNameByNode(hasCome ? m_tab->emptyText : Texts::lineLost));
    // Both lists are checked because a tab fills just one of them. After a timeout both are still
    // empty from changeType, so the text appears.
    m_empty->setVisible(m_friends.empty() && m_met.empty());
}

void BuddiesDialog::initTableWithNet(const ArrayBaseNet<FriendsNet>& answer)
{
    const RecordList<FriendsNet>& friends = answer.getValue();
    // The label and the number of requests are updated whichever tab is open, so an answer
    // overtaken by a tab change is still of use here.
    if (answer.getType() == BuddiesList) {
        // The list also holds players who are not friends yet: of 5 entries with 3 friends, the
        // label starts with 3.
        const auto buddies =
            std::ranges::count_if(friends, [](const auto& one) { return one->getIsFriend(); });
        RedDots::saveBuddyCount(int(buddies));
        showCount(int(buddies));
    } else if (answer.getType() == RequestsList) {
        RedDots::saveUserRequestNum(int(friends.size()));
    }
    // An answer that comes after the timeout is still shown, and endLoading then replaces the text
    // about the lost line.
    if (answer.getType() == m_tab->list) {
        m_unread = answer.getCount();
        showFriends(friends);
        endLoading(true);
    }
    initRed();
}

// Buddies first, then who is online.
void BuddiesDialog::showFriends(RecordList<FriendsNet> friends)
{
    // Pairs compare friendship before presence, and std::greater puts true first: (true, true),
    // (true, false), (false, true), (false, false). Players with equal pairs keep the order of the
    // answer.
    std::ranges::stable_sort(friends, std::greater(),
        [](const auto& one) { return std::pair(one->getIsFriend(), one->getIsOnline()); });
    const bool areMet = m_tab->list == LatelyMetList;
    m_friends = areMet ? RecordList<FriendsNet>() : friends;
    m_met = areMet ? friends : RecordList<FriendsNet>();
    // Both tables reload, since the one whose list was just emptied may still show old rows.
    m_friendsTable->reload();
    m_metTable->reload();
}

void BuddiesDialog::showCount(int buddies)
{
    m_count->setText(StringUtil::getGString("%d/%d", buddies, Buddies::getBuddyCount()));
}

void BuddiesDialog::initRed()
{
    if (m_tab->list != BuddiesList)
        RedDots::saveBuddyCount(0);
    const RedTipData* news = RedDots::getRedTipData();
    m_dots[0]->setVisible(RedDots::haveNewFriends() || m_hasAccepted || (news && news->getBuddyChatCount()));
    m_dots[1]->setVisible(news && news->getFBChatCount());
    m_dots[2]->setVisible(RedDots::getRequestCount() != 0);
    // Cleared only after the dots are drawn, so the first dot still shows this time and the flag
    // no longer lights it at the next call.
    if (m_tab->list == BuddiesList)
        m_hasAccepted = false;
}

// An open chat shows the lines itself.
void BuddiesDialog::markWhoWrote(const ArrayBaseNet<ChatMessageValue>* lines)
{
    if (!lines || lines->getType() != int(GMChatType::Push))
        return;
    for (const auto& line : lines->getValue()) {
        const auto writer =
            std::ranges::find(m_friends, line->getPlayerId(), [](const auto& one) { return one->getId(); });
        // Writers outside the list shown are passed over; on the tab of players met lately that
        // means everybody, as m_friends is empty there.
        if (writer == m_friends.end() || (screens::buddyChat.shown() && line->getPlayerId() == m_talksWith))
            continue;
        // Counts writers, not lines, and so must look before the chat count goes up. Two lines
        // from one buddy raise m_unread from 0 to 1 and the buddy's own count to 2.
        m_unread += (*writer)->getChatCount() == 0;
        (*writer)->setChatCount((*writer)->getChatCount() + 1);
    }
    m_friendsTable->reload();
}

// --- What a player does there

void BuddiesDialog::openChat(FriendsNet& buddy)
{
    FriendRequests::sendChatMessage(buddy.getId(), "", GMChatType::Opened);
    screens::buddyChat(&buddy);
    m_talksWith = buddy.getId();
    RedTipData* news = RedDots::getRedTipData();
    // m_unread drops only for a buddy who had new lines, so the count must be read before it is
    // reset below. With two such buddies the first chat leaves 1 and the news stays; the second
    // leaves 0 and clears it.
    const bool isLast = buddy.getChatCount() > 0 && --m_unread <= 0;
    buddy.setChatCount(0);
    if (!isLast || !news)
        return;
    if (m_tab->list == BuddiesList)
        news->setBuddyChatCount(0);
    else
        news->setFBChatCount(0);
    initRed();
}

void BuddiesDialog::addBuddy(const RefPtr<FriendsNet>& player)
{
    if (!Buddies::hasRoomForBuddy())
        return;
    Buddies::addOrDelFriend(player->getId(), AddBuddy);
    // The player leaves the list at once, without waiting for the server to answer.
    std::erase(m_met, player);
    m_metTable->reload();
    m_empty->setVisible(m_met.empty());
}
