/*
 * Sets up the game table and takes it down. createInstance picks a layout by the screen's shape,
 * bind connects its parts, and onNodeLoaded fits them to the screen and starts the observers.
 * addGameCell then stores the kind of game, which arrange and isOnline rely on, and shows what
 * that game needs. leaveGame stops observers and timers, so that a finished table does not react
 * to the next game.
 */
#include "GameUI/BaseLayer/GameLayer.h"

#include "Data/Messages.h"
#include "Data/Texts.h"
#include "GameUI/BaseLayer/ChampionRewardDialog.h"
#include "GameUI/BaseLayer/WaitDialog.h"
#include "GameUI/Main/NetLoadingDialog.h"
#include "GameUI/Main/Trim/TrimCell.h"
#include "LibZelkor/Factory/SceneFactory.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "LibZelkor/Util/RichLabel.h"
#include "LibZelkor/Util/StringUtil.h"
#include "LibZelkor/Util/UIUtil.h"
#include "Service/Game/GameService.h"
#include "Service/Platform/StatisticsService.h"
#include "controls/EditBox.h"
#include "draw/Sprite.h"

// How many times as high as wide the screen is.
static float shape()
{
    const Size screen = Stage::get().frameSize();
    return screen.height / screen.width;
}

// A screen of 1080 by 2340 has a shape of about 2.17 and is tall; 1080 by 1920, about 1.78, is
// not.
bool GameLayer::isTall() { return shape() >= 1.97f; }

// Tall screens have a layout that gives the room to the seats, tablets one that gives it to the board.
RefPtr<GameLayer> GameLayer::createInstance(bool isLoadCompGame)
{
    constexpr float wideUpTo = 1.36f;
    // Tall is asked first, then wide. A 3 by 4 screen, about 1.33, gets the wide layout, and all
    // between 1.36 and 1.97 get the plain one.
    const auto layer = SceneFactory::getLayer<GameLayer>(isTall() ? "GameLayerTall"
            : shape() <= wideUpTo                                 ? "GameLayerWide"
                                                                  : "GameLayer");
    // The flag is set only after getLayer has returned, so code that runs while the layer is being
    // made cannot use it; addGameCell reads it later.
    if (layer)
        layer->m_isLoadCompGame = isLoadCompGame;
    return layer;
}

void GameLayer::bind(LayoutBinder& layout)
{
    layout.registerAs("GameLayer");
    layout.member("bgSprite", m_background);
    layout.member("middleNode", m_middleNode);
    layout.member("ludoGameCellNode", m_ludoGameCellNode);
    layout.member("snakeGameCellNode", m_snakeGameCellNode);
    layout.member("snakeBottomTankSprite", m_snakeTray);

    layout.members("playerController%dNode", m_controllers);
    layout.members("diceCCB%d", m_dice);
    layout.members("throwControl%d", m_throwButtons);
    layout.members("playerLocalScore%dNode", m_scoreNodes);
    layout.members("playerLocalScore%dLabel", m_scores);
    layout.member("dicePublicCCB", m_publicDice);
    layout.member("throwPublicControl", m_publicThrowButton);
    layout.click("onStart", &GameLayer::onStart, BNTStauts::Keep);
    bindPanels(layout);

    layout.member("playerCoinsNum4pNode", m_coinsNode);
    layout.member("player1Coins4pLabel", m_coins);
    layout.member("backControl", m_backButton);
    layout.members("chatList%dControl", m_chatButtons);
    layout.member("kickOutControl", m_kickButton);
    layout.member("localScoreRankControl", m_rankButton);
    layout.member("autoplayControl", m_autoplayButton);
    layout.member("trembleControl", m_trembleButton);
    layout.member("shutIconSprite", m_trembleOff);
    layout.member("chatInputDisplayNode", m_chatBar);
    layout.member("chatInputNode", m_chatInputNode);
    layout.click("onQuit", &GameLayer::onQuit);
    layout.click("onChatList", &GameLayer::onChatList);
    layout.click("onSendMessage", &GameLayer::onSendMessage);
    layout.click("onKickOut", &GameLayer::onKickOut);
    layout.click("onLocalScoreRank", &GameLayer::onLocalScoreRank);
    layout.click("onAutoplay", &GameLayer::onAutoplay);
    layout.click("onTremble", &GameLayer::onTremble);
}

