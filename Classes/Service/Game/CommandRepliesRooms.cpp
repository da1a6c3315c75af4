#include "Data/ArrayBaseNet.h"
#include "Data/AutoGameNet.h"
#include "Data/CellArrayNet.h"
#include "Data/InviteNet.h"
#include "Data/PlayerData.h"
#include "Data/RoomNet.h"
#include "Data/ThrowValue.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/CommandReplies.h"
#include "Service/Game/GameService.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/Screens.h"
#include "Service/Game/UiService.h"
#include "Service/Platform/PlatformService.h"
#include "stage/Notifications.h"

namespace commandreplies {

namespace {

using Players = ArrayBaseNet<PlayerData>;

UiService& ui() { return *UiService::getInstance(); }

// The table counts on its seats: what names none is left out.
bool isSeat(int number) { return number >= 1 && number <= 4; }

std::function<void(const Reply&)> tellSeat(const char* notification)
{
    return [notification](const Reply& reply) {
        if (isSeat(reply.number()))
            post(notification, reply.number());
    };
}

template <class Record> std::function<void(const Reply&)> tellSeatsRecord(const char* notification)
{
    return [notification](const Reply& reply) {
        if (auto* record = reply.record<Record>(); isSeat(record->getPlayerNum()))
            post(notification, record);
    };
}

void keepSeated(Players* players)
{
    auto seated = players->getValue();
    std::erase_if(seated, [](const auto& player) { return !isSeat(player->getPlayerNum()); });
    players->setValue(seated);
}

std::function<void(const Reply&)> tellPlayers(const char* notification)
{
    return [notification](const Reply& reply) {
        keepSeated(reply.record<Players>());
        post(notification, reply.record<Players>());
    };
}

void showNotice(const char* key, float seconds, EM_DIALOG_CLOSE_TYPE type = EM_DIALOG_CLOSE_TYPE::Plain)
{
    ui().showCommonDialog(ui().getNameByNode(key), seconds, type);
}

// The answer took too long: the player is elsewhere, and must not lose a match without being there.
void abandonRoom()
{
    PlayerService::getInstance()->sendQuitGameRoom();
    CommandHandler::getInstance()->returnToMainServer();
}

void roomEntered(const Reply& reply)
{
    if (ui().getIsBeInvited())
        post("enter_room_beinvited");
    else if (ui().getIsShareInvited())
        post("enter_room_share_invited", reply.record<RoomNet>());
    else if (isObserved("enter_room"))
        post("enter_room", reply.record<RoomNet>());
    else if (!screens::search.shown())
        abandonRoom();
}

void roomRefused(const Reply& reply)
{
    constexpr int tooFewCoins = 2;
    auto* platform = PlatformService::getInstance();
    ui().showLoading(false);
    ui().showLoading(false, "", RoomLinkLoading);
    post("room_not_exist");
    if (reply.status == tooFewCoins) {
        platform->onEventOneByOne(50304, {"1", "1"});
        showNotice("key3", 1, EM_DIALOG_CLOSE_TYPE::OfferVideo);
    } else {
        if (ui().getIsShareInvited())
            platform->onEventOneByOne(50201, {"3", "1"});
        showNotice("pleaseEnterRightCode", 2);
    }
    ui().setIsShareInvited(false);
    CommandHandler::getInstance()->returnToMainServer();
}

void playerEntered(const Reply& reply)
{
    auto* player = reply.record<PlayerData>();
    if (!isSeat(player->getPlayerNum()))
        return;
    player->setIsActivity(true);
    post("player_enter", player);
}

void resetBoard(const Reply& reply)
{
    GameService::getInstance()->resetCheckerboard(reply.record<CellArrayNet>());
}

void leaveGame(const Reply&)
{
    ui().addMassageQueue(ui().getNameByNode("key2"), false);
    GameService::getInstance()->leaveTheGame();
}

void gameFound(const Reply& reply)
{
    auto* player = PlayerService::getInstance();
    if (auto* players = reply.record<Players>()) {
        keepSeated(players);
        player->reConnection(players);
    } else {
        post("mainlayer_cannt_reconnection", reply.status);
    }
    player->setIsReconnection(true);
}

void noGameFound(const Reply& reply)
{
    post("mainlayer_cannt_reconnection", reply.status);
    ui().showLoading(false, "", RejoinLoading);
    PlayerService::getInstance()->setIsReconnection(false);
}

} // namespace

const Table& rooms()
{
    constexpr int friendIsPlaying = 5, selfRemoved = 6;
    constexpr const char* none = nullptr;
    constexpr const char* seat = NetIntValue::CLAZZ;
    static const Table table{
        {2000, success, RoomNet::CLAZZ, roomEntered, true},
        {2000, noSuccess, none, roomRefused},
        {2001, anyStatus, PlayerData::CLAZZ, playerEntered},
        {2003, anyStatus, none, tell("online_game_start")},
        {2004, anyStatus, none, tell("online_game_timeout")},
        {2005, anyStatus, seat, tellSeat("player_turn")},
        {2006, anyStatus, ThrowValue::CLAZZ, tellSeatsRecord<ThrowValue>("player_throw")},
        {2007, anyStatus, ThrowValue::CLAZZ, tellSeatsRecord<ThrowValue>("player_move")},
        {2010, anyStatus, none, tell("player_action_enable")},
        {2013, anyStatus, seat, tellSeat("online_game_player_timeout")},
        {2014, anyStatus, seat, tellSeat("player_out_line")},
        {2018, success, AutoGameNet::CLAZZ, tellSeatsRecord<AutoGameNet>("player_auto_game")},
        {2019, success, CellArrayNet::CLAZZ, resetBoard},
        {2019, noSuccess, none, leaveGame},
        {2020, success, InviteNet::CLAZZ,
            [](const Reply& reply) { ui().beInvited(reply.record<InviteNet>()); }},
        {2020, friendIsPlaying, none, [](const Reply&) { showNotice("yourFriendInGame", 2); }},
        {2021, success, Players::CLAZZ, tellPlayers("buddy_exit_room")},
        {2021, selfRemoved, none, tellStatus("self_exit_room")},
        {2022, success, Players::CLAZZ, tellPlayers("buddy_start_game")},
        {2023, success, CellArrayNet::CLAZZ, resetBoard},
        {2025, success, none, leaveGame},
        {2026, success, Players::CLAZZ, gameFound, true},
        {2026, noSuccess, none, noGameFound},
    };
    return table;
}

} // namespace commandreplies
