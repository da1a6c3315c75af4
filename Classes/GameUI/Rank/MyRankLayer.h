#pragma once

#include "Data/ArrayBaseNet.h"
#include "Data/RankData.h"
#include "LibZelkor/Engine.h"
#include "stage/Layer.h"

#include <set>
#include <string>

class NetStringValue;

namespace engine {
class TableView;
}

// One ranking as a list. The player's own row goes to the dialog.
class MyRankLayer : public Layer {
public:
    static RefPtr<MyRankLayer> createInstance(EM_RANK_TYPE type, EM_RANK_BOARD board, Size size);

    // `coinsSent`: the friends who have got coins while the dialog was open.
    void reloadData(const std::set<std::string>& coinsSent);
    bool hasCome() const { return m_table; }
    bool isEmpty() const { return m_rows.empty(); }
    bool isOwnRow(const RankData& row) const { return m_ownRow == &row; }

private:
    void updateTable(ArrayBaseNet<RankData>& list);
    void createTableView();
    void sendCoins(RankData& row);
    void coinsAnswered(NetStringValue& friendId);
    void challenge(RankData& row);

    EM_RANK_TYPE m_type = TotalRanks;
    EM_RANK_BOARD m_board = LudoComputer;
    RecordList<RankData> m_rows;
    RefPtr<RankData> m_ownRow;
    TableView* m_table = nullptr;
    bool m_isSending = false;
};
