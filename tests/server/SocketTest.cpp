/*
 * Starts the server as a process of its own and plays against it through sockets, to see what only
 * shows there: ports, origins, exit codes, files and restarts. The fixture owns the program, its
 * folder and one socket for each device. Tests connect devices and then wait in playUntil, which
 * alone passes on what the sockets receive, so a device hears nothing outside of it. After every
 * test the program has to end with code 0.
 */
#include "../TemporaryFolder.h"
#include "Device.h"
#include "Program.h"

#include <array>
#include <chrono>
#include <csignal>
#include <gtest/gtest.h>

namespace {

constexpr int speed = 20; // faster, a busy machine would not keep up

// The real program, and devices at real sockets.
class Sockets : public testing::Test {
protected:
    ~Sockets() override
    {
        // The sockets close first, so the program ends with no device on the line.
        lines.clear();
        EXPECT_EQ(program->end(), 0);
    }

    void connect(Device& device, int port)
    {
        // The new socket is opened before the old one is destroyed, so for a moment the server
        // sees two lines of the same device.
        lines[&device] = std::make_unique<Socket>(port);
        device.send = [this, &device](const std::string& frame) { lines[&device]->send(frame); };
        // A device that comes back has heard 1029 before, so only a further one tells that this
        // login is through.
        int logins = device.count(1029);
        device.login();
        device.ask(8000);
        ASSERT_TRUE(playUntil([&] { return device.count(1029) > logins; }));
    }

    bool playUntil(const std::function<bool()>& reached)
    {
        // Ten minutes of real time, after which a test fails instead of hanging. All lines are
        // read in turn, so that devices which are not waited for keep up, too.
        auto end = std::chrono::steady_clock::now() + std::chrono::minutes(10);
        while (!reached() && std::chrono::steady_clock::now() < end)
            for (auto& [device, line] : lines)
                if (auto message = line->receive(1))
                    device->receive(*message);
        return reached();
    }

