#pragma once

#include "GameUI/Main/BuddiesCell.h"
#include "LibZelkor/ModelBase/RecordList.h"

template <class T> class ArrayBaseNet;

namespace engine {
class TableView;
} // namespace engine

// One of the server's lists of players, as a part of any screen.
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
