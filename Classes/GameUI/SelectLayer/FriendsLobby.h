#pragma once

#include "Data/PlayerData.h"
#include "LibZelkor/ObjectBase/LayoutLayer.h"
#include "Service/Game/Screens.h"

#include <map>

template <class T> class ArrayBaseNet;

// Base of the lobbies of a friends' room: who is in it, how the game begins, and the ways out.
class FriendsLobby : public LayoutLayer {
public:
    void onEnter() override;
    void onExit() override;

protected:
    void join(EM_GAME_TYPE gameType, int ownColor, int stake, const std::string& roomCode);

    EM_GAME_TYPE gameType() const { return m_gameType; }
    int ownColor() const { return m_ownColor; }
    int stake() const { return m_stake; } // from 1 to 9
    const std::string& roomCode() const { return m_roomCode; }

    const std::map<int, RefPtr<PlayerData>>& players() const { return m_players; } // by player number
    int ownNumber() const; // 0 before the server has told it
    bool isOwner() const { return ownNumber() == 1; } // who may start the game

    void askToLeave();
    void leave(); // the server then ends this screen
    void startGame();

private:
    using Players = ArrayBaseNet<PlayerData>;

    virtual void showPlayers() = 0; // somebody has come or gone
    virtual void begin() { startGame(); } // the owner has started the game

    void playerEnter(PlayerData& player);
    void playerExitRoom(const Players& left);
    void startGameNew(const Players& members);
    void selfExitRoom();
    void checkConnect(int isConnected);
    void seat(const Players& members);

    EM_GAME_TYPE m_gameType = Ludo;
    int m_ownColor = 0;
    int m_stake = 1;
    std::string m_roomCode;
    std::map<int, RefPtr<PlayerData>> m_players;
    bool m_wantsToLeave = false;
};
