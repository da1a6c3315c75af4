#pragma once

#include "GameUI/WinAndLose/ResultDialog.h"

#include <optional>

class PlayerData;

// The result of a game with two players. Against the computer there are no players to name: it shows how
// often the user has won and lost.
class WinAndLoseDialog : public ResultDialog {
    SCREEN(WinAndLoseDialog)

public:
    void showWin(EM_GAME_TYPE type, EM_GAME_MODE mode, int coins, PlayerData* winner, PlayerData* loser);
    void showLose(EM_GAME_TYPE type, PlayerData* winner, PlayerData* loser);
    void onTouchEnded(const Touch&) override;

private:
    void bind(LayoutBinder&) override;
    void showPlayers(EM_GAME_TYPE type, PlayerData* winner, PlayerData* loser, bool isWin);
    void showOwnPawn(int color, bool isWin);
    void leapFrom(const PlayerData* player);
    void showName(std::size_t row, const PlayerData& player);
    void offerBuddy(Button* button, PlayerData* player);
    void onAddBuddy(Ref* button) { addBuddy(static_cast<Button*>(button), m_rivalId); }

    Node* m_scene = nullptr; // who has won
    std::optional<Vec2> m_home; // its place, to which it leaps

    // Against the computer
    Node* m_countsCaption = nullptr;
    Node* m_countsNode = nullptr;
    Label* m_winCount = nullptr;
    Label* m_loseCount = nullptr;
    std::array<Node*, 2> m_oneMore{};
    std::array<Node*, 3> m_computerScenes{}; // the user has won, or lost; rays round the winner
    std::array<Sprite*, 2> m_ownPawns{}; // in each scene
    Sprite* m_countedPawn = nullptr; // beside the user's count

    // Between players: the winner, then the loser
    Node* m_namesNode = nullptr;
    std::array<Label*, 2> m_names{};
    std::array<Sprite*, 2> m_heads{};
    std::array<Node*, 2> m_ownRows{};
    std::array<Button*, 2> m_buddyButtons{};
    std::array<Node*, 3> m_scenes{};
    std::string m_rivalId;
};
