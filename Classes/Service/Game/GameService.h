#pragma once

#include "Data/PlayerData.h"
#include "Data/RoomInfo.h"
#include "Data/SaveComputer.h"
#include "Data/SaveData.h"
#include "Service/Game/GameStatistics.h"
#include "Service/Game/Standings.h"
#include "Service/Game/Table.h"
#include "base/Value.h"

#include <array>
#include <functional>
#include <map>
#include <set>
#include <vector>

class CellArrayNet;
class ChessmanSprite;
class FlyGameCell;
class GameLayer;
class GridCell;
class NetIntValue;
class PlayerChessData;
class ThrowValue;
struct GameStart;
struct SavedGame;

// The one running game: players, position, whose turn it is. The rules (Service/Game/Rules) say what may
// happen and change the position; the seats' records follow at once, the table (Table.h) in its own time. One
// source file for each topic below.
class GameService : public GameStatistics {
public:
    using Players = std::map<int, RefPtr<PlayerData>>; // by player number

    // A player's choices for a new game; `seatOrder` names the seats of a game on one device.
    struct Start {
        EM_GAME_TYPE type = Ludo;
        EM_GAME_MODE mode = AgainstComputer;
        int playerCount = 2;
        Players players{};
        std::vector<int> seatOrder{0, 1, 2, 3};
        int opener = 0; // who throws first; 0: the lowest player
        RefPtr<RoomInfo> room{}; // online: the stake
        RefPtr<SaveData> save{}; // a saved game on one device to go on with
        RefPtr<SaveComputer> computerSave{}; // or one against the computer
    };

    static GameService* getInstance();

    // --- Start (GameServiceNewGames.cpp, GameServiceStart.cpp)
    void startPlayGame(Start start);
    void replayGame(); // the same players once more
    void continuePlaying(); // the next game of a series on one device
    bool getIsGaming() const { return currentGame.isGaming; }
    bool getIsEnd() const { return m_isEnd; }
    bool getIsSearching() const { return currentGame.isSearching; }
    void setIsSearching(bool searching) { currentGame.isSearching = searching; }

    // --- End (GameServiceEnd.cpp)
    void gameDestroy(DestroyStatus status);
    void leaveTheGame();
    void leaveWithNotice(const char* text); // its key; the home screen shows it
    void matchIsGone(const char* notice); // leaves it, unless there is a result to see
    bool isLeaveTheGame(); // false when the result of a won game opens instead

    // --- Players and seats (GameServiceSeats.cpp). A direction is a seat on this screen: 1 is the user's.
    const Players& getPlayerDataList() const { return m_players; }
    PlayerData* getPlayerData(int playerNum) const; // none for an empty seat
    PlayerData* getMyPlayerData() const;
    int getMaxPlayerCount() const { return m_position.board.seats(); } // seats of the board: 4, 5 or 6
    int getRealNum() const { return getPlayerCount(); } // players the game started with
    int getCurPlayerCount() const { return m_standings.playing; }
    RoomInfo* getRoomInfo() const { return m_roomInfo; } // the stake of an online match
    const std::vector<int>& getSeatOrder() const { return m_seatOrder; }
    void removePlayer(int playerNum, bool markOut);
    // Online: free seats get an empty record, and the colours follow one another from the user's own on.
    static void seatOnline(Players& players, int ownColor);

    // --- Turn (GameServiceTurns.cpp)
    int getCurPlayerIndex() const { return m_curPlayerIndex; }
    int getCurPoint() const { return m_curPoint; }
    bool isMyTurn() const;
    void nextPlayer();
    bool awaitsThrow() const { return isRunning() && m_turn == Turn::Throw; } // of the current player
    int throwPoint(int point); // 0 lets the dice decide
    void setCurPoint(int point); // what the server has reported
    int getRandomPoint(); // a throw of the steered dice, which no game uses now
    const rules::Verdict& choice() const { return m_verdict; } // pawns that may move now, if any
    void choosePawn(rules::PawnId pawn); // touched, or chosen by the computer

    const rules::Position& position() const { return m_position; }
    bool isComputer(int playerNum) const { return getGameMode() == AgainstComputer && playerNum != 1; }

    // --- What is seen of the game. Only screens know these (GameUI/BaseLayer/GameTable.cpp).
    GridCell* getGridByTag(int number) const;
    GridCell* getPlayerGridCell(int playerNum, int index) const; // of a player's route, from 0
    FlyGameCell* getFlyGameCell() const;
    GameLayer* getGameLayer() const;
    void selectChessman(ChessmanSprite* pawn);
    void setDiceColor(); // of a shared dice: the colour of whose turn it is

    // --- Online (GameServiceOnline.cpp, GameServiceConnection.cpp)
    void resetCheckerboard(CellArrayNet* board); // every pawn where the server says
    void sendAllPlayerCheckerboardInfo();
    void checkNetPlayerNum(); // an online game with one player left is over

