#pragma once

#include "GameUI/Main/BuddiesCell.h"
#include "LibZelkor/ModelBase/RecordList.h"

template <class T> class ArrayBaseNet;

namespace engine {
class TableView;
} // namespace engine

// A list of players from the server, as a part of any screen. Nothing opens it: BuddiesDialog has its own.
class BuddyLayer : public Node {
public:
    static RefPtr<BuddyLayer> createInstance(EM_FRIENDS_LIST list, Size size);

private:
    void initData(EM_FRIENDS_LIST list, Size size);
    void updateTable(const ArrayBaseNet<FriendsNet>& answer);
    void showLoading(bool show);

    EM_FRIENDS_LIST m_list = BuddiesList;
    RecordList<FriendsNet> m_friends;
    TableView* m_table = nullptr;
};