void GameLayer::bindPanels(LayoutBinder& layout)
{
    // These arrays have six places, not four. Read them through at(), which finds the panel for a
    // seat, since a duel has panels of its own.
    layout.members("panelCoverPlayer%dSprite", m_panelCovers);
    layout.members("headCoverPlayer%dSprite", m_headCovers);
    layout.members("playerHead%dSprite", m_heads);
    layout.members("playerTrim%dCCB", m_trims);
    layout.members("player%dNationFlagSprite", m_flags);
    layout.members("playerName%dLabel", m_names);
    layout.members("selfLevelNum%dNode", m_levelNodes);
    layout.members("selfLevelNum%dLabel", m_levels);
    layout.members("timeLimitedCover%dSprite", m_timerPictures);
    layout.members("playerIgnore%dNode", m_chances);
    layout.members("chatBubbleDisplay%dNode", m_bubblePlaces);
    layout.members("giftDisplay%dNode", m_giftPlaces);
    layout.members("giftList%dControl", m_giftButtons, 2);
    layout.member("giftList6Control", m_duelGiftButton);
    layout.members("playerInfo%dControl", m_infoButtons);
    layout.click("onGiftList", &GameLayer::onGiftList);
    layout.click("onPlayerStats", &GameLayer::onPlayerStats);
}

void GameLayer::onNodeLoaded()
{
    UIUtil::nodeScaleToCover(m_background);
    UIUtil::nodeScaleAdjust(m_middleNode, true);
    // How much of the scaled middle fits in the height. With 1920 of height and a node of 1600
    // scaled by 1.5, room is 0.8, and both scales shrink by it to keep the proportions. A value of
    // 1 or more changes nothing.
    const float room = size().height / (m_middleNode->size().height * m_middleNode->scaleY());
    if (room < 1)
        m_middleNode->setScale(m_middleNode->scaleX() * room, m_middleNode->scaleY() * room);
    setHearsKeys(true);
    watchTouches();
    observeTurns();
    observeSocial();
    if (GMConfigData::getIntForKey("isDebug"))
        addDebugDice();
}

// Six buttons that throw what they say.
void GameLayer::addDebugDice()
{
    // The buttons count from 1 in the order written, and that number is the point thrown, so the
    // digits must stay in order.
    const auto buttons = RichLabel::create("3|0,255,0|||24|1   #3|0,255,0|||24|2   #3|0,255,0|||24|3#0"
                                           "#3|0,255,0|||24|4   #3|0,255,0|||24|5   #3|0,255,0|||24|6#");
    for (int point = 1; point <= buttons->getButtonNum(); ++point)
        buttons->setButtonEvent(
            point, ControlEvent::TouchDown, [this, point](Ref*, ControlEvent) { testPoint(point); });
    buttons->setPosition(420, 1200);
    m_middleNode->addChild(buttons, 90);
}

void GameLayer::addGameCell(EM_GAME_TYPE type, EM_GAME_MODE mode, int playerCount, int backgroundIndex)
{
    // These three come first, because arrange and the calls after it ask isDuel and isOnline,
    // which read them.
    m_gameType = type;
    m_gameMode = mode;
    m_playerCount = playerCount;
    m_background->setFrame(StringUtil::getGString("ui/Main/GameBG_%d.jpg", backgroundIndex));
    m_snakeTray->setFrame(StringUtil::getGString("LadderSnake_DarkTank_%d.png", backgroundIndex));
    arrange();
    updateUserGold(0);
    m_chatBox.create(m_chatInputNode, 50);
    initTremble();
    showAdvertisements();
    initGuide();
    // A table that is already loading a saved game does not offer one again.
    if (m_gameMode == AgainstComputer && !m_isLoadCompGame)
        once("offerSavedGame", 0.3f, [this] { offerSavedGame(); });
    if (isOnline()) {
        addChild(WaitDialog::createInstance(), 100);
        // The dialog is made only when the timer fires, and leaveGame cancels the timer by this
        // same name.
        once("ChampionRewardDialog", 0.3f,
            [this] { addChild(ChampionRewardDialog::createInstance(*m_backButton), 999); });
    }
}

