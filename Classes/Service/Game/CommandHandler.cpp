/*
 * Sends requests over one web socket and switches that socket between the main and the friends'
 * server. Replies go to the functions in `game`, which must be filled before the first one
 * arrives. A switch begins in changeUrl, which notes the time, and ends with confirmUrl, an error
 * or the time limit. While it lasts, changeUrl refuses another, and changeUrlSoon tries again
 * until it may go ahead.
 */
#include "Service/Game/CommandHandler.h"

#include "Constants/Events.h"
#include "Data/Messages.h"
#include "LibZelkor/Interface/CommonInterface.h"
#include "LibZelkor/Net/CommandService.h"
#include "LibZelkor/Net/SocketService.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "LibZelkor/Util/GameLog.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Game/Switches.h"
#include "Service/Platform/PlatformService.h"
#include "base/Clock.h"
#include "stage/Timers.h"

#include <algorithm>
#include <cctype>

// After this long an unconfirmed switch no longer blocks the next one.
static constexpr std::int64_t longestSwitch = 5000; // milliseconds

CommandHandler* CommandHandler::getInstance()
{
    static RefPtr<CommandHandler> handler(new CommandHandler);
    return handler;
}

CommandHandler::CommandHandler()
    : m_newUrl(GMConfigData::getDataForKey("SocketURL"))
{
    setDelegate(this);
}

// --- Requests and replies

bool CommandHandler::requestCommand(int command, RefPtr<ModelBase> record, bool async)
{
    const auto request = makeRef<HttpData>(std::to_string(command), std::move(record), game.act, async);
    request->setRequestConnectType(RequestConnectType::WebSocket);
    CommandService::getInstance()->requestCommand(request);
    // This tells of the line at this moment, not whether the request has arrived.
    return isOnline();
}

void CommandHandler::executeCommand(HttpData& request, const rapidjson::Value& reply)
{
    request.deSerialize(reply, game.recordClass(request, reply));
}

RefPtr<HttpData> CommandHandler::createHttpData(const std::string& command)
{
    if (!game.isPush(Value(command).toInt())) {
        GAME_LOG("< %s: nobody waits for it, and no line takes it unasked", command.c_str());
        return {};
    }
    return makeRef<HttpData>(command, nullptr, game.act);
}

// What concerns the account must arrive. Whether the server does a repeated request only once, its switches
// tell; until they have come, the rest waits.
CommandHandler::Unanswered CommandHandler::whenUnanswered(const std::string& command) const
{
    constexpr int purchase = 1002, switches = 8000; // `PayDao` repeats purchases
    const int number = Value(command).toInt();
    // So 1001 and 1003 to 1999 count, and 3004 to 3006. The login, 1000, does not: each new line
    // sends it anyway.
    const bool isOfAccount =
        (number > 1000 && number < 2000 && number != purchase) || (number >= 3004 && number <= 3006);
    // Without any server address nothing is worth keeping.
    if (m_newUrl.empty() || (!isOfAccount && number != switches))
        return Unanswered::GivenUp;
    // The request for the switches cannot wait for the switches, so it alone is repeated at once.
    if (!Switches::haveCome())
        return isOfAccount ? Unanswered::Waits : Unanswered::SentAgain;
    return Switches::isOpenBySwitch(Switches::repetition) ? Unanswered::SentAgain : Unanswered::GivenUp;
}

// --- The line

void CommandHandler::requestLogin() { game.login(true); }

void CommandHandler::updateUserData() { game.login(false); }

void CommandHandler::onSocketClose()
{
    if (auto* loading = CommonInterface::getLoadingDelegate())
        loading->hide();
    post(messages::connect, 0);
}

void CommandHandler::onSocketError()
{
    // Otherwise the failed switch would block the next one until its time is up. A mere close
    // leaves it under way.
    m_changingSince = 0;
    onSocketClose();
}

void CommandHandler::executeCommand(float) { game.eachFrame(); }

bool CommandHandler::isOnline() { return SocketService::getInstance()->isConnected(); }

bool CommandHandler::isConnected()
{
    const bool connected = isOnline();
    if (!connected)
        PlatformService::getInstance()->onEventOneByOne(events::lostGame, {"3", "1"});
    return connected;
}

// --- Switching servers

