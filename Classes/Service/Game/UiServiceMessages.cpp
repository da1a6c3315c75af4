/*
 * Shows short notices and loading overlays over the current scene. Texts wait in m_messageQueue
 * and are taken out one per timer; overlays are known by their tag, which showLoading uses to add,
 * find and remove them. loadUntil joins an overlay to a message and ends both the overlay and the
 * observing when the answer comes.
 */
#include "Service/Game/CommandHandler.h"
#include "Service/Game/Screens.h"
#include "Service/Game/UiService.h"
#include "stage/Notifications.h"
#include "stage/Timers.h"

namespace {

// A lost reply must not lock the screen: an overlay goes by itself.
float longestLoading(int tag) { return tag == RoomLinkLoading ? 10 : 5; }

} // namespace

void UiService::showCommonDialog(const std::string& text, float seconds, EM_DIALOG_CLOSE_TYPE type)
{
    // Found anywhere in the text, the English sentence is replaced by the notice in the player's
    // language.
    bool offline = text.find("No internet connection!") != text.npos;
    std::function<void()> onClose;
    if (type == EM_DIALOG_CLOSE_TYPE::OfferVideo)
        onClose = [] { UiService::getInstance()->offerVideoCoins(); };
    screens::notice(offline ? getNameByNode("noInternet") : text, seconds, std::move(onClose));
}

// Without showNow the text waits until showMassageWithQueue is called.
void UiService::addMassageQueue(const std::string& text, bool showNow)
{
    m_messageQueue.push_back(text);
    if (showNow)
        showMassageWithQueue();
}

bool UiService::checkOnline()
{
    const bool isOnline = CommandHandler::getInstance()->isConnected();
    if (!isOnline)
        addMassageQueue(getNameByNode("key2"), true);
    return isOnline;
}

void UiService::showMassageWithQueue()
{
    constexpr float seconds = 5;
    if (m_messageQueue.empty())
        return;
    timers::once(this, "showMassageWithQueue", 0, [this] {
        // Taken out of the queue before the dialog opens, so a text added meanwhile cannot be
        // mistaken for this one.
        std::string text = std::move(m_messageQueue.front());
        m_messageQueue.pop_front();
        showCommonDialog(text, seconds);
    });
}

void UiService::showLoading(bool show, const std::string& text, int tag)
{
    auto* scene = Stage::get().scene();
    if (!scene)
        return;
    if (!show) {
        scene->removeChildByTag(tag);
        return;
    }
    // An overlay with this tag keeps its text and its running time limit.
    if (scene->child(tag))
        return;
    if (auto* overlay = screens::loading(text, tag))
        overlay->once("timeOut", longestLoading(tag), [overlay] { overlay->removeFromParent(); });
}

// The message is held as a view, so its characters must outlive the wait. The time limit removes
// just the overlay: a late answer is still heard.
void UiService::loadUntil(std::string_view message, Node* screen, Observer onAnswer, int tag)
{
    showLoading(true, {}, tag);
    notifications::observe(screen, message, [this, message, screen, onAnswer, tag](const Value& answer) {
        showLoading(false, {}, tag);
        // Unobserving may destroy this lambda and its captures, so the callback is copied first.
        const auto hear = onAnswer; // this observer ends here
        notifications::unobserve(screen, message);
        hear(answer);
    });
    constexpr float soon = 0.2f;
    if (Node* overlay = Stage::get().scene()->child(tag)) // nobody waits any more
        overlay->every("screenLeft", soon, [overlay, waiting = WeakPtr<Node>(screen)](float) {
            if (!waiting || !waiting->isOnStage())
                overlay->removeFromParent();
        });
}
