/*
 * Makes the link that invites friends to a room, and follows such a link when it is opened.
 * joinGameByUrl reads the game type and the room code into two variables of the file, then
 * schedules the change to the friends' server. joinRoom and shareInGame take no link themselves
 * but work from these variables, so joinGameByUrl has to come first.
 */
#include "Service/Game/RoomLinks.h"

#include "Constants/Events.h"
#include "Data/Texts.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/GameProperty.h"
#include "Service/Game/GameRequests.h"
#include "Service/Game/Notices.h"
#include "Service/Game/Screens.h"
#include "Service/Game/ShareTexts.h"
#include "Service/Game/Stakes.h"
#include "Service/Game/UiService.h"
#include "Service/Platform/Channel.h"
#include "Service/Platform/PlatformService.h"

static int linkGameType = 0; // of the link that was opened last
static std::string linkRoomCode;

void RoomLinks::shareToInviteFriends(int kind, const std::string& roomCode, int gameType, int flyType)
{
    const std::string message = sharetexts::room(roomCode);
    // The names gameType and roomCode must stay the same as those that joinGameByUrl looks for.
    const std::string link = GMConfigData::getDataForKey("inviteURL")
        + "?gameType=" + std::to_string(gameType) + "&roomCode=" + roomCode
        + "&flyType=" + std::to_string(flyType) + "&channel=" + Channel::getChannelId();
    PlatformService::getInstance()->toShare(kind, message, message, link, {});
}

void RoomLinks::joinGameByUrl(const std::string& url)
{
    constexpr float untilTheHomeScreenStands = 3.5f;
    auto* scene = Stage::get().scene();
    // A link does not interrupt a search or a game, and it needs a scene because both timers below
    // hang on it.
    if (currentGame.isSearching || currentGame.isGaming || !scene)
        return;
    // Without this, a link that names no room would lead into the previous one. The game type is
    // not reset and keeps its last value if the link has none.
    linkRoomCode.clear();
    std::vector<std::string> pieces;
    StringUtil::splitString(url, "&", pieces);
    for (const std::string& piece : pieces) { // the first one begins with the page's address
        const std::size_t equals = piece.find('=');
        const std::string key = piece.substr(0, equals);
        if (equals == piece.npos)
            continue;
        // Searched for within the key, not compared: in "page?gameType=1&roomCode=..." the first
        // key is "page?gameType".
        if (key.find("gameType") != key.npos)
            linkGameType = Value(piece.substr(equals + 1)).toInt();
        else if (key.find("roomCode") != key.npos)
            linkRoomCode = piece.substr(equals + 1);
    }
    // Checked before anything is shown or counted, so a bad code leaves the screen as it was.
    if (!CommandHandler::isRoomCode(linkRoomCode))
        return;
    auto* ui = UiService::getInstance();
    PlatformService::getInstance()->onEventOneByOne(events::roomLink, {"1", "1"});
    Notices::showLoading(true, Texts::getNameByNode("joiningRoom"), RoomLinkLoading);
    ui->setIsShareInvited(true);
    // Withdraws the invitation if the room is not reached in time; shareInGame does so earlier
    // when it is.
    scene->once("linkIsLate", longestWayToRoom, [ui] { ui->setIsShareInvited(false); });
    // The code is read when the timer fires, not now, so it is the one in `linkRoomCode` at that
    // moment.
    scene->once("toChangeUrl", untilTheHomeScreenStands,
        [] { CommandHandler::getInstance()->changeUrlSoon(linkRoomCode, FriendsServer, SharedRoom); });
}

// The room's own stake counts, whatever a guest names.
void RoomLinks::joinFriends(int gameType, const std::string& roomCode, EM_PLAY_MODE rules)
{
    constexpr int anyStake = 1;
    // A Ludo room is entered for four players, any other game for two.
    GameRequests::enterNetRoom(gameType == Ludo ? 4 : 2, anyStake, gameType, FriendsRoom, roomCode, 0, rules);
}

void RoomLinks::joinRoom() { joinFriends(linkGameType, linkRoomCode); }

void RoomLinks::shareInGame(const RoomNet* room)
{
    // Both loading notices and the invitation flag are cleared before the lobby opens, since the
    // way into the room ends here.
    PlatformService::getInstance()->onEventOneByOne(events::roomLink, {"2", "1"});
    Notices::showLoading(false, "", GeneralLoading);
    Notices::showLoading(false, "", RoomLinkLoading);
    UiService::getInstance()->setIsShareInvited(false);
    GameProperty::choose(EM_GAME_TYPE(linkGameType), FriendsRoom);
    screens::friendsLobby(EM_GAME_TYPE(linkGameType), 0, stakes::ofRoom(room), linkRoomCode);
}
