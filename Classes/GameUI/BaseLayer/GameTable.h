#pragma once

#include "GameUI/BaseLayer/ChessmanSprite.h"
#include "GameUI/BaseLayer/GameLayer.h"
#include "Service/Game/Table.h"

#include <set>

class BoardCell;
class FlyGameCell;
class GridCell;
class SnakeGameCell;

// The table as players see it: the game screen with a board upon it, and pawns on their way. Sprites know
// only where they are drawn. One source file for each topic below.
class GameTable : public Table {
public:
    explicit GameTable(bool isContinued);
    ~GameTable() override;
    static GameTable* current(); // none without a game, or when it is played without a screen

    GameLayer* layer() const { return m_layer; }
    FlyGameCell* ludoBoard() const { return m_ludoBoard; }
    GridCell* square(int number) const;

    // --- Set-up (GameTable.cpp)
    void markBoard(rules::Board&) override;
    void seatPlayers(const rules::Position&) override;
    void open() override;

    // --- Turns and players (GameTablePlayers.cpp)
    void endTurn() override { m_layer->turnEnd(); }
    void startTurn() override;
    void showThrow(int player, int point) override;
    void showDice() override { m_layer->throwEnd(); }
    void choose(const rules::Verdict&, int point) override;
    void once(const char* name, float seconds, Then then) override { m_clock->once(name, seconds, then); }
    void removePlayer(int player) override;
    void showScores(const std::array<int, 6>& scores) override { m_layer->setLocalScore(scores); }
    void showPlace(const PlayerData&, int place) override;
    void showWaysOut() override;
    void startCountdown(int player) override { m_layer->startCD(player); }
    void stopCountdown() override { m_layer->stopCD(); }
    void showChances(int player, int left) override { m_layer->setTimeOutPoint(player, left); }
    void showReconnecting(bool show) override { m_layer->showLoading(show); }
    bool isAutoPlaying() const override { return m_layer->getIsAutoGame(); }

    // --- Results (GameTableResults.cpp)
    void showResult(const Places&, bool goesOn) override;
    void showResultOfTwo(PlayerData* winner, PlayerData* loser) override;

    // --- Pawns (GameTablePawns.cpp, GameTableMoves.cpp)
    void place(const rules::Position&) override;
    void move(const rules::Move&, Then landed, Then still) override;

private:
    void layBoard();
    void colorBoard();
    void addPawns(PlayerData& player);
    static void removePawns(PlayerData& player);

    void afterLastMove(std::function<void()> openResult);

    static ChessmanSprite* pawnOf(rules::PawnId);
    static bool isLocked(int player); // the user must not touch that player's pawns
    static void liftOff(ChessmanSprite* pawn);
    void putOnSquare(ChessmanSprite* pawn, rules::Step step);
    void putOnBase(ChessmanSprite* pawn);

    void addWalk(std::vector<Action>& way);
    void addFlight(std::vector<Action>& way);
    void addRide(std::vector<Action>& way);
    void addFootprint();
    void land();
    void clearBoard(PlayerData& player);
    void rest();
    void beatBack(const std::vector<rules::PawnId>& victims);
    void walkBack(ChessmanSprite* pawn, ChessmanStatus mood = Fleeing);

    // --- How pawns take it (GameTableMoods.cpp). Nobody waits for any of this.
    void welcomePawns();
    void awaitBlow();
    void showBlow(const ChessmanSprite& victim);
    void lightWay(GridCell& square, const PlayerData& runner);
    void biteWalker();
    ChessmanStatus moodAfterMove() const;
    void celebrate(const PlayerData& winner);
    void explainClosedHome(const ChessmanSprite& pawn);

    RefPtr<GameLayer> m_layer;
    FlyGameCell* m_ludoBoard = nullptr; // the screen owns the boards
    SnakeGameCell* m_snakeMap = nullptr;
    RefPtr<Node> m_clock; // what the game waits for ends with the table

    std::set<int> m_placed; // seats whose bases show a place
    std::vector<ChessmanSprite*> m_movable;
    rules::Move m_move; // on its way
    Then m_landed, m_still;
    RefPtr<ChessmanSprite> m_walker;
    std::vector<RefPtr<ChessmanSprite>> m_returning; // captured, on their way to their bases
};
