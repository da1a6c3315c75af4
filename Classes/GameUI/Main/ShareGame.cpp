/*
 * Hands a text and the channel's link to the platform for sharing. A shared room code expects no
 * answer. For a shared game the screen's clicks are paused, and a successful answer reports the
 * share, asks the server for the prize and may show it.
 */
#include "GameUI/Main/ShareGame.h"

#include "Constants/Events.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "Service/Game/AccountRequests.h"
#include "Service/Game/Notices.h"
#include "Service/Game/Screens.h"
#include "Service/Game/ShareTexts.h"
#include "Service/Platform/Channel.h"
#include "Service/Platform/PlatformService.h"

static void getPrize(const char* place, bool isShown)
{
    PlatformService::getInstance()->onEventOneByOne(events::shareDone, {"share", place});
    AccountRequests::sendShareWatchVedio(0);
    if (isShown && Notices::checkOnline())
        screens::coinsWon(0, SharePrize); // else the coins come with the line
}

static std::string link() { return GMConfigData::getDataByPropertyKey("shareUrl" + Channel::getChannelId()); }

void shareRoomCode(const std::string& roomCode)
{
    const std::string text = sharetexts::room(roomCode);
    PlatformService::getInstance()->onEventOneByOne(events::gameShared, {"share", "1"});
    PlatformService::getInstance()->toShare(0, text, text, link(), {});
}

void shareGame(LayoutLayer* screen, const char* place)
{
    constexpr float patience = 5; // a share sheet need not tell how it was left
    screen->pauseClicks(patience);
    auto* platform = PlatformService::getInstance();
    platform->onEventOneByOne(events::gameShared, {"share", "1"});
    const std::string text = sharetexts::game();
    // The screen may be closed before the answer comes, hence the weak pointer. `place` is kept as
    // a bare pointer, so callers must pass a string that lives on, such as a literal.
    platform->toShare(
        0, text, text, link(), [screen = WeakPtr<LayoutLayer>(screen), place](CallBackStatus status) {
            if (status == CallBackStatus::Success)
                getPrize(place, bool(screen));
            // Any answer, not just success, gives the clicks back before the five seconds are
            // over.
            if (screen)
                screen->endClickPause();
        });
}
