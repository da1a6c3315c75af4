/*
 * Keeps who the player is and what he chose as named entries in the settings. Nothing is cached
 * here, so a getter sees what was saved last, by whichever caller. The avatar and the Facebook id
 * are not handed out as stored: both are first compared with the ids of the device. That check
 * also uses the id that getUUID saves, so the entries depend on each other.
 */
#include "Service/Game/Profile.h"

#include "Data/CurrentGame.h"
#include "Data/TrimsInfo.h"
#include "Data/UserSettings.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Platform/JniService.h"

#include <algorithm>
#include <array>

using settings::key;

// Earlier versions named the player's picture, and even the Facebook account, by the device. That opens the
// account, and others get to see both. The settings may have come along from an earlier device.
static bool namesDevice(const std::string& text)
{
    // The platform's text may hold two ids in one string, so it is split and each id is looked for
    // on its own.
    std::vector<std::string> ids;
    StringUtil::splitString(JniService::getUUID(), "|##|", ids);
    ids.push_back(Profile::getDiveceId());
    // An empty id has to be skipped: find("") succeeds in any text, and every picture and account
    // would then count as named by the device.
    return std::ranges::any_of(
        ids, [&](const std::string& id) { return !id.empty() && text.find(id) != text.npos; });
}

// With more than two parts the platform's text is returned whole and nothing is saved. Otherwise
// the result is the first part, or the second where the first is empty.
std::string Profile::getUUID(bool save)
{
    const std::string text = JniService::getUUID();
    std::vector<std::string> parts;
    StringUtil::splitString(text, "|##|", parts);
    if (parts.size() > 2)
        return text;
    const std::string id = parts.empty() ? "" : parts.front();
    // "a" alone is new, and so is "a|##|b", where the halves differ; "a|##|a" is not, and neither
    // is an empty first half beside a second one.
    const bool isNew = parts.size() < 2 || (!id.empty() && id != parts[1]);
    if (save && isNew)
        saveDiveceId(id);
    return id.empty() && parts.size() == 2 ? parts[1] : id;
}

std::string Profile::getPlayerName() { return settings::text("name"); }
void Profile::savePlayerName(const std::string& name) { settings::save("name", name); }
std::string Profile::getFBName() { return settings::text("fbName"); }
void Profile::saveFBName(const std::string& name) { settings::save("fbName", name); }
std::string Profile::getFBHeadUrl() { return settings::text("headUrl"); }

void Profile::saveFBHeadUrl(const std::string& url) { settings::save("headUrl", url); }

// The saved id is tried first, then the platform's, which is saved for the next call.
std::string Profile::getFaceBookId()
{
    if (!getFacebookLogin())
        return "";
    const auto isNobody = [](const std::string& id) { // the platform says "null"
        return id.empty() || id == "null" || namesDevice(id);
    };
    // A saved id that fails the test is not returned but falls through to the platform, whose
    // answer then overwrites it.
    if (const std::string id = settings::text("faceBookId"); !isNobody(id))
        return id;
    const std::string id = JniService::getFacebookId();
    if (isNobody(id))
        return "";
    saveFaceBookId(id);
    return id;
}

void Profile::saveFaceBookId(const std::string& id) { settings::save("faceBookId", id); }
std::string Profile::getHead()
{
    const std::string head = settings::text("head");
    // Only the answer is replaced; the entry in the settings keeps the old name until the next
    // saveHead.
    return namesDevice(head) ? "AvatarHead_Default.png" : head;
}
void Profile::saveHead(const std::string& name) { settings::save("head", name); }
bool Profile::getFacebookLogin() { return settings::flag("facebooking"); }
void Profile::saveFacebookLogin(bool loggedIn)
{
    settings::saveFlag("facebooking", loggedIn);
    if (!loggedIn)
        saveFaceBookId(""); // the next one may be somebody else
}
int Profile::getNationId() { return settings::number("nationId"); }
void Profile::saveNationId(int id) { settings::save("nationId", id); }
std::string Profile::getRoomCode() { return settings::text("roomCode"); }
void Profile::saveRoomCode(const std::string& code) { settings::save("roomCode", code); }
int Profile::getGameType() { return settings::number("mode"); }
void Profile::savGameType(int type) { settings::save("mode", type); }
int Profile::getMusicStatus() { return settings::number("sound_mute"); }
void Profile::saveMusicStatus(int status) { settings::save("sound_mute", status); }
std::string Profile::getDiveceId() { return settings::text("user_diveceId"); }
void Profile::saveDiveceId(const std::string& id) { settings::save("user_diveceId", id); }
int Profile::getTrimId() { return settings::number("headFrameId", TrimsInfo::plain); }
void Profile::saveTrimId(int id) { settings::save("headFrameId", id); }
bool Profile::getCreateGuestStatus() { return settings::flag("createGuest"); }
void Profile::saveCreateGuestStatus(bool given) { settings::saveFlag("createGuest", given); }

int Profile::getPlayerColor(int group) { return settings::number(key("selectPlayerColor", group)); }

int Profile::getPlayerCount(int group)
{
    const std::string count = key("selectPlayerCount", group);
    // In team games the count has an entry of its own, with TwoTeams added to the key, and is 4
    // while nothing is stored there.
    return currentGame.team == TwoTeams ? settings::number(key(count.c_str(), TwoTeams), 4)
                                        : settings::number(count);
}

void Profile::savePlayerColorAndCount(int group, int color, int count)
{
    // Team games leave both entries alone, so the colour and count chosen for the ordinary game
    // are still there afterwards.
    if (currentGame.team == TwoTeams)
        return;
    settings::save(key("selectPlayerColor", group), color);
    settings::save(key("selectPlayerCount", group), count);
}

// Any number but 0 counts as bought, and an item without an entry does not.
bool Profile::getIsBuyShopGift(int itemId) { return settings::number(key("buy_shop_gift", itemId)); }
void Profile::saveIsBuyShopGift(int itemId) { settings::save(key("buy_shop_gift", itemId), 1); }

bool Profile::isBuyAllGift()
{
    // The list is fixed: a further gift changes the answer only once its id is added here.
    return std::ranges::all_of(std::array{107, 108, 109}, [](int gift) { return getIsBuyShopGift(gift); });
}
