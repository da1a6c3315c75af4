// Prizes on the screen, with a server that answers late, wrongly or not at all.
#include "Data/Messages.h"
#include "Data/UserSettings.h"
#include "JavaPart.h"
#include "PeerTest.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/Screens.h"
#include "Service/Game/Tutorials.h"
#include "Service/Game/UiService.h"
#include "Service/Game/UserDao.h"
#include "Service/Platform/PlatformService.h"

namespace {

// The test itself is the server here: receive takes the request with the given number, body holds
// what it said, and reply answers it. A request that is received but not answered is how an answer
// gets lost.
class PrizeDialogsTest : public PeerTest {
protected:
    PrizeDialogsTest()
    {
        receive(1000); // the login
        account(1000);
    }

    // Can be sent at any time, not just after the login, to change gold or videos. It returns when
    // the client has the new gold, so with an unchanged amount it doesn't prove that the answer
    // has arrived.
    void account(int gold, int videos = 0)
    {
        answer(R"({"command":"1000","code":1,"data":{"id":"me","level":5,"loginReward":1,"gold":)"
            + std::to_string(gold) + R"(,"videoReward":)" + std::to_string(videos) + "}}");
        EXPECT_TRUE(until([gold] { return UserDao::getInstance()->getUserGold() == gold; }));
    }
    void press(const char* name)
    {
        wait(0.4f);
        tap(name);
    }
    // Stops where the video would play. The caller decides what happens meanwhile and then reports
    // the reward itself.
    void askForVideoSpin(int left)
    {
        startPhoneJava();
        receive(8000);
        reply(R"({"value":[{"id":1,"value":1},{"id":37,"value":1}]})"); // videos are offered
        UiService::getInstance()->setPrizeVideoTimes(left);
        screens::prizeWheel(FromHome);
        wait(6);
        press("onWatchCDVideo");
    }
    static bool isShown(const char* name) { return Stage::get().findShown(name) != nullptr; }
    std::string text(const char* label) const { return find<Label>(label)->text(); }

    // So many days have been taken.
    void sendDays(int taken, bool isDue)
    {
        std::string days;
        // With taken 2, days 1 and 2 are marked as received and 3 to 7 are not; the rewards run
        // from 100 to 700. The inner parentheses make a std::string first, as two literals can't
        // be added.
        for (int day = 1; day <= 7; ++day)
            days += (day > 1 ? "," : "") + (R"({"id":)" + std::to_string(day)) + R"(,"reward1":)"
                + std::to_string(day * 100) + R"(,"received":)" + (day <= taken ? "1}" : "0}");
        // Waits for the client to ask, so a request for the days must be under way. Where it is
        // called after a claim, it also proves that the days were asked for anew.
        receive(1019);
        reply(R"({"type":)" + std::to_string(taken) + R"(,"canReceive":)" + (isDue ? "1" : "0")
            + R"(,"value":[)" + days + "]}");
        const auto* player = PlayerService::getInstance();
        EXPECT_TRUE(
            until([&] { return !player->getRewardInfoList().empty() && player->getRewardDay() == taken; }));
    }

    // What the pointer shows.
    std::string won() const
    {
        const Label* highest = nullptr;
        for (int field = 1; field <= 16; ++field) {
            const auto* label = find<Label>("CoinsNum" + std::to_string(field) + "Label");
            // The pointer stands at the top, so the field whose label is highest on the stage is
            // the one it shows. The centre is measured, because the corner of a label moves about
            // as the wheel turns.
            const auto height = [](const Label& label) {
                return label.toStage({label.size().width / 2, label.size().height / 2}).y;
            };
            if (!highest || height(*label) > height(*highest))
                highest = label;
        }
        return highest->text();
    }
};

} // namespace

TEST_F(PrizeDialogsTest, TheWheelStopsOnTheFieldOfThePrize)
{
    // In the order of the fields, 1 to 16. Several bear the same amount, such as 50 on 1, 5, 9 and
    // 13, so the amount is compared and not the field itself.
    const char* coins[] = {"50", "200", "100", "500", "50", "300", "100", "1000", "50", "200", "150", "500",
        "50", "300", "100", "5000"};
    screens::prizeWheel(FromHome);
    wait(6); // the tutorial has gone
    for (int field = 1; field <= 16; ++field) {
        press("slotSpinControl");
        receive(1003);
        reply(R"({"value":)" + std::to_string(field) + "}");
        // Without this dialog the claim below would find no button, so the test ends here and
        // names the field.
        ASSERT_TRUE(until([] { return screens::coinsWon.shown(); })) << field;
        EXPECT_EQ(won(), coins[field - 1]) << field;
        wait(0.5f); // for a look at the field
        EXPECT_EQ(text("prizeCoins2Label"), coins[field - 1]);
        // Closes the dialog, so that the wheel can be pressed again in the next round.
        press("claimControl");
    }
}

