// Who a player is, and how the games went: on the own device, on others, and after a restart.
#include "DevicesTest.h"
#include "Festival.h"

namespace {

// The seats test goes by whole lines: one wrong detail in a seat, be it the name, the picture or a
// number, makes the line count as not seen.
class ProfileTest : public DevicesTest {
protected:
    bool hasSeen(std::size_t device, const std::string& player) const
    {
        const auto seats = linesOf(device, "seats.txt");
        return std::ranges::find(seats, player) != seats.end();
    }
};

// A room for two, from its code to the table.
const std::string host = "tap playWithFriendsControl\ntap createRoomControl\nuntil view FriendsRoomDialog\n"
                         "note roomCodeLabel ../room\nuntil file ../there 2000\ntap startGameControl\n"
                         "until view GameLayer 60\nplay for 5\n";
// The counterpart of `host`. It waits until the other device has noted the code in ../room, and
// once inside it notes ../there, for which the host waits before he starts. Without this handshake
// between the two files the host could start before the guest has come in.
const std::string guest = "until file ../room 2000\ntap playWithFriendsControl\ntap joinRoomMenuControl\n"
                          "type joinCodeEnterNode <../room\ntap customJoinRoomControl\n"
                          "until view FriendsRoomDialog 60\nnote roomCodeLabel ../there\n"
                          "until view GameLayer 60\nplay for 5\n";

} // namespace

// The new player sets name, head and country on the second device, hosts a game, and the first
// device looks at him as a guest and afterwards in the friends' ranking. The last script finds the
// name again in the profile after the restart.
TEST_F(ProfileTest, ANewPlayerIsSeenAsHeWantsToBe)
{
    // A quote, a brace, a space and a character of several bytes: each would do harm where a name
    // is put into JSON or into a script without care.
    const std::string name = R"(Asha "} 😀)"; // as players write
    const std::string profile = "tap onChangePlayerInfoControl\nuntil view PlayerStatsDialog\n";
    join(guest + "tap backControl\ntap okayControl\nuntil view MainLayer 30\n" + tell("left")
        + "wait 5\ntap rankControl\ntap friendsRanksControl\ntap coinsRanksControl\nuntil text "
          "playerNameLabel "
        + name + "\n");
    devicesName = "new";
    join(profile
            + "tap editProfileControl\nuntil view GuestDialog\nwait 1\n"
              "type playerNameInputNode "
            + name
            + "\n"
              "tap 350,640\nwait 0.5\n" // the middle one of the heads
              "tap countryCCB\nwait 0.5\ntap 446,835\nwait 0.5\n" // the first country
              "key back\nwait 1\n"
            + host + await("left"),
        "",
        "until shown playersOnlineCount3Node 600\nwait 5\n" + profile + "until text selfPlayerNameLabel "
            + name + "\n");
    // Must be there before the first device opens the friends' ranking, since it searches that
    // list for the new name.
    server.accounts.find("100001")->buddies.push_back("100004"); // who comes next
    playUntil("left");
    Account& newcomer =
        *server.accounts.find("100004"); // has won, and with level 2 gifts and news would wait
    // Done between "left" and the rest of the play, while the second device still waits for its
    // turn: a gift or news on the main view would take the taps meant for the controls behind it.
    newcomer.prizes.checkIn();
    newcomer.toldFestival = festival::firstDay();
    play();
    // The line is compared as a whole, so name, head and both numbers must be right at once. The
    // last number is the frame that is worn.
    EXPECT_TRUE(hasSeen(0, name + " AvatarHead_5.png 85 10001"));
}

// One is bought, although the answer is lost with the line, and still there after a restart. Another one,
// which came with a level, is put on, and others see it.
TEST_F(ProfileTest, AFrameIsBoughtAndAnotherOneWorn)
{
    // The account starts with 15000 coins and the script waits for 5200, so 9800 are gone after
    // the purchase. Were the frame paid twice, the label would not stop there.
    Account& account = *server.accounts.find("100001");
    account.gold = 15000;
    account.frames = {10001, 10002};
    const std::string openFrames = "tap trimsControl\nuntil view TrimsDialog\n";
    const std::string buyTheFirst = "tap coinsTrimsControl\nwait 1\ntap 529,853\n";
    const std::string wearOneOfALevel = "tap achivTrimsControl\nwait 1\ntap levelTrimsControl\nwait 1\n"
                                        "tap onChooseTrimControl\ntap onBack\nwait 1\n";
    // The note named cut follows the purchase without a pause, so the line goes while the answer
    // is on its way. The same 5200 is expected again after the restart, before the other frame is
    // put on.
    join(openFrames + buyTheFirst + "note versionCodeLabel cut\nuntil text playerCoinCountLabel 5200\n", "",
        "until shown playersOnlineCount3Node 600\nwait 5\nexpect text playerCoinCountLabel 5200\n"
            + openFrames + "wait 1\n" + wearOneOfALevel + host);
    join(guest);
    play();
    EXPECT_TRUE(account.owns(40001));
    EXPECT_EQ(account.trimsId, 10002);
    // Both devices must tell the same about a seat: the first line noted by the one has to be
    // among the lines of the other.
    EXPECT_TRUE(hasSeen(1, linesOf(0, "seats.txt").front()));
}

