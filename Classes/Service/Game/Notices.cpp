/*
 * Shows passing messages, loading overlays and the level-up dialog. Queued texts are taken from
 * the front one at a time by a timer, while other notices go straight to the screen. An overlay is
 * found again by its tag in the current scene and leaves when it is hidden, when its time is up
 * or, if a screen waits for an answer, when that screen goes. The queue object also owns the
 * timers for texts and level-ups.
 */
#include "Service/Game/Notices.h"

#include "Data/Texts.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Game/Screens.h"
#include "Service/Platform/Channel.h"
#include "stage/Stage.h"
#include "stage/Timers.h"

#include <deque>

namespace {

constexpr const char* levelUpTimer = "LevelUpDialog";

// A lost reply must not lock the screen: an overlay goes by itself.
float longestLoading(int tag) { return tag == RoomLinkLoading ? longestWayToRoom : 5; }

// Texts that wait for their turn.
struct Queue : Ref {
    std::deque<std::string> texts; // oldest first
};
// One shared object, made on first use. It is a Ref because the timers below hang on it.
Queue& queue()
{
    static const RefPtr<Queue> queue = makeRef<Queue>();
    return *queue;
}

void offerVideoCoins() // when the player has free videos left
{
    if (OwnAccount::getUserData()->getVideoReward() && Channel::isShowRewardVideo())
        screens::reminder(VideoCoins);
}

} // namespace

void Notices::showCommonDialog(const std::string& text, float seconds, EM_DIALOG_CLOSE_TYPE type)
{
    // Whoever says this in English says it in the player's language.
    const bool isOffline = text.find("No internet connection!") != text.npos;
    std::function<void()> onClose;
    // The offer runs when the notice closes, so the player's free videos are looked up then and
    // not when the text appears.
    if (type == EM_DIALOG_CLOSE_TYPE::OfferVideo)
        onClose = offerVideoCoins;
    screens::notice(isOffline ? Texts::getNameByNode("noInternet") : text, seconds, std::move(onClose));
}

void Notices::addMassageQueue(const std::string& text, bool showNow)
{
    queue().texts.push_back(text);
    if (showNow)
        showMassageWithQueue();
}

void Notices::tellLineLost() { addMassageQueue(Texts::getNameByNode(Texts::lineLost), true); }

bool Notices::checkOnline()
{
    const bool isOnline = CommandHandler::getInstance()->isConnected();
    if (!isOnline)
        tellLineLost();
    return isOnline;
}

bool Notices::checkInternet()
{
    // Unlike checkOnline, this shows its text at once for 2 seconds and leaves the queue alone.
    const bool isOnline = CommandHandler::getInstance()->isConnected();
    if (!isOnline)
        showCommonDialog(Texts::getNameByNode("noInternet"), 2);
    return isOnline;
}

void Notices::showMassageWithQueue()
{
    constexpr float seconds = 5;
    if (queue().texts.empty())
        return;
    // Each firing takes one text off the queue before showing it; later ones stay until
    // showMassageWithQueue is called again.
    timers::once(&queue(), "show", 0, [] {
        std::string text = std::move(queue().texts.front());
        queue().texts.pop_front();
        showCommonDialog(text, seconds);
    });
}

void Notices::showLoading(bool show, const std::string& text, int tag)
{
    auto* scene = Stage::get().scene();
    if (!scene)
        return;
    if (!show) {
        scene->removeChildByTag(tag);
        return;
    }
    // A second request under the same tag keeps the first overlay with its text, and the time
    // limit is not started afresh.
    if (scene->child(tag))
        return;
    if (auto* overlay = screens::loading(text, tag))
        overlay->once("timeOut", longestLoading(tag), [overlay, tag] {
            if (tag == FestivalLoading) // nothing else would tell why it does not open
                tellLineLost();
            overlay->removeFromParent();
        });
}

void Notices::loadUntil(std::string_view message, Node* screen, Observer onAnswer, int tag)
{
    showLoading(true, {}, tag);
    notifications::observe(screen, message, [message, screen, onAnswer, tag](const Value& answer) {
        showLoading(false, {}, tag);
        // Unobserving may destroy this closure with its captured handler, so a copy is taken
        // first. The handler runs last, so that it can call showLoadingUntil again for the same
        // message without its new observer being removed here.
        const auto hear = onAnswer; // this observer ends here
        notifications::unobserve(screen, message);
        hear(answer);
    });
    constexpr float soon = 0.2f;
    // The overlay belongs to the scene and would outlive the screen. Every 0.2 seconds it checks
    // through a weak pointer, which stays valid to ask even after the screen is destroyed.
    if (Node* overlay = Stage::get().scene()->child(tag)) // nobody waits any more
        overlay->every("screenLeft", soon, [overlay, waiting = WeakPtr<Node>(screen)](float) {
            if (!waiting || !waiting->isOnStage())
                overlay->removeFromParent();
        });
}

void Notices::showLevelUpDialog(int level, int type)
{
    constexpr float afterTheCoins = 0.8f;
    // The timer has a name so that isLevelUpDue can also report the 0.8 seconds before the dialog
    // opens.
    timers::once(&queue(), levelUpTimer, afterTheCoins, [level, type] { screens::levelUp(level, type); });
}

bool Notices::isLevelUpDue() { return screens::levelUp.shown() || timers::isPending(&queue(), levelUpTimer); }
