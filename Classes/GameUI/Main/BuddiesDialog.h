#pragma once

#include "Data/ChatMessageValue.h"
#include "GameUI/Main/BuddiesCell.h"
#include "GameUI/Main/PageDialog.h"
#include "LibZelkor/ModelBase/RecordList.h"

template <class T> class ArrayBaseNet;

namespace engine {
class TableView;
} // namespace engine

// Buddies, Facebook friends, who wants to be a buddy, and whom the player has met lately.
class BuddiesDialog : public PageDialog {
    SCREEN(BuddiesDialog)

public:
    void onExit() override;

private:
    struct Tab {
        EM_FRIENDS_LIST list;
        const char* button;
        const char* handler;
        const char* emptyText;
    };
    static constexpr std::array tabs{
        Tab{BuddiesList, "buddiesListControl", "onBuddiesList", "noBuddyText"},
        Tab{FacebookFriendsList, "facebookFriendsControl", "onFacebookFriends", "noBuddyText"},
        Tab{RequestsList, "buddyRequestsControl", "onBuddyRequests", "noBuddyRequestText"},
        Tab{LatelyMetList, "recentlyMatchedControl", "onRecentlyMatched", "noRecentText"},
    };

    void bind(LayoutBinder&) override;
    void onNodeLoaded() override;
    void onTab(Ref* button);

    void changeType(const Tab& tab);
    void initTableWithNet(const ArrayBaseNet<FriendsNet>& answer);
    void showFriends(RecordList<FriendsNet> friends);
    void endLoading(bool hasCome); // an empty list says so, and one that stays away
    void showCount(int buddies);
    void initRed();
    void markWhoWrote(const ArrayBaseNet<ChatMessageValue>* lines);

    void openChat(FriendsNet& buddy);
    void addBuddy(const RefPtr<FriendsNet>& player);

    Node* m_panel = nullptr;
    std::array<Button*, tabs.size()> m_buttons{};
    std::array<Node*, tabs.size()> m_icons{};
    std::array<Node*, 3> m_dots{}; // nobody new waits in the last tab
    Label* m_count = nullptr;
    Node* m_empty = nullptr;
    Label* m_emptyText = nullptr;
    Node* m_friendsPlace = nullptr;
    Node* m_metPlace = nullptr; // its rows are of another kind
    TableView* m_friendsTable = nullptr;
    TableView* m_metTable = nullptr;

    const Tab* m_tab = &tabs[0];
    RecordList<FriendsNet> m_friends, m_met;
    int m_unread = 0; // whose lines are new, in this list
    std::string m_talksWith; // in the chat that was opened last
    bool m_hasAccepted = false; // somebody new is among the buddies
};