// Shows what this kind of game needs. The panels of the seats appear with their players.
void GameLayer::arrange()
{
    const bool isLudo = m_gameType == Ludo, isLocal = m_gameMode == PassAndPlay;
    // Only Snakes & Ladders for two counts as a duel; Ludo for two uses the four-player timelines.
    if (!isLudo)
        playTimeline(isDuel() ? "TlSnake2Players" : "TlSnake4Players");
    else if (m_playerCount > 4)
        playTimeline("TlLudo5_6Players");
    else
        playTimeline(isOnline() ? "TlLudo4Players" : "TlLudo4PlayersNoChat");
    // Only seats 1 and 2 are turned. Their dice turn in both games, their heads only in Snakes &
    // Ladders.
    if (isLocal)
        for (std::size_t opposite : {1, 2}) { // these players see the device from its other side
            m_dice[opposite]->setRotation(180);
            m_heads[opposite]->setRotation(isLudo ? 0 : 180);
        }

    // Generic, because the arrays hold different kinds of parts and differ in length; each part is
    // shown or hidden as a Node.
    const auto show = [](const auto& parts, bool visible) {
        for (Node* part : parts)
            part->setVisible(visible);
    };
    show(m_controllers, false);
    show(m_giftButtons, isOnline());
    show(m_chatButtons, isOnline());
    show(m_infoButtons, isOnline());
    show(m_levelNodes, isOnline());
    show(m_trims, !isLocal);
    // Scores belong to Ludo on a shared device, so against the computer their nodes are hidden and
    // only mark a place for the shift below.
    show(m_scoreNodes, isLudo && isLocal);
    if (m_gameMode == AgainstComputer) // nothing stands between head and dice
        for (std::size_t seat = 0; seat < m_dice.size(); ++seat) {
            // Moves a quarter of the way towards the score node: a dice at 100 with its score at
            // 300 goes to 150. It counts from where the dice stands now.
            const float x = std::lerp(m_dice[seat]->position().x, m_scoreNodes[seat]->position().x, 0.25f);
            // The throw button goes along, so that touches still land on the dice; each part keeps
            // its own height.
            for (Node* part : {static_cast<Node*>(m_dice[seat]), static_cast<Node*>(m_throwButtons[seat])})
                part->setPosition(x, part->position().y);
        }
    show(m_chances, !isLudo && isOnline());
    m_duelGiftButton->setVisible(isOnline());
    m_coinsNode->setVisible(isOnline());
    m_chatBar->setVisible(isLudo && isOnline());
    m_rankButton->setVisible(isLudo && isLocal);
    // With two players there is no one to remove without ending the game's contest, so the button
    // needs at least three.
    m_kickButton->setVisible(isLudo && isLocal && m_playerCount > 2);
    m_trembleButton->setVisible(!isLocal);
    // Starts hidden in each kind of game, whatever the layout says.
    m_autoplayButton->setVisible(false);
}

void GameLayer::onEnter()
{
    LayoutLayer::onEnter();
    GameService::getInstance()->statisticsGameLayer(PageType::Shown);
    GameService::getInstance()->setDiceColor();
}

void GameLayer::showLoading(bool show)
{
    constexpr int loadingTag = 110;
    // Outside a running game the call does nothing, neither showing nor removing the loading
    // screen.
    if (!GameService::getInstance()->getIsGaming())
        return;
    if (!show)
        return removeChildByTag(loadingTag);
    turnEnd(); // the server tells whose turn it is when the line is back
    // The tag keeps repeated calls from stacking loading screens; the one already there stays.
    if (!child(loadingTag))
        if (const auto loading = NetLoadingDialog::createInstance(Texts::getNameByNode("connectingAgain")))
            addChild(loading, 99999, loadingTag);
}

void GameLayer::leaveGame()
{
    unobserveAll(this);
    // Timers are cancelled by name, so each name must match the one it was started with. A new
    // timer that must not fire after the game belongs in this list.
    for (const char* timer : {"aiThrow", "offerSavedGame", "ChampionRewardDialog", "ShowCP004", "ShowBanner",
             "initGuide", "guide4"})
        cancel(timer);
}
