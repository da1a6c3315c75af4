/*
 * Keeps one WebSocket to the server and a queue of packed messages that outlives it. send and the
 * timer's tick both connect when needed and then empty the queue as far as the socket takes it.
 * When the line ends, unsent messages return to the queue, the times for silence are noted,
 * replies already received are carried out, and then the game is told.
 */
#include "LibZelkor/Net/SocketService.h"

#include "LibZelkor/Net/CommandInterface.h"
#include "LibZelkor/Net/CommandService.h"
#include "LibZelkor/Net/MessageCodec.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "LibZelkor/Util/GameLog.h"
#include "stage/Stage.h"
#include "stage/Timers.h"

#include <algorithm>
#include <limits>

static constexpr float secondsBetweenTicks = 0.1f;

SocketService* SocketService::getInstance()
{
    static RefPtr<SocketService> service(new SocketService);
    return service;
}

SocketService::SocketService()
    : m_url(GMConfigData::getDataForKey("SocketURL"))
{
    timers::every(this, "tick", secondsBetweenTicks, [this](float seconds) { tick(seconds); });
}

WebSocket::State SocketService::getSocketState() const
{
    return m_webSocket ? m_webSocket->state() : WebSocket::State::Closed;
}

double SocketService::silence(double sentAt) const
{
    if (!m_openedAt)
        return 0;
    // With a line lost at 15 and the next opened at 20, a message of 12 gives infinity. One of 18
    // counts from 20, so at 23 its silence is 3.
    if (sentAt <= m_lostAt)
        return std::numeric_limits<double>::infinity();
    return Stage::get().time() - std::max(sentAt, *m_openedAt);
}

// --- Sending

void SocketService::send(const std::string& command, const std::string& body)
{
    if (m_url.empty())
        return;
    std::string message = R"({"cmd":")" + command + R"(","data":)" + messagecodec::encode(body) + "}";
    // The whole packed text is compared, so the same command with another body still gets its own
    // place.
    if (std::ranges::find(m_sendList, message) == m_sendList.end()) {
        GAME_LOG("> %s", command.c_str()); // the body holds the device's id, which is a login
        m_sendList.push_back(std::move(message));
    }
    connectToServer();
    sendWaiting();
}

void SocketService::sendWaiting()
{
    // The first refusal ends the loop with that message still in front, which keeps the order.
    while (!m_sendList.empty() && m_webSocket && m_webSocket->send(m_sendList.front()))
        m_sendList.pop_front();
}

// Needs m_webSocket, so it comes before dropLine. The messages go to the front because they were
// sent before those now waiting.
void SocketService::takeBack()
{
    const auto unsent = m_webSocket->takeUnsent();
    m_sendList.insert(m_sendList.begin(), unsent.begin(), unsent.end());
}

// --- The line

void SocketService::tick(float seconds)
{
    m_attempts.pass(seconds);
    connectToServer();
    sendWaiting();
}

void SocketService::connectToServer()
{
    if (m_webSocket || m_url.empty() || !m_attempts.mayBegin())
        return;
    GAME_LOG("SocketService URL = %s", m_url.c_str());
    m_webSocket = std::make_unique<WebSocket>();
    m_webSocket->onOpen = [this] {
        m_attempts.forget();
        m_openedAt = Stage::get().time();
        sendWaiting();
        if (auto* game = CommandInterface::getDelegate())
            game->requestLogin();
    };
    m_webSocket->onMessage = [this](std::string message) { onMessage(std::move(message)); };
    m_webSocket->onClosed = [this] { onEnd(false); };
    m_webSocket->onError = [this](int code) {
        GAME_LOG("Error was fired, error code: %d", code);
        onEnd(true);
    };
    // This way does not go through onEnd: the game is not told, and the messages stay in
    // m_sendList for the next attempt.
    if (!m_webSocket->open(m_url)) {
        m_webSocket.reset();
        m_attempts.fail();
    }
}

void SocketService::connectToServerByNewUrl(const std::string& url)
{
    dropLine(); // what it has taken still leaves
    resetUrl(url);
    connectToServer();
}

void SocketService::dropLine()
{
    // Only a line that had opened sets m_lostAt; a failed attempt leaves it alone, or silence
    // would take waiting messages for lost.
    if (std::exchange(m_openedAt, {}))
        m_lostAt = Stage::get().time();
    m_webSocket.reset();
}

void SocketService::resetUrl(const std::string& url)
{
    // The same address again keeps the count of failures, so repeated calls do not cut the pause
    // between attempts short. A line that stands is not touched.
    if (std::exchange(m_url, url) != url)
        m_attempts.forget();
}

void SocketService::onMessage(std::string message)
{
    const std::string reply = messagecodec::decode(std::move(message));
    if (!reply.empty())
        CommandService::getInstance()->addexecuteCommand(R"({"responseMsg":)" + reply + "}");
}

void SocketService::onEnd(bool isError)
{
    takeBack();
    dropLine();
    if (isError)
        m_attempts.fail();
    CommandService::getInstance()->executeCommand(); // what came before the end acts before it
    auto* game = CommandInterface::getDelegate();
    if (game && isError)
        game->onSocketError();
    else if (game)
        game->onSocketClose();
}
