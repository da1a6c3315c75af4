/*
 * Runs the home screen. bind ties the layout to the members, then onNodeLoaded sets up what is
 * needed once: size, sky, music, the coin's glint and the version. initUserData fills in what
 * belongs to the player and can run again when data come from the server; only then does it send
 * requests. News for the red dots goes out as messages, and onExit ends the observing.
 */
#include "GameUI/Main/MainLayer.h"

#include "Constants/Events.h"
#include "Data/Messages.h"
#include "Data/Texts.h"
#include "GameUI/Main/CoinFlight.h"
#include "LibZelkor/Factory/LoadingResHelper.h"
#include "LibZelkor/Factory/SpriteFactory.h"
#include "LibZelkor/Util/StringUtil.h"
#include "LibZelkor/Util/UIUtil.h"
#include "Service/Game/AccountRequests.h"
#include "Service/Game/Challenges.h"
#include "Service/Game/CheckInDays.h"
#include "Service/Game/GuideService.h"
#include "Service/Game/HeadPictures.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/Profile.h"
#include "Service/Game/RedDots.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "Service/Game/SoundService.h"
#include "Service/Game/UiService.h"
#include "Service/Platform/Channel.h"
#include "Service/Platform/PlatformService.h"
#include "Service/Platform/StatisticsService.h"
#include "stage/Stage.h"

static const Answers<MainLayer> door{screens::home};

static constexpr const char* coinGlint = "armature/effect/jinbisg";

static EM_GAME_TYPE lastGame()
{
    // Whatever else the profile holds counts as Ludo, so callers deal with two games only.
    return Profile::getGameType() == SnakesAndLadders ? SnakesAndLadders : Ludo;
}

MainLayer::~MainLayer()
{
    // After a change of language the next home screen is already there and uses the same things.
    if (SceneManager::getInstance()->getSceneClassName() != screenName.view)
        LoadingResHelper::getInstance()->removeBonesAtlasData(coinGlint);
}

void MainLayer::bind(LayoutBinder& layout)
{
    layout.registerAs(screenName.view);
    m_evening.bind(layout);
    layout.member("skySprite", m_sky);
    layout.member("upNode", m_upNode);
    layout.member("middleNode", m_middleNode);
    layout.member("downNode", m_downNode);
    layout.member("upLeftNode", m_barGroups[0]);
    layout.member("upRightNode", m_barGroups[1]);
    layout.member("tabsNode", m_barGroups[2]);
    layout.member("barSlice", m_bar);
    layout.member("playerCoinCountLabel", m_coins);
    layout.member("coinSprite", m_coin);
    layout.member("coinAddIconSprite", m_addCoinMark);
    layout.member("addCoinControl", m_addCoinButton);
    layout.member("playerLevelNumLabel", m_level);
    layout.member("playerHeadSprite", m_head);
    layout.member("selfPlayerTrimCCB", m_trim);
    layout.member("playerNationIconSprite", m_flag);
    layout.member("editButtonMarkSprite", m_editMark);
    layout.member("slotButtonCCB", m_coinSlot);
    layout.member("freeCoinsButtonCCB", m_freeCoins);
    layout.member("stuffButtonCellCCB", m_menu);
    layout.member("ludoFestivalButtonCCB", m_festival);
    layout.member("ludoFestivalFlagsNode", m_festivalNodes[0]);
    layout.member("ludoFestivalLightsNode", m_festivalNodes[1]);
    layout.member("toLudoControl", m_toLudo);
    layout.member("toSnakeControl", m_toSnake);
    layout.member("snakeLockSprite", m_snakeLock);
    // Buttons and titles share their index: 0 for the computer, 1 for one device, 2 for online, 3
    // for friends. Keep both lists in the same order.
    layout.member("playVsAIControl", m_modeButtons[0]);
    layout.member("playLocalMultiControl", m_modeButtons[1]);
    layout.member("onLineMultiControl", m_modeButtons[2]);
    layout.member("playWithFriendsControl", m_modeButtons[3]);
    layout.member("Text_homeComputer", m_modeTitles[0]);
    layout.member("Text_homePass", m_modeTitles[1]);
    layout.member("Text_homeOnline", m_modeTitles[2]);
    layout.member("Text_homeFriends", m_modeTitles[3]);
    layout.members("playersOnlineCount%dNode", m_countNodes);
    layout.members("playerOnlineCount%dLabel", m_counts);
    layout.members("mLButtonText%dLabel", m_countTitles);
    layout.member("playWithFriendsFrameSprite", m_friendsFrame);
    layout.member("hotIconNode", m_hotIcon);
    layout.member("rankControl", m_rankTab);
    layout.member("buddiesControl", m_buddiesTab);
    layout.member("trimsControl", m_trimsTab);
    layout.member("shareControl", m_shareTab);
    layout.member("buddiesNoticeMarkSprite", m_buddiesDot);
    layout.member("versionCodeLabel", m_version);

    layout.click("onToLudo", &MainLayer::onToLudo, BNTStauts::Keep);
    layout.click("onToSnake", &MainLayer::onToSnake, BNTStauts::Keep);
    layout.click("onPlayVsAI", &MainLayer::onPlayVsAI);
    layout.click("onPlayLocalMulti", &MainLayer::onPlayLocalMulti);
    layout.click("onOnLineMulti", &MainLayer::onOnLineMulti);
    layout.click("onPlayWithFriends", &MainLayer::onPlayWithFriends);
    layout.click("onAddCoin", &MainLayer::onAddCoin);
    layout.click("onChangePlayerInfoControl", &MainLayer::onChangePlayerInfoControl);
    layout.click("onSelfSetting", &MainLayer::onSelfSetting);
    layout.click("onSettings", &MainLayer::onSettings);
    layout.click("onRank", &MainLayer::onRank);
    layout.click("onBuddies", &MainLayer::onBuddies);
    layout.click("onTrims", &MainLayer::onTrims);
    layout.click("onShare", &MainLayer::onShare, BNTStauts::Keep);
    // Whichever of the two names a timeline calls, the same method asks for the count.
    layout.call("changeNumLudo", &MainLayer::askPlayerCount);
    layout.call("changeNumSnake", &MainLayer::askPlayerCount);
}

