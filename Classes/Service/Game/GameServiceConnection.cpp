#include "Service/Game/GameService.h"

#include "Data/Texts.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/GameRequests.h"

static constexpr float secondsBetweenTries = 2;
static constexpr float secondsBetweenLogins = 5;
static constexpr float secondsForTheBoard = 5;

// Snakes & Ladders ends with the line; a Ludo game waits and goes on.
void GameService::checkConnect(bool isConnected)
{
    if (!isRunning() || isConnected)
        return;
    if (!isLudo()) {
        GameRequests::sendQuitGameRoom(); // that it is ready may still wait for the line, too
        return matchIsGone(Texts::lineLost);
    }
    m_sinceLogin = secondsBetweenLogins; // log in as soon as there is a line
    if (std::exchange(m_isReconnecting, true))
        return;
    m_table->showReconnecting(true);
    m_table->once("reconnect", secondsBetweenTries, [this] { tryConnet(); });
}

// The socket opens again by itself. Logs in until the server has answered.
void GameService::tryConnet()
{
    if (!m_isReconnecting)
        return;
    m_table->once("reconnect", secondsBetweenTries, [this] { tryConnet(); });
    m_sinceLogin += secondsBetweenTries;
    if (m_sinceLogin < secondsBetweenLogins || !CommandHandler::isOnline())
        return;
    m_sinceLogin = 0;
    CommandHandler::getInstance()->updateUserData();
}

void GameService::reConnectSuc(bool isAccepted)
{
    if (!m_isReconnecting)
        return;
    m_isReconnecting = false;
    if (!isAccepted)
        return matchIsGone(Texts::lineLost);
    GameRequests::sendConnectSuccess(getIsGaming() ? 1 : 0);
    m_table->once("reconnected", secondsForTheBoard, [this] { m_table->showReconnecting(false); });
}
