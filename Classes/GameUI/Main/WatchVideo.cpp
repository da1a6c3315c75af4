/*
 * Plays a rewarded video and runs onSeen only when it is reported a success. The screen's clicks
 * are paused for up to ten seconds, or until the result comes if that is sooner. One wish is kept
 * for the whole game, so a new request replaces an unanswered one.
 */
#include "GameUI/Main/WatchVideo.h"

#include "LibZelkor/ObjectBase/LayoutLayer.h"
#include "Service/Game/AccountRequests.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Platform/PlatformService.h"

// What the player wants now. An earlier video that nobody has told of may never have been shown.
static PlatformService::Done wish;

void watchVideo(LayoutLayer* screen, const VideoOffer& offer, std::function<void()> onSeen)
{
    constexpr float patience = 10;
    screen->pauseClicks(patience);
    PlatformService::getInstance()->onEventOneByOne(offer.askedFor, {"vedio", "1"});
    // The screen is held weakly because it may be gone by the time the video ends.
    wish = [screen = WeakPtr<LayoutLayer>(screen), seen = offer.seen, onSeen = std::move(onSeen)](
               CallBackStatus status) {
        if (screen)
            screen->endClickPause();
        if (status != CallBackStatus::Success)
            return;
        PlatformService::getInstance()->onEventOneByOne(seen, {"vedio", "1"});
        onSeen();
    };
    // wish is emptied before it is called, so whatever onSeen starts can set a new one.
    PlatformService::getInstance()->playAD(
        RewardedVideo, offer.placement, [](CallBackStatus status) { std::exchange(wish, {})(status); });
}

void watchVideo(LayoutLayer* screen)
{
    if (OwnAccount::getUserData()->getVideoReward() > 0)
        watchVideo(screen, videoForCoins, [] { AccountRequests::sendWatchVedio(); });
}