void MainLayer::onNodeLoaded()
{
    setHearsKeys(true); // the back key
    // The menu gets the point of the touch and decides for itself whether to fold; the listener
    // returns false and so lays no claim to the touch.
    const auto beside = TouchListener::create(TouchMode::Watch);
    beside->began = [this](const Touch& touch) {
        m_menu->foldUnlessTouched(touch.point);
        return false;
    };
    listen(beside);
    fitToScreen();
    m_evening.show(lastGame()); // it stands still when the search has the same
    // Only this game swaps the picture; for Ludo the one from the layout stays.
    if (lastGame() == SnakesAndLadders)
        m_sky->setFrame("ui/Main/HomeBG_Snake.jpg");
    SoundService::getInstance()->playBackgroundMusic("bg_UI", true);
    // Loaded before the armature below is built from it; the destructor gives it back.
    LoadingResHelper::getInstance()->loadBonesAtlasData(coinGlint);
    if (auto glint = SpriteFactory::getInstance()->getArmatureDisplay("jinbisg", "wait_1")) {
        // Hidden at level 1, the same limit that hideUI uses. It is set here once, while hideUI
        // runs with each initUserData.
        glint->setVisible(OwnAccount::getLevel() > 1);
        m_coin->addChild(glint);
    }
    PlatformService::getInstance()->onEventOneByOne(events::homeSeen, {screenName.view, "1"});
    CoinFlight::follow(m_coins, m_coin);
    const bool hasShop = Channel::isOpenShop();
    // The mark and the button go together: without a shop there is neither a plus to see nor a
    // button to press.
    m_addCoinMark->setVisible(hasShop);
    m_addCoinButton->setEnabled(hasShop);
    // The heights are noted as the layout has them, before initPlayerCount runs.
    for (std::size_t i = 0; i < m_modeTitles.size(); ++i)
        m_titleHeights[i] = m_modeTitles[i]->position().y;
    initPlayerCount();
    m_version->setText(
        Texts::getNameByNode("versionCodeLabel") + " " + PlatformService::getInstance()->getVersionName());
}

// The design is stretched to the screen. Bars keep the screen's width, but on a wide one what lies in them
// keeps its size.
void MainLayer::fitToScreen()
{
    UIUtil::nodeScaleAdjustWithWidth(m_upNode);
    UIUtil::nodeScaleAdjustWithWidth(m_downNode);
    // Undoes the enlargement of the bars: at a scale of 1.25 it is 0.8, and 1.25 * 0.8 is 1 again.
    // At 0.9 the maximum makes it 1, so that nothing is enlarged against a narrow screen.
    const float shrink = 1 / std::max(1.0f, m_downNode->scaleY());
    for (Node* group : m_barGroups)
        group->setScale(shrink);
    // Only the height shrinks, as the width still has to span the screen.
    m_bar->setSize({m_bar->size().width, m_bar->size().height * shrink});
    m_evening.fitToScreen(size(), m_middleNode);
}

