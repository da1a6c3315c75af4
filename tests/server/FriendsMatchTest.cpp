// Friends in rooms of their own, from the home screen to the result and back.
#include "DevicesTest.h"

namespace {

class FriendsMatchTest : public DevicesTest {
protected:
    int64_t coins(const char* account) { return server.accounts.find(account)->gold; }
};

const std::string openRoom =
    "tap playWithFriendsControl\ntap createRoomControl\nuntil view FriendsRoomDialog\n";
std::string tellCode(const std::string& room) { return "note roomCodeLabel ../" + room + "\n"; }
std::string typeCode(const std::string& room)
{
    return "tap playWithFriendsControl\ntap joinRoomMenuControl\ntype joinCodeEnterNode <../" + room
        + "\ntap customJoinRoomControl\n";
}
const std::string inLobby = "until view FriendsRoomDialog 60\n";
const std::string start = "tap startGameControl\n";
const std::string leaveRoom = "key back\ntap yesControl\nuntil view MainLayer 30\n";
const std::string refused = "until text dialogTextLabel There is no open room with this code.\n";
const std::string coinsKept = "expect text playerCoinCountLabel 9200\n"; // with those of the day

// To the result, and home. Who is in a hurry opens the next room while the line still returns from this one.
std::string playTo(const std::string& result)
{
    return "until view GameLayer 60\nplay until " + result
        + "\ntap onlyHomeControl\nuntil view MainLayer 30\n";
}

} // namespace

TEST_F(FriendsMatchTest, TwoMeetByACodeAndOnceMoreInANewRoom)
{
    const std::string match = playTo("WinAndLoseDialog");
    join(await("ready") + openRoom + tellCode("room") + await("there") + start + match + await("room2")
        + typeCode("room2") + inLobby + tellCode("there2") + match + "wait 5\n" + tell("home"));
    join(tell("ready") + await("room") + typeCode("room") + inLobby + tellCode("there") + match + openRoom
        + tellCode("room2") + await("there2") + start + match + await("home") + "wait 5\n");
    playUntil("home");
    const Client* line = server.findPlayer("100001")->client;
    EXPECT_TRUE(line && !line->onFriendsServer);
    play();
    Record games;
    server.accounts.find("100002")->statistics.write(games);
    EXPECT_EQ(games.text(), R"({"flyFriendsTimes":2})");
}

// By code, by invitation and by a shared link. One loses the line in the match, one starts the program again.
TEST_F(FriendsMatchTest, FourMeetInThreeWaysAndComeBackToTheirMatch)
{
    const std::string match = "until view GameLayer 1200\n", end = "play until WinAndLoseFourDialog\n";
    join(await("ready2") + await("ready3") + openRoom + tellCode("room")
        + "tap inviteFriendsControl\ntap buddiesInviteControl\ntap inviteControl\n"
          "tap inviteFriendsControl\ntap shareControl\n"
        + await("there2") + await("there3") + await("there4") + start + match + end);
    join(tell("ready2") + "until view BuddyChallengeNoticeDialog 2000\ntap acceptChallengeControl\n" + inLobby
        + tellCode("there2") + match + end);
    join(tell("ready3") + await("room") + typeCode("room") + inLobby + tellCode("there3") + match + end,
        "--config losesLineAt=10 --config staysAway=30");
    const std::string shared = playUntil("1/shared.txt");
    join(inLobby + tellCode("there4") + match + "play for 30\n",
        "'" + shared.substr(shared.rfind(' ') + 1) + "'",
        "until view ExitConfirmDialog 600\ntap okayControl\nuntil view GameLayer 60\n" + end);
    play();
    const auto boards = expectSameBoards();
    expectCameBack(boardsOf(2), boards);
    expectCameBack(boardsOf(3), boards);
}

