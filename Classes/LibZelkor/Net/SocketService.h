#pragma once

#include "LibZelkor/Engine.h"
#include "LibZelkor/Net/Attempts.h"
#include "base/Ref.h"
#include "net/WebSocket.h"

#include <deque>
#include <memory>
#include <optional>
#include <string>

// The line to the game server. It connects on first use and again whenever it is gone; messages wait until it
// is open. An empty address means that there is no server: then nothing ever connects, and nothing waits.
class SocketService : public Ref {
public:
    static SocketService* getInstance();

    void send(const std::string& command, const std::string& body);
    void connectToServerByNewUrl(const std::string& url); // in place of the line that is
    void resetUrl(const std::string& url); // for the next connection
    bool isConnected() const { return getSocketState() == WebSocket::State::Open; }
    WebSocket::State getSocketState() const;
    // For how long a message sent at that time could have been answered, in seconds; endless when its
    // line is gone, and none without a line.
    double silence(double sentAt) const;

private:
    SocketService();
    void tick(float seconds);
    void connectToServer();
    void sendWaiting();
    void onMessage(std::string message);
    void onEnd(bool isError);
    void dropLine();
    void takeBack(); // messages that the line did not get rid of

    std::unique_ptr<WebSocket> m_webSocket;
    std::deque<std::string> m_sendList;
    std::string m_url;
    Attempts m_attempts;
    std::optional<double> m_openedAt; // the line that stands
    double m_lostAt = -1; // the one before
};
