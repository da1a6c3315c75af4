#pragma once

#include "LibZelkor/Engine.h"
#include "Service/Game/GameTypes.h"
#include "base/Ref.h"

// The rules engine: the one running game.
class GameService : public Ref {
public:
    static GameService* getInstance();

    EM_GAME_TYPE getGameType() const { return m_gameType; }
    void setGameType(EM_GAME_TYPE type) { m_gameType = type; }
    EM_GAME_MODE getGameMode() const { return m_gameMode; }
    void setGameMode(EM_GAME_MODE mode) { m_gameMode = mode; }
    EM_PLAY_MODE getPlayMode() const { return m_playMode; }
    void setPlayMode(EM_PLAY_MODE mode) { m_playMode = mode; }
    int getCurPlayerCount() const { return m_curPlayerCount; }
    void setCurPlayerCount(int count) { m_curPlayerCount = count; }
    bool getIsGaming() const { return m_isGaming; }

private:
    EM_GAME_TYPE m_gameType = Ludo;
    EM_GAME_MODE m_gameMode = AgainstComputer;
    EM_PLAY_MODE m_playMode = Classic;
    int m_curPlayerCount = 1;
    bool m_isGaming = false;
};