// Two who are left play for the places of two, and both devices name the one whom the server pays as winner.
TEST_F(FriendsMatchTest, WhoeverLeavesARoomOfThreeLeavesTwoToFindTheWinner)
{
    const std::string match = "until view GameLayer 1200\n";
    const std::string end = "play until WinAndLoseDialog\n";
    join(await("ready2") + await("ready3") + openRoom + tellCode("room") + await("there2") + await("there3")
        + start + match + end);
    join(tell("ready2") + await("room") + typeCode("room") + inLobby + tellCode("there2") + match + end);
    join(tell("ready3") + await("room") + typeCode("room") + inLobby + tellCode("there3") + match
        + "play for 60\nkey back\ntap okayControl\nuntil view MainLayer 30\n");
    play();
    const bool firstWon = linesOf(0, "results.txt") == std::vector<std::string>{"classic 4 won"};
    EXPECT_EQ(linesOf(firstWon ? 1 : 0, "results.txt"), std::vector<std::string>{"classic 4 lost"});
    EXPECT_EQ(coins(firstWon ? "100001" : "100002") - coins(firstWon ? "100002" : "100001"), 500);
}

// A guest goes, then the owner's line is cut. The last one waits as the new owner, and they play after all.
TEST_F(FriendsMatchTest, WhoStaysCanPlayOnAndWhoIsOutKnowsWhy)
{
    const std::string match = playTo("WinAndLoseDialog");
    join(await("ready2") + await("ready3") + openRoom + tellCode("room") + await("there2") + await("gone3")
        + "note roomCodeLabel cut\nuntil view MainLayer 30\n"
          "until text dialogTextLabel Connection lost. Please try again.\nwait 10\n"
        + coinsKept + typeCode("room") + inLobby + tellCode("there1") + match);
    join(tell("ready2") + await("room") + typeCode("room") + inLobby + tellCode("there2")
        + "until shown startGameControl 300\n" + await("there1") + start + match);
    join(tell("ready3") + await("room") + typeCode("room") + inLobby + leaveRoom
        + "expect hidden dialogTextLabel\n" + coinsKept + tell("gone3"));
    play();
}

// The owner leaves a room that nobody else can start: it closes when the guest's time is over.
TEST_F(FriendsMatchTest, NobodyWaitsForEver)
{
    join(await("ready") + openRoom + tellCode("room") + await("there") + leaveRoom + coinsKept);
    join(tell("ready") + await("room") // mistyped, and at once again
        + "tap playWithFriendsControl\ntap joinRoomMenuControl\ntype joinCodeEnterNode 0000\n"
          "tap customJoinRoomControl\n"
        + refused + "tap 360,1200\ntype joinCodeEnterNode <../room\ntap customJoinRoomControl\n" + inLobby
        + tellCode("there") + "until view MainLayer 400\nuntil text dialogTextLabel The room has closed.\n"
        + coinsKept);
    play();
}

// Snakes & Ladders is for two, and costs the stake that the owner has chosen.
TEST_F(FriendsMatchTest, ARoomTakesNoMoreThanItCan)
{
    constexpr int fee = 50; // of a stake of 500 for each
    const std::string toSnakes = "tap toSnakeControl\nwait 1\n", match = playTo("WinAndLoseDialog");
    join(toSnakes + await("ready") + openRoom + tellCode("room") + await("refused") + await("there") + start
        + match);
    join(toSnakes + tell("ready") + await("refused") + typeCode("room") + inLobby
        + "expect text entryCostLabel 500\n" + tellCode("there") + match);
    join(await("room") + typeCode("room") + refused + tell("refused") + await("there")
        + "tap backControl\nwait 2\n" + toSnakes + typeCode("room") + refused
        + "wait 5\ntap backControl\nwait 2\n" + coinsKept);
    play();
    EXPECT_EQ(coins("100001") + coins("100002"), 2 * 9200 - fee);
}

