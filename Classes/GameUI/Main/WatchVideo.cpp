#include "GameUI/Main/WatchVideo.h"

#include "Constants/Events.h"
#include "LibZelkor/ObjectBase/LayoutLayer.h"
#include "Service/Game/SeenVideo.h"
#include "Service/Game/UserDao.h"
#include "Service/Platform/PlatformService.h"

void watchVideo(LayoutLayer* screen)
{
    if (UserDao::getInstance()->getUserData()->getVideoReward() < 1)
        return;
    screen->setIsClick(false);
    PlatformService::getInstance()->onEventOneByOne(events::videoAskedFor, {"vedio", "1"});
    PlatformService::getInstance()->playAD(
        RewardedVideo, "sp_002", [screen = WeakPtr<LayoutLayer>(screen)](CallBackStatus status) {
            if (status == CallBackStatus::Success) {
                PlatformService::getInstance()->onEventOneByOne(events::videoRewarded, {"vedio", "1"});
                SeenVideo::claim();
            }
            if (screen)
                screen->setIsClick(true);
        });
}
