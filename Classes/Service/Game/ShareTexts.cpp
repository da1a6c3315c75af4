/*
 * Looks each line up in Texts first and falls back to the configuration when that is empty; for
 * the game's line, only the fallback's key ends in the channel's index.
 */
#include "Service/Game/ShareTexts.h"

#include "Data/Texts.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "Service/Platform/Channel.h"

static std::string textOr(const char* key, const std::string& line)
{
    const std::string text = Texts::getNameByNode(key);
    return text.empty() ? GMConfigData::getLanguageByKey(line) : text;
}

std::string sharetexts::game() // each store has a line of its own
{
    return textOr("fbFriends", "fbFriends" + std::to_string(Channel::getChannelIdIdx()));
}

std::string sharetexts::room(const std::string& code)
{
    return Texts::fillIn(textOr("share", "share"), code);
}
