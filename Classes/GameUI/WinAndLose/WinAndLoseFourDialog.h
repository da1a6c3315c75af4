#pragma once

#include "GameUI/WinAndLose/ResultDialog.h"

#include <map>

class PlayerData;
class TrimCell;

// The result of a game with three or four players, one row a place.
class WinAndLoseFourDialog : public ResultDialog {
    SCREEN(WinAndLoseFourDialog, "WinLose4PAccountsDialog")

public:
    using Places = std::map<int, RefPtr<PlayerData>>;

    // goesOn: the user has finished, the others still play.
    void showDialog(const Places& places, bool goesOn);

private:
    void bind(LayoutBinder&) override;
    int showPlayer(int place, const PlayerData& player, bool goesOn); // the coins won
    void showSide(std::size_t row, const PlayerData& player);
    void showOutcome(const Places& places, int userPlace);
    void onObserve();
    void onAddBuddy(Ref* button);

    static constexpr int maxPlayers = 4;
    template <class T> using Rows = std::array<T*, maxPlayers>;
    Rows<Node> m_rows{};
    Rows<Sprite> m_medals{};
    Rows<Sprite> m_heads{};
    Rows<TrimCell> m_trims{};
    Rows<Label> m_names{};
    Rows<Sprite> m_flags{};
    Rows<Label> m_coins{};
    Rows<Node> m_coinNodes{};
    Rows<Button> m_buddyButtons{};
    Button* m_observeButton = nullptr;
    Rows<Node> m_ownRows{};
    Rows<Node> m_ownTeam{};
    Rows<Node> m_otherTeam{};
    Node* m_aloneWin = nullptr;
    Node* m_teamWin = nullptr;
    Node* m_winnerNode = nullptr; // says who has won on one device
    std::array<std::string, maxPlayers> m_ids; // of the accounts, by row
};
