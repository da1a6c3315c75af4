/*
 * Shows how a game ended and leads on from there. A winner gets celebrate with music, confetti and
 * fireworks, others get regret; both start a timeline, and clicks are refused until one has ended.
 * Coins are counted up meanwhile, and a touch can cut that short. The ways on are home or another
 * game, where an online match looks for new rivals and other modes replay in place.
 */
#include "GameUI/WinAndLose/ResultDialog.h"

#include "Data/Messages.h"
#include "Data/Texts.h"
#include "GameUI/BaseLayer/EffectSprite.h"
#include "GameUI/Main/ShareGame.h"
#include "Service/Game/Buddies.h"
#include "Service/Game/Dialogs.h"
#include "Service/Game/GameRequests.h"
#include "Service/Game/GameService.h"
#include "Service/Game/Notices.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/SoundService.h"
#include "Service/Platform/PlatformService.h"
#include "Service/Platform/StatisticsService.h"
#include "base/Random.h"
#include "draw/Particles.h"

static GameService& game() { return *GameService::getInstance(); }

void ResultDialog::bind(LayoutBinder& layout)
{
    layout.member("panelNode", m_panel);
    layout.member("groundSlice", m_ground);
    layout.member("bodyNode", m_body);
    layout.member("footerNode", m_footer);
    layout.member("youWinLabel", m_title);
    layout.member("othersWinLabel", m_othersTitle);
    layout.member("winCoinsNode", m_coinsNode);
    layout.member("winCoinCountLabel", m_coins);
    layout.member("fireworksNode", m_fireworksNode);
    layout.members("particle0%dParticle", m_confetti);
    layout.member("homeControl", m_homeButton);
    layout.member("continueControl", m_continueButton);
    layout.member("onlyHomeControl", m_onlyHomeButton);
    layout.click("onBackToMenu", &ResultDialog::onBackToMenu);
    layout.click("onContinue", &ResultDialog::onContinue);
    layout.click("onShare", &ResultDialog::onShare, BNTStauts::Keep);
}

void ResultDialog::onNodeLoaded()
{
    closeWith("onBackToMenu");
    setIsClick(false); // until it has come in: the fingers are still at the dice
    showWaysOn(false);
}

// A room of friends ends with its game.
void ResultDialog::showWaysOn(bool goesOn)
{
    const bool canRepeat = game().getGameMode() != FriendsRoom;
    m_homeButton->setVisible(canRepeat || goesOn);
    m_continueButton->setVisible(canRepeat && !goesOn);
    m_onlyHomeButton->setVisible(!canRepeat && !goesOn);
}

void ResultDialog::onTimelineEnded(const std::string&)
{
    setIsClick(true);
    showAdvertisement();
}

void ResultDialog::showAdvertisement()
{
    // The timer hangs on the scene, not on this dialog, so closing the dialog within the 0.8
    // seconds does not take it along.
    if (auto* scene = Stage::get().scene())
        scene->once(
            "show_CP003", 0.8f, [] { PlatformService::getInstance()->playAD(Interstitial, "cp_003"); });
}

// Takes a node out and closes the panel up. For a height of 80 the nodes below rise by 80, the
// ground loses 80, and the panel sinks by 40 to stay centred.
void ResultDialog::closeGap(Node* unused, std::initializer_list<Node*> below)
{
    const float height = unused->size().height;
    unused->setVisible(false);
    for (Node* node : below)
        node->setPosition(node->position() + Vec2{0, height});
    m_ground->setSize({m_ground->size().width, m_ground->size().height - height});
    m_panel->setPosition(m_panel->position() - Vec2{0, height / 2});
}

// --- Coins, counted up once they are seen

void ResultDialog::showCoins(int coins, std::initializer_list<Node*> below)
{
    m_coinsWon = coins;
    // Without coins there is nothing to count, so their line goes and the nodes below move up.
    if (coins <= 0)
        return closeGap(m_coinsNode, below);
    m_coins->setText("0");
    constexpr float untilSeen = 1.1f;
    once("countCoins", untilSeen, [this] { countCoins(); });
}

void ResultDialog::countCoins()
{
    // Static, because std::min takes it by reference and the lambda does not capture it.
    static constexpr float whole = 0.5f;
    // Waiting and counting share one name, so a single cancel ends whichever is running. The text
    // follows the time passed: of 200 coins, 100 stand there after 0.25 seconds. The cut to the
    // whole time makes the last number exact.
    every("countCoins", 0, [this, passed = 0.0f](float seconds) mutable {
        passed = std::min(whole, passed + seconds);
        m_coins->setText(std::to_string(int(std::lround(float(m_coinsWon) * passed / whole))));
        if (passed >= whole)
            cancel("countCoins");
    });
}

// --- Fireworks