bool CommandHandler::isRoomCode(const std::string& text)
{
    // The test for 128 keeps out letters that a locale might add; an empty text is no code.
    return !text.empty()
        && std::ranges::all_of(text, [](unsigned char c) { return c < 128 && std::isalnum(c); });
}

static bool isRoomWish(const std::string& code)
{
    // "" and "-1" are no codes by isRoomCode, but valid wishes: no room in particular, and a new
    // one.
    return code.empty() || code == CommandHandler::newRoom || CommandHandler::isRoomCode(code);
}

// "" where there is no server.
static std::string address(EM_URL_TYPE type, const std::string& roomCode)
{
    std::string key = type == FriendsServer ? "SocketURL_friend" : "SocketURL";
    if (Switches::versionToChangeUrl())
        key += "_test";
    const std::string base = GMConfigData::getDataForKey(key);
    // The friends' server counts as missing too when the main address is.
    if (base.empty() || GMConfigData::getDataForKey("SocketURL").empty())
        return "";
    return type == FriendsServer ? base + "?code=" + roomCode
                                 : base + "?id=" + OwnAccount::getUserData()->getId();
}

bool CommandHandler::isChanging() const
{
    // The difference is taken without its sign, so a clock set far back cannot keep a switch under
    // way for long.
    return m_changingSince && std::abs(engine::clock::now() - m_changingSince) <= longestSwitch;
}

bool CommandHandler::changeUrl(const std::string& roomCode, EM_URL_TYPE urlType, EM_CHANGE_TYPE changeType)
{
    const std::string url = address(urlType, roomCode);
    // A refused switch changes nothing: the server and the reason chosen before stay.
    if (isChanging() || url.empty() || !isRoomWish(roomCode))
        return false;
    m_urlType = urlType;
    m_changeType = changeType;
    m_changingSince = engine::clock::now();
    const std::string testServer = GMConfigData::getDataForKey("SocketTestServer");
    const bool isTestServer = !testServer.empty() && url.find(testServer) != url.npos;
    // The test server is connected to anew even when the address is the same.
    if (url != m_newUrl || isTestServer) {
        m_newUrl = url;
        SocketService::getInstance()->connectToServerByNewUrl(url);
        return true;
    }
    // With the same address but no line, the switch stays under way until it is confirmed or its
    // time is up.
    if (isOnline()) { // already there: nobody else will confirm it
        m_changingSince = 0;
        // Whoever waits for this message hears it as after a real switch, except for a Rejoin.
        if (changeType != Rejoin)
            post(messages::changeUrlSuccess, 1);
    }
    return false;
}

static constexpr const char* nextSwitch = "changeUrl";

void CommandHandler::changeUrlSoon(
    const std::string& roomCode, EM_URL_TYPE urlType, EM_CHANGE_TYPE changeType)
{
    constexpr float pause = 0.1f;
    // This drops the wish that was waiting, which is how the last one wins.
    timers::cancel(this, nextSwitch);
    if (!isChanging())
        changeUrl(roomCode, urlType, changeType);
    else
        timers::once(this, nextSwitch, pause, [=, this] { changeUrlSoon(roomCode, urlType, changeType); });
}

void CommandHandler::returnToMainServer()
{
    // A waiting wish for the friends' server would otherwise still fire after the return.
    timers::cancel(this, nextSwitch);
    if (m_urlType != MainServer) // a line that is there already must not be cut
        changeUrlSoon("", MainServer, EnterRoom);
}

// A line that is there may be the one to be left.
bool CommandHandler::isOnItsWay() const
{
    // A waiting wish counts even while the old line is open.
    return timers::isPending(this, nextSwitch) || (isChanging() && !isOnline());
}

void CommandHandler::confirmUrl(int status)
{
    m_changingSince = 0; // first: who hears of it may switch on
    // Any other status ends the switch without a message.
    if (status == 1)
        post(messages::changeUrlSuccess, status);
}

void CommandHandler::addRoomCode(const std::string& roomCode)
{
    // The open line stays. m_newUrl is not changed either, so changeUrl goes on comparing with the
    // address it chose last.
    if (m_urlType == FriendsServer && isRoomWish(roomCode))
        SocketService::getInstance()->resetUrl(address(FriendsServer, roomCode));
}
