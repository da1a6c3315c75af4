// The program and the game server as they are, each with its own clock.
#include "LibZelkor/Engine.h"
#include "ServerProcess.h"
#include "StageTest.h"
#include "files/Files.h"

#include <array>
#include <cstdio>
#include <fstream>
#include <memory>

namespace {

constexpr const char* match = R"(
until shown playersOnlineCount3Node 1000 # the line stands
tap onLineMultiControl
until view ChooseModeDialog 1000
tap classicModeControl
until view SelectPlayerNumAndColorDialog
tap select2PlayersControl
tap playControl
until view GameLayer 1000
play for 30
)";

// Runs the built program as a child process against a real server. The server is a member, so it
// starts after the base class has made the folder and ends before that folder is removed.
class QuickMatchTest : public StageTest {
protected:
    static constexpr int speed = 5; // faster, a busy machine would not keep up

    FILE* startPlayer(const std::string& name) const
    {
        // Each player works in a folder of its own, because the script and the home are given as
        // relative paths.
        const std::string folder = writableFolder() + name;
        files::createFolder(folder);
        std::ofstream(folder + "/match.txt") << match;
        const std::string command = "cd '" + folder
            + "' && '" PROGRAM "' --headless --language 1 --script match.txt --home home" + " --speed "
            + std::to_string(speed) + " --config SocketURL=" + server.mainUrl()
            + " --config SocketURL_friend=" + server.friendsUrl() + " 2>&1";
        return popen(command.c_str(), "r");
    }

    static void waitFor(FILE* player)
    {
        std::string said;
        // Reads until the program closes its output. Waiting in `pclose` first could block for
        // ever once the pipe is full. What was said is shown only if the exit status is not 0.
        for (std::array<char, 256> line; std::fgets(line.data(), int(line.size()), player);)
            said += line.data();
        EXPECT_EQ(pclose(player), 0) << said;
    }

    ServerProcess server{SERVER_PROGRAM, writableFolder() + "server", files::packageFolder() + "data", speed,
        {"--day", "2026-06-01 12:00"}};
};

} // namespace

TEST_F(QuickMatchTest, FindsOpponents) { waitFor(startPlayer("first")); }
