/*
 * Answers questions about the channel from the id that the Java part gives and from the "Channel"
 * section of the configuration, asking anew on each call.
 */
#include "Service/Platform/Channel.h"

#include "Constants/ChannelIds.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "Service/Platform/JniService.h"
#include "base/Value.h"

static int settingOf(const std::string& channel, const char* name)
{
    return Value(GMConfigData::getStringValue("Channel", channel, name)).toInt();
}

std::string Channel::getChannelId() { return JniService::queryChannelId(); }
bool Channel::checkChannelId(std::string_view id) { return !id.empty() && getChannelId() == id; }
int Channel::getChannelIdIdx() { return settingOf(getChannelId(), "channelId"); }
// The id need only contain the name, not equal it.
bool Channel::isFarsend() { return getChannelId().find(CHANNEL_FARSEND) != std::string::npos; }
// The setting is a negative one: 1 closes the shop, any other number leaves it open.
bool Channel::isOpenShop() { return settingOf(getChannelId(), "isNotOpenShop") != 1; }
bool Channel::isShowRewardVideo() { return !isFarsend(); }
