// Real sockets, but the test keeps the time: however busy the machine is, nobody comes late.
#include "Device.h"
#include "Program.h"
#include "SocketServer.h"

#include <future>
#include <gtest/gtest.h>

namespace {

class FloodTest : public testing::Test {
protected:
    void connect(Device& device)
    {
        // Connecting needs the server to answer, and the server runs only when this thread serves
        // it. So the socket is made on another thread while this one keeps serving, without moving
        // the time.
        auto line = std::async(
            std::launch::async, [port = sockets.friendsPort()] { return std::make_unique<Socket>(port); });
        while (line.wait_for(std::chrono::milliseconds(1)) != std::future_status::ready)
            sockets.serveUntil(time);
        lines[&device] = line.get();
        device.send = [this, &device](const std::string& frame) { lines[&device]->send(frame); };
        device.login();
        passUntil([&] { return device.count(1000) > 0; });
    }

    void passUntil(const std::function<bool()>& reached)
    {
        // The limit is 600 seconds of the test's own time, 12,000 steps, so a slow machine does
        // not use it up. After each step all lines are read until they are silent, and the devices
        // react at once.
        constexpr double step = 0.05, longest = 600;
        for (const double end = time + longest; !reached(); sockets.serveUntil(time += step)) {
            ASSERT_LT(time, end);
            for (auto& [device, line] : lines)
                while (const auto message = line->receive(1))
                    device->receive(*message);
        }
    }

    // Members end in reverse order: the lines close first, then the sockets, and the server last.
    GameServer server{Tables(TABLES_FOLDER), "", 1};
    SocketServer sockets{server, 0, 0, 1, {.toLogIn = 10'000, .whileSilent = 10'000}};
    std::map<Device*, std::unique_ptr<Socket>> lines;
    double time = 0;
};

} // namespace

// Three strangers ask one of the players for a friendship and take it back, 400 times in one breath.
TEST_F(FloodTest, OfRequestsLeavesAMatchUntouched)
{
    Device ada("ada"), ben("ben"), strangers[] = {Device("cleo"), Device("dan"), Device("eve")};
    for (Device* player : {&ada, &ben, &strangers[0], &strangers[1], &strangers[2]})
        connect(*player);
    ada.enter(2, 4, 1, "-1");
    passUntil([&] { return ada.count(2000) == 1; });
    ben.enter(2, 4, 1, ada.last(2000).data().text("roomCode"));
    passUntil([&] { return ada.count(2001) == 2; });
    ada.ask(2022);
    passUntil([&] { return ada.count(2022) + ben.count(2022) == 2; });
    ada.ask(2002);
    ben.ask(2002);
    passUntil([&] { return ada.count(2005) > 0; });

    std::vector<std::future<void>> floods;
    for (Device& stranger : strangers) {
        std::vector<std::string> requests;
        // The requests are gathered instead of sent, 800 for each stranger, so that they can go
        // out together.
        stranger.send = [&](const std::string& frame) { requests.push_back(frame); };
        for (int i = 0; i < 400; ++i)
            for (int wish : {1, 2})
                stranger.ask(1032, Record().set("id", ada.accountId).set("type", wish));
        // Sent from threads of their own, since this one has to serve the sockets meanwhile. The
        // line is looked up here, which keeps the map out of the other threads, and the requests
        // are copied because the vector ends with this round.
        floods.push_back(std::async(std::launch::async,
            [line = lines[&stranger].get(), requests] { line->sendInOneBreath(requests); }));
    }
    const int turns = ada.count(2005);
    passUntil([&] {
        // A closed line ends the wait at once, and the check below then fails. Otherwise the match
        // must go on for more than five turns while all 3 × 800 = 2400 requests are answered.
        return lines[&ada]->isClosed()
            || (ada.count(2005) > turns + 5
                && strangers[0].count(1032) + strangers[1].count(1032) + strangers[2].count(1032) == 2400);
    });
    EXPECT_FALSE(lines[&ada]->isClosed());
}

TEST_F(FloodTest, OfAnswersThatNobodyReadsEndsTheLine)
{
    Device ada("ada");
    connect(ada);
    const Player& player = *server.findPlayer(ada.accountId);
    // Ada never reads, so what is written piles up. The loop ends when the server drops her line
    // and client becomes null, which has to happen before 100 megabytes.
    for (int megabytes = 0; player.client; sockets.serveUntil(time)) {
        ASSERT_LT(++megabytes, 100); // the system holds some, too
        player.client->write(std::string(1'000'000, 'x'));
    }
}

TEST_F(FloodTest, OfTwoAnswersReachesASlowReader)
{
    Device ada("ada");
    connect(ada);
    const std::string large(20'000'000, 'x');
    for (int i = 0; i < 2; ++i, sockets.serveUntil(time))
        server.findPlayer(ada.accountId)->client->write(large);
    for (int i = 0; i < 2; ++i) {
        std::optional<std::string> answer;
        // The server sends on only while it is served, so serving and reading alternate. If the
        // line closes, the answer stays empty and the check fails instead of the loop running
        // forever.
        while (!(answer = lines[&ada]->receive(1)) && !lines[&ada]->isClosed())
            sockets.serveUntil(time);
        // A plain comparison, since EXPECT_EQ would print both texts of 20 megabytes on failure.
        EXPECT_TRUE(answer == large);
    }
}
