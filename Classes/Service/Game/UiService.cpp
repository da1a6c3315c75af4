#include "Service/Game/UiService.h"

#include "Service/Game/PlayerService.h"
#include "Service/Platform/PlatformService.h"
#include "base/Log.h"

#include <algorithm>

UiService* UiService::getInstance()
{
    static RefPtr<UiService> service(new UiService);
    return service;
}

UiService::UiService() { initLanguageList(); }

std::string UiService::getChannelId() const { return PlatformService::getInstance()->queryChannelId(); }

bool UiService::checkChannelId(std::string_view id) const { return !id.empty() && getChannelId() == id; }

bool UiService::isStartFestival() const
{
    constexpr int festival = 35; // the server's switch
    return PlayerService::getInstance()->isOpenBySwitch(festival);
}

std::string UiService::fillIn(std::string text, const Value& value)
{
    std::size_t hole = std::min(text.find("%d"), text.find("%s"));
    if (hole != std::string::npos)
        text.replace(hole, 2, value.toText());
    return text;
}

void UiService::offerVideoCoins() { }
