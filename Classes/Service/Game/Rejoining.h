#pragma once

#include "Data/ArrayBaseNet.h"
#include "Data/PlayerData.h"

// The way back into a game that went on without the player.
class Rejoining {
public:
    enum Wish { None = 0, AskFirst = 1, AtOnce = 2 };

    static bool sendReConnection(int type); // 2026
    static void reConnection(ArrayBaseNet<PlayerData>* reply);
    static void canReconnect();

    static bool getIsReconnection(); // the server has found a game
    static void setIsReconnection(bool reconnection);
    static bool getIsReConnSucc(); // a game was entered again
    static void setIsReConnSucc(bool success);
};
