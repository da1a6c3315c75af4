// Whole matches: the program on several devices, and the game server between them. One clock serves all.
#include "../device/SharedTime.h"
#include "SocketServer.h"

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <future>
#include <gtest/gtest.h>
#include <unistd.h>

namespace fs = std::filesystem;

namespace {

const std::string walk = "config isDebugGuide 1\nuntil shown playersOnlineCount3Node 600\n" // the line stands
                         "wait 20\n";
const std::string meetOthers = "until view GameLayer 1200\n";
const std::string playToTheEnd =
    "play until WinAndLoseDialog\nwait 2\ntap homeControl\nuntil view MainLayer\n";

// From the home screen to the table.
std::string toTheTable(const std::string& rules, int players)
{
    return "tap onLineMultiControl\ntap " + rules
        + "ModeControl\nuntil view SelectPlayerNumAndColorDialog\ntap select" + std::to_string(players)
        + "PlayersControl\ntap playControl\n" + meetOthers;
}

class OnlineMatchTest : public testing::Test {
protected:
    ~OnlineMatchTest() override { fs::remove_all(folder); }

    // The program on one more device, until its script ends; then perhaps another run of it.
    void join(const std::string& script, const std::string& config = "", const std::string& nextRun = "")
    {
        const std::string number = std::to_string(devices.size() + 1), home = folder / number;
        fs::create_directories(home + "/home");
        std::ofstream(home + "/home/device-id.txt") << "device" + number;
        std::ofstream(home + "/walk.txt") << walk << script;
        std::ofstream(home + "/next.txt") << "config isDebugGuide 1\n" << nextRun;
        const std::string url = "ws://127.0.0.1:",
                          program = "'" DEVICE_PROGRAM "' --headless --language 1 --home home"
            + (" --config time=../time --config SocketURL=" + url) + std::to_string(sockets.mainPort())
            + " --config SocketURL_friend=" + url + std::to_string(sockets.friendsPort());
        const std::string command = "cd '" + home + "' && " + program + " " + config + " --script walk.txt"
            + (nextRun.empty() ? "" : " && " + program + " --script next.txt");
        devices.push_back(
            {home, std::async(std::launch::async, [command] { return std::system(command.c_str()); })});
    }

    // A device that has not started yet, or starts again, holds the time up.
    void play()
    {
        const auto plays = [](const Device& device) {
            return device.end.wait_for(std::chrono::seconds(0)) != std::future_status::ready;
        };
        for (double time = 0; const long playing = std::ranges::count_if(devices, plays);)
            if (keeper.areReady(std::size_t(playing))) {
                sockets.serveUntil(time += sharedtime::step);
                keeper.beginStep();
            }
        for (Device& device : devices)
            EXPECT_EQ(device.end.get(), 0) << device.home;
    }

    // What a device has shown at each turn. Who comes back hears of one twice.
    std::vector<std::string> boardsOf(std::size_t device) const
    {
        std::vector<std::string> boards;
        std::ifstream file(devices[device].home + "/boards.txt");
        for (std::string line; std::getline(file, line);)
            if (boards.empty() || boards.back() != line)
                boards.push_back(line);
        return boards;
    }

    // They have won before, so that all games are open to them.
    static fs::path withAccounts(const fs::path& folder)
    {
        fs::create_directories(folder / "server");
        std::ofstream(folder / "server" / "accounts.json") << R"({"lastId":100003,"accounts":[
            {"id":"100001","device":"device1","buddies":[{"id":"100002"}],"level":3,"gold":9000,"matchFlyWin":2},
            {"id":"100002","device":"device2","buddies":[{"id":"100001"}],"level":3,"gold":9000,"matchFlyWin":2},
            {"id":"100003","device":"device3","level":3,"gold":9000,"matchFlyWin":2}]})";
        return folder;
    }

    // The first two devices, while both played: a slow one may come in after the first turn, and who has won,
    // or given up, leaves first. Answers all that was seen.
    std::vector<std::string> expectSameBoards() const
    {
        auto boards = boardsOf(0), others = boardsOf(1);
        boards.erase(boards.begin(), std::ranges::find_first_of(boards, others));
        others.erase(others.begin(), std::ranges::find_first_of(others, boards));
        if (boards.size() < others.size())
            std::swap(boards, others);
        EXPECT_GT(others.size(), 15u);
        EXPECT_EQ(others, std::vector(boards.begin(), boards.begin() + long(others.size())));
        return boards;
    }

    // It has missed turns, but seen no other board than the one who stayed, as long as that one played.
    static void expectCameBack(const std::vector<std::string>& seen, const std::vector<std::string>& boards)
    {
        auto next = boards.begin();
        for (auto board = std::ranges::find_first_of(seen, boards);
             board != seen.end() && next != boards.end() - 1; ++board) {
            next = std::find(next, boards.end(), *board);
            ASSERT_NE(next, boards.end()) << "only one device has seen " << *board;
        }
        EXPECT_GT(next - boards.begin(), 15) << "it has not come back";
    }

    struct Device {
        std::string home;
        std::future<int> end;
    };
    const fs::path folder = withAccounts(fs::temp_directory_path() / ("online-" + std::to_string(getpid())));
    GameServer server{Tables(PACKAGE_FOLDER "/data"), folder / "server", 2}; // no game is won in a few throws
    SocketServer sockets{server, 0, 0, 1};
    sharedtime::Keeper keeper{folder / "time"};
    std::vector<Device> devices;
};

} // namespace

