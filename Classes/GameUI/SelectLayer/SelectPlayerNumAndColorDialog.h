#pragma once

#include "GameUI/SelectLayer/GameSetupDialog.h"

#include <array>

class OnlineMultiRoomCell;

// Chooses number of players and colour of a game for up to four, and the stake of an online match.
class SelectPlayerNumAndColorDialog : public GameSetupDialog {
    SCREEN(SelectPlayerNumAndColorDialog)

public:
    void onNodeLoaded() override;
    void removeMyFromParent(bool remove) override;

private:
    void bind(LayoutBinder&) override;
    // The player's last count wins over `playerCount`, unless a task wants a certain one.
    void onCreated(EM_GAME_MODE gameMode, EM_GAME_TYPE gameType, int playerCount = 2,
        int createType = FromHome, std::string roomCode = {}, std::function<void()> onBack = {});
    void onSelectPlayers(Ref* sender);
    void onSelectColor(Ref* sender);
    void onFormerRoom() { setStake(-1); }
    void onNextRoom() { setStake(+1); }
    void onPlay();
    void onBack() override;

    void setPlayerCount(int count);
    void selectColor(int color);
    void setStake(int change);
    std::vector<int> colors() const; // by seat, the own one first
    std::vector<std::string> names() const;
    void toPlayerGaming();
    void enterRoom();
    void roomEntered();
    bool showsAdvertisement() const override { return !m_onBack; }

    std::array<Button*, 3> m_countButtons{}; // for 2 to 4 players
    std::array<Node*, 3> m_countMarks{};
    std::array<Button*, 4> m_colorButtons{};
    std::array<Node*, 4> m_colorMarks{};
    std::array<Node*, 4> m_partnerMarks{};
    OnlineMultiRoomCell* m_room = nullptr;

    EM_GAME_TYPE m_gameType = Ludo;
    int m_playerCount = 2;
    int m_colorIndex = 0;
    bool m_isInTeams = false;
    int m_stakeLevel = 2;
    std::string m_roomCode; // of a room with friends
    std::function<void()> m_onBack;
};
