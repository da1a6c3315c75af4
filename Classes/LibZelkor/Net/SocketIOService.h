#pragma once

#include "LibZelkor/Engine.h"
#include "LibZelkor/Net/Attempts.h"
#include "base/Ref.h"
#include "net/SocketIO.h"

#include <deque>

// The line to a socket.io server at "SocketIOServiceUrl", for requests that name it as theirs. Once used, it
// connects and stays; what waits leaves one by one.
class SocketIOService : public Ref {
public:
    static SocketIOService* getInstance();

    void socketIoRequset(const std::string& command, const std::string& body);
    void emit(std::string event, std::string text);
    void send(std::string text); // a plain message: leaves before all events

private:
    struct Event {
        std::string name, text;
    };

    SocketIOService();
    void sendRequsetToServer(float seconds);
    void connectToServer();
    void onEnd(bool isError);
    static void responseCallBack(const std::string& text);

    std::unique_ptr<SocketIO> m_client;
    std::deque<Event> m_sendList;
    std::deque<Event> m_emitList;
    Attempts m_attempts;
};
