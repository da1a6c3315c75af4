/*
 * Declares the rankings dialog, which keeps the chosen tab and board as its state and the page of
 * each pair once opened.
 */
#pragma once

#include "GameUI/Main/PageDialog.h"
#include "GameUI/Rank/MyRankLayer.h"

#include <map>

class NetValue;
class TrimCell;

// Who plays best, of all players and among friends, on five boards.
class RankDialog : public PageDialog {
    SCREEN(RankDialog)

public:
    void onEnter() override;

private:
    void bind(LayoutBinder&) override;
    void onNodeLoaded() override;
    void onTab(Ref* button);
    void onBoard(Ref* button);
    void changeLayer(EM_RANK_TYPE type, EM_RANK_BOARD board);
    void sayNothingCame(Node* page);
    void initMySelf(RankData& row);
    std::string page() const override;

    void inviteFriend(NetValue& request);

    Node* m_display = nullptr;
    // A button's index plus 1 is its EM_RANK_TYPE; m_boards follows the same rule for
    // EM_RANK_BOARD. The order set in bind must match the enums.
    std::array<Button*, 2> m_tabs{};
    std::array<Button*, 5> m_boards{};
    Sprite* m_head = nullptr;
    TrimCell* m_trim = nullptr;
    Label* m_place = nullptr;
    Node* m_unranked = nullptr;
    Node* m_nobody = nullptr;
    Label* m_nobodyText = nullptr;
    Label* m_wins = nullptr;
    Label* m_winsTitle = nullptr;
    Node* m_coinsTitle = nullptr;

    EM_RANK_TYPE m_type = TotalRanks;
    EM_RANK_BOARD m_board = LudoComputer;
    // Filled on demand, with up to 2 * 5 = 10 pages. The pointers own nothing: the pages live as
    // children of m_display.
    std::map<std::pair<EM_RANK_TYPE, EM_RANK_BOARD>, MyRankLayer*> m_pages;
    std::set<std::string> m_coinsSent; // to these friends, while the dialog is open
};
