#pragma once

#include "GameUI/SelectLayer/FriendsLobby.h"

class DiceCell;
class FriendsRoomDialog;
class TrimCell;

// The lobby of a friends' room: who waits sits at the table already, under the panel with the room's code.
class FriendsSearchingLayer : public FriendsLobby {
    SCREEN(FriendsSearchingLayer, "GameLayer")

public:
    void onCreated(EM_GAME_TYPE gameType, int ownColor, int stake, const std::string& roomCode);

private:
    static constexpr int seats = 4;
    // The panels of the four seats, and the two of Snakes & Ladders.
    template <class T> using ByPanel = std::array<T*, 6>;

    void bind(LayoutBinder&) override;
    void showPlayers() override;
    void hideWhatAGameNeeds();
    void addFlyCell();
    void showMap();
    void openRoom();
    std::size_t panelOf(int playerNumber) const;

    Node* m_ground = nullptr;
    Node* m_middleNode = nullptr;
    Node* m_ludoGameCellNode = nullptr;
    Node* m_snakeGameCellNode = nullptr;
    std::array<DiceCell*, seats> m_dice{};
    ByPanel<Sprite> m_heads{};
    ByPanel<TrimCell> m_trims{};
    ByPanel<Label> m_names{};
    ByPanel<Node> m_panelCovers{}; // dark while nobody sits there
    ByPanel<Node> m_headCovers{};

    ByPanel<Node> m_levelNodes{};
    ByPanel<Node> m_giftButtons{};
    std::array<Node*, 2> m_chatButtons{};
    Node* m_backButton = nullptr;
    Node* m_trembleButton = nullptr;

    WeakPtr<FriendsRoomDialog> m_roomPanel;
};
