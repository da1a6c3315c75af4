#pragma once

#include "Device.h"
#include "GameServer.h"

#include <deque>

// A game server without sockets, and the devices at its lines. Time runs as fast as the machine can.
class Hall {
public:
    Hall();
    ~Hall();

    GameServer& server() { return *gameServer; }
    // Connects the device and logs it in.
    void connect(Device&, bool onFriendsServer = false);
    void disconnect(Device&);
    void run(double seconds);
    // Until the device has heard that so many times in all.
    bool runUntil(const Device&, int command, int times = 1, double longest = 3600);
    int64_t coins(const Device&);

private:
    struct Line {
        Client client;
        std::deque<std::string> toServer, toDevice;
    };

    void deliver();

    std::filesystem::path folder;
    std::unique_ptr<GameServer> gameServer;
    std::map<Device*, std::unique_ptr<Line>> lines;
};

// The stakes of the tests: 1 for two players, 10 for four, 19 for three; 100 coins each.
void writeStakes(const std::filesystem::path& folder);
std::filesystem::path makeFolder();
