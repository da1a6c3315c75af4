/*
 * Brings the player back into a running game. sendReConnection asks the server and notes whether
 * the player wants to be asked, reConnection receives the game, and canReconnect enters it,
 * directly or from the dialog. Between these steps the reply is kept in `waiting`. A friends' room
 * that arrives without members takes a detour over the friends' server.
 */
#include "Service/Game/Rejoining.h"

#include "Constants/Events.h"
#include "Data/Messages.h"
#include "Data/NetIntValue.h"
#include "Service/Game/Catalogue.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/Dialogs.h"
#include "Service/Game/GameService.h"
#include "Service/Game/Notices.h"
#include "Service/Game/Profile.h"
#include "Service/Game/Screens.h"
#include "Service/Game/SendRequest.h"
#include "Service/Platform/PlatformService.h"

static RefPtr<ArrayBaseNet<PlayerData>> waiting; // a game, for the player's answer
static int wish = Rejoining::None;
static bool hasFoundGame = false, hasSucceeded = false;

bool Rejoining::sendReConnection(int type)
{
    // Noted before the request goes out, because reConnection decides by it when the reply comes.
    wish = type;
    return requests::send<NetIntValue>(2026, [&](auto& data) { data.setType(type); });
}

static void startGame()
{
    // Emptying `waiting` first makes a second canReconnect return without effect, while the local
    // reference keeps the reply alive to the end of this method.
    const auto reply = std::exchange(waiting, nullptr);
    hasSucceeded = true;
    wish = Rejoining::None;
    PlatformService::getInstance()->onEventOneByOne(events::lostGame, {"2", "1"});

    GameService::Start start;
    start.type = Ludo; // no other game can be entered again
    start.mode = reply->getGameMode() == FriendsRoom ? FriendsRoom : OnlineMatch;
    start.playerCount = int(reply->getValue().size());
    start.room = Catalogue::getRoomInfo(start.playerCount, reply->getRoomId());
    for (const auto& player : reply->getValue()) {
        player->setIsActivity(true);
        // The player number is the index into the seats, so anybody numbered outside 1 to 4 is
        // left out.
        if (player->getPlayerNum() >= 1 && player->getPlayerNum() <= 4)
            start.players[player->getPlayerNum()] = player;
    }

    GameService::seatOnline(start.players, Profile::getPlayerColor(start.mode));
    // Any fly type other than Quick is played as Classic. The choice is made before the game
    // starts, and `start` is moved away last because nothing may read it afterwards.
    GameProperty::choose(start.type, start.mode, reply->getFlyType() == Quick ? Quick : Classic);
    GameService::getInstance()->startPlayGame(std::move(start));
}

void Rejoining::reConnection(ArrayBaseNet<PlayerData>* reply)
{
    if (!reply)
        return;
    waiting = reply;
    post(messages::mainlayerReconnection);
    // Only AskFirst waits for the dialog, which gets canReconnect as its callback; any other wish
    // goes on at once.
    if (wish != AskFirst)
        return canReconnect();
    Notices::showLoading(false, "", RejoinLoading);
    Dialogs::showExitConfirmDialog(ReturnToRoom, canReconnect);
}

void Rejoining::canReconnect()
{
    if (!waiting)
        return;
    PlatformService::getInstance()->onEventOneByOne(events::lostGame, {"1", "1"});
    // Online matches start even with an empty list; only a friends' room without members has to
    // change servers first.
    if (waiting->getGameMode() != FriendsRoom || !waiting->getValue().empty())
        return startGame();
    // The room's members are known to the friends' server alone.
    if (CommandHandler::getInstance()->changeUrl(waiting->getRoomCode(), FriendsServer, Rejoin))
        Notices::showLoading(true, "", GeneralLoading);
}

bool Rejoining::getIsReconnection() { return hasFoundGame; }
void Rejoining::setIsReconnection(bool reconnection) { hasFoundGame = reconnection; }
bool Rejoining::getIsReConnSucc() { return hasSucceeded; }
void Rejoining::setIsReConnSucc(bool success) { hasSucceeded = success; }
