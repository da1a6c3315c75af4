#pragma once

#include "Data/PlayerData.h"
#include "Data/RoomInfo.h"
#include "Data/SaveComputer.h"
#include "Data/SaveData.h"
#include "Service/Game/GameProperty.h"
#include "base/Value.h"

#include <array>
#include <map>
#include <vector>

class CellArrayNet;
class ChessmanSprite;
class FlyGameCell;
class GameLayer;
class GridCell;
class SnakeGameCell;

// The one running game: players, board, routes, whose turn it is. It asks the rules (Service/Game/Rules) what
// may happen and moves the pawns that they name. One source file for each topic: start, turns, moves,
// captures, flights and rides, online, results, storing.
class GameService : public GameProperty {
public:
    using Players = std::map<int, RefPtr<PlayerData>>; // by player number

    // A player's choices for a new game; `seatOrder` names the seats of a game on one device.
    struct Start {
        EM_GAME_TYPE type = Ludo;
        EM_GAME_MODE mode = AgainstComputer;
        int playerCount = 2;
        Players players;
        std::vector<int> seatOrder{0, 1, 2, 3};
        RefPtr<RoomInfo> room; // online: the stake
        RefPtr<SaveData> save; // a saved game on one device to go on with
        RefPtr<SaveComputer> computerSave; // or one against the computer
    };

    static GameService* getInstance();

    // --- Start and end
    void startPlayGame(Start start);
    void replayGame(); // the same players once more
    void continuePlaying(); // the next game of a series on one device
    void gameDestroy(DestroyStatus status);
    void leaveTheGame();
    bool isLeaveTheGame() const; // whether leaving now ends the game for the user
    bool getIsGaming() const { return m_isGaming; }
    bool getIsEnd() const { return m_isEnd; }
    bool isEndGame() const { return m_isEnd; }
    bool getIsSearching() const { return m_isSearching; }
    void setIsSearching(bool searching) { m_isSearching = searching; }

    // --- Players and seats. A player's direction is its seat on this screen: 1 is the user's own.
    const Players& getPlayerDataList() const { return m_players; }
    PlayerData* getPlayerData(int playerNum) const; // none for an empty seat
    PlayerData* getMyPlayerData() const;
    PlayerData* getPlayerDataByPlayerDirection(int direction) const;
    int getMaxPlayerCount() const { return m_maxPlayerCount; } // seats of the board: 4, 5 or 6
    int getPlayerCount() const { return m_playerCount; }
    int getRealNum() const { return m_realNum; } // players the game started with
    const std::vector<int>& getSeatOrder() const { return m_seatOrder; }
    void removePlayer(int playerNum, bool markOut);
    void checkNetPlayerNum(); // an online game with one player left is over

    // --- Turn
    int getCurPlayerIndex() const { return m_curPlayerIndex; }
    int getCurPoint() const { return m_curPoint; }
    bool isMyTurn() const;
    void nextPlayer();
    int throwPoint(int point); // 0 lets the dice decide
    void setCurPoint(int point); // what the server has reported
    bool isChessmanInBase() const;
    void selectChessman(ChessmanSprite* pawn); // touched, or chosen by the computer
    const std::vector<ChessmanSprite*>& movablePawns() const { return m_movablePawns; }

    // --- Board
    GridCell* getGridByTag(int number) const;
    GridCell* getPlayerGridCell(
        int playerNum, int index) const; // the index-th square of a player's route, from 0
    int getPlayerGridCellSize(int playerNum) const;
    int getWinStep() const; // the pawn index of home: 57, 70 or 83
    FlyGameCell* getFlyGameCell() const { return m_flyGameCell; }
    GameLayer* getGameLayer() const;

    // --- Online
    void resetCheckerboard(CellArrayNet* board); // every pawn where the server says
    void sendAllPlayerCheckerboardInfo();

    // --- Results
    int getWinAddByRank(int place) const; // coins or points of a place in this game
    static int getWinAdd(RoomInfo* room, int playerCount, int place);
    int getPlayerRank(int playerNum) const; // 0 without a place
    const std::map<int, RefPtr<PlayerData>>& getRankPlayers() const { return m_rankPlayers; }
    int getWinCoins() const { return m_winCoins; }
    bool getIsWin() const { return m_isWin; }
    const std::array<int, 6>& localScores() const { return m_localScores; }
    const std::array<int, 6>& localTotalScores() const { return m_localTotalScores; }

    // --- Storing a game against the computer
    void savaCompData();
    SaveData* getSaveData() const { return m_saveData; }

private:
    GameService();

    Players m_players;
    std::vector<int> m_seatOrder{0, 1, 2, 3};
    std::map<int, std::vector<GridCell*>> m_playerRoutes; // the board owns the squares
    std::vector<ChessmanSprite*> m_movablePawns;
    std::map<int, RefPtr<PlayerData>> m_rankPlayers; // by place
    RefPtr<Node> m_gameLayer;
    FlyGameCell* m_flyGameCell = nullptr;
    SnakeGameCell* m_snakeGameCell = nullptr;
    RefPtr<RoomInfo> m_roomInfo;
    RefPtr<SaveData> m_saveData;
    std::array<int, 6> m_localScores{};
    std::array<int, 6> m_localTotalScores{};
    int m_maxPlayerCount = 4;
    int m_playerCount = 1;
    int m_realNum = 1;
    int m_curPlayerIndex = 1;
    int m_movePlayerIndex = 1; // whose pawns move: in team play perhaps the partner's
    int m_curPoint = 0;
    int m_winCoins = 0;
    bool m_isGaming = false;
    bool m_isEnd = false;
    bool m_isSearching = false;
    bool m_isWin = false;
};