// The guest lacks exactly what one video brings. He gives up at the table, and the stake is gone.
TEST_F(FriendsMatchTest, WhoWinsTheMissingCoinsCanAcceptTheChallengeAgain)
{
    constexpr int stake = 500, ofTheDay = 200, ofAVideo = 100;
    const std::string table = "until view GameLayer 60\n";
    const std::string accept = "tap acceptChallengeControl\n";
    server.accounts.find("100002")->gold = stake - ofAVideo - ofTheDay;
    join("tap toSnakeControl\nwait 1\n" + await("ready") + openRoom
        + "tap inviteFriendsControl\ntap buddiesInviteControl\ntap inviteControl\n" + await("there") + start
        + table + "play until WinAndLoseDialog\n");
    join(tell("ready") + "until view BuddyChallengeNoticeDialog 2000\n" + accept
        + "until text dialogTextLabel Not enough coins!\nuntil view ReminderDialog\nwait 1\ntap onOk\n"
          "until view PrizeGetDialog 60\nwait 1\ntap backControl\nwait 1\n"
        + accept + inLobby + tellCode("there") + table + "play for 10\n");
    play();
    EXPECT_EQ(coins("100002"), 0);
}

TEST_F(FriendsMatchTest, WhoeverIsLeftAloneAtTheTableKnowsWhy)
{
    const std::string toSnakes = "tap toSnakeControl\nwait 1\n", table = "until view GameLayer 60\n";
    join(toSnakes + openRoom + tellCode("room") + await("there") + start + table
        + "until view MainLayer 60\n"
          "until text dialogTextLabel The game was called off. You keep your coins.\n"
        + coinsKept);
    join(toSnakes + await("room") + typeCode("room") + inLobby + tellCode("there") + table + "die\n");
    play();
}

TEST_F(FriendsMatchTest, AChallengeFromTheRankingsOpensARoom)
{
    server.accounts.find("100002")->statistics.countOnline({}, true); // else nobody is ranked
    join(await("ready")
        + "tap rankControl\ntap friendsRanksControl\ntap ludoOnlineRanksControl\n"
          "tap challengePlayerControl\n"
        + inLobby + await("there") + start + "until view GameLayer 60\n");
    join(tell("ready") + "until view BuddyChallengeNoticeDialog 2000\ntap acceptChallengeControl\n" + inLobby
        + tellCode("there") + "until view GameLayer 60\n");
    play();
}

TEST_F(FriendsMatchTest, ALinkToAClosedRoomLeadsNowhere)
{
    join(openRoom + leaveRoom, "'https://rollmarch.example/join?gameType=1&roomCode=0000&flyType=1'");
    play();
}

// Rooms without a lobby: their code is drawn by a device, and the match begins when all are there.
TEST_F(FriendsMatchTest, ADrawnCodeIsEnough)
{
    const std::string menu = "note versionCodeLabel friends\nuntil view FriendsPlayDialog\nwait 1\n";
    const std::string draw = menu + "tap onCreateRoom\nuntil view FriendsCreateRoomDialog\n";
    const std::string match = playTo("WinAndLoseDialog");
    const std::string ludo =
        "until view SelectPlayerNumAndColorDialog\ntap select2PlayersControl\ntap playControl\n" + match;
    const std::string snakes = "until view SnakePlayerLtdDialog\ntap onOkay\n" + match;
    const auto typeDrawn = [&](const std::string& room) {
        return await(room) + menu
            + "tap onJoinRoom\nuntil view FriendsJoinRoomDialog\ntype joinCodeEnterNode <../" + room
            + "\ntap customJoinRoomControl\n";
    };
    const std::string toSnakes = "tap toSnakeControl\nwait 1\n";
    join(draw + "note roomCodeCreatedLabel ../room\ntap onJoinRoom\n" + ludo + toSnakes + draw
        + "note roomCodeCreatedLabel ../room2\ntap onJoinRoom\n" + snakes);
    join(typeDrawn("room") + ludo + toSnakes + typeDrawn("room2") + snakes);
    play();
    EXPECT_EQ(coins("100001") + coins("100002"), 2 * 9200 + 1000 + 500) << "Ludo's points, and no stake";
}
