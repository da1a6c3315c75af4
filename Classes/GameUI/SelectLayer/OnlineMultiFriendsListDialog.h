#pragma once

#include "Data/FriendsNet.h"
#include "GameUI/Main/CountedDialog.h"
#include "LibZelkor/ModelBase/RecordList.h"
#include "Service/Game/Screens.h"
#include "controls/EditBox.h"
#include "controls/TableView.h"

#include <array>

template <class T> class ArrayBaseNet;

// Buddies and Facebook friends to invite into the player's room.
class OnlineMultiFriendsListDialog : public CountedDialog {
    SCREEN(OnlineMultiFriendsListDialog)

public:
    void onCreated(EM_GAME_TYPE gameType, int entryCoins); // 0: not shown
    void onNodeLoaded() override;

private:
    enum Tab { FacebookFriends = 1, Buddies = 2 };

    void bind(LayoutBinder&) override;
    void onFacebookList() { changeType(FacebookFriends); }
    void onBuddiesList() { changeType(Buddies); }
    void onSearchFriend() { } // the search runs when the keyboard goes
    void onLoginWithFacebook();

    void createEditBox();
    void changeType(Tab tab);
    void ask();
    void showLoading(Tab tab, bool show);
    void initTableWithNet(const ArrayBaseNet<FriendsNet>& answer);
    void loginSuccessBuddy();
    void showFriends(); // of the current tab, whose names hold what is searched for
    void inviteBuddyToRoom(const FriendsNet& buddy);

    RecordList<FriendsNet>& friends() { return m_friends[std::size_t(m_tab - 1)]; }

    std::array<Button*, 2> m_tabs{};
    Node* m_place = nullptr;
    Node* m_searchPlace = nullptr;
    Label* m_nobody = nullptr;
    Button* m_loginButton = nullptr;
    Node* m_costNode = nullptr;
    Label* m_cost = nullptr;
    TableView* m_table = nullptr;
    RefPtr<EditBox> m_searchBox;

    EM_GAME_TYPE m_gameType = Ludo;
    Tab m_tab = Buddies;
    std::array<RecordList<FriendsNet>, 2> m_friends; // by tab, as the server has sent them
    RecordList<FriendsNet> m_shown;
};
