#pragma once

#include "Data/GameTypes.h"
#include "GameUI/BaseLayer/ChatBox.h"
#include "GameUI/BaseLayer/DiceCell.h"
#include "LibZelkor/ObjectBase/LayoutLayer.h"
#include "draw/ProgressNode.h"

#include <array>
#include <string>
#include <vector>

class AutoGameNet;
class ChessmanSprite;
class GiftValue;
class MessageValue;
class PlayerData;
class ThrowValue;
class TrimCell;

// The game table: the board's holder, a panel with dice for each seat, and what players do besides moving.
// One source file for each topic: set-up, offers, seats, turns, countdown, social, tutorial.
class GameLayer : public LayoutLayer {
    SCREEN(GameLayer)

public:
    static RefPtr<GameLayer> createInstance(bool isLoadCompGame);
    static bool isTall(); // the screen has room above and below a board

    // --- Set-up, called by GameTable (GameLayer.cpp)
    void addGameCell(EM_GAME_TYPE type, EM_GAME_MODE mode, int playerCount, int backgroundIndex);
    Node* getLudoGameCellNode() const { return m_ludoGameCellNode; }
    Node* getSnakeGameCellNode() const { return m_snakeGameCellNode; }
    void showLoading(bool show); // while an online game reconnects
    void leaveGame(); // the game has ended, and another may start before this screen goes

    // --- Seats; a seat is a player's direction (GameLayerSeats.cpp)
    void setPlayerData(int seat, PlayerData* player);
    void setEntryCoins(int coins);
    void setLocalScore(const std::array<int, 6>& scores);
    void kickPlayer(int playerNum);
    void checkKickButton();
    void showBackButton(bool show);

    // --- Turns (GameLayerTurns.cpp)
    void turnEnd(); // locks every throw and covers every seat
    void diceRun(int seat, int point, bool hideCover);
    void testPoint(int point); // throws that value, if the seat may throw
    void showGoalAction(ChessmanSprite* pawn);
    DiceCell* getPublicDice() const { return m_publicDice; }
    Node* travellingDice() override;

    // --- Time of online games (GameLayerCountdown.cpp)
    void startCD(int playerNum);
    void stopCD();
    void setTimeOutPoint(int playerNum, int chancesLeft);

    // --- Social (GameLayerSocial.cpp)
    void phoneVibration();
    int getIsAutoGame() const { return m_isAutoPlaying; }

    // --- Tutorial (GameLayerGuide.cpp)
    void throwEnd(); // the dice lies, nobody has moved yet
    void showGuide(); // a move has ended
    static void endGuide(int what); // 2: once more, else home

    void onEnter() override;
    bool onKeyReleased(Key key) override;

private:
    template <class T> using BySeat = std::array<T*, 4>;
    // The panels of the four seats, and the two of Snakes & Ladders for two.
    template <class T> using ByPanel = std::array<T*, 6>;

    void bind(LayoutBinder&) override;
    void bindPanels(LayoutBinder&);
    void onNodeLoaded() override;
    void addDebugDice();
    void arrange();
    void offerSavedGame();
    void showAdvertisements();
    void observeTurns();
    void observeSocial();

    bool isDuel() const { return m_gameType == SnakesAndLadders && m_playerCount == 2; }
    bool isOnline() const { return m_gameMode == OnlineMatch || m_gameMode == FriendsRoom; }
    std::size_t panelOf(int seat) const;
    template <class T> T* at(const ByPanel<T>& parts, int seat) const { return parts[panelOf(seat)]; }
    PlayerData* playerAt(int seat) const; // none at an empty one

    void updateUserGold(int stake);
    void updateHead(int playerNum);
    void keepDiceOffName();

    void setThrowEnable(int playerNum);
    void aiThrow(int playerNum);
    bool isTutorialThrow() const;
    void initGuide();
    void startGuide();
    void teachFirstThrow();
    void teach(int step, int point = 0);
    void uncover(int seat);
    void onStart();
    void throwDice(int point);
    void playerThrow(const ThrowValue& value);
    void offLine(int playerNum);
    Button* throwButton(int seat) const;
    DiceCell* dice(int seat) const;
    float arrowAngle(int seat) const;
    ProgressNode* getProgressTimer(std::size_t panel);

    void showChat(const MessageValue& message);
    void getGift(const GiftValue& gift);
    void autoGame(const AutoGameNet& change);
    void delayCanAutoPlay(float seconds);
    void endAutoPlay();
    void watchTouches();
    void initTremble();
    void onQuit();
    void onChatList();
    void onSendMessage();
    void onGiftList(Ref* sender);
    void onPlayerStats(Ref* sender);
    void onKickOut();
    void onLocalScoreRank();
    void onAutoplay();
    void onTremble();

    Sprite* m_background = nullptr;
    Node* m_middleNode = nullptr;
    Node* m_ludoGameCellNode = nullptr;
    Node* m_snakeGameCellNode = nullptr;
    NineSlice* m_snakeTray = nullptr;

    BySeat<Node> m_controllers{}; // everything of a seat
    BySeat<DiceCell> m_dice{};
    BySeat<Button> m_throwButtons{};
    BySeat<Node> m_scoreNodes{};
    BySeat<Label> m_scores{};
    DiceCell* m_publicDice = nullptr;
    Button* m_publicThrowButton = nullptr;

    ByPanel<Node> m_panelCovers{};
    ByPanel<Node> m_headCovers{};
    ByPanel<Sprite> m_heads{};
    ByPanel<TrimCell> m_trims{};
    ByPanel<Sprite> m_flags{};
    ByPanel<Label> m_names{};
    ByPanel<Node> m_levelNodes{};
    ByPanel<Label> m_levels{};
    ByPanel<Sprite> m_timerPictures{};
    ByPanel<Node> m_chances{};
    ByPanel<Node> m_bubblePlaces{};
    ByPanel<Node> m_giftPlaces{};
    ByPanel<Button> m_infoButtons{};
    std::array<RefPtr<ProgressNode>, 6> m_timers;

    std::array<Button*, 3> m_giftButtons{}; // at the seats of the others
    Button* m_duelGiftButton = nullptr;

    Node* m_coinsNode = nullptr;
    Label* m_coins = nullptr;
    Button* m_backButton = nullptr;
    std::array<Button*, 2> m_chatButtons{}; // the first in Snakes & Ladders for two
    Button* m_kickButton = nullptr;
    Button* m_rankButton = nullptr;
    Button* m_autoplayButton = nullptr;
    Button* m_trembleButton = nullptr;
    Node* m_trembleOff = nullptr;
    Node* m_chatBar = nullptr;
    Node* m_chatInputNode = nullptr;
    ChatBox m_chatBox;

    EM_GAME_TYPE m_gameType = Ludo;
    EM_GAME_MODE m_gameMode = AgainstComputer;
    int m_playerCount = 0;
    int m_turnPlayer = 1;
    bool m_isLoadCompGame = false;
    bool m_isAutoPlaying = false;
    bool m_canAutoPlay = true;
    bool m_isTrembling = false;
};
