#pragma once

#include "Device.h"
#include "GameServer.h"

#include <deque>

// A game server without sockets, and the devices at its lines. Time runs as fast as the machine can.
class Hall {
public:
    Hall(); // on a Monday at noon
    ~Hall() { calendar::follow({}); }

    GameServer& server() { return *gameServer; }
    // Connects the device and logs it in.
    void connect(Device&, bool onFriendsServer = false);
    void disconnect(Device&);
    void run(double seconds);
    void wait(double seconds); // no device says anything meanwhile: days pass in a moment
    // What the device is answered.
    const Message& ask(Device&, int command, const Record& = {});
    // Until the device has heard that so many times in all.
    bool runUntil(const Device&, int command, int times = 1, double longest = 3600);
    int64_t coins(const Device&);

private:
    struct Line {
        Client client;
        std::deque<std::string> toServer, toDevice;
    };

    void deliver();

    std::unique_ptr<GameServer> gameServer;
    std::map<Device*, std::unique_ptr<Line>> lines;
};
