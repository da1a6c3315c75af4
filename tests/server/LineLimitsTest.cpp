/*
 * Tries the limits for lines that stay silent, never log in or send too much before they do. Most
 * tests talk through real sockets to a server on a thread of its own, which serve() starts and the
 * destructor ends, so each of them has to call serve() once. The last test hands its messages
 * straight to a GameServer and looks at what is held for the client.
 */
#include "../TemporaryFolder.h"
#include "Device.h"
#include "Program.h"
#include "SocketServer.h"

#include <gtest/gtest.h>
#include <optional>
#include <thread>

namespace {

// Longer than a test takes, so that only the other limit can strike.
constexpr int never = 10'000;

class LineLimitsTest : public testing::Test {
protected:
    ~LineLimitsTest() override
    {
        // The flag is set before the call that wakes the loop, which would otherwise sleep on. The
        // thread must have ended before the members it uses are destroyed.
        isOver = true;
        sockets->wake();
        thread.join();
    }

    int serve(LineLimits limits) // answers the port
    {
        sockets.emplace(server, 0, 0, 1, limits);
        thread = std::thread([this] { sockets->run(isOver); });
        return sockets->mainPort();
    }

    static void logIn(Socket& line)
    {
        Device device("ada");
        device.send = [&](const std::string& frame) { line.send(frame); };
        device.login();
        // Waits for an answer, so that whatever is sent next comes after the login.
        ASSERT_TRUE(line.receive(60'000));
    }

    static void untilClosed(Socket& line)
    {
        while (!line.isClosed())
            line.receive(1000);
    }

    // Declared before the server, and so destroyed after it.
    const TemporaryFolder home;
    GameServer server{Tables(TABLES_FOLDER), home.path, 1};
    std::optional<SocketServer> sockets;
    volatile bool isOver = false;
    std::thread thread;
};

TEST_F(LineLimitsTest, ALineThatAnswersNoPingIsClosed)
{
    Socket line(serve({.toLogIn = never, .whileSilent = 2}));
    line.answersPings = false;
    untilClosed(line);
}

TEST_F(LineLimitsTest, ALineThatNeverLogsInIsClosed)
{
    Socket line(serve({.toLogIn = 1, .whileSilent = never}));
    untilClosed(line);
}

TEST_F(LineLimitsTest, LittleFitsInBeforeTheLogin)
{
    const int port = serve({.toLogIn = never, .whileSilent = never});
    // More than the 500,000 bytes that are kept before a login: it costs the stranger his line,
    // but not the player.
    const std::string large(600'000, 'x');
    Socket stranger(port), player(port);
    stranger.send(large);
    untilClosed(stranger);
    logIn(player);
    player.send(large);
    logIn(player); // it is still answered
}

// What waits for the login is kept, but not whatever somebody sends.
TEST(BeforeTheLogin, TheServerKeepsHalfAMegabyte)
{
    const TemporaryFolder home;
    GameServer server{Tables(TABLES_FOLDER), home.path, 1};
    Client client;
    client.write = [](const std::string&) {};
    Device device("ada");
    device.send = [&](const std::string& frame) { server.receive(client, frame); };
    std::string filler(6000, 'a'); // of letters that can't be packed
    // Six million letters in all, twelve times what may be held.
    for (int i = 0; i < 1000; ++i) {
        std::ranges::generate(filler, [&] { return char('a' + server.world.luck() % 26); });
        device.ask(8000, Record().set("filler", filler));
    }
    EXPECT_LE(client.bytesHeld, 500'000u);
    // Several messages of 6000 letters fit, so more than the first must have been kept.
    EXPECT_GT(client.held.size(), 1u);
    server.disconnect(client);
}

} // namespace
