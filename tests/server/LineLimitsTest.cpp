#include "Device.h"
#include "Hall.h"
#include "Program.h"
#include "SocketServer.h"

#include <chrono>
#include <gtest/gtest.h>
#include <thread>

namespace {

// A server that soon loses patience with a line.
class LineLimitsTest : public testing::Test {
protected:
    ~LineLimitsTest() override
    {
        isOver = true;
        sockets.wake();
        thread.join();
        std::filesystem::remove_all(home);
    }

    void logIn(Socket& line)
    {
        Device device("ada");
        device.send = [&](const std::string& frame) { line.send(frame); };
        device.login();
        ASSERT_TRUE(line.receive(60'000));
    }

    double secondsUntilClosed(Socket& line) const // since the test began
    {
        while (!line.isClosed())
            line.receive(1000);
        return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
    }

    const std::chrono::steady_clock::time_point start = std::chrono::steady_clock::now();
    const std::filesystem::path home = makeFolder();
    GameServer server{Tables(TABLES_FOLDER), home, 1};
    SocketServer sockets{server, 0, 0, 1, {.toLogIn = 2, .whileSilent = 4}};
    volatile bool isOver = false;
    std::thread thread{[this] { sockets.run(isOver); }};
};

TEST_F(LineLimitsTest, ALineThatAnswersNoPingIsClosed)
{
    Socket line(sockets.mainPort());
    logIn(line);
    EXPECT_GT(secondsUntilClosed(line), 3) << "it had more time than to log in";
}

TEST_F(LineLimitsTest, ALineThatNeverLogsInIsClosed)
{
    Socket line(sockets.mainPort());
    EXPECT_GT(secondsUntilClosed(line), 1);
}

TEST_F(LineLimitsTest, LittleFitsInBeforeTheLogin)
{
    const std::string large(600'000, 'x');
    Socket stranger(sockets.mainPort()), player(sockets.mainPort());
    stranger.send(large);
    secondsUntilClosed(stranger);
    logIn(player);
    player.send(large);
    logIn(player); // it is still answered
}

// What waits for the login is kept, but not whatever somebody sends.
TEST(BeforeTheLogin, TheServerKeepsHalfAMegabyte)
{
    const auto home = makeFolder();
    {
        GameServer server{Tables(TABLES_FOLDER), home, 1};
        Client client;
        client.write = [](const std::string&) {};
        Device device("ada");
        device.send = [&](const std::string& frame) { server.receive(client, frame); };
        std::string filler(6000, 'a'); // of letters that can't be packed
        for (int i = 0; i < 1000; ++i) {
            std::ranges::generate(filler, [&] { return char('a' + server.world.luck() % 26); });
            device.ask(8000, Record().set("filler", filler));
        }
        EXPECT_LE(client.bytesHeld, 500'000u);
        EXPECT_GT(client.held.size(), 1u);
        server.disconnect(client);
    }
    std::filesystem::remove_all(home);
}

} // namespace
