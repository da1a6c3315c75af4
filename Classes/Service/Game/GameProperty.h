#pragma once

#include "Data/CurrentGame.h"
#include "LibZelkor/Engine.h"
#include "base/Ref.h"

// What is being played: chosen before a game and kept for the next one.
class GameProperty : public Ref {
public:
    // Each way to a game begins here, so that nothing is left of a choice that was given up.
    static void choose(EM_GAME_TYPE type, EM_GAME_MODE mode, EM_PLAY_MODE rules = Classic)
    {
        currentGame.type = type;
        currentGame.mode = mode;
        currentGame.rules = rules;
        currentGame.team = EveryoneAlone;
    }
    EM_GAME_TYPE getGameType() const { return currentGame.type; }
    void setGameType(EM_GAME_TYPE type) { currentGame.type = type; }
    EM_GAME_MODE getGameMode() const { return currentGame.mode; }
    void setGameMode(EM_GAME_MODE mode) { currentGame.mode = mode; }
    EM_PLAY_MODE getPlayMode() const { return currentGame.rules; }
    void setPlayMode(EM_PLAY_MODE mode) { currentGame.rules = mode; }
    EM_PLAY_TEAM getPlayTeam() const { return currentGame.team; }
    void setPlayTeam(EM_PLAY_TEAM team) { currentGame.team = team; }
    int getPlayerCount() const { return currentGame.playerCount; } // at the start of the game
    void setPlayerCount(int count) { currentGame.playerCount = count; }

    bool isLudo() const { return currentGame.type == Ludo; }
    bool isQuick() const { return currentGame.rules == Quick; }
    bool isTeamPlay() const { return currentGame.team == TwoTeams; }
    bool isOnline() const { return currentGame.isOnline(); }
};
