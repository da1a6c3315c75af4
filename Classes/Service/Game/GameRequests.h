/*
 * Static calls for an online game, each tied to the command number beside it. They hold no state
 * and do not check whether a request fits the moment: the order of throw, move and end of turn is
 * up to the caller.
 */
#pragma once

#include "Data/CurrentGame.h"

#include <string>

class CellArrayNet;

// Requests of online games: rooms, turns, gifts and words at the table. They answer whether there was a line.
class GameRequests {
public:
    // The default for the rules is evaluated at each call, so leaving them out sends what is
    // chosen at that moment. A stake index of 0 enters without a stake.
    static bool enterNetRoom(int playerCount, int stakeIndex, int gameType, int gameMode,
        const std::string& code, int guideOnline, EM_PLAY_MODE rules = currentGame.rules); // 2000
    static bool sendReadyRequent(); // 2002
    static bool sendThrowingDice(int point); // 2006
    static bool sendChessMove(int pawn); // 2007
    static bool sendEndOfTurnData(const std::string& value, int playerNum, int cellNum); // 2008
    static bool sendThrowingDiceOver(); // 2009
    static bool sendPlayerWin(); // 2011
    static bool sendUpdateMyCell(int playerNum, int cellNum, int grideNum); // 2012
    static bool sendAutoGame(int autoStates); // 2018
    static bool sendConnectSuccess(int type); // 2019
    static bool sendExitRoom(); // 2021
    static bool sendStartGame(); // 2022
    // The record must be filled before the call.
    static bool sendAllPlayerCheckerboardInfo(CellArrayNet* record); // 2023
    static bool sendWaitLongtime(); // 2025
    static bool sendGiftByPlayerNum(int toPlayerNum, int giftId); // 3000
    static bool sendMessage(const std::string& text); // 3001
    static bool sendQuitGameRoom(); // 3002
    static bool sendOnlinePlayerCount(int type, int mode); // 3003
    static bool sendOnlinePlayerCount(); // 3004
    static bool sendQuestSwitch(); // 8000
};
