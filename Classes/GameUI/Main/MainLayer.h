#pragma once

#include "Data/GameTypes.h"
#include "GameUI/Main/Activity/LudoFestivalMainButtonCell.h"
#include "GameUI/Main/CoinSlotAndAdCell.h"
#include "GameUI/Main/EveningSky.h"
#include "GameUI/Main/StuffButtonCell.h"
#include "GameUI/Main/Trim/TrimCell.h"
#include "LibZelkor/ObjectBase/LayoutLayer.h"
#include "Service/Game/Rejoining.h"

#include <array>

class PlayerCountValue;
struct GameChoice;

// The home screen: what the player has, two games with four ways to play each, and the way to everything
// else. One source file for each topic below.
class MainLayer : public LayoutLayer {
    SCREEN(MainLayer)

public:
    ~MainLayer() override;
    void comeBack() override;
    bool onKeyReleased(Key key) override;
    Node* travellingDice() override { return m_evening.moon(); }
    void showSnow(); // over the whole screen

private:
    void bind(LayoutBinder&) override;
    void onNodeLoaded() override;
    void onExit() override;

    // --- The player's things (MainLayer.cpp)
    void fitToScreen();
    void initUserData(bool isFromServer = false); // whether the account has just come
    void updateHead(const Value& picture = {});
    void checkPrize();
    void hideUI(); // what opens at level 2
    void initRed();
    void fold(); // the side menu

    // --- Entering (MainLayerEntry.cpp)
    void onEnter() override;
    void onTimelineEnded(const std::string& name) override;
    void greet();
    void scheduleEntrySteps();
    void firstInitData();
    void firstEntry();
    void askForLanguage();
    void showCheckIn();
    void playAdvertisements();
    void checkLoginReward();

    // --- Tutorials (MainLayerGuides.cpp)
    void initGuideHand();
    void checkGuides();

    // --- News (MainLayerNews.cpp)
    void observeNews();
    void updataRed(const std::string& dot);
    void askPlayerCount();
    void initPlayerCount(const PlayerCountValue* now = nullptr);
    void openShop(int connected);
    void showVedioDialog(int coins);
    void showLoginReward(int reward);
    void goToChangeType(const GameChoice& choice);
    void initActivityUI();
    void openActivity();

    // --- Games (MainLayerGames.cpp)
    void changeMode(EM_GAME_TYPE type);
    void showMenu(EM_GAME_TYPE type);
    void showGameType();
    void startMode(EM_GAME_MODE mode);
    void tryToConnection(Rejoining::Wish wish); // AtOnce when the player wants to play
    void endRejoin();
    void noAnswer();
    void noReconnection();
    void onToLudo();
    void onToSnake();
    void onPlayVsAI();
    void onPlayLocalMulti();
    void onOnLineMulti();
    void onPlayWithFriends();
    void whenOnline(std::function<void()> then);
    void playOnline();
    void playWithFriends();
    void chooseRules(std::function<void()> onChosen);
    void choosePlayers();

    // --- Other buttons (MainLayerButtons.cpp)
    void onAddCoin();
    void onChangePlayerInfoControl(); // opens the player's card
    void onSettings();
    void onSelfSetting(); // "Edit profile"
    void onRank();
    void onTrims();
    void onBuddies();
    void onShare();

    EveningSky m_evening;
    Sprite* m_sky = nullptr; // the menu that comes in lays its own over it
    Node* m_upNode = nullptr;
    Node* m_middleNode = nullptr;
    Node* m_downNode = nullptr;
    Node* m_bar = nullptr;
    std::array<Node*, 3> m_barGroups{}; // what lies in the bars

    Label* m_coins = nullptr;
    Sprite* m_coin = nullptr;
    Node* m_addCoinMark = nullptr;
    Button* m_addCoinButton = nullptr;
    Label* m_level = nullptr;
    Sprite* m_head = nullptr;
    TrimCell* m_trim = nullptr;
    Sprite* m_flag = nullptr;
    Node* m_editMark = nullptr;

    CoinSlotAndAdCell* m_coinSlot = nullptr;
    CoinSlotAndAdCell* m_freeCoins = nullptr;
    StuffButtonCell* m_menu = nullptr;
    LudoFestivalMainButtonCell* m_festival = nullptr;
    std::array<Node*, 2> m_festivalNodes{};

    Button* m_toLudo = nullptr;
    Button* m_toSnake = nullptr;
    Node* m_snakeLock = nullptr;
    RefPtr<Texture> m_snakeSky;
    std::array<Node*, 4> m_modeButtons{}; // by mode
    std::array<Node*, 4> m_countNodes{};
    std::array<Label*, 4> m_counts{};
    std::array<Label*, 4> m_countTitles{};
    std::array<Label*, 4> m_modeTitles{};
    std::array<float, 4> m_titleHeights{};
    Sprite* m_friendsFrame = nullptr;
    Node* m_hotIcon = nullptr;

    Node* m_rankTab = nullptr;
    Node* m_buddiesTab = nullptr;
    Node* m_trimsTab = nullptr;
    Node* m_shareTab = nullptr;
    Node* m_buddiesDot = nullptr;
    Label* m_version = nullptr;

    EM_GAME_TYPE m_gameType = Ludo;
    EM_GAME_MODE m_gameMode = AgainstComputer;
    bool m_awaitsLine = false; // from another server
    bool m_wantsShop = false; // when the connection stands
    bool m_wantsRankings = false; // after the login
    bool m_prizeTimesAsked = false;
    bool m_isReconnecting = false;
    bool m_wantsNewGame = false; // unless the server knows one that still runs

    // Of the whole run, whatever happens to the screen.
    inline static bool s_firstEnter = true;
    inline static bool s_firstLogin = true;
    inline static int s_shopAnswer = 0; // what the closed shop said
    inline static int s_comeBacks = 0;
};
