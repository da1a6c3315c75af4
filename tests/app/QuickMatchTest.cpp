// Two people far apart: each plays with a program of its own, and the game server brings them together.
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
until shown playersOnlineCount3Node 400 # the line stands
wait 3
tap onLineMultiControl
until view ChooseModeDialog 10
wait 1
tap classicModeControl
until view SelectPlayerNumAndColorDialog 5
wait 1
tap select2PlayersControl
tap playControl
until view OnlineSearchLayer 10
until view GameLayer 40
play until WinAndLoseDialog
)";

class QuickMatchTest : public StageTest {
protected:
    static constexpr int speed = 20;

    FILE* startPlayer(const std::string& name) const
    {
        const std::string folder = writableFolder() + name;
        files::createFolder(folder);
        std::ofstream(folder + "/match.txt") << match;
        const std::string command = "cd '" + folder
            + "' && '" PROGRAM "' --headless --script match.txt --home home" + " --speed "
            + std::to_string(speed) + " --config SocketURL=" + server.mainUrl()
            + " --config SocketURL_friend=" + server.friendsUrl() + " 2>&1";
        return popen(command.c_str(), "r");
    }

    static void waitFor(FILE* player)
    {
        std::string said;
        for (std::array<char, 256> line; std::fgets(line.data(), int(line.size()), player);)
            said += line.data();
        EXPECT_EQ(pclose(player), 0) << said;
    }

    ServerProcess server{SERVER_PROGRAM, writableFolder() + "server", files::packageFolder() + "data", speed};
};

} // namespace

TEST_F(QuickMatchTest, TwoPlayersFindEachOtherAndPlayToTheEnd)
{
    FILE* first = startPlayer("first");
    FILE* second = startPlayer("second");
    waitFor(first);
    waitFor(second);
}