TEST_F(OnlineMatchTest, TwoSeeTheSameBoardsAndMeetAgain)
{
    const std::string match = toTheTable("quick", 2) + "play until WinAndLoseDialog\ntap continueControl\n"
        + meetOthers + "wait 5\n";
    join(match + "tap backControl\nuntil view ExitDialog\ntap okayControl\nuntil view MainLayer\n");
    join(match + playToTheEnd);
    play();
    expectSameBoards();
}

TEST_F(OnlineMatchTest, WhoLosesTheLineInTheMiddleOfATurnComesBackToTheSameBoard)
{
    const std::string match = toTheTable("quick", 3) + "play until WinAndLoseFourDialog\n";
    join(match);
    join(match);
    join(match, "--config losesLineAt=10 --config staysAway=30");
    play();
    const auto boards = expectSameBoards();
    expectCameBack(boardsOf(2), boards);
}

TEST_F(OnlineMatchTest, WhoStartsTheProgramAgainGoesOnWithTheMatch)
{
    const std::string match = toTheTable("quick", 2);
    join(match + "play until WinAndLoseDialog\n");
    join(match + "play for 30\n", "",
        "until view ExitConfirmDialog 600\ntap okayControl\nuntil view GameLayer\nplay until "
        "WinAndLoseDialog\n");
    play();
    expectCameBack(boardsOf(1), boardsOf(0));
}

TEST_F(OnlineMatchTest, FriendsPlayInARoomOfTheirOwnAndComeBackToIt)
{
    const std::string match = "until view GameLayer 1200\n", end = "play until WinAndLoseFourDialog\n";
    join(match + end, "--config friends=4 --config makesRoom=1");
    join(match + end, "--config friends=4");
    join(match + end, "--config friends=4 --config losesLineAt=10 --config staysAway=30");
    join(match + "play for 30\n", "--config friends=4",
        "until view ExitConfirmDialog 600\ntap okayControl\nuntil view GameLayer 60\n" + end);
    play();
    const auto boards = expectSameBoards();
    expectCameBack(boardsOf(2), boards);
    expectCameBack(boardsOf(3), boards);
}

TEST_F(OnlineMatchTest, TwoClimbTheSameLadders)
{
    const std::string match =
        "tap toSnakeControl\nwait 1\ntap onLineMultiControl\nuntil view SelectRoomDialog\n"
        "tap playControl\n"
        + meetOthers + playToTheEnd;
    join(match);
    join(match);
    play();
    expectSameBoards();
}

// --- Friends' rooms

namespace {

// They tell each other how far they are by files.
std::string tell(const std::string& what) { return "note versionCodeLabel ../" + what + "\n"; }
std::string await(const std::string& what) { return "until file ../" + what + " 2000\n"; }

const std::string openRoom =
    "tap playWithFriendsControl\ntap createRoomControl\nuntil view FriendsRoomDialog\n";
std::string tellCode(const std::string& room) { return "note roomCodeLabel ../" + room + "\n"; }
std::string enter(const std::string& room)
{
    return "tap playWithFriendsControl\ntap joinRoomMenuControl\n" + await(room)
        + "type joinCodeEnterNode <../" + room + "\ntap customJoinRoomControl\n";
}
const std::string inLobby = "until view FriendsRoomDialog 60\n";
const std::string leaveRoom = "key back\ntap yesControl\nuntil view MainLayer 30\n";
const std::string backHome = "until view MainLayer 30\nwait 10\n";

} // namespace

TEST_F(OnlineMatchTest, TwoMeetByACodeAndPlayToTheEnd)
{
    const std::string match =
        "until view GameLayer 60\nplay until WinAndLoseDialog\ntap onlyHomeControl\n" + backHome;
    join(await("ready") + openRoom + tellCode("room") + await("there") + "tap startGameControl\n" + match
        + openRoom + leaveRoom);
    join(tell("ready") + enter("room") + inLobby + tellCode("there") + match);
    play();
}

TEST_F(OnlineMatchTest, WhoComesAndGoesKeepsTheCoins)
{
    const std::string coins = "expect text playerCoinCountLabel 9200\n"; // with those of the day
    join(await("ready") + openRoom + tellCode("room") + await("there") + leaveRoom + coins);
    // A wrong code first. Then the owner leaves, and another one may start; but nobody is left to play with.
    join(tell("ready") + "tap playWithFriendsControl\ntap joinRoomMenuControl\ntype joinCodeEnterNode 0000\n"
        + "tap customJoinRoomControl\nuntil text dialogTextLabel There is no such room.\nwait 5\ntap "
          "backControl\n"
        + "wait 2\n" + enter("room") + inLobby + tellCode("there") + "until shown startGameControl 300\n"
        + "until view MainLayer 400\nuntil text dialogTextLabel The room has closed.\n" + coins);
    play();
}

TEST_F(OnlineMatchTest, ABuddyComesByInvitation)
{
    join(await("ready") + openRoom + "tap inviteFriendsControl\ntap buddiesInviteControl\ntap inviteControl\n"
        + await("there") + "tap startGameControl\nuntil view GameLayer 60\nplay for 20\n");
    join(tell("ready") + "until view BuddyChallengeNoticeDialog 2000\ntap acceptChallengeControl\n" + inLobby
        + tellCode("there") + "until view GameLayer 60\nplay for 20\n");
    play();
}
