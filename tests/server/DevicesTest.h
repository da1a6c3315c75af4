#pragma once

#include "../TemporaryFolder.h"
#include "../device/SharedTime.h"
#include "SocketServer.h"

#include <functional>
#include <future>
#include <gtest/gtest.h>

// The program on several devices, each doing what its script says, and the game server between them. One
// clock serves all.
class DevicesTest : public testing::Test {
    const TemporaryFolder temporary; // first, since the server keeps its accounts there to its end

protected:
    DevicesTest();
    ~DevicesTest() override { calendar::follow({}); }

    // One more device, which begins when the home screen stands; then perhaps another run of the program.
    void join(const std::string& script, const std::string& options = "", const std::string& nextRun = "");
    void play(); // until all scripts have ended
    std::string playUntil(const std::string& file); // in the folder that the devices share; what it says
    virtual void serve(double now) { sockets.serveUntil(now); }

    std::vector<std::string> linesOf(std::size_t device, const std::string& file) const;
    // What a device has shown at each turn. Who comes back hears of one twice.
    std::vector<std::string> boardsOf(std::size_t device) const;
    // The first two devices, while both played: a slow one may come in after the first turn, and who has won,
    // or given up, leaves first. Answers all that was seen.
    std::vector<std::string> expectSameBoards() const;
    // It has missed turns, but seen no other board than the one who stayed, as long as that one played.
    static void expectCameBack(const std::vector<std::string>& seen, const std::vector<std::string>& boards);

    // Scripts tell each other how far they are by files.
    static std::string tell(const std::string& what) { return "note versionCodeLabel ../" + what + "\n"; }
    static std::string await(const std::string& what) { return "until file ../" + what + " 2000\n"; }

    static constexpr double day = 24 * 60 * 60;

    const std::filesystem::path& folder = temporary.path;
    std::string devicesName = "device"; // others are new to the server
    double calendarAhead = 0; // seconds; it begins on a Monday at noon
    GameServer server; // knows three players who have won before, so that all games are open to them
    static constexpr LineLimits patience{.toLogIn = 10'000, .whileSilent = 10'000}; // all wait for who starts
    SocketServer sockets{server, 0, 0, 1, patience};

private:
    struct Device {
        std::string home;
        std::future<int> end;
    };
    void play(const std::function<bool()>& isEnough);

    sharedtime::Keeper keeper{folder / "time"};
    std::vector<Device> devices;
    double time = 0;
};
