/*
 * Shows two lists of people, asks for a list when it is still empty, and sends invitations to a
 * room. Choosing a tab goes through changeType(), which shows what is already held and calls ask()
 * if there is nothing. The answer comes back as a message to initTableWithNet(), which sorts and
 * stores it. showFriends() then filters the current list by the search text into m_shown, from
 * which the table is filled.
 */
#include "GameUI/SelectLayer/OnlineMultiFriendsListDialog.h"

#include "Constants/Events.h"
#include "Data/ArrayBaseNet.h"
#include "Data/Messages.h"
#include "Data/Texts.h"
#include "GameUI/Main/NetLoadingDialog.h"
#include "GameUI/SelectLayer/OnlineMultiFriendsCell.h"
#include "LibZelkor/Util/MyTableView.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/Buddies.h"
#include "Service/Game/Challenges.h"
#include "Service/Game/Profile.h"
#include "Service/Game/UiService.h"
#include "Service/Platform/PlatformService.h"
#include "controls/EditBox.h"

#include <algorithm>

void OnlineMultiFriendsListDialog::bind(LayoutBinder& layout)
{
    layout.member("FacebookListControl", m_tabs[0]);
    layout.member("buddiesListControl", m_tabs[1]);
    layout.member("friendsAndBuddiesDisplayNode", m_place);
    layout.member("friendNameInputNode", m_searchPlace);
    layout.member("noBuddyNoticeLabel", m_nobody);
    layout.member("loginWithFacebookControl", m_loginButton);
    layout.member("entryCostNode", m_costNode);
    layout.member("entryCostLabel", m_cost);
    layout.click("onFacebookList", &OnlineMultiFriendsListDialog::onFacebookList);
    layout.click("onBuddiesList", &OnlineMultiFriendsListDialog::onBuddiesList);
    layout.click("onSearchFriend", &OnlineMultiFriendsListDialog::onSearchFriend);
    layout.click("onLoginWithFacebook", &OnlineMultiFriendsListDialog::onLoginWithFacebook);
}

// The search box and the table must exist before changeType() runs, since showFriends() reads the
// one and reloads the other.
void OnlineMultiFriendsListDialog::onNodeLoaded()
{
    createEditBox();
    m_table = MyTableView::create<OnlineMultiFriendsCell>(
        m_place, m_shown, [this](OnlineMultiFriendsCell* row, const RefPtr<FriendsNet>& buddy) {
            // Capturing the RefPtr keeps the friend alive as long as the row can be tapped, even
            // if a new answer replaces the lists.
            row->initWithData(*buddy, [this, buddy] { inviteBuddyToRoom(*buddy); });
        });
    observe(this, messages::getFriendsList, &OnlineMultiFriendsListDialog::initTableWithNet);
    observe(this, messages::loginFbSuccessBuddy, &OnlineMultiFriendsListDialog::loginSuccessBuddy);
}

void OnlineMultiFriendsListDialog::onCreated(EM_GAME_TYPE gameType, int entryCoins)
{
    m_gameType = gameType;
    m_costNode->setVisible(entryCoins > 0);
    m_cost->setText(StringUtil::formatIntComma(entryCoins));
    changeType(Buddies);
}

void OnlineMultiFriendsListDialog::createEditBox()
{
    m_searchBox = EditBox::create(m_searchPlace->size());
    m_searchBox->setPlacedByCorner(true);
    m_searchBox->setMaxLength(50);
    m_searchBox->setPlaceholder(Texts::getNameByNode("friendNameInputNode"));
    m_searchBox->onEvent = [this](EditBox*, EditBox::Event event) {
        if (event == EditBox::Event::Ended)
            showFriends();
    };
    m_searchPlace->addChild(m_searchBox);
}

// --- The lists

void OnlineMultiFriendsListDialog::changeType(Tab tab)
{
    m_tab = tab;
    // Tabs count from 1 and the array from 0. The button of the current tab is disabled, so it
    // can't be chosen twice.
    for (std::size_t i = 0; i < m_tabs.size(); ++i)
        m_tabs[i]->setEnabled(int(i) + 1 != tab);
    const bool mustLogIn = tab == FacebookFriends && !Profile::getFacebookLogin();
    m_loginButton->setVisible(mustLogIn);
    m_searchBox->setEnabled(!mustLogIn);
    showFriends();
    // A list held from before is shown without asking again; an empty one is asked for each time
    // its tab is chosen.
    if (!friends().empty())
        return;
    // showFriends() has just turned the notice on because nothing is shown, so this has to come
    // after it.
    m_nobody->setVisible(false); // its list is still to come
    if (!mustLogIn)
        ask();
}