TEST_F(PrizeDialogsTest, ALostOrWrongAnswerLeavesTheWheelInUse)
{
    screens::prizeWheel(FromHome);
    wait(6);
    // No answer at all, and the two numbers just outside the fields 1 to 16.
    for (const char* field : {"", "0", "17"}) {
        press("slotSpinControl");
        receive(1003);
        if (*field)
            reply(R"({"value":)" + std::string(field) + "}");
        // A wheel that kept spinning would take no press in the next round. Six seconds cover the
        // case in which it has to give up waiting.
        EXPECT_TRUE(until([] { return !UiService::getInstance()->getIsSpining(); }, 6)) << field;
        EXPECT_FALSE(screens::coinsWon.shown());
    }
}

TEST_F(PrizeDialogsTest, ADayIsClaimedAgainWhenTheAnswerWasLost)
{
    PlayerService::getInstance()->sendQuestDaysReward();
    sendDays(2, true);
    screens::checkIn(false);
    press("claimDayReward3Control");
    // The claim arrives but is never answered. The loading sign must go by itself within six
    // seconds, after which the same button has to work again.
    receive(1020);
    EXPECT_TRUE(scene().child(GeneralLoading));
    EXPECT_TRUE(until([this] { return !scene().child(GeneralLoading); }, 6));
    press("claimDayReward3Control");
    receive(1020);
    reply("{}");
    EXPECT_TRUE(until([] { return screens::coinsReceived.shown(); }));
    EXPECT_FALSE(screens::checkIn.shown());
    // Nothing here asks for the days, so this passes only if the claim has made the client ask for
    // them again.
    sendDays(3, false);
}

TEST_F(PrizeDialogsTest, TheDailyGiftWaitsForNoFirstQuickGame)
{
    // With this setting at 0 the daily gift must still open at home, and no game is played before
    // it.
    settings::save(settings::key("guide", QuickGuide), 0);
    screens::home();
    wait(0.1f);
    sendDays(2, true);
    EXPECT_TRUE(until([] { return screens::checkIn.shown(); }, 5));
}

TEST_F(PrizeDialogsTest, ARefusedDayShowsTheDaysAsTheyAre)
{
    PlayerService::getInstance()->sendQuestDaysReward();
    sendDays(2, true);
    screens::checkIn(false);
    press("claimDayReward3Control");
    receive(1020);
    // The 0 makes it a refusal. The client then drops the days it knew and asks again, instead of
    // marking the third one by itself.
    reply("{}", 0);
    EXPECT_TRUE(until([] { return PlayerService::getInstance()->getRewardInfoList().empty(); }));
    sendDays(3, false);
    // The new list says that day 3 has been taken: it is ticked and no longer highlighted, and the
    // notice moves on to day 4. No coins are shown, as this claim brought none.
    EXPECT_TRUE(isShown("checkedIcon3Sprite"));
    EXPECT_TRUE(isShown("tomorrowNotice4Sprite"));
    EXPECT_FALSE(isShown("highlightBlink3Sprite"));
    EXPECT_FALSE(screens::coinsReceived.shown());
}

TEST_F(PrizeDialogsTest, AVideoKeepsItsSpinUntilTheServerHearsOfIt)
{
    askForVideoSpin(1);
    // The line is cut before the video is reported, so the spin can't be sent at that moment.
    peer->hangUp();
    ASSERT_TRUE(until([] { return !isConnected(); }));
    PlatformService::getInstance()->onVideoAdReward(1, RewardedVideo, "sp_001");
    wait(1.5f); // it tries, and has no line
    EXPECT_FALSE(UiService::getInstance()->getIsSpining());
    accept();
    wait(0.6f); // the wheel has waited for it
    // Nobody has pressed anything since the line came back. The wheel sends the spin it has kept,
    // and the value 2 shows that it is the one from the video.
    receive(1003);
    EXPECT_THAT(body, testing::HasSubstr(R"("value":2)"));

    ASSERT_TRUE(until([] { return !UiService::getInstance()->getIsSpining(); }, 6)) << "no answer";
    wait(0.5f);
    // The same request comes a second time without a press, as the first one got no answer.
    receive(1003);
    reply(R"({"value":3})");
    EXPECT_TRUE(until([] { return screens::coinsWon.shown(); })) << "a late one turns the wheel, too";
}

