#pragma once

#include "GameServer.h"

#include <libwebsockets.h>

// Seconds that a line gets, whatever the speed of the game's clock.
struct LineLimits {
    int toLogIn = 30;
    int whileSilent =
        FriendsRoom::longestWait; // answering no ping: its owner may be out to send the room's code
};

// The sockets of the game server, on this machine only. One thread does everything.
class SocketServer {
public:
    // With port 0 the system picks one. The clock runs as many times as fast as the speed says.
    SocketServer(GameServer&, int mainPort, int friendsPort, double speed, LineLimits limits = {});
    ~SocketServer();
    SocketServer(const SocketServer&) = delete;
    SocketServer& operator=(const SocketServer&) = delete;

    int mainPort() const { return lws_get_vhost_listen_port(mainHost); }
    int friendsPort() const { return lws_get_vhost_listen_port(friendsHost); }
    void run(const volatile bool& ended);
    // In place of run(), for an owner who keeps the time: does what is due until then, and what has come in.
    void serveUntil(double time);
    // From a signal handler or another thread: lets run() look whether it has ended.
    void wake() { lws_cancel_service(context); }

private:
    static int handle(lws*, lws_callback_reasons, void* connection, void* bytes, size_t length);
    lws_vhost* listen(const char* name, int port);
    void exchange(); // takes what has come in, and sends what it is answered
    double now() const; // of the game's clock
    // Brings the game's clock up to date, lets something happen there, and sets the alarm for the next thing.
    void atThisMoment(const std::function<void()>& happen = [] {});

    GameServer& server;
    double speed;
    const int secondsToLogIn;
    const lws_retry_bo_t silence;
    std::optional<double> givenTime;
    lws_context* context = nullptr;
    lws_vhost* mainHost = nullptr;
    lws_vhost* friendsHost = nullptr;
    struct Alarm {
        lws_sorted_usec_list_t entry;
        SocketServer* owner;
    } alarm = {{}, this};
};