void OnlineMultiFriendsListDialog::ask()
{
    showLoading(m_tab, true);
    Buddies::friendToSend(m_tab);
}

void OnlineMultiFriendsListDialog::showLoading(Tab tab, bool show)
{
    // Each tab has its own tag, 111 or 112, and its own timer name, so one list's loading sign
    // does not replace the other's. If no answer comes, the timer takes the sign away after five
    // seconds.
    constexpr int loadingTag = 110;
    constexpr float longest = 5;
    NetLoadingDialog::showOn(m_place, show, loadingTag + tab);
    if (show)
        once("loading" + std::to_string(tab), longest, [this, tab] { showLoading(tab, false); });
}

// Buddies first, then who is online.
void OnlineMultiFriendsListDialog::initTableWithNet(const ArrayBaseNet<FriendsNet>& answer)
{
    for (const Tab tab : {FacebookFriends, Buddies})
        showLoading(tab, false);
    // The answer names its list. One for the tab not in view is stored without touching the table,
    // and an unknown type is dropped before it could index outside the array.
    const int list = answer.getType();
    if (list != FacebookFriends && list != Buddies)
        return;
    auto& friends = m_friends[std::size_t(list - 1)];
    friends = answer.getValue();
    // Pairs compare by their first part, then the second, and greater puts true first: (true,
    // true), (true, false), (false, true), (false, false). Being stable, the sort leaves equals in
    // the order they were sent.
    std::ranges::stable_sort(friends, std::greater(),
        [](const auto& buddy) { return std::pair(buddy->getIsFriend(), buddy->getIsOnline()); });
    if (list == m_tab)
        showFriends();
}

static std::string upperCase(std::string text)
{
    // The unsigned char matters: toupper() is undefined for negative values, which bytes above 127
    // may be as plain char. Text is changed byte by byte, so letters of several bytes are not
    // folded as a whole.
    std::ranges::transform(text, text.begin(), [](unsigned char c) { return std::toupper(c); });
    return text;
}

void OnlineMultiFriendsListDialog::showFriends()
{
    // Both sides are put in capitals, so "an" finds "Dan" and "ANNA". An empty search is found at
    // position 0 of every name and so shows the whole list.
    const std::string wanted = upperCase(m_searchBox->text());
    m_shown.clear();
    std::ranges::copy_if(friends(), std::back_inserter(m_shown),
        [&](const auto& buddy) { return upperCase(buddy->getName()).find(wanted) != std::string::npos; });
    m_nobody->setVisible(m_shown.empty());
    m_table->reload();
}

// --- What a player does there

void OnlineMultiFriendsListDialog::inviteBuddyToRoom(const FriendsNet& buddy)
{
    PlatformService::getInstance()->onEventOneByOne(events::buddyInvited, {"InviteBuddy_friends", "1"});
    Challenges::inviteFriend(m_gameType, "", buddy.getId());
    // The dialog stays open while another friend in view can be invited. It looks at m_shown, so a
    // search narrowed down to one friend closes it after that invitation.
    const bool hasOthers = std::ranges::any_of(
        m_shown, [&](const auto& other) { return other.get() != &buddy && other->getCanChallenge(); });
    if (!hasOthers)
        removeMyFromParent(true);
}

void OnlineMultiFriendsListDialog::onLoginWithFacebook()
{
    constexpr int fromThisList = 3;
    UiService::getInstance()->setFbLoginType(fromThisList);
    PlatformService::getInstance()->onEventOneByOne(events::facebookLogin, {"facebook", "3"});
    PlatformService::getInstance()->faceBookLogin();
}

// Choosing the same tab again checks the login anew, which removes the login button and asks for
// the list if it is still empty.
void OnlineMultiFriendsListDialog::loginSuccessBuddy() { changeType(m_tab); }