// One comes with an achievement, the other on the seventh day. Each is put on at once, and both see them.
TEST_F(ProfileTest, EarnedFramesAreWornAtTheTable)
{
    constexpr int loginAchievement = 1, loginFrame = 20101, seventhDaysFrame = 30001;
    Account& owner = *server.accounts.find("100001");
    Account& friendOfHis = *server.accounts.find("100002");
    owner.progress.ever().counts[loginAchievement] = 3;
    // Stops one short of the full row, so that the next gift is the last one, which the second
    // script claims with claimDayReward7Control.
    while (friendOfHis.prizes.checkedIn() < Prizes::checkInDays - 1)
        friendOfHis.prizes.checkIn();
    // The calendar moves after the friend's check-ins and before the owner's. So the friend has a
    // gift to claim on the new day, while the owner has already had his.
    calendarAhead = day;
    owner.prizes.checkIn();
    join("tap stuffButtonControl\ntap achivControl\nuntil view AchieveDialog\ntap claimControl\n"
         "until view GetTrimDialog\ntap okControl\ntap onClaim\nwait 3\ntap onBack\nwait 1\n"
        + host);
    join(
        "tap claimDayReward7Control\nuntil view GetTrimDialog\ntap okControl\ntap onClaim\nwait 3\n" + guest);
    play();
    // Four checks, two devices by two frames. The space before the number keeps a longer number
    // with the same ending from matching.
    for (std::size_t device : {0u, 1u})
        for (int frame : {loginFrame, seventhDaysFrame})
            EXPECT_TRUE(std::ranges::any_of(linesOf(device, "seats.txt"),
                [&](const std::string& seat) { return seat.ends_with(" " + std::to_string(frame)); }))
                << frame << " on device " << device;
}

// What the card shows is compared with what the device noted after each game, so the test holds
// whoever wins.
TEST_F(ProfileTest, TheCardCountsTheGamesThatWerePlayed)
{
    server.accounts.find("100001")->level = 40; // no new level comes in between
    const std::string end = "play until WinAndLoseDialog\nwait 2\n";
    const std::string home = "tap homeControl\nuntil view MainLayer\nwait 1\n";
    const std::string again = "tap continueControl\nuntil view GameLayer 1200\nwait 1\n" + end;
    const std::string quickForTwo = "tap quickModeControl\nuntil view SelectPlayerNumAndColorDialog\n"
                                    "tap select2PlayersControl\ntap playControl\nuntil view GameLayer 1200\n";
    // A match left like this never reaches the dialog at its end and so leaves no line in
    // results.txt; it is added by hand below.
    const std::string leave =
        "play for 5\ntap backControl\ntap okayControl\nuntil view MainLayer 30\nwait 1\n";

    // The order is that of `expected`: wins, rate and streak for each of the three kinds of game,
    // then the two counts of games on one device.
    const std::vector<std::string> labels{"ludoComQuickWinsLabel", "ludoComWinRateLabel",
        "ludoComWinStreakLabel", "ludoOnlineQuickWinsLabel", "ludoOnlineWinRateLabel",
        "ludoOnlineWinStreakLabel", "snakeComWinsLabel", "snakeComWinRateLabel", "snakeComWinStreakLabel",
        "ludoOfflineQuickTimesLabel", "snakeOfflineTimesLabel"};
    // Each label is noted in a file of its own name, from which `shown` is read below.
    std::string card = "tap onChangePlayerInfoControl\nuntil view PlayerStatsDialog\nwait 3\n";
    for (const std::string& label : labels)
        card += "note " + label + " " + label + "\n";

    // Three quick games against the computer, two online and a third one left, one Ludo on one
    // device, two games of snakes against the computer and two on one device.
    join("tap playVsAIControl\ntap onSinglePlayer\n" + quickForTwo + end + again + again + home //
        + "tap onLineMultiControl\n" + quickForTwo + end + again + home //
        + "tap onLineMultiControl\n" + quickForTwo + leave //
        + "tap playLocalMultiControl\ntap onSinglePlayer\ntap quickModeControl\nuntil view "
          "MultiSelectDialog\n"
          "wait 1\ntap playControl\nuntil view GameLayer\nplay until WinLoseLocalDialog\nwait 2\n"
          "tap backToMenuControl\nuntil view SaveDialog\ntap noControl\nuntil view MainLayer\nwait 1\n"
        + "tap toSnakeControl\nwait 1\ntap playVsAIControl\nuntil view GameLayer\n" + end + again + home
        + "tap playLocalMultiControl\nuntil view MultiSelectDialog\nwait 1\ntap playControl\n"
          "until view GameLayer\n"
        + end + again + home //
        + card);
    play();

    auto results = linesOf(0, "results.txt");
    // At the end of the list it keeps its place in the streak, as it was left after the two
    // finished online matches.
    results.emplace_back("quick 3 lost"); // the match that was left
    std::vector<std::string> expected, shown;
    for (const char* game : {"quick 1", "quick 3", "snakes 1"}) {
        int all = 0, won = 0, now = 0, longest = 0;
        for (const std::string& result : results)
            if (result.starts_with(game)) {
                // A loss sets the streak back to 0, so `now` is above 0 just when this game was
                // won. For won, lost, won it goes 1, 0, 1: two wins of three, and a longest streak
                // of 1.
                now = result.ends_with("won") ? now + 1 : 0;
                longest = std::max(longest, now);
                won += now > 0;
                ++all;
            }
        // Keeps the comparison from passing with nothing counted.
        EXPECT_GE(all, 2) << game;
        // The division drops the rest: 2 wins of 3 give "66 %". Without a win the card shows a
        // bare "0".
        const std::string rate = won ? std::to_string(won * 100 / all) + " %" : "0";
        expected.insert(expected.end(), {std::to_string(won), rate, std::to_string(longest)});
    }
    expected.insert(expected.end(), {"1", "2"}); // on one device
    for (const std::string& label : labels)
        shown.push_back(linesOf(0, label).at(0));
    EXPECT_EQ(shown, expected);
}
