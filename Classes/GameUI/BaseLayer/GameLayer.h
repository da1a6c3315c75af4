#pragma once

#include "GameUI/BaseLayer/DiceCell.h"
#include "LibZelkor/ObjectBase/LayoutLayer.h"
#include "Service/Game/GameTypes.h"

#include <array>
#include <vector>

class ChessmanSprite;
class PlayerData;

// The game table: the board's holder, a panel with dice for each seat, and what players do besides moving.
// One source file for each topic: set-up, seats, turns, social.
class GameLayer : public LayoutLayer {
public:
    static RefPtr<GameLayer> createInstance(bool isLoadCompGame);

    // --- Set-up, called by the rules engine
    void addGameCell(EM_GAME_TYPE type, EM_GAME_MODE mode, int playerCount, int backgroundIndex,
        std::vector<int> seatOrder);
    Node* getLudoGameCellNode() const { return m_ludoGameCellNode; }
    Node* getSnakeGameCellNode() const { return m_snakeGameCellNode; }
    void showLoading(bool show); // while an online game reconnects

    // --- Seats; a seat is a player's direction
    void setPlayerData(int seat, PlayerData* player, bool isComputer);
    void setEntryCoins(int coins);
    void setLocalScore(const std::array<int, 6>& scores);
    void kickPlayer(int playerNum);
    void checkKickButton();
    void showBackButton(bool show);

    // --- Turns
    void turnEnd(); // locks every throw and covers every seat
    void throwEnd();
    void startCD(int playerNum);
    void stopCD();
    void setTimeOutPoint(int playerNum, int chancesLeft);
    void diceRun(int seat, int point, bool hideCover);
    void showGoalAction(ChessmanSprite* pawn);
    void removeArmatureToUIClock();
    void phoneVibration();
    void showGuide();
    int getIsAutoGame() const { return m_autoStates; }
    DiceCell* getPublicDice() const { return m_publicDice; }

private:
    void bind(LayoutBinder&) override;

    Node* m_ludoGameCellNode = nullptr;
    Node* m_snakeGameCellNode = nullptr;
    DiceCell* m_publicDice = nullptr;
    int m_autoStates = 0;
};
