#include "Service/Game/UiService.h"

#include "Constants/ChannelIds.h"
#include "Data/Messages.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/SoundService.h"
#include "Service/Platform/PlatformService.h"
#include "controls/Button.h"

#include <algorithm>

UiService* UiService::getInstance()
{
    static RefPtr<UiService> service(new UiService);
    return service;
}

UiService::UiService() { observe(this, messages::changeUrlSuccess, &UiService::changeUrlSuccess); }

void UiService::initServiceEnd()
{
    CommandHandler::getInstance()->init();
    Button::setSoundPlayer([](const std::string& name) { SoundService::getInstance()->playEffect(name); });
    if (isOpenShop())
        PlatformService::getInstance()->getShopInfo();
    PlayerService::getInstance()->initSwitchData();
}

std::string UiService::getChannelId() const { return PlatformService::getInstance()->queryChannelId(); }

bool UiService::checkChannelId(std::string_view id) const { return !id.empty() && getChannelId() == id; }

int UiService::getChannelIdIdx() const
{
    return Value(GMConfigData::getStringValue("Channel", getChannelId(), "channelId")).toInt();
}

bool UiService::isOpenShop() const
{
    return Value(GMConfigData::getStringValue("Channel", getChannelId(), "isNotOpenShop")).toInt() != 1;
}

bool UiService::isFarsend() const { return getChannelId().find(CHANNEL_FARSEND) != std::string::npos; }

bool UiService::isShowRewardVideo() const { return !isFarsend(); }

bool UiService::isStartFestival() const
{
    constexpr int festival = 35; // the server's switch
    return PlayerService::getInstance()->isOpenBySwitch(festival);
}