void MainLayer::showSnow()
{
    auto* snow = firstChild<Particles>();
    // Snow from an earlier call is used again and restarted, so that a second call does not double
    // it. If the particles cannot be made, the screen simply stays without.
    if (!snow) {
        const auto made = Particles::create("armature/activity/shengdan.plist");
        if (!made)
            return;
        made->setPosition(size().width / 2, size().height / 2);
        addChild(made);
        snow = made.get();
    }
    snow->setVisible(true);
    snow->restart();
}

void MainLayer::onExit()
{
    LayoutLayer::onExit();
    Challenges::removeInvitedDialog();
    StatisticsService::getInstance()->statisticsMainLayer(PageType::Hidden);
    PlatformService::getInstance()->showNorvaneAdSdk(2);
    // Messages must no longer reach a screen that has left the stage.
    unobserveAll(this);
}

// --- The player's things

void MainLayer::initUserData(bool isFromServer)
{
    m_gameType = lastGame();
    showGameType();
    checkPrize();
    updateHead();
    // Without a nation, an id of 0 or less, the flag keeps its present picture.
    if (Profile::getNationId() > 0)
        m_flag->setFrame(StringUtil::getGString("nation_%d.png", Profile::getNationId()));
    m_level->setText(std::to_string(OwnAccount::getLevel()));
    m_trim->setTrimCell(Profile::getTrimId());
    hideUI();
    initGuideHand();
    if (isFromServer) {
        // exchange reads the flag and sets it in one step, so this screen asks once however often
        // the server's data arrive.
        if (!std::exchange(m_prizeTimesAsked, true))
            AccountRequests::sendPrizeVedioTimes(1);
        // While the flag is set, the first data from the server take this branch and clear it;
        // later ones only check the login reward.
        if (std::exchange(s_firstLogin, false)) {
            firstInitData();
            PlayerService::getInstance()->sendOrderData(true);
        } else {
            checkLoginReward(); // midnight has passed
        }
    }
    // Comes last and in both cases, so the dots are also set when no server has answered.
    initRed();
}

void MainLayer::updateHead(const Value& picture)
{
    // The picture is handed over first, so that the frame fetched next can already be made from
    // it.
    HeadPictures::pushUserData(picture);
    m_head->setFrame(HeadPictures::getMyHeadSpriteFrame().get());
}

void MainLayer::checkPrize()
{
    // Holds a bare pointer to this screen, so the cells may call it only as long as the screen
    // lives.
    const auto foldMenu = [this] { fold(); };
    m_coinSlot->initWithData(CoinSlotAndAdCell::CoinSlot, foldMenu);
    m_freeCoins->initWithData(CoinSlotAndAdCell::FreeCoins, foldMenu);
}

void MainLayer::hideUI()
{
    const bool isExperienced = OwnAccount::getLevel() > 1;
    m_editMark->setVisible(isExperienced);
    m_trimsTab->setVisible(isExperienced);
    // Placed only after the visibility is set, since at level 1 the trims tab is missing from the
    // row.
    UIUtil::calculateTheLocation({m_rankTab, m_buddiesTab, m_trimsTab, m_shareTab});
}

void MainLayer::initRed()
{
    // The area and its state travel in one string: mail_1 lights the dot for mail, mail_0 puts it
    // out. Both states are sent, so a dot that is no longer due goes out too.
    const auto tell = [](const char* area, bool isRed) {
        post(messages::updataRed, std::string(area) + (isRed ? "1" : "0"));
    };
    const RedTipData* news = RedDots::getRedTipData();
    const auto* record = OwnAccount::getUserData();
    // One reason is enough: a lottery reward value of 0, or prize videos whose count is not 0.
    tell("reward_", record->getLottReward() == 0 || UiService::getInstance()->getPrizeVideoTimes() != 0);
    // Without any news record there is no mail to tell of, and the dot goes out.
    tell("mail_", news && news->getHaveMail() != 0);
    tell("buddy_", RedDots::hasBuddyNews());
    tell("checkIn_", CheckInDays::isShowReward());
}

// The coin slot and the free coins cell get this as their callback, so a call from them drops the
// wish for the rankings as well.
void MainLayer::fold()
{
    m_wantsRankings = false; // whoever logs in now does it for something else
    m_menu->playTimeline(false);
}
