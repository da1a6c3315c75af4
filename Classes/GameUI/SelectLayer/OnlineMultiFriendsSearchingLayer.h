#pragma once

#include "GameUI/SelectLayer/FriendsLobby.h"

class TrimCell;

// The lobby of a friends' room as a list of seats, with a way to invite somebody to each free one. Nothing
// opens it: `screens::friendsLobby` leads to FriendsSearchingLayer.
class OnlineMultiFriendsSearchingLayer : public FriendsLobby {
    SCREEN(OnlineMultiFriendsSearchingLayer)

public:
    void onCreated(EM_GAME_TYPE gameType, int ownColor, int stake, const std::string& roomCode);
    void onEnter() override;
    void onTimelineEnded(const std::string& name) override;
    bool onKeyReleased(Key key) override;

private:
    template <class T> using ByOther = std::array<T*, 3>;

    void bind(LayoutBinder&) override;
    void showPlayers() override;
    void begin() override;
    void showMyself();
    void initEnemyData(const PlayerData& player, int seat);
    void showWhoStarts();
    void onAddPlayer();
    void onBack() { askToLeave(); }
    void onShareCode();
    void onPlay();

    Sprite* m_head = nullptr;
    Sprite* m_flag = nullptr;
    TrimCell* m_trim = nullptr;
    Label* m_name = nullptr;
    Label* m_playersOnline = nullptr;
    Label* m_entryCoins = nullptr;
    Label* m_code = nullptr;
    Button* m_playButton = nullptr;
    Label* m_startNotice = nullptr;
    std::array<Node*, 4> m_coins{}; // that fly in at the start
    ByOther<Node> m_panels{};
    ByOther<Node> m_addButtons{};
    ByOther<Sprite> m_heads{};
    ByOther<Sprite> m_flags{};
    ByOther<Label> m_names{};
    ByOther<TrimCell> m_trims{};
};