    // Stands before the program, which needs its path, and so is removed only after the program is
    // gone.
    const TemporaryFolder home;
    std::unique_ptr<Program> program = std::make_unique<Program>(home.path, speed);
    std::map<Device*, std::unique_ptr<Socket>> lines;
};

TEST_F(Sockets, AMatchSurvivesALostLineAndTheAccountARestart)
{
    Device ada("ada");
    connect(ada, program->mainPort);
    ada.findMatch(1, 1);
    ASSERT_TRUE(playUntil([&] { return ada.count(2001) == 2; }));
    ada.ask(2002);
    ASSERT_TRUE(playUntil([&] { return ada.count(2005) > 20; }));

    connect(ada, program->mainPort);
    ada.ask(2019, Record().set("type", 1));
    ASSERT_TRUE(playUntil([&] { return ada.count(2023) == 1; }));
    // Robots decide the match as much as ada does, so a win and a loss both count as played.
    auto played = [&] {
        return ada.last(1000).data().number("matchFlyWin") + ada.last(1000).data().number("matchFlyLose");
    };
    ASSERT_TRUE(playUntil([&] { return played() == 1; })) << "The match never ended";

    int coins = ada.last(1000).data().number("gold");
    // Only the owner may have any rights: 0600 leaves nothing after the mask, whereas 0640 leaves
    // 0040 and fails.
    for (const auto& file : std::filesystem::directory_iterator(home.path))
        EXPECT_EQ(
            file.status().permissions() & ~std::filesystem::perms::owner_all, std::filesystem::perms::none)
            << file << " holds keys";
    // Has to come before the next line, which starts the new program before it destroys the old
    // one, and both use the same folder.
    EXPECT_EQ(program->end(), 0);
    program = std::make_unique<Program>(home.path, speed);
    connect(ada, program->mainPort);
    EXPECT_EQ(ada.last(1000).data().number("gold"), coins);
    EXPECT_EQ(played(), 1);
}

TEST_F(Sockets, FriendsMeetOnTheirServerFromTheMainOne)
{
    Device ada("ada"), ben("ben");
    connect(ben, program->mainPort);
    connect(ada, program->friendsPort);
    ada.enter(2, 4, 1, "-1");
    ASSERT_TRUE(playUntil([&] { return ada.count(2000) == 1; }));
    // ben is on the main port while ada asks on the friends' port, so the invitation has to cross
    // from one server to the other. It carries the code with which he follows her.
    ada.ask(2020, Record().set("id", ben.accountId));
    ASSERT_TRUE(playUntil([&] { return ben.count(2020) == 1; }));
    connect(ben, program->friendsPort);
    ben.enter(2, 4, 1, ben.last(2020).data().text("roomCode"));
    ASSERT_TRUE(playUntil([&] { return ada.count(2001) == 2; }));
    ada.ask(2022);
    ASSERT_TRUE(playUntil([&] { return ada.count(2022) + ben.count(2022) == 2; }));
    ada.ask(2002);
    ben.ask(2002);
    ASSERT_TRUE(playUntil([&] { return ada.count(1000) + ben.count(1000) == 7; })) << "The match never ended";
    int coins = ada.last(1000).data().number("gold") + ben.last(1000).data().number("gold");
    // Both pay 100 of their 1000, and the winner gets 190 of these 200, so 1990 are left whoever
    // wins.
    EXPECT_EQ(coins, 2 * 900 + 190);
}

TEST_F(Sockets, AServerThatEndsCallsItsMatchesOff)
{
    program->end();
    program = std::make_unique<Program>(home.path, 1); // no turn passes before it ends
    std::array devices{Device("ada"), Device("ben"), Device("cleo"), Device("dan")};
    for (Device& device : devices)
        connect(device, program->mainPort);
    // Compares places in the array: the first two play Ludo, the last two Snakes & Ladders.
    for (Device& device : devices)
        device.findMatch(&device < &devices[2] ? 1 : 2, 1);
    for (Device& device : devices) {
        ASSERT_TRUE(playUntil([&] { return device.count(2001) == 2; }));
        device.ask(2002);
    }
    for (Device& device : devices)
        ASSERT_TRUE(playUntil([&] { return device.count(2005) == 1; }));
    EXPECT_EQ(program->end(SIGHUP), 0); // with its terminal
    for (Device& device : devices) {
        // Reads until the line is closed, so that a farewell sent just before is still heard.
        EXPECT_TRUE(playUntil([&] { return lines[&device]->isClosed(); }));
        ASSERT_EQ(device.count(2019), 1) << device.id << " waits for a server that is gone";
        EXPECT_EQ(device.last(2019).code, 2);
    }
    program = std::make_unique<Program>(home.path, speed);
    for (Device& device : devices) {
        connect(device, program->mainPort);
        // The first turn had come, so the stakes were paid. They must be back, and must have been
        // saved before the program ended.
        EXPECT_EQ(device.last(1000).data().number("gold"), 1000);
    }
}

// The server reads them faster than it answers.
TEST_F(Sockets, ManyRequestsInOneBreathAreAllAnswered)
{
    constexpr int many = 2200;
    Device ada("ada");
    connect(ada, program->mainPort);
    lines[&ada]->sendInOneBreath(std::vector<std::string>(many, R"({"cmd":"9","data":})"));
    // A closed line ends the wait as well, and the count below then fails without ten minutes of
    // waiting.
    EXPECT_TRUE(playUntil([&] { return lines[&ada]->isClosed() || ada.count(9) == many; }));
    EXPECT_EQ(ada.count(9), many);
}

TEST_F(Sockets, BadClientsHarmNobody)
{
    Socket bad(program->mainPort);
    for (const char* text : {"", "{}", R"({"cmd":"2000","data":H4sIAAAA})", "\xff\xfe"})
        bad.send(text);
    // 3 << 20 are 3145728 bytes in one message, too much for the server, which hangs up.
    bad.send(std::string(3 << 20, 'x'));
    for (int i = 0; i < 100 && !bad.isClosed(); ++i)
        bad.receive(100);
    EXPECT_TRUE(bad.isClosed());
    Device ada("ada");
    // A login that goes through shows that the server still serves others.
    connect(ada, program->mainPort);
}

// Whoever listens at all addresses of this machine, open to its neighbours, also hears this one.
TEST_F(Sockets, TheNetworkStaysOutside)
{
    for (const int port : {program->mainPort, program->friendsPort})
        EXPECT_THROW(Socket(port, "", "127.0.0.2"), std::runtime_error);
}

TEST_F(Sockets, ForeignPagesStayOutside)
{
    EXPECT_THROW(Socket(program->mainPort, "https://elsewhere.example"), std::runtime_error);
    // Begins like the address that is let in below, but belongs to another host, so comparing only
    // the beginning would not do.
    EXPECT_THROW(Socket(program->mainPort, "http://127.0.0.1.elsewhere.example"), std::runtime_error);
    EXPECT_NO_THROW(Socket(program->mainPort, "http://127.0.0.1"));
}

} // namespace
