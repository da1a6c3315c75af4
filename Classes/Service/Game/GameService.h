#pragma once

#include "Data/PlayerData.h"
#include "Data/RoomInfo.h"
#include "Data/SaveComputer.h"
#include "Data/SaveData.h"
#include "Service/Game/GameProperty.h"
#include "Service/Game/Rules/Moves.h"
#include "Service/Game/Rules/Turns.h"
#include "base/Value.h"
#include "stage/Action.h"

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
class SnakeGameCell;
class ThrowValue;
enum class PageType;

// The one running game: players, board, whose turn it is. It asks the rules (Service/Game/Rules) what may
// happen and moves the pawns that they name. One source file for each topic below.
class GameService : public GameProperty {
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
    bool getIsSearching() const { return m_isSearching; }
    void setIsSearching(bool searching) { m_isSearching = searching; }

    // --- End (GameServiceEnd.cpp)
    void gameDestroy(DestroyStatus status);
    void leaveTheGame();
    bool isLeaveTheGame(); // false when the result of a won game opens instead

    // --- Players and seats (GameServiceSeats.cpp). A player's direction is its seat on this screen: 1 is the
    // user's own.
    const Players& getPlayerDataList() const { return m_players; }
    PlayerData* getPlayerData(int playerNum) const; // none for an empty seat
    PlayerData* getMyPlayerData() const;
    int getMaxPlayerCount() const { return m_board.seats(); } // seats of the board: 4, 5 or 6
    int getPlayerCount() const { return m_playerCount; }
    int getRealNum() const { return m_playerCount; } // players the game started with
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
    void setDiceColor(); // of a shared dice: the colour of whose turn it is
    void selectChessman(ChessmanSprite* pawn); // touched, or chosen by the computer
    const std::vector<ChessmanSprite*>& movablePawns() const { return m_movablePawns; }
    void setThrowCountAdd(int more) { m_throwCount += more; }

    // --- Board (GameService.cpp)
    GridCell* getGridByTag(int number) const;
    // The index-th square of a player's route, from 0.
    GridCell* getPlayerGridCell(int playerNum, int index) const;
    FlyGameCell* getFlyGameCell() const { return m_flyGameCell; }
    GameLayer* getGameLayer() const { return m_gameLayer; }
    rules::Position position() const; // the game as the rules see it
    bool isComputer(int playerNum) const { return getGameMode() == AgainstComputer && playerNum != 1; }

    // --- Online (GameServiceOnline.cpp, GameServiceConnection.cpp)
    void resetCheckerboard(CellArrayNet* board); // every pawn where the server says
    void sendAllPlayerCheckerboardInfo();
    void checkNetPlayerNum(); // an online game with one player left is over

    // --- Results (GameServiceResults.cpp, GameServiceResultViews.cpp)
    int getWinAddByRank(int place) const; // coins or points of a place in this game
    static int getWinAdd(RoomInfo* room, int playerCount, int place);
    int getPlayerRank(int playerNum) const; // 0 without a place
    const Players& getRankPlayers() const { return m_rankPlayers; } // by place
    int getWinCoins() const { return m_winCoins; }
    bool getIsWin() const { return m_isWin; }
    const std::array<int, 6>& localScores() const { return m_localScores; }
    const std::array<int, 6>& localTotalScores() const { return m_localTotalScores; }

    // --- Statistics (GameServiceStatistics.cpp)
    void statisticsSettlementData();
    void statisticsSettlementWin(EM_GAMEOVER_TYPE over);
    void statisticsGameLayer(PageType page);
    void statisticsSettlementLayer(PageType page);
    void pageDeep(int depth);
    const std::array<int, 6>& pointCounts() const { return m_pointCounts; } // how often each face fell

    // --- Saved games (GameServiceSaves.cpp, GameServiceLoading.cpp)
    void savaCompData(); // the running game against the computer
    int saveType() const; // a game of each kind against the computer can be saved
    void winToDelComputerData(); // forgets the saved game of this kind
    void computerStartGame(SaveComputer* save); // goes on with it
    SaveData* getSaveData() const { return m_saveData; } // what the running game was loaded from
    // Stores a game on one device; a new save takes the place of the one it was loaded from.
    void saveLocalGame(const std::string& name, const std::string& date, bool asNewSave);
    void addGrowth(); // reports a finished game on one device

private:
    // What the game waits for.
    enum class Turn { Throw, Choice, Walk, NextPlayer };

    // Who throws next in a saved game, and a value that still waits to be played.
    struct Pending {
        int player = 0;
        int point = 0;
    };

    GameService();
    ~GameService() override;
    bool isRunning() const { return getIsGaming() && !m_isEnd; }
    bool isLocalLudo() const { return isLudo() && getGameMode() == PassAndPlay; }

    void resetGame(const Start& start);
    void createBoard();
    void markBoard();
    void observeGame();
    void stopObserving();

