#pragma once

#include "GameUI/SelectLayer/GameSetupDialog.h"

#include <array>
#include <map>

// Sets up a game that is passed from hand to hand: how many play, who they are, and their colours.
class MultiSelectDialog : public GameSetupDialog {
    SCREEN(MultiSelectDialog, "LocalMultiChooseDialog")

    template <class T, std::size_t N> using Row = std::array<T*, N>;

    void bind(LayoutBinder&) override;
    void onCreated(EM_GAME_TYPE gameType, int createType = FromHome);
    void onChoosePlayers(Ref* sender);
    void onChoice2p(Ref* sender);
    void onChoice3p(Ref* sender);
    void onPlay();
    void onLoadGame();
    void onBack() override { returnHome(); }

    void closeRulesGap();
    void setPlayerCount(int count);
    void setPair(int pair);
    bool isInTeams() const; // only Ludo has teams
    void showColors(); // of three players
    void offerSavedGames();

    // --- Names (MultiSelectDialogNames.cpp)
    Node* nameNode(std::size_t player) const; // where a player of the present game types a name
    void showNameBoxes();
    void showNamesOfPairs();
    std::vector<std::string> names() const;

    Node* m_ground = nullptr;
    Node* m_title = nullptr;
    Row<Button, 5> m_countButtons{};
    Row<Node, 5> m_countMarks{};
    Row<Node, 4> m_names2{};
    Row<Button, 2> m_pairButtons{};
    Row<Node, 2> m_pairCovers{};
    Row<Node, 3> m_names3{};
    Row<Node, 3> m_colorRows{};
    Row<Node, 6> m_names4{}; // by colour
    Row<Node, 4> m_teamNames{};
    Button* m_loadButton = nullptr;

    // By player count, the colours in the order of the seats; the fourth of three players is free.
    std::map<int, std::vector<int>> m_colorOrders{{2, {0, 1, 2, 3}}, {3, {0, 1, 2, 3}}, {4, {0, 1, 2, 3}},
        {5, {0, 4, 2, 1, 3}}, {6, {0, 3, 5, 1, 2, 4}}};
    EM_GAME_TYPE m_gameType = Ludo;
    int m_playerCount = 2;
    int m_pair = 1; // of facing colours, for two players
};
