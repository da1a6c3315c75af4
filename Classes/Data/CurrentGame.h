#pragma once

#include "Data/GameTypes.h"

// What is being played, or was last chosen, for whoever need not know the game itself. GameService fills it.
struct CurrentGame {
    EM_GAME_TYPE type = Ludo;
    EM_GAME_MODE mode = AgainstComputer;
    EM_PLAY_MODE rules = Classic;
    EM_PLAY_TEAM team = EveryoneAlone;
    int playerCount = 1; // at the start of the game
    bool isGaming = false; // from its start until the player leaves it
    bool isSearching = false; // for opponents

    bool isOnline() const { return mode == OnlineMatch || mode == FriendsRoom; }
};
inline CurrentGame currentGame;