TEST_F(PrizeDialogsTest, ARefusedSpinLeavesAsManyAsThereAre)
{
    askForVideoSpin(3);
    PlatformService::getInstance()->onVideoAdReward(1, RewardedVideo, "sp_001");
    // The first question about what is left stays unanswered, so the count of 3 is still the
    // client's own when the spin is refused.
    receive(1040);
    wait(1.5f);
    receive(1003);
    reply("{}", 0);
    wait(1);
    receive(1040);
    // The request names a type, and the answer must carry the same one. The test accepts either
    // and sends it back.
    const std::string asked = body.find(R"("type":1)") != body.npos ? "1" : "2";
    reply(R"({"type":)" + asked + R"(,"value":0})");
    wait(1);
    // The number from the server replaces the 3 that was set before, in the data as well as on the
    // label.
    EXPECT_EQ(UiService::getInstance()->getPrizeVideoTimes(), 0);
    EXPECT_EQ(text("videoTimesLeftLabel"), "0");
}

TEST_F(PrizeDialogsTest, AVideoCountsForWhoeverLeavesDuringIt)
{
    startPhoneJava();
    receive(8000);
    reply(R"({"value":[{"id":1,"value":1},{"id":2,"value":1}]})"); // videos are offered
    // The gold differs by one from the 1000 of the login. With the same amount, account could
    // return before the videos have arrived.
    account(1001, 3);
    UiService::getInstance()->setPrizeVideoTimes(1);
    screens::coinsWon(1, VideoPrize);
    press("watchVideoControl");
    // The dialog is gone when the reward is reported. The claim must go out all the same, so it
    // can't depend on the dialog.
    screens::coinsWon.shown()->removeMyFromParent(true);
    wait(1);
    PlatformService::getInstance()->onVideoAdReward(1, RewardedVideo, "sp_002");
    receive(1010);

    screens::prizeWheel(FromHome);
    wait(6);
    press("onWatchCDVideo");
    screens::prizeWheel.shown()->removeMyFromParent(true);
    wait(1);
    PlatformService::getInstance()->onVideoAdReward(1, RewardedVideo, "sp_001");
    screens::prizeWheel(FromHome);
    // No second video is reported after this press. The request that follows uses the spin earned
    // while the wheel was closed.
    press("onWatchCDVideo");
    receive(1003);
    EXPECT_THAT(body, testing::HasSubstr(R"("value":2)"));
}

TEST_F(PrizeDialogsTest, WithoutALineNothingIsClaimed)
{
    PlayerService::getInstance()->sendQuestDaysReward();
    sendDays(2, true);
    screens::prizeWheel(FromHome);
    wait(6);
    peer->hangUp();
    ASSERT_TRUE(until([] { return !isConnected(); }));
    press("slotSpinControl");
    EXPECT_EQ(text("dialogTextLabel"), "No internet connection!");
    // A press without a line must not set the wheel spinning, as no answer could stop it on a
    // field.
    EXPECT_FALSE(UiService::getInstance()->getIsSpining());
    press("onBack");
    wait(3);
    screens::checkIn(false);
    press("claimDayReward3Control");
    EXPECT_TRUE(until([this] { return text("dialogTextLabel") == "Connection lost. Please try again."; }, 1));
    // No answer will come to take the loading sign away, so it must not be left behind.
    EXPECT_FALSE(scene().child(GeneralLoading));
}

TEST_F(PrizeDialogsTest, TheCounterWaitsForTheCoinsThatFlyToIt)
{
    const char* counter = "playerCoinCountLabel";
    screens::home();
    account(1000);
    wait(10); // it has asked for a game that was left
    EXPECT_EQ(text(counter), "1000");
    account(1500); // before the answer that opens the dialog
    screens::coinsReceived(500);
    wait(3);
    // The account already holds 1500, but the counter keeps back the 500 that the dialog still
    // shows: 1500 - 500 = 1000. They are added when the coins arrive after the claim.
    EXPECT_EQ(text(counter), "1000");
    press("onClaim");
    wait(0.3f);
    EXPECT_EQ(text(counter), "1000") << "they are on their way";
    EXPECT_TRUE(until([&] { return text(counter) == "1500"; }, 3));
    account(1700); // nobody shows these
    // These 200 belong to no dialog, so the counter has to catch up by itself.
    EXPECT_TRUE(until([&] { return text(counter) == "1700"; }, 3));
    account(200);
    // Nothing flies when the gold falls, so the new amount is there without waiting.
    EXPECT_EQ(text(counter), "200") << "what is spent has gone";
}

TEST_F(PrizeDialogsTest, TheDailyGiftWaitsForTheNewLevel)
{
    UserDao::getInstance()->getUserData()->setLevel(2);
    screens::home();
    wait(0.3f);
    PlayerService::getInstance()->sendQuestDaysReward();
    // The new level is announced before the days arrive. The gift then has to queue behind it and
    // opens without a press once the other dialog has gone.
    UiService::getInstance()->showLevelUpDialog(2, 0);
    sendDays(2, true);
    EXPECT_TRUE(until([] { return screens::levelUp.shown(); }));
    EXPECT_FALSE(screens::checkIn.shown());
    EXPECT_TRUE(until([] { return screens::checkIn.shown(); }, 10));
    EXPECT_FALSE(screens::levelUp.shown());
}