    void onGameStart(const Value& choices);
    void giveDirections();
    void colorBoard();
    void seatPlayers(bool isContinued);
    void addPawns(PlayerData& player);
    static void removePawns(PlayerData& player);
    void putOnSquare(ChessmanSprite* pawn, rules::Step step);
    void playAgain(int opener);
    int nextOpener() const; // of a series

    void enableThrow();
    void delayNextPlayer();
    void takePoint(int point);
    int getRealRandomPoint() const;
    bool judgeThrow();
    void closeThrow();
    void moveWithPoint();
    void markMovablePawns();
    void aiMove();

    void movePawn(ChessmanSprite* pawn);
    void addWalk(std::vector<Action>& way);
    void addFlight(std::vector<Action>& way);
    void addRide(std::vector<Action>& way);
    void addFootprint();
    void beatBack(const std::vector<rules::PawnId>& victims);
    void walkBack(ChessmanSprite* pawn);
    void putOnBase(ChessmanSprite* pawn);
    void land();
    void reachHome(ChessmanSprite* pawn);
    void explainClosedHome(const ChessmanSprite& pawn);
    void passOn();
    void finishMove();
    void addLocalScore(int playerNum, int points);
    ChessmanSprite* pawnOf(rules::PawnId id) const;
    bool keepsLocked() const; // the user must not touch the pawns that move

    void playerTrun(int playerNum);
    void checkWithPoint();
    void playerMove(ThrowValue* move);
    void reportMove();
    void timeOut(int playerNum);
    void replacePawn(ChessmanSprite* pawn, rules::Step step);
    void checkConnect(bool isConnected);
    void tryConnet(float seconds);
    void reConnectSuc(bool isAccepted);
    void leaveWithNotice(const char* text);

    void gameOver(int playerNum);
    bool isWithTwo() const;
    bool isDecided() const;
    void bookWin(PlayerData* finisher);
    void markFinished(PlayerData& player);
    void showFistWinSign(PlayerData& player, int place);
    void placeOthers();
    Players placesOfAll() const;
    void countGameOnce();
    void recordResultOnce();
    void openResult(std::function<void()> openDialog);
    void showWinAndLoseView(bool goesOn);
    void showWinAndLoseView(PlayerData* finisher);
    PlayerData* otherPlayer(const PlayerData* winner) const;
    void statisticsSettlementStart();
    void statisticsQuitGame(int kind);

    Pending settleForSaving();
    void storeSeats(RecordList<SavePlayerData>& seats, int count, const Pending& pending) const;
    void storeForNextGame(SaveData& save) const;
    void winToSaveLocalData();
    template <class Save> void takeSettings(Save& save);
    static std::vector<int> seatOrderOf(const SaveData& save);
    void loadGame(SaveData& save);
    void loadCompGame(SaveComputer& save);
    void restoreSeats(const RecordList<SavePlayerData>& seats);
    void restoreTurn(int playerNum, const RecordList<SavePlayerData>& seats);

    RefPtr<GameLayer> m_gameLayer;
    FlyGameCell* m_flyGameCell = nullptr; // the screen owns the boards
    SnakeGameCell* m_snakeGameCell = nullptr;
    rules::Board m_board = rules::Board::ludo(4);
    Players m_players;
    std::vector<int> m_seatOrder{0, 1, 2, 3};
    int m_playerCount = 1;
    RefPtr<RoomInfo> m_roomInfo;
    RefPtr<SaveData> m_saveData;
    bool m_isEnd = false;
    bool m_isSearching = false;

    Turn m_turn = Turn::Throw;
    int m_curPlayerIndex = 1;
    int m_movePlayerIndex = 1; // whose pawns move: in team play perhaps the partner's
    int m_firstPlayerIndex = 1; // who opened the game
    int m_curPoint = 0;
    rules::Verdict m_verdict;
    std::vector<ChessmanSprite*> m_movablePawns;
    bool m_canSelectCell = false;

    rules::Move m_move; // the last one, or the one on its way
    RefPtr<ChessmanSprite> m_movingPawn;
    std::vector<RefPtr<ChessmanSprite>> m_returning; // captured, on their way to their bases

    RefPtr<CellArrayNet> m_netCells;
    std::vector<int> m_removedPlayers; // of an online match, in the order in which they went
    std::set<int> m_removeNums; // thrown out of this game
    int m_oldIndex = 0; // whom the server named last
    bool m_isReconnecting = false;
    float m_sinceLogin = 0;

    Players m_rankPlayers; // by place
    std::set<int> m_signedSeats; // whose base shows a place
    int m_finishedCount = 0;
    int m_winCoins = 0;
    bool m_isWin = false;
    bool m_isResultShown = false;
    bool m_isCounted = false;
    std::array<int, 6> m_localScores{};
    std::array<int, 6> m_localTotalScores{};
    bool m_keepTotalScores = false; // the next game goes on with the series

    std::array<int, 6> m_pointCounts{};
    int m_throwCount = 0;
    int m_roundCount = 0; // the user's turns
    int m_beatCount = 0; // captured pawns of the user
    int m_enterCount = 0; // the user's pawns that got home
    int m_stepCount = 0; // how far the user's best pawn had come on leaving
};
