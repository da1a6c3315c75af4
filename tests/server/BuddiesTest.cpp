// Buddies between real programs: found, lost, written to and challenged.
#include "DevicesTest.h"

namespace {

class BuddiesTest : public DevicesTest { };

// Each piece of a script ends with a line break, so that pieces can be joined with + and still
// hold one step per line.
const std::string toBuddies = "tap buddiesControl\nuntil view BuddiesDialog\n";
const std::string leave = "tap onBack\nwait 1\n";
const std::string inLobby = "until view FriendsRoomDialog 60\n";
const std::string match =
    "tap onLineMultiControl\ntap quickModeControl\nuntil view SelectPlayerNumAndColorDialog\n"
    "tap select2PlayersControl\ntap playControl\nuntil view GameLayer 1200\n";
const std::string goHome = "tap homeControl\nuntil view MainLayer\n";
const std::string friendsMatch = "until view GameLayer 60\nplay for 20\n";

// The text must be a single line, as a line break in it would begin another step.
std::string write(const std::string& line)
{
    return "tap chatControl\ntype chatInputNode " + line + "\ntap sendMessageControl\n";
}

} // namespace

// One of them starts the program again in between: whatever the other does meanwhile is there afterwards.
TEST_F(BuddiesTest, TwoPartMeetBecomeBuddiesTalkAndChallengeEachOther)
{
    // The two programs keep in step by names: one waits for what the other tells or notes. The
    // order is parted, listens, done, accepted, answered, home, there. The first player gives
    // parted and home, the second the others. A name changed here has to change in the second
    // script too, or one side waits in vain.
    join(toBuddies + "tap deleteFriendControl\ntap okayControl\nuntil shown noBuddyTextLabel 30\n" + leave
        + tell("parted") + match + await("listens") + "type chatInputNode Good luck! 🎲\ntap onSendMessage\n"
        + "play until WinAndLoseDialog\n" + await("done") + "tap namesNode\n" + await("accepted") + goHome
        + "until shown buddiesNoticeMarkSprite 60\n" + toBuddies + write("Still there?") + await("answered")
        + "until text buddyTalkTextLabel Yes!\n" + leave + leave + "expect hidden buddiesNoticeMarkSprite\n"
        + await("home") + toBuddies + "tap inviteControl\n" + inLobby + await("there")
        + "tap startGameControl\n" + friendsMatch);
    // The first script ends in the main view after the request is accepted. The last one is for
    // the program started again: it has to find the mark and the line "Still there?" without
    // having been told of them before.
    join(await("parted") + match + "note playerName1Label ../listens\n"
            + "until text chatText2Label Good luck! 🎲\nplay until WinAndLoseDialog\n"
            + "note playerName1Label ../done\nuntil view BuddyRequestNoticeDialog 600\n"
            + "tap acceptRequestControl\nwait 1\nnote playerName1Label ../accepted\n" + goHome,
        "",
        "until shown buddiesNoticeMarkSprite 2000\nwait 20\n" + toBuddies
            + "tap chatControl\nuntil text buddyTalkTextLabel Still there?\n"
            + "type chatInputNode Yes!\ntap sendMessageControl\nnote playerNameLabel ../answered\n" + leave
            + leave + "expect hidden buddiesNoticeMarkSprite\n" + tell("home")
            + "until view BuddyChallengeNoticeDialog 2000\ntap acceptChallengeControl\n" + inLobby
            + "note roomCodeLabel ../there\n" + friendsMatch);
    play();
}

// One claimed alone, one while the line is cut, and the rest together.
TEST_F(BuddiesTest, EveryMailPaysOnceWithAndWithoutTheLine)
{
    // The mails are put straight into the server's account before the program plays. Three of them
    // pay, 1000, 200 and 30; the notice and the missed challenge carry no coins.
    Account& account = *server.accounts.find("100001");
    account.mails.receive({.type = Mail::Gift, .content = "mailWelcome", .reward = {.coins = 1000}});
    account.mails.receive({.type = Mail::Gift, .content = "mailWelcome", .reward = {.coins = 200}});
    account.mails.receive({.type = Mail::Notice, .content = "News"});
    account.mails.missChallenge("100002");
    account.mails.receive(
        {.type = Mail::Present, .content = "mailCoins", .reward = {.coins = 30}, .from = "100002"});
    const std::string open = "tap stuffButtonControl\ntap mailControl\nuntil view MailDialog\n";
    const std::string paid = "until view GetDialog\ntap onClaim\nwait 1\n";
    // The claim made while the line is cut must be paid later, and the claim for all must not pay
    // it again. The label then shows 10430.
    join(open + "tap claimCoinsControl\n" + paid
            + "note Text_inbox cut\nwait 1\ntap claimGiftControl\nwait 20\n" + paid + "tap claimAllControl\n"
            + paid + "tap onBack\nuntil text playerCoinCountLabel 10430\n",
        "--config staysAway=8");
    play();
    // The same 10430 as on the device: 1230 from the mails and 9200 from elsewhere. Any mail paid
    // twice would show in both places.
    EXPECT_EQ(account.gold, 9000 + 200 + 1000 + 200 + 30);
}
