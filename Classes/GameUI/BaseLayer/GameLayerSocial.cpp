/*
 * Handles what goes on around the game itself: chat, gifts, profiles, auto-play, vibration and the
 * back key. The messages observed in observeSocial bring in chat, gifts and changes of auto-play,
 * while the other handlers answer the user's own touches. Auto-play rests on two flags:
 * m_isAutoPlaying tells whether it runs, and m_canAutoPlay locks the switch after onAutoplay or a
 * throw until delayCanAutoPlay frees it. autoGame settles both when a change is reported.
 */
#include "GameUI/BaseLayer/GameLayer.h"

#include "Constants/Events.h"
#include "Data/AutoGameNet.h"
#include "Data/GiftValue.h"
#include "Data/MessageValue.h"
#include "Data/Messages.h"
#include "Data/UserSettings.h"
#include "GameUI/BaseLayer/EffectSprite.h"
#include "GameUI/BaseLayer/KickPlayerDialog.h"
#include "GameUI/BaseLayer/LocalCurrentRankingDialog.h"
#include "GameUI/FlyLayer/FlyGameCell.h"
#include "GameUI/Gift/GiftListDialog.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "Service/Game/Buddies.h"
#include "Service/Game/Dialogs.h"
#include "Service/Game/GameRequests.h"
#include "Service/Game/GameService.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "Service/Game/UiService.h"
#include "Service/Platform/PlatformService.h"
#include "controls/Button.h"

static GameService& game() { return *GameService::getInstance(); }

void GameLayer::observeSocial()
{
    observe(this, messages::showChat, &GameLayer::showChat);
    observe(this, messages::getGift, &GameLayer::getGift);
    observe(this, messages::playerAutoGame, &GameLayer::autoGame);
    observe(this, messages::flushGold, [this] { updateUserGold(0); });
}

// --- Chat

void GameLayer::onSendMessage()
{
    const std::string text = m_chatBox.take();
    if (text.empty())
        return;
    GameRequests::sendMessage(text);
    PlatformService::getInstance()->onEventOneByOne(events::saidAtTable, {"2", "1"});
}

void GameLayer::showChat(const MessageValue& message)
{
    constexpr int bubbleTag = 101, lowerRight = 4;
    const PlayerData* speaker = game().getPlayerData(message.getFromPlayerNum());
    if (!speaker)
        return;
    Node* place = at(m_bubblePlaces, speaker->getDirection());
    // The tag keeps it to one bubble at each seat: the last one goes before the next is made.
    place->removeChildByTag(bubbleTag);
    Button* chatButton = m_chatButtons[isDuel() ? 0 : 1]; // beneath the user's own bubble
    const bool isBeside = isDuel() && speaker->getDirection() != OwnDirection; // both sit below the board
    auto* bubble = screens::speechBubble(place, isBeside ? lowerRight : int(speaker->getDirection()),
        message.getMessage(), [chatButton] { chatButton->setVisible(true); });
    if (!bubble)
        return;
    bubble->setTag(bubbleTag);
    // The user's own bubble takes the place of the chat button, and the callback handed to the
    // bubble brings the button back.
    chatButton->setVisible(speaker != game().getMyPlayerData());
}

void GameLayer::onChatList()
{
    const bool isAmongFriends = Buddies::getHaveFriendInGame() > 0;
    screens::tableChat(isAmongFriends ? OwnWords : Phrases);
}

// --- Gifts

void GameLayer::getGift(const GiftValue& gift)
{
    const PlayerData* giver = game().getPlayerData(gift.getFromPlayerNum());
    const PlayerData* taker = game().getPlayerData(gift.getToPlayerNum());
    // Both players must still be known to the game, and the id must lie between 1 and
    // GiftValue::kinds, since it picks the animation below.
    if (!giver || !taker || gift.getGiftId() < 1 || gift.getGiftId() > GiftValue::kinds)
        return;
    const Node* from = at(m_giftPlaces, giver->getDirection());
    const Node* to = at(m_giftPlaces, taker->getDirection());
    const auto present = EffectSprite::create(GiftEffect, from->position());
    if (!present)
        return;
    // The present starts and ends at the positions of the two gift places, so both must share the
    // parent it is added to.
    from->parent()->addChild(present, 1000);
    present->playAnimationByType(gift.getGiftId());
    present->setScale(0.5f);
    // The flight takes 1 second while the present swells from 0.5 to 0.75 and back; then 0.2, 0.2,
    // 1 and 0.3 seconds follow, 2.7 in all, before it is destroyed.
    present->run(
        action::sequence(action::together(action::moveTo(1, to->position()),
                             action::sequence(action::scaleTo(0.5f, 0.75f), action::scaleTo(0.5f, 0.5f))),
            action::scaleTo(0.2f, 0.75f), action::scaleTo(0.2f, 0.5f), action::fadeOut(1),
            action::scaleTo(0.3f, 0.1f),
            action::callWith([](Node* arrived) { static_cast<EffectSprite*>(arrived)->toDestroy(); })));
}

