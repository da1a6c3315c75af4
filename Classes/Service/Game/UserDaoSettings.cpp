/*
 * Keeps the player's profile and choices in the settings, under one key each or one for each group
 * or item. No copy is held here, so what was saved last is what a getter reads. Two getters look
 * beyond their own key: the Facebook id may come from the platform or the player's UUID, and the
 * player count depends on the team mode in `GameService`.
 */
#include "Data/UserSettings.h"
#include "LibZelkor/Net/ImageDownloader.h"
#include "Service/Game/GameService.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/UserDao.h"
#include "Service/Platform/PlatformService.h"

#include <algorithm>

using settings::key;

std::string UserDao::getPlayerName() { return settings::text("name"); }
void UserDao::savePlayerName(const std::string& name) { settings::save("name", name); }
std::string UserDao::getFBName() { return settings::text("fbName"); }
void UserDao::saveFBName(const std::string& name) { settings::save("fbName", name); }
std::string UserDao::getFBHeadUrl() { return settings::text("headUrl"); }

void UserDao::saveFBHeadUrl(const std::string& url)
{
    settings::save("headUrl", url);
    // Without a URL the picture cached for this player has to go as well, or the old face could
    // still be shown. It is looked up by the id that `getFaceBookId` gives.
    if (url.empty())
        ImageDownloader::getInstance()->deleCacheTextrue(getFaceBookId());
}

std::string UserDao::getFaceBookId()
{
    constexpr const char* nobody = "null"; // as the platform says it
    std::string id = settings::text("faceBookId");
    // A saved "null" counts as no id, so the platform is asked again.
    if (!id.empty() && id != nobody)
        return id;
    id = PlatformService::getInstance()->getFacebookId();
    // The UUID stands in while nobody has logged in. It is not saved as the Facebook id, so a
    // later login is still noticed by the next call.
    if (id == nobody)
        return PlayerService::getInstance()->getUUID(false);
    // An empty answer is returned as it is but not saved.
    if (!id.empty())
        saveFaceBookId(id);
    return id;
}

void UserDao::saveFaceBookId(const std::string& id) { settings::save("faceBookId", id); }
std::string UserDao::getHead() { return settings::text("head"); }
void UserDao::saveHead(const std::string& name) { settings::save("head", name); }
bool UserDao::getFacebookLogin() { return settings::flag("facebooking"); }
void UserDao::saveFacebookLogin(bool loggedIn) { settings::saveFlag("facebooking", loggedIn); }
int UserDao::getNationId() { return settings::number("nationId"); }
void UserDao::saveNationId(int id) { settings::save("nationId", id); }
std::string UserDao::getRoomCode() { return settings::text("roomCode"); }
void UserDao::saveRoomCode(const std::string& code) { settings::save("roomCode", code); }
int UserDao::getGameType() { return settings::number("mode"); }
void UserDao::savGameType(int type) { settings::save("mode", type); }
int UserDao::getMusicStatus() { return settings::number("sound_mute"); }
void UserDao::saveMusicStatus(int status) { settings::save("sound_mute", status); }
std::string UserDao::getDiveceId() { return settings::text("user_diveceId"); }
void UserDao::saveDiveceId(const std::string& id) { settings::save("user_diveceId", id); }
// 10001 is the frame of a player who has not chosen one yet.
int UserDao::getTrimId() { return settings::number("headFrameId", 10001); }
void UserDao::saveTrimId(int id) { settings::save("headFrameId", id); }
bool UserDao::getCreateGuestStatus() { return settings::flag("createGuest"); }
void UserDao::saveCreateGuestStatus(bool given) { settings::saveFlag("createGuest", given); }

int UserDao::getPlayerColor(int group) { return settings::number(key("selectPlayerColor", group)); }

int UserDao::getPlayerCount(int group)
{
    const std::string count = key("selectPlayerCount", group);
    const auto team = GameService::getInstance()->getPlayTeam();
    // Team play reads a key of its own, made by applying `key` twice, first with the group and
    // then with the team, and falls back to 4. Otherwise the count saved for the group is read.
    return team == TwoTeams ? settings::number(key(count.c_str(), team), 4) : settings::number(count);
}

void UserDao::savePlayerColorAndCount(int group, int color, int count)
{
    // In team play nothing is stored, so the colour and count chosen for the other games survive
    // it.
    if (GameService::getInstance()->getPlayTeam() == TwoTeams)
        return;
    settings::save(key("selectPlayerColor", group), color);
    settings::save(key("selectPlayerCount", group), count);
}

// The number becomes a bool: 1 after `saveIsBuyShopGift` reads as true.
bool UserDao::getIsBuyShopGift(int itemId) { return settings::number(key("buy_shop_gift", itemId)); }
void UserDao::saveIsBuyShopGift(int itemId) { settings::save(key("buy_shop_gift", itemId), 1); }

bool UserDao::isBuyAllGift()
{
    // One missing gift among the three is enough for false.
    return std::ranges::all_of(
        std::array{107, 108, 109}, [this](int gift) { return getIsBuyShopGift(gift); });
}
