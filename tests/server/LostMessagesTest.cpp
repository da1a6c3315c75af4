// What a player does with the account, on five devices. Between three of them and the server each message is
// lost: the request, the answer, or the line with both; the last one hears everything 8 s late. All see and
// have the same in the end.
#include "DevicesTest.h"
#include "Festival.h"
#include "Relay.h"

namespace {

class LostMessagesTest : public DevicesTest {
protected:
    LostMessagesTest()
    {
        server.world.tables.wheel = {100}; // the same field for all
        Account& buddy = server.accounts.ofDevice("nobody");
        buddy.name = "Mei";
        buddy.isWorthKeeping = true; // who has done nothing yet is forgotten with the line
        for (int i = Relay::None; i <= Relay::AnswersLate; ++i) {
            Account& account = server.accounts.ofDevice("device" + std::to_string(i + 1));
            account.isWorthKeeping = true;
            account.prizes = {};
            account.level = 3;
            account.gold = 9000;
            account.toldFestival = festival::firstDay();
            account.progress.day().points = 30; // for the first chest
            account.buddies = {buddy.id};
            account.mails.clear();
            account.mails.receive({.type = Mail::Gift, .content = "mailWelcome", .reward = {.coins = 500}});
            buddy.buddies.push_back(account.id);
            players.push_back(&account);
            relays.push_back(std::make_unique<Relay>(sockets.mainPort(), Relay::Fault(i)));
        }
    }

    void serve(double now) override
    {
        if (std::filesystem::exists(folder / "offline")) {
            relays.front()->cut();
            return DevicesTest::serve(now);
        }
        for (const auto& relay : relays)
            relay->pass(now);
        DevicesTest::serve(now);
        for (const auto& relay : relays)
            relay->pass(now);
    }

    std::vector<Account*> players;
    std::vector<std::unique_ptr<Relay>> relays;
};

// On a busy machine a line takes longer to stand again: whatever is due may take its time.
const std::string claim = "until view GetDialog 60\nwait 1\ntap onClaim\nwait 3\n",
                  menu = "tap stuffButtonControl\nwait 4\n", // it is reported, which may break the line
    leave = "tap onBack\nwait 2\n";

struct Road {
    const char* name;
    std::string script;
} const roads[] = {
    {"gift", "until view CheckInDialog 60\nwait 1\ntap claimDayReward1Control\n" + claim},
    {"tasks",
        menu + "tap dailyTasksControl\nuntil view TasksDialog\nwait 15\ntap activityReward1Control\n" + claim
            + "tap claimControl\n" + claim + leave},
    {"wheel",
        "tap onCoinSlot\nwait 2\ntap slotSpinControl\nuntil view PrizeGetDialog 60\nwait 1\ntap "
        "backControl\nwait 3\ntap onWatchCDVideo\nuntil view PrizeGetDialog 60\nwait 1\ntap "
        "backControl\nwait 3\n"
            + leave},
    {"share", "tap shareControl\nuntil view PrizeGetDialog 60\nwait 1\ntap watchVideoControl\n" + claim},
    {"videos",
        "tap onWatchVideo\nuntil view PrizeGetDialog 60\nwait 1\ntap watchVideoControl\nwait 20\ntap "
        "backControl\nwait 3\n"},
    {"mail",
        menu + "tap mailControl\nuntil shown claimGiftControl 60\nwait 1\ntap claimGiftControl\n" + claim
            + leave},
    {"chat",
        "tap buddiesControl\nuntil shown chatControl 60\nwait 1\ntap chatControl\nuntil view "
        "ChatBuddyDialog\nwait 1\ntype chatInputNode Hello\ntap sendMessageControl\nwait 15\n"
            + leave + leave},
    {"shop", "tap addCoinControl\nuntil view ShopLayer\nwait 1\ntap 148,870\nwait 15\nkey back\nwait 2\n"},
};

} // namespace

TEST_F(LostMessagesTest, CostNothing)
{
    std::string walk;
    for (const auto& [name, script] : roads)
        walk += script + "wait 15\nnote playerCoinCountLabel " + name + "\n";
    for (const auto& relay : relays)
        join(walk,
            "--config storeAnswers=paid --config SocketURL=ws://127.0.0.1:" + std::to_string(relay->port()));
    play();
    for (std::size_t i = 0; i < players.size(); ++i) {
        for (const Road& road : roads)
            EXPECT_EQ(linesOf(i, road.name), linesOf(0, road.name)) << road.name << " " << i;
        EXPECT_EQ(
            linesOf(i, roads[std::size(roads) - 1].name), std::vector{std::to_string(players[i]->gold)});
        EXPECT_EQ(players[i]->talks.with(players[i]->buddies.front()).size(), 1u) << i;
        for (const int command : {1001, 1003, 1009, 1010, 1011, 1017, 1018, 1020, 1027, 3005})
            EXPECT_EQ(relays[i]->harmed().contains(command), i > Relay::None && i < Relay::AnswersLate)
                << command;
    }
}

TEST_F(LostMessagesTest, AShareWithoutALinePromisesNothing)
{
    join("tap claimDayReward1Control\n" + claim + tell("offline")
            + "wait 1\ntap shareControl\n"
              "until text dialogTextLabel Connection lost. Please try again.\nexpect hidden PrizeGetDialog\n",
        "--config SocketURL=ws://127.0.0.1:" + std::to_string(relays.front()->port()));
    play();
}
