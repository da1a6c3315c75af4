/*
 * Waits for an online game to start. Entering subscribes to the start message, reports the player
 * as ready and sets up a single notice for a long wait; the start message then runs remove, which
 * tells the others and closes the dialog.
 */
#include "GameUI/BaseLayer/WaitDialog.h"

#include "Constants/Events.h"
#include "Data/Messages.h"
#include "GameUI/Main/NetLoadingDialog.h"
#include "Service/Game/GameRequests.h"
#include "Service/Game/GameService.h"
#include "Service/Game/Rejoining.h"
#include "Service/Game/SoundService.h"
#include "Service/Platform/PlatformService.h"

static void report(int event, const char* what)
{
    const std::string mode = std::to_string(GameService::getInstance()->getGameMode());
    PlatformService::getInstance()->onEventOneByOne(event, {what, mode});
}

void WaitDialog::onEnter()
{
    LayoutDialog::onEnter();
    NetLoadingDialog::appearLate(*this);
    // Subscribed before the ready request goes out, so a quick answer is not missed.
    observe(this, messages::onlineGameStart, &WaitDialog::remove);
    GameRequests::sendReadyRequent();
    once("WaitDialog", 8, [this] { reportLongWait(); });
}

void WaitDialog::reportLongWait()
{
    report(events::matchBegins, "2");
    GameRequests::sendWaitLongtime();
}

void WaitDialog::remove()
{
    unobserve(this, messages::onlineGameStart);
    report(events::matchBegins, "1");
    if (Rejoining::getIsReConnSucc())
        report(events::lostGame, "2");
    // Cleared after the check above, so the next start is not reported as a rejoined game.
    Rejoining::setIsReConnSucc(false);
    post(messages::allPlayerEnter);
    SoundService::getInstance()->playEffect("yx_StartGame");
    // Comes last because it may destroy the dialog.
    removeFromParent();
}
