#pragma once

#include "Data/GameTypes.h"
#include "Data/PlayerData.h"
#include "GameUI/Main/EveningSky.h"
#include "LibZelkor/ObjectBase/LayoutLayer.h"

#include <array>
#include <map>
#include <vector>

class HeadDrum;
class MarchCell;
class TrimCell;

// Waits for the rivals of an online match, shows one after the other, and starts the game when all are there.
class OnlineSearchLayer : public LayoutLayer {
    SCREEN(OnlineSearchLayer, "OnlineMultiSearchingLayer")

public:
    ~OnlineSearchLayer() override;

    void onEnter() override;
    void onExit() override;
    void onTimelineEnded(const std::string& name) override;
    bool onKeyReleased(Key key) override;
    Node* travellingDice() override { return m_evening.moon(); }

private:
    static constexpr float headSeconds = 0.1f; // each rolls by in that time
    template <class T> using ByRival = std::array<T*, 3>;

    void bind(LayoutBinder&) override;
    void onCreated(int playerCount, int stakeLevel, int gameType, int gameMode, int ownColor);
    void startSearch();
    void initUserData();
    void showPlayersOnline(int count);
    void playTimeline(const char* step);
    MarchCell& march() const { return *m_marches[m_gameType == Ludo ? 0 : 1]; }
    void timer();
    void onAllThere();
    void onStakes();
    void startGame();
    void goHome();
    void onBack();

    // --- Rivals (OnlineSearchLayerRivals.cpp)
    void headScroll();
    static bool isRival(const PlayerData& player);
    bool areAllThere() const; // though perhaps not yet shown
    void checkPlayer();
    std::size_t slotOf(const PlayerData& rival);
    void showRival(PlayerData& rival);
    void showPlaces();
    void welcome(std::size_t slot);

    EveningSky m_evening;
    Node* m_middleNode = nullptr;
    std::array<MarchCell*, 2> m_marches{}; // of Ludo, and of Snakes & Ladders
    Label* m_countDown = nullptr;
    Label* m_playersText = nullptr;
    Label* m_playersOnline = nullptr;
    Node* m_playersChip = nullptr;
    Label* m_name = nullptr;
    Sprite* m_head = nullptr;
    Sprite* m_flag = nullptr;
    TrimCell* m_trim = nullptr;
    ByRival<Label> m_names{};
    ByRival<Sprite> m_heads{};
    ByRival<Sprite> m_flags{};
    ByRival<TrimCell> m_trims{};
    ByRival<Node> m_seats{};
    ByRival<Node> m_lights{}; // somebody sits there
    ByRival<Node> m_dust{}; // at the seat's foot
    ByRival<HeadDrum> m_drums{};

    EM_GAME_TYPE m_gameType = Ludo;
    EM_GAME_MODE m_gameMode = OnlineMatch;
    int m_playerCount = 2;
    int m_stakeLevel = 1;
    int m_ownColor = 0;
    std::map<int, RefPtr<PlayerData>> m_players; // by player number
    std::vector<int> m_shown; // player numbers of the rivals in their places
    long long m_startTime = 0;
    int m_secondsLeft = 0;
    int m_avatar = 0; // the head that the next free place shows
};
