/*
 * Turns the server's messages about rooms and running online games into messages for the table,
 * calls on services or a way out of the room. The table in rooms() pairs commands and statuses
 * with effects. Where a message names players, the helpers that begin with tell check the seats
 * before anything is posted, so the board never gets a number from them that it has no place for.
 * Entering, refusal and rejoining have functions of their own, since they depend on how the player
 * came to the room.
 */
#include "Service/Game/CommandReplies.h"

#include "Constants/Events.h"
#include "Data/ArrayBaseNet.h"
#include "Data/AutoGameNet.h"
#include "Data/CellArrayNet.h"
#include "Data/InviteNet.h"
#include "Data/PlayerData.h"
#include "Data/RoomNet.h"
#include "Data/Texts.h"
#include "Data/ThrowValue.h"
#include "Service/Game/Challenges.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/GameRequests.h"
#include "Service/Game/GameService.h"
#include "Service/Game/Notices.h"
#include "Service/Game/Rejoining.h"
#include "Service/Game/Screens.h"
#include "Service/Game/UiService.h"
#include "Service/Platform/PlatformService.h"

namespace commandreplies {

namespace {

using Players = ArrayBaseNet<PlayerData>;

UiService& ui() { return *UiService::getInstance(); }

// An online game has seats 1 to 4: a message that names another one is left out.
bool isSeat(int number) { return number >= 1 && number <= 4; }

// Like tellNumber, but with the check of the seat: 4 is posted, 0 or 5 is silently dropped. The
// message is copied into the function, which stays in the table after this call.
Effect tellSeat(const Message<int>& message)
{
    return {NetIntValue::CLAZZ, [message](const Reply& reply) {
                if (isSeat(reply.number()))
                    post(message, reply.number());
            }};
}

// For records that have both a CLAZZ and a getPlayerNum(). The whole record is dropped if its
// player has no seat.
template <class Record> Effect tellSeatsRecord(const Message<Record&>& message)
{
    return {Record::CLAZZ, [message](const Reply& reply) {
                if (auto* record = reply.record<Record>(); isSeat(record->getPlayerNum()))
                    post(message, *record);
            }};
}

// Filters a copy and writes it back, so the record itself changes and later readers see the short
// list. Players with the numbers 1, 5 and 3 leave 1 and 3; the list may end up empty.
void keepSeated(Players* players)
{
    auto seated = players->getValue();
    std::erase_if(seated, [](const auto& player) { return !isSeat(player->getPlayerNum()); });
    players->setValue(seated);
}

// Players without a seat are taken out, but the message is posted even if nobody is left.
Effect tellPlayers(const Message<Players&>& message)
{
    return {Players::CLAZZ, [message](const Reply& reply) {
                keepSeated(reply.record<Players>());
                post(message, *reply.record<Players>());
            }};
}

void showNotice(const char* key, float seconds, EM_DIALOG_CLOSE_TYPE type = EM_DIALOG_CLOSE_TYPE::Plain)
{
    Notices::showCommonDialog(Texts::getNameByNode(key), seconds, type);
}

// The answer took too long: the player is elsewhere, and must not lose a match without being there.
void abandonRoom()
{
    GameRequests::sendQuitGameRoom();
    CommandHandler::getInstance()->returnToMainServer();
}

// The order of the tests decides who hears of the room: an invitation comes first, then a shared
// link, then whoever listens to enterRoom. If none of these applies but the search screen is
// shown, the player stays in the room; otherwise the room is given up. The record may be null, as
// the line acts without one, so it is passed as a pointer.
void roomEntered(const Reply& reply)
{
    if (ui().getIsBeInvited())
        post(messages::enterRoomBeinvited);
    else if (ui().getIsShareInvited())
        post(messages::enterRoomShareInvited, reply.record<RoomNet>());
    else if (isObserved(messages::enterRoom))
        post(messages::enterRoom, reply.record<RoomNet>());
    else if (!screens::search.shown())
        abandonRoom();
}

// Status 2 means too few coins and shows a notice for 1 second that offers a video; any other
// refusal asks for the right code for 2 seconds. Both loading signs are taken away first, the
// general one and that of a room link.
void roomRefused(const Reply& reply)
{
    constexpr int tooFewCoins = 2;
    auto* platform = PlatformService::getInstance();
    Notices::showLoading(false);
    Notices::showLoading(false, "", RoomLinkLoading);
    post(messages::roomNotExist, reply.status == tooFewCoins);
    if (reply.status == tooFewCoins) {
        platform->onEventOneByOne(events::matchTooDear, {"1", "1"});
        showNotice(Texts::tooFewCoins, 1, EM_DIALOG_CLOSE_TYPE::OfferVideo);
    } else {
        // This must be read before the flag is cleared below, or a refused link would never be
        // reported.
        if (ui().getIsShareInvited())
            platform->onEventOneByOne(events::roomLink, {"3", "1"});
        showNotice("pleaseEnterRightCode", 2);
    }
    // Left set, the flag would send the next room that is entered down the branch for shared links
    // in roomEntered.
    ui().setIsShareInvited(false);
    CommandHandler::getInstance()->returnToMainServer();
}

// The player is marked as active before the message goes out, so that listeners already find it
// so.
void playerEntered(const Reply& reply)
{
    auto* player = reply.record<PlayerData>();
    if (!isSeat(player->getPlayerNum()))
        return;
    player->setIsActivity(true);
    post(messages::playerEnter, *player);
}

void resetBoard(const Reply& reply)
{
    GameService::getInstance()->resetCheckerboard(reply.record<CellArrayNet>());
}

// Status 2 gives the text for a game called off, any other the one for a lost line. 2025 asks for
// status 1, so it always ends with the lost line.
void leaveGame(const Reply& reply)
{
    constexpr int calledOff = 2;
    GameService::getInstance()->matchIsGone(reply.status == calledOff ? "gameCalledOff" : Texts::lineLost);
}

// The record may be missing, so it is tested before it is filtered. A match whose only player has
// the number 5 is empty after keepSeated and counts as not found, while a friends' room is
// rejoined even with an empty list.
void gameFound(const Reply& reply)
{
    auto* players = reply.record<Players>();
    if (players)
        keepSeated(players);
    // Who is in a friends' room may be known to its own server alone; a match of nobody is none.
    if (players && (players->getGameMode() == FriendsRoom || !players->getValue().empty()))
        Rejoining::reConnection(players);
    else
        post(messages::mainlayerCanntReconnection, reply.status);
    Rejoining::setIsReconnection(true);
}

// The counterpart of gameFound for a refusal: the screen learns the status, the loading sign goes
// and the reconnection flag is cleared.
void noGameFound(const Reply& reply)
{
    post(messages::mainlayerCanntReconnection, reply.status);
    Notices::showLoading(false, "", RejoinLoading);
    Rejoining::setIsReconnection(false);
}

} // namespace

const Table& rooms()
{
    // 2020 has a line for an invitation, status 1, and one for a friend who is in a game, status
    // 5; the table names no other status for it.
    constexpr int friendIsPlaying = 5;
    constexpr const char* none = nullptr;
    static const Table table{
        {unasked(2000), success, RoomNet::CLAZZ, roomEntered, true},
        {unasked(2000), noSuccess, none, roomRefused},
        {unasked(2001), anyStatus, PlayerData::CLAZZ, playerEntered},
        {unasked(2002), anyStatus, nothing}, // others are ready: the table sees it
        {unasked(2003), anyStatus, tell(messages::onlineGameStart)},
        {unasked(2004), anyStatus, tell(messages::onlineGameTimeout)},
        {unasked(2005), anyStatus, tellSeat(messages::playerTurn)},
        {unasked(2006), anyStatus, tellSeatsRecord(messages::playerThrow)},
        {unasked(2007), anyStatus, tellSeatsRecord(messages::playerMove)},
        {unasked(2010), anyStatus, tell(messages::playerActionEnable)},
        {unasked(2011), anyStatus, nothing}, // or have won
        {unasked(2013), anyStatus, tellSeat(messages::onlineGamePlayerTimeout)},
        {unasked(2014), anyStatus, tellSeat(messages::playerOutLine)},
        {unasked(2018), success, tellSeatsRecord(messages::playerAutoGame)},
        {unasked(2019), success, CellArrayNet::CLAZZ, resetBoard},
        {unasked(2019), noSuccess, none, leaveGame},
        {unasked(2020), success, InviteNet::CLAZZ,
            [](const Reply& reply) { Challenges::beInvited(reply.record<InviteNet>()); }},
        {unasked(2020), friendIsPlaying, none, [](const Reply&) { showNotice("yourFriendInGame", 2); }},
        {unasked(2021), success, tellPlayers(messages::buddyExitRoom)},
        {unasked(2021), noSuccess, tellStatus(messages::selfExitRoom)}, // or the account plays elsewhere
        {unasked(2022), success, tellPlayers(messages::buddyStartGame)},
        {unasked(2023), success, CellArrayNet::CLAZZ, resetBoard},
        {2025, success, none, leaveGame},
        {2026, success, Players::CLAZZ, gameFound, true},
        {2026, noSuccess, none, noGameFound},
    };
    return table;
}

} // namespace commandreplies
