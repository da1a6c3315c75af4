#pragma once

#include "Data/GameTypes.h"
#include "LibZelkor/Engine.h"
#include "base/Ref.h"

// What is being played: chosen before a game and kept for the next one.
class GameProperty : public Ref {
public:
    EM_GAME_TYPE getGameType() const { return m_gameType; }
    void setGameType(EM_GAME_TYPE type) { m_gameType = type; }
    EM_GAME_MODE getGameMode() const { return m_gameMode; }
    void setGameMode(EM_GAME_MODE mode) { m_gameMode = mode; }
    EM_PLAY_MODE getPlayMode() const { return m_playMode; }
    void setPlayMode(EM_PLAY_MODE mode) { m_playMode = mode; }
    EM_PLAY_TEAM getPlayTeam() const { return m_playTeam; }
    void setPlayTeam(EM_PLAY_TEAM team) { m_playTeam = team; }
    int getCurPlayerCount() const { return m_curPlayerCount; }
    void setCurPlayerCount(int count) { m_curPlayerCount = count; }
    int getCurOfflineCount() const { return m_curOfflineCount; }
    void setCurOfflineCount(int count) { m_curOfflineCount = count; }

    bool isLudo() const { return m_gameType == Ludo; }
    bool isQuick() const { return m_playMode == Quick; }
    bool isTeamPlay() const { return m_playTeam == TwoTeams; }
    bool isOnline() const { return m_gameMode == OnlineMatch || m_gameMode == FriendsRoom; }

private:
    EM_GAME_TYPE m_gameType = Ludo;
    EM_GAME_MODE m_gameMode = AgainstComputer;
    EM_PLAY_MODE m_playMode = Classic;
    EM_PLAY_TEAM m_playTeam = EveryoneAlone;
    int m_curPlayerCount = 1;
    int m_curOfflineCount = 0;
};
