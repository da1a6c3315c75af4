// Whole matches between strangers.
#include "DevicesTest.h"

namespace {

// Scripts are plain text with one command on a line, and tests build them by adding strings, so
// each piece must end with a line break.
const std::string meetOthers = "until view GameLayer 1200\n";
const std::string playToTheEnd =
    "play until WinAndLoseDialog\nwait 2\ntap homeControl\nuntil view MainLayer\n";

// Stops once the search has begun, so that a test can cut the line before there is a table;
// toTheTable() adds the waiting.
std::string search(const std::string& rules, int players)
{
    return "tap onLineMultiControl\ntap " + rules
        + "ModeControl\nuntil view SelectPlayerNumAndColorDialog\ntap select" + std::to_string(players)
        + "PlayersControl\ntap playControl\n";
}
// Snakes goes another way, through a room dialog instead of the choice of rules and number of
// players.
const std::string searchForSnakes = "tap toSnakeControl\nwait 1\ntap onLineMultiControl\n"
                                    "until view SelectRoomDialog\ntap playControl\n";

// From the home screen to the table.
std::string toTheTable(const std::string& rules, int players) { return search(rules, players) + meetOthers; }

class OnlineMatchTest : public DevicesTest { };

} // namespace

TEST_F(OnlineMatchTest, TwoSeeTheSameBoardsAndMeetAgain)
{
    // Both play one match to its end and continue into a second. The first device leaves that one
    // early, while the other stays until its result.
    const std::string match = toTheTable("quick", 2) + "play until WinAndLoseDialog\ntap continueControl\n"
        + meetOthers + "wait 5\n";
    join(match + "tap backControl\nuntil view ExitDialog\ntap okayControl\nuntil view MainLayer\n");
    join(match + playToTheEnd);
    play();
    expectSameBoards();
}

TEST_F(OnlineMatchTest, WhoLosesTheLineInTheMiddleOfATurnComesBackToTheSameBoard)
{
    // The third device loses its line at 10 and stays away for 30 while the others play on. The
    // boards that expectSameBoards() returns are then the measure for its own.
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
    // The last script belongs to the next start of the program. It waits for the dialog that leads
    // back to the match and plays on from there to the result.
    join(match + "play for 30\n", "",
        "until shown playersOnlineCount3Node 600\ntap onBuddies\nuntil view BuddiesDialog\n"
        "until view ExitConfirmDialog\ntap okayControl\nuntil view GameLayer\nplay until "
        "WinAndLoseDialog\n");
    play();
    expectCameBack(boardsOf(1), boardsOf(0));
}

TEST_F(OnlineMatchTest, TwoClimbTheSameLadders)
{
    const std::string match = searchForSnakes + meetOthers + playToTheEnd;
    join(match);
    join(match);
    play();
    expectSameBoards();
}

// The line breaks in the search, and again while the table waits for its first turn.
TEST_F(OnlineMatchTest, ALineLostBeforeTheFirstTurnCostsOnlyTime)
{
    const std::string play = meetOthers + "play until WinAndLoseDialog\n";
    join(search("quick", 2) + play);
    join(search("quick", 2)
            + "until shown matchCountDownLabel\nshot cut\nuntil shown waitingTextLabel 1200\nshot cut\n"
            + play,
        "--config staysAway=3");
    // The string called play hides the method of that name, hence this->.
    this->play();
    expectSameBoards();
}

TEST_F(OnlineMatchTest, ALineLostBeforeTheFirstTurnEndsSnakesForNothing)
{
    join(searchForSnakes + meetOthers + "play until WinAndLoseDialog\n");
    // 9200 is what an account holds without any match: 9000 and the daily present of 200. So the
    // broken match must not have cost the stake.
    join(searchForSnakes
            + "until shown waitingTextLabel 1200\nshot cut\nuntil view MainLayer\nwait 30\n"
              "expect text playerCoinCountLabel 9200\n",
        "--config staysAway=3");
    play();
    EXPECT_EQ(server.accounts.find("100002")->gold, 9200);
}

// One comes back at once, the other one when the match has ended.
TEST_F(OnlineMatchTest, WhoeverMissesAPartOfTheLastTurnSeesTheResult)
{
    for (const char* seconds : {"0.3", "60"})
        join(search("quick", 2) + meetOthers + "play until WinAndLoseDialog\n",
            std::string("--config losesLineAt=dice --config staysAway=") + seconds);
    play();
    for (std::size_t device = 0; device < 2; ++device) {
        const auto results = linesOf(device, "results.txt");
        ASSERT_EQ(results.size(), 1u);
        // The stake is 500 and the prize 950, so a winner has 9650 and a loser 8700. The coins on
        // the server must fit the result that the player's own device noted.
        EXPECT_EQ(server.accounts.find("10000" + std::to_string(device + 1))->gold,
            9200 - 500 + (results.front().ends_with("won") ? 950 : 0));
    }
}

// Both lines break while the winner's pawn still walks. Each sees the result, and the coins go by it.
TEST_F(OnlineMatchTest, ALineLostInTheLastWalkChangesNothing)
{
    const std::string match = meetOthers
        + "play until WinAndLoseDialog\nwait 5\ntap homeControl\nuntil view MainLayer\nwait 20\n"
          "expect hidden dialogTextLabel\n";
    for (int player = 1; player <= 2; ++player)
        join(search("quick", 2) + match + searchForSnakes + match,
            "--config losesLineAt=home --config staysAway=3");
    play();
    for (std::size_t device = 0; device < 2; ++device) {
        const auto results = linesOf(device, "results.txt");
        ASSERT_EQ(results.size(), 2u);
        int64_t coins = 9200;
        // Each match adds 450 or takes 500: two won make 10100, one won and one lost 9150, two
        // lost 8200.
        for (const std::string& result : results)
            coins += result.ends_with("won") ? 950 - 500 : -500;
        EXPECT_EQ(server.accounts.find("10000" + std::to_string(device + 1))->gold, coins);
    }
}
