/*
 * Runs the program as several processes against a server inside the test, all under one clock.
 * Each join prepares a folder with scripts and starts a device on a thread of its own. The play
 * methods then move the time on in steps, whenever the keeper finds all running devices ready,
 * until the scripts end or a condition holds. What the devices showed comes back through files in
 * their folders, from which the lists of boards are read and compared.
 */
#include "DevicesTest.h"

#include "Festival.h"

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <fstream>

namespace fs = std::filesystem;

static fs::path withAccounts(const fs::path& folder)
{
    fs::create_directories(folder);
    // The stream is a temporary, so the file is written and closed before the server, built from
    // the returned folder, can read it. The names match those join gives to the first three
    // devices; only the first two players are buddies.
    std::ofstream(folder / "accounts.json") << R"({"lastId":100003,"accounts":[
        {"id":"100001","device":"device1","buddies":[{"id":"100002"}],"level":3,"gold":9000,"matchFlyWin":2},
        {"id":"100002","device":"device2","buddies":[{"id":"100001"}],"level":3,"gold":9000,"matchFlyWin":2},
        {"id":"100003","device":"device3","level":3,"gold":9000,"matchFlyWin":2}]})";
    return folder;
}

DevicesTest::DevicesTest()
    : server(
        Tables(PACKAGE_FOLDER "/data"), withAccounts(folder / "server"), 2) // no game is won in a few throws
{
    // Reads time and calendarAhead afresh at each call, so a test moves the date simply by raising
    // calendarAhead.
    calendar::follow([this, begin = calendar::read("2026-10-05 12:00")] {
        return begin + std::int64_t(time + calendarAhead);
    });
    for (const char* known : {"100001", "100002", "100003"}) { // else gifts and news wait on the home screen
        server.accounts.find(known)->prizes.checkIn();
        server.accounts.find(known)->toldFestival = festival::firstDay();
    }
}

// No lessons, and a store in which nobody is asked for stars after two victories.
static const std::string undisturbed = "config isDebugGuide 1\nconfig channel norvane\n";

void DevicesTest::join(const std::string& script, const std::string& options, const std::string& nextRun)
{
    // The number, from 1, names the folder, ends the device id and serves as seed: the first
    // device is device1 and so plays account 100001.
    const std::string number = std::to_string(devices.size() + 1), home = folder / number;
    fs::create_directories(home + "/home");
    std::ofstream(home + "/home/device-id.txt") << devicesName + number;
    std::ofstream(home + "/walk.txt")
        << undisturbed << "until shown playersOnlineCount3Node 600\n" // the line stands
        << "wait 20\n"
        << script;
    std::ofstream(home + "/next.txt") << undisturbed << nextRun;
    const std::string url = "ws://127.0.0.1:",
                      program = "'" DEVICE_PROGRAM "' --headless --language 1 --home home --seed " + number
        + (" --config time=../time --config SocketURL=" + url) + std::to_string(sockets.mainPort())
        + " --config SocketURL_friend=" + url + std::to_string(sockets.friendsPort());
    // Paths such as ../time work because the shell first changes into the device's folder. The
    // next run starts only if the first exits with 0, and it does not get the options.
    const std::string command = "cd '" + home + "' && " + program + " " + options + " --script walk.txt"
        + (nextRun.empty() ? "" : " && " + program + " --script next.txt");
    devices.push_back(
        {home, std::async(std::launch::async, [command] { return std::system(command.c_str()); })});
}

// A device that has not started yet, or starts again, holds the time up.
void DevicesTest::play(const std::function<bool()>& isEnough)
{
    const auto plays = [](const Device& device) {
        return device.end.wait_for(std::chrono::seconds(0)) != std::future_status::ready;
    };
    // Counted anew each round, so the keeper no longer waits for a device whose program has ended.
    while (const long playing = std::ranges::count_if(devices, plays)) {
        if (!keeper.areReady(std::size_t(playing)))
            continue;
        if (isEnough())
            return;
        // The server handles everything up to the new time before the devices are let into the
        // step.
        serve(time += sharedtime::step);
        keeper.beginStep();
    }
}

void DevicesTest::play()
{
    play([] { return false; });
    for (Device& device : devices)
        EXPECT_EQ(device.end.get(), 0) << device.home;
    EXPECT_EQ(server.world.refusedReports, 0) << "the server's board differs from the devices'";
}

std::string DevicesTest::playUntil(const std::string& file)
{
    // Also returns when all scripts have ended; without the file the answer is then empty.
    play([&] { return fs::exists(folder / file); });
    std::string text;
    std::getline(std::ifstream(folder / file), text);
    return text;
}

std::vector<std::string> DevicesTest::linesOf(std::size_t device, const std::string& file) const
{
    std::vector<std::string> lines;
    std::ifstream in(devices[device].home + "/" + file);
    for (std::string line; std::getline(in, line);)
        lines.push_back(line);
    return lines;
}

std::vector<std::string> DevicesTest::boardsOf(std::size_t device) const
{
    auto boards = linesOf(device, "boards.txt");
    boards.erase(std::ranges::unique(boards).begin(), boards.end());
    return boards;
}

std::vector<std::string> DevicesTest::expectSameBoards() const
{
    auto boards = boardsOf(0), others = boardsOf(1);
    // Cuts both lists to the first board they share. From A B C D and B C this leaves B C D and B
    // C, and the shorter must equal the start of the longer. With nothing in common both end up
    // empty and the check for more than 15 fails.
    boards.erase(boards.begin(), std::ranges::find_first_of(boards, others));
    others.erase(others.begin(), std::ranges::find_first_of(others, boards));
    if (boards.size() < others.size())
        std::swap(boards, others);
    EXPECT_GT(others.size(), 15u);
    EXPECT_EQ(others, std::vector(boards.begin(), boards.begin() + long(others.size())));
    return boards;
}

void DevicesTest::expectCameBack(const std::vector<std::string>& seen, const std::vector<std::string>& boards)
{
    auto next = boards.begin();
    // The position in boards only moves forward: turns may be missing, but order counts and a
    // repeated board matches again. With boards A B C D and seen B D it goes to B, then D, and
    // stops there, since the other device may have left after its last board.
    for (auto board = std::ranges::find_first_of(seen, boards);
         board != seen.end() && next != boards.end() - 1; ++board) {
        next = std::find(next, boards.end(), *board);
        ASSERT_NE(next, boards.end()) << "only one device has seen " << *board;
    }
    EXPECT_GT(next - boards.begin(), 15) << "it has not come back";
}
