/*
 * Starts the real program several times in one folder and checks that a game left in one run goes
 * on in the next. Each run gets its steps from a script and must exit with 0; nothing but the
 * "home" folder carries the game over. The scripts are put together from shared beginnings, so
 * that both runs take the same way to the table.
 */
#include "TemporaryFolder.h"

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>

namespace fs = std::filesystem;

namespace {

// The program itself, started again and again with what it kept.
class RestartTest : public testing::Test {
protected:
    RestartTest() { fs::create_directories(folder / "home"); }

    void play(const std::string& script) const
    {
        // The file is written anew for each run, while "home" beside it stays as the last run left
        // it.
        std::ofstream(folder / "walk.txt") << "config isDebugGuide 1\nuntil view MainLayer\nwait 2\n"
                                           << script;
        std::string command = "cd '" + folder.string()
            + "' && '" PROGRAM "' --headless --language 1 --home home --script walk.txt";
        EXPECT_EQ(std::system(command.c_str()), 0) << script;
    }

    const TemporaryFolder temporary;
    // Refers to the member above, which therefore has to be declared first.
    const fs::path& folder = temporary.path;
};

const std::string againstTheComputer = R"(
tap playVsAIControl
tap onSinglePlayer
tap classicModeControl
until view SelectPlayerNumAndColorDialog
tap playControl
until view GameLayer
)";
// Built from the string above, which must stay above: such constants are initialised in the order
// of their definition. The same tap on play now leads to a question, and okay takes up the kept
// game.
const std::string goesOnAgainstTheComputer = againstTheComputer + R"(
until view ExitConfirmDialog
tap okayControl
wait 2
play until WinAndLoseDialog
)";
const std::string onOneDevice = R"(
tap playLocalMultiControl
tap onSinglePlayer
tap classicModeControl
until view MultiSelectDialog
)";
const std::string goesOnOnOneDevice = onOneDevice + R"(
tap loadGameControl
until view LoadDialog
tap loadControl
until view GameLayer
play until WinLoseLocalDialog
)";

} // namespace

TEST_F(RestartTest, AGameAgainstTheComputerGoesOnTheNextDay)
{
    play(againstTheComputer + R"(
play for 60
tap backControl
until view ExitDialog
tap okayControl
until view MainLayer
)");
    play(goesOnAgainstTheComputer);
    // Every file and folder below "home" is checked: neither the group nor others may have any
    // right to it.
    for (const auto& file : fs::recursive_directory_iterator(folder / "home"))
        EXPECT_EQ(file.status().permissions() & ~fs::perms::owner_all, fs::perms::none)
            << file.path() << " is for its player alone";
}

TEST_F(RestartTest, ASavedGameOnOneDeviceIsLoadedAndFinished)
{
    // Here the player leaves by the back button and gives the game a name, so the second run finds
    // it in the list to load.
    play(onOneDevice + R"(
tap chooseCountControl3
tap playControl
until view GameLayer
play for 60
tap backControl
until view ExitDialog
tap okayControl
until view SaveDialog
type saveFileNameNode Sunday
tap yesControl
until view MainLayer
)");
    play(goesOnOnOneDevice);
}

// The end of a script is that of the program, as when its window is closed.
TEST_F(RestartTest, ClosingTheProgramKeepsAGameAgainstTheComputer)
{
    // The script stops in the middle of the game: no back button, no dialog.
    play(againstTheComputer + "play for 60\n");
    play(goesOnAgainstTheComputer);
}

TEST_F(RestartTest, ClosingTheProgramKeepsAGameOnOneDevice)
{
    // Nobody was asked for a name this time, and yet the next run has to find a game to load.
    play(onOneDevice + "tap playControl\nuntil view GameLayer\nplay for 60\n");
    play(goesOnOnOneDevice);
}
