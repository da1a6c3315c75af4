#include "GameUI/Main/WatchVideo.h"

#include "LibZelkor/ObjectBase/LayoutLayer.h"
#include "Service/Game/AccountRequests.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Platform/PlatformService.h"

void watchVideo(LayoutLayer* screen, const VideoOffer& offer, std::function<void()> onSeen)
{
    screen->setIsClick(false);
    PlatformService::getInstance()->onEventOneByOne(offer.askedFor, {"vedio", "1"});
    PlatformService::getInstance()->playAD(RewardedVideo, offer.placement,
        [screen = WeakPtr<LayoutLayer>(screen), seen = offer.seen, onSeen = std::move(onSeen)](
            CallBackStatus status) {
            if (screen)
                screen->setIsClick(true);
            if (status != CallBackStatus::Success)
                return;
            PlatformService::getInstance()->onEventOneByOne(seen, {"vedio", "1"});
            onSeen();
        });
}

void watchVideo(LayoutLayer* screen)
{
    if (OwnAccount::getUserData()->getVideoReward() > 0)
        watchVideo(screen, videoForCoins, [] { AccountRequests::sendWatchVedio(); });
}