void GameLayer::onGiftList(Ref* sender)
{
    // The button's tag is the seat it belongs to, and an empty seat opens nothing.
    const PlayerData* player = playerAt(static_cast<Node*>(sender)->tag());
    if (player)
        SceneManager::open<GiftListDialog>(player->getPlayerNum());
}

void GameLayer::onPlayerStats(Ref* sender)
{
    // The profile may call back after this layer is gone, hence the weak pointer; the number is
    // kept rather than the record, and updateHead looks the player up afresh.
    if (PlayerData* player = playerAt(static_cast<Node*>(sender)->tag()))
        screens::profileAtTable(player, [self = WeakPtr<GameLayer>(this), number = player->getPlayerNum()] {
            if (self)
                self->updateHead(number);
        });
}

// --- Auto-play: the server plays for the user, who can only end it

void GameLayer::onAutoplay()
{
    const PlayerData* user = game().getMyPlayerData();
    if (!m_canAutoPlay || !user || user->getIsWin())
        return;
    // Locked before the request goes out, so that a second tap cannot flip the state again before
    // delayCanAutoPlay frees it.
    m_canAutoPlay = false;
    m_isAutoPlaying = !m_isAutoPlaying;
    PlatformService::getInstance()->onEventOneByOne(
        events::autoPlay, {"autoPlay", m_isAutoPlaying ? "1" : "0"});
    UiService::getInstance()->toAutoGame(m_isAutoPlaying);
}

void GameLayer::autoGame(const AutoGameNet& change)
{
    const PlayerData* user = game().getMyPlayerData();
    FlyGameCell* board = game().getFlyGameCell();
    if (!board || !user || change.getPlayerNum() != user->getPlayerNum() || user->getIsWin())
        return;
    // What is reported counts here, not what onAutoplay assumed, and the switch opens 2 seconds
    // later.
    m_isAutoPlaying = change.getAutoStates() != 0;
    board->setAutoGame(user->getDirection(), m_isAutoPlaying);
    m_autoplayButton->setVisible(m_isAutoPlaying);
    delayCanAutoPlay(2);
}

void GameLayer::delayCanAutoPlay(float seconds)
{
    once("DelayAutoPlay", seconds, [this] { m_canAutoPlay = true; });
}

void GameLayer::endAutoPlay()
{
    // m_isAutoPlaying is left as it is: autoGame clears it once the change is reported.
    if (!m_canAutoPlay || !m_isAutoPlaying)
        return;
    PlatformService::getInstance()->onEventOneByOne(events::autoPlay, {"autoPlay_base", "0"});
    UiService::getInstance()->toAutoGame(false);
}

// Every touch leaves a mark. One on the own base or dice ends auto-play.
void GameLayer::watchTouches()
{
    const auto watcher = TouchListener::create(TouchMode::Watch);
    watcher->began = [](const Touch&) { return true; };
    watcher->ended = [this](const Touch& touch) {
        EffectSprite::playOnce(TouchEffect, m_middleNode, touch.pointIn(*m_middleNode));
        // Compares in the node's own coordinates, from its corner at 0,0 to its size; a missing
        // node holds nothing.
        const auto holds = [&touch](const Node* node) {
            return node && Rect{{}, node->size()}.contains(touch.pointIn(*node));
        };
        const FlyGameCell* board = game().getFlyGameCell();
        if (holds(m_throwButtons[0]) || (board && holds(board->getBase(OwnDirection))))
            endAutoPlay();
    };
    listen(watcher);
}

// --- Vibration

void GameLayer::initTremble()
{
    m_isTrembling = settings::number(settings::vibration, GMConfigData::getIntForKey("trembleStatus")) != 0;
    m_trembleOff->setVisible(!m_isTrembling);
}

void GameLayer::onTremble()
{
    const int status = m_isTrembling ? 0 : 1;
    PlatformService::getInstance()->onEventOneByOne(
        events::settingFlipped, {"Tremble", std::to_string(status)});
    settings::save(settings::vibration, status);
    // Reads back the value just saved, so the flag and the picture follow the setting.
    initTremble();
    endAutoPlay();
}

void GameLayer::phoneVibration()
{
    // Vibrates just when the user has to act: not around a shared device, in another's turn or
    // under auto-play.
    if (m_gameMode != PassAndPlay && game().isMyTurn() && !m_isAutoPlaying && m_isTrembling)
        once("phoneVibration", 0.1f, [] { PlatformService::getInstance()->phoneVibration(); });
}

// --- Dialogs

void GameLayer::onKickOut() { SceneManager::open<KickPlayerDialog>(); }

void GameLayer::onLocalScoreRank() { SceneManager::open<LocalCurrentRankingDialog>(); }

void GameLayer::onQuit() { Dialogs::showExitDialog(); }

bool GameLayer::onKeyReleased(Key key)
{
    if (key != Key::Back)
        return false;
    const auto* views = SceneManager::getInstance();
    const LayoutLayer* lesson = screens::guide.shown();
    if (lesson && views->getCurClassName() == lesson->getClassName()) // it goes on until it is over
        return true;
    // With a view open the base class answers the key; the exit dialog comes only when the table
    // lies free.
    if (views->isHaveViewData())
        return LayoutLayer::onKeyReleased(key);
    onQuit();
    return true;
}