    // --- Results (GameServiceResults.cpp, GameServiceResultViews.cpp)
    int getWinAddByRank(int place) const; // coins or points of a place in this game
    static int getWinAdd(RoomInfo* room, int playerCount, int place);
    int getPlayerRank(int playerNum) const { return m_standings.placeOf(playerNum); } // 0 without a place
    Table::Places getRankPlayers() const { return placed(m_standings.places); }
    int getWinnerTeam() const; // whose player came home first; 0 without teams
    int getWinCoins() const { return m_winCoins; }
    bool getIsWin() const { return m_isWin; }
    const std::array<int, 6>& localScores() const { return m_standings.points; }
    const std::array<int, 6>& localTotalScores() const { return m_standings.totals; }
    void addGrowth(); // reports a finished game on one device

    // --- Saved games (GameServiceSaves.cpp, GameServiceLoading.cpp)
    bool hasMoved() const; // any pawn: before that a game is not worth keeping
    void savaCompData(); // the running game against the computer
    RefPtr<SaveComputer> computerSave() const; // how it would be stored now; none when it isn't worth it
    int saveType() const; // a game of each kind against the computer can be saved
    void winToDelComputerData(); // forgets the saved game of this kind
    void computerStartGame(SaveComputer* save); // goes on with it
    SaveData* getSaveData() const { return m_saveData; } // what the running game was loaded from
    // Stores a game on one device; a new save takes the place of the one it was loaded from.
    void saveLocalGame(const std::string& name, const std::string& date, bool asNewSave);
    RefPtr<SaveData> localSave(const std::string& name, const std::string& date) const;

private:
    // What the game waits for.
    enum class Turn { Throw, Choice, Walk, NextPlayer };

    GameService();
    ~GameService() override;
    bool isRunning() const { return getIsGaming() && !m_isEnd; }
    bool isLocalLudo() const { return isLudo() && getGameMode() == PassAndPlay; }

    void resetGame(const Start& start);
    void observeGame();
    void stopObserving();

    void onGameStart(const GameStart& choices);
    void giveDirections();
    void seatPlayers(bool isContinued);
    void showPosition();
    void playAgain(int opener);
    int nextOpener() const; // of a series

    void enableThrow();
    void delayNextPlayer();
    void takePoint(int point);
    bool hasPawnOutside() const; // the current player
    int getRealRandomPoint() const;
    bool judgeThrow();
    void closeThrow();
    void moveWithPoint();
    void aiMove();

    void movePawn(rules::PawnId pawn);
    void land();
    void countMove();
    void passOn();
    void arrive();
    void addLocalScore(int playerNum, int points);

    void playerTrun(int playerNum);
    void checkWithPoint();
    void playerMove(const ThrowValue& move);
    void reportMove();
    void timeOut(int playerNum);
    void finish(int playerNum);
    int takeOver(
        int playerNum, const RecordList<PlayerChessData>& pawns, const RecordList<NetIntValue>& state);
    void checkConnect(bool isConnected);
    void tryConnet();
    void reConnectSuc(bool isAccepted);

    void gameOver(int playerNum);
    void bookWin(PlayerData* finisher);
    void markFinished(PlayerData& player);
    void placeOthers();
    Table::Places placed(const std::map<int, int>& places) const;
    void countGameOnce();
    void recordResult();
    void showWinAndLoseView(bool goesOn);
    void showWinAndLoseView(PlayerData* finisher);
    PlayerData* otherPlayer(const PlayerData* winner) const;
    int farthestStep() const override;

    SavedGame savedGame() const;
    void storeForNextGame(SaveData& save) const;
    void winToSaveLocalData();
    template <class Save> void takeSettings(Save& save);
    static std::vector<int> seatOrderOf(const SaveData& save);
    void loadGame(SaveData& save);
    void loadCompGame(SaveComputer& save);
    void restore(int playerNum, const RecordList<SavePlayerData>& seats);

    std::unique_ptr<Table> m_table; // while a game is there
    rules::Position m_position{rules::Board::ludo(4)};
    Standings m_standings;
    Players m_players;
    std::vector<int> m_seatOrder{0, 1, 2, 3};
    RefPtr<RoomInfo> m_roomInfo;
    RefPtr<SaveData> m_saveData;
    bool m_isEnd = false;
    int m_gameBureau = 0; // games started in this run

    Turn m_turn = Turn::Throw;
    int m_curPlayerIndex = 1;
    int m_firstPlayerIndex = 1; // who opened the game
    int m_curPoint = 0;
    rules::Verdict m_verdict; // whose pawns move, in team play perhaps the partner's, and which of them may
    bool m_canChoose = false;
    rules::Move m_move; // the last one, or the one on its way
    bool m_isLanding = false; // it has not arrived yet
    rules::Position m_beforeMove = m_position;

    RefPtr<CellArrayNet> m_netCells;
    std::set<int> m_removeNums; // thrown out of this game
    int m_oldIndex = 0; // whom the server named last
    bool m_isReconnecting = false;
    float m_sinceLogin = 0;

    int m_winCoins = 0;
    bool m_isWin = false;
    bool m_isResultShown = false;
    bool m_isCounted = false;
    bool m_keepTotalScores = false; // the next game goes on with the series
};