void ResultDialog::onTouchEnded(const Touch&)
{
    // With no timeline running there is nothing left to hurry.
    if (!timelines() || timelines()->running().empty())
        return;
    playTimeline("TlStands"); // puts all that moves where it was going
    // The final sum must be written here, since the cancel below may stop the count anywhere, or
    // before it has begun.
    m_coins->setText(std::to_string(m_coinsWon));
    cancel("countCoins");
}

std::string ResultDialog::winsText(const std::string& name)
{
    return Texts::getNameByNode("Text_wins", name);
}

void ResultDialog::regret(const std::string& title)
{
    m_othersTitle->setText(title);
    playTimeline("TlLoseIn");
}

void ResultDialog::celebrate(const std::string& title)
{
    m_title->setText(title);
    SoundService::getInstance()->stopAllEffect(); // the last pawn's tune is in another key
    SoundService::getInstance()->playEffect("yx_Victory");
    for (Particles* confetti : m_confetti)
        confetti->restart();
    playTimeline("TlWinIn");
    showWinParticle();
    // The first fireworks have gone up just before; these follow each second.
    every("showWinParticle", 1, [this](float) { showWinParticle(); });
}

void ResultDialog::showWinParticle()
{
    constexpr int colours = 6;
    const Size sky = m_fireworksNode->size();
    // One to three bursts at random places within the node, each in one of six colours.
    for (int bursts = random::number(1, 3); bursts > 0; --bursts) {
        const Vec2 place{random::fraction() * sky.width, random::fraction() * sky.height};
        auto* burst =
            EffectSprite::playOnce(FireworksEffect, m_fireworksNode, place, random::number(1, colours));
        if (!burst)
            return;
        // The bang comes from an event in the animation itself, so the sound falls together with
        // the burst and not with its start.
        burst->getArmatureDisplay()->onEvent(
            "bang", [](AnimationEvent event, Armature*, const std::string&, const std::string&) {
                if (event == AnimationEvent::Frame)
                    SoundService::getInstance()->playEffect(
                        random::number(1, 2) == 1 ? "yx_Fireworks" : "yx_Fireworks2");
            });
    }
}

// --- The ways on

void ResultDialog::onBackToMenu()
{
    game().statisticsSettlementLayer(PageType::Hidden);
    // The server is told before the game is left; a game on one device has no room to quit.
    if (game().isOnline())
        GameRequests::sendQuitGameRoom();
    game().leaveTheGame();
}

void ResultDialog::onContinue()
{
    // A match alone needs the connection to go on. Without it the dialog stays as it is, and the
    // page is not yet reported as hidden.
    const bool isMatch = game().getGameMode() == OnlineMatch;
    if (isMatch && !Notices::checkInternet())
        return;
    game().statisticsSettlementLayer(PageType::Hidden);
    if (isMatch)
        searchNewRivals();
    else
        game().replayGame();
}

// The match is over for the server: the same stake and rules again, in another room.
void ResultDialog::searchNewRivals()
{
    const RoomInfo* room = game().getRoomInfo();
    if (!room)
        return onBackToMenu();
    // The old room is quit before a new one is asked for, and the wait for enterRoom is set up
    // before the request that brings it.
    GameRequests::sendQuitGameRoom();
    Notices::showLoadingUntil(messages::enterRoom, this, &ResultDialog::enterRoom);
    GameRequests::enterNetRoom(
        game().getRealNum(), room->getIndex(), game().getGameType(), OnlineMatch, "", 0);
}

void ResultDialog::enterRoom()
{
    // Everything the search needs is read before gameDestroy takes the game down. Without an own
    // player the colour falls back to 0.
    const int count = game().getRealNum(), stake = game().getRoomInfo()->getIndex();
    const PlayerData* user = game().getMyPlayerData();
    const int color = user ? user->getColorIndex() : 0;

    game().gameDestroy(RestartInPlace);
    Dialogs::showOnlineSearchLayer(count, stake, game().getGameType(), OnlineMatch, color);
}

// --- Buddies, and coins for telling others

bool ResultDialog::canBecomeBuddy(const PlayerData& player)
{
    constexpr int buddy = 1;
    // Buddies are found among online opponents: the player's own seat and those who are friends
    // already are left out.
    return game().isOnline() && player.getDirection() != OwnDirection && player.getIsFriend() != buddy;
}

void ResultDialog::addBuddy(Button* button, const std::string& playerId)
{
    if (!Buddies::hasRoomForBuddy())
        return;
    Buddies::addOrDelFriend(playerId, AddBuddy);
    // Disabled after the request, so it cannot be sent twice from this button; with no room for a
    // buddy the button stays usable.
    button->setEnabled(false);
}

void ResultDialog::onShare() { shareGame(this, "winAndLose"); }
