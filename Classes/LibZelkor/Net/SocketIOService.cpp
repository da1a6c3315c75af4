/*
 * Queues events and sends them through one socket.io client, driven by a timer. Each tick opens a
 * client if there is none and m_attempts allows it, then sends at most one event. The client's
 * callbacks ask the game to log in, pass "json" events to CommandService's queue, or drop the
 * client so that a later tick connects again.
 */
#include "LibZelkor/Net/SocketIOService.h"

#include "LibZelkor/Net/CommandInterface.h"
#include "LibZelkor/Net/CommandService.h"
#include "LibZelkor/Net/MessageCodec.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "LibZelkor/Util/GameLog.h"
#include "LibZelkor/Util/StringUtil.h"
#include "stage/Timers.h"

static constexpr float secondsBetweenTicks = 0.1f;

SocketIOService* SocketIOService::getInstance()
{
    static RefPtr<SocketIOService> service(new SocketIOService);
    return service;
}

SocketIOService::SocketIOService()
{
    timers::every(this, "tick", secondsBetweenTicks, [this](float seconds) { sendRequsetToServer(seconds); });
}

void SocketIOService::socketIoRequset(const std::string& command, const std::string& body)
{
    emit(command, StringUtil::gzcompress(body));
}

void SocketIOService::emit(std::string event, std::string text)
{
    m_emitList.push_back({std::move(event), std::move(text)});
}

void SocketIOService::send(std::string text) { m_sendList.push_back({"message", std::move(text)}); }

void SocketIOService::sendRequsetToServer(float seconds)
{
    m_attempts.pass(seconds);
    if (!m_client && m_attempts.mayBegin())
        connectToServer();
    // While m_sendList holds anything, m_emitList waits: with two messages and one event, the
    // event leaves third.
    auto& list = m_sendList.empty() ? m_emitList : m_sendList;
    // An event is removed only once emit has taken it, so a refused one stays in front and is
    // tried at the next tick.
    if (!list.empty() && m_client && m_client->emit(list.front().name, list.front().text))
        list.pop_front();
}

void SocketIOService::connectToServer()
{
    m_client = std::make_unique<SocketIO>();
    m_client->onOpen = [this] {
        m_attempts.forget();
        if (auto* game = CommandInterface::getDelegate())
            game->requestLogin();
    };
    m_client->onEvent = [](const std::string& event, const std::string& text) {
        if (event == "json")
            responseCallBack(text);
    };
    m_client->onClosed = [this] { onEnd(false); };
    m_client->onError = [this](const std::string& reason) {
        GAME_LOG("socket.io: %s", reason.c_str());
        onEnd(true);
    };
    if (!m_client->open(GMConfigData::getDataForKey("SocketIOServiceUrl")))
        onEnd(true);
}

// An empty m_client is what lets a tick connect again. Only an error counts as a failed attempt.
// The queues stay as they are and go to the next client.
void SocketIOService::onEnd(bool isError)
{
    m_client.reset();
    if (isError)
        m_attempts.fail();
}

// The server has put it into {"responseMsg": ...} itself.
void SocketIOService::responseCallBack(const std::string& text)
{
    CommandService::getInstance()->addexecuteCommand(messagecodec::unpack(text));
}
