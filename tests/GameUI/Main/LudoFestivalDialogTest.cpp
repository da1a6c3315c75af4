/*
 * Plays the server of the festival against its dialog, from the countdown through the drawing to
 * the winners and the next day. festival() builds a record around the present moment; a test hands
 * it to the dialog on opening or posts it as a message. questions() then tells how often the game
 * has asked for news with command 4006. Other tests take the festival, the answer or the line
 * away, or send in an account for the prizes.
 */
#include "GameUI/Main/Activity/LudoFestivalDialog.h"

#include "Data/Messages.h"
#include "GameUI/Main/Activity/LudoFestivalAccountConfirmDialog.h"
#include "PeerTest.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "Service/Game/UiService.h"
#include "Service/Game/UserDao.h"
#include "base/Clock.h"
#include "controls/EditBox.h"

using testing::HasSubstr;

namespace {

constexpr int English = 1, Hindi = 4, Tamil = 6;

class LudoFestivalDialogTest : public PeerTest {
protected:
    // The same id as that of the fourth winner below, who is thereby the player.
    LudoFestivalDialogTest() { UserDao::getInstance()->getUserData()->setId("me"); }

    // The festival as the server tells of it: the draw is so many seconds away, or over.
    static RefPtr<LudoFestivalNet> festival(int untilDraw, int winners = 0, int prizes = 0)
    {
        // The clock counts milliseconds, the record seconds. The festival runs from 3 days ago
        // until 10 days ahead, wherever the draw lies.
        const int now = int(clock::now() / 1000), day = 86400;
        const auto record = LudoFestivalNet::createInstance();
        record->setTimeLimtStart(now - 3 * day);
        record->setTimeLimtStop(now + 10 * day);
        record->setAttendess(12345);
        record->setTotalAmount(1234567);
        record->setMyTicket(17);
        record->setMyNowPrize(50);
        record->setMyTotalPrize(23500.5f);
        // The day's stop follows 14400 seconds, or 4 hours, after its start. With untilDraw at
        // -14395 the stop is therefore 5 seconds away.
        record->setTodayStart(now + untilDraw);
        record->setTodayStop(now + untilDraw + 14400);
        // One name for each place, so there can be 6 winners at most. Long names and other scripts
        // try out the room in the lines.
        const char* names[] = {
            "Ravi", "அருண்மொழிவர்மன் 👑", "Bartholomew Featherstonehaugh", "Me", "Sari", "Mei"};
        for (int place = 1; place <= winners; ++place) {
            const auto winner = PlayerWinnersNet::createInstance();
            winner->setId(place == 4 ? "me" : "p" + std::to_string(place));
            winner->setName(names[place - 1]);
            winner->setHead("AvatarHead_" + std::to_string(place) + ".png");
            winner->setTrimId(30022 + place);
            winner->setRank(place);
            // The division is one of whole numbers: place 5 gets 24691, without a fraction.
            winner->setPrize(float(123456 / place));
            record->getWinnerslist().push_back(winner);
        }
        for (int i = 0; i < prizes; ++i) {
            const auto prize = WinnersNet::createInstance();
            prize->setRewardType(i % 4 + 1);
            prize->setRewardNum(i % 2 ? 10 : 123456.5f);
            prize->setRewardTime(now - i * day);
            record->getMyWinners().push_back(prize);
        }
        return record;
    }
    void press(const char* name)
    {
        // The rest before the tap keeps it from being taken for the haste after an earlier one;
        // the rest after it lets the new page come in.
        step(0.5f);
        tap(name);
        step(0.5f);
    }
    static bool isShown(const char* name) { return Stage::get().findShown(name) != nullptr; }
    std::string text(const char* label) const { return find<Label>(label)->text(); }
    // Sends a question of its own, 3004, as a mark: whatever arrives before it was sent earlier.
    // All of that is used up, so the next look starts from nothing, and a test can't receive those
    // commands afterwards.
    int questions() // that the server got since the last look
    {
        int count = 0;
        PlayerService::getInstance()->sendOnlinePlayerCount();
        for (int command; (command = receive()) != 3004;)
            count += command == 4006;
        return count;
    }
};

} // namespace

TEST_F(LudoFestivalDialogTest, WaitsForTheWinnersAndThenForTheNextDay)
{
    SceneManager::open<LudoFestivalDialog>(*festival(30), false);
    step(25);
    EXPECT_EQ(text("lotteryCountdownText1Label"), "00:00:05");
    EXPECT_EQ(questions(), 0);
    // By now 31 seconds have passed, one more than the draw was away, and the dialog has asked
    // once.
    step(6);
    EXPECT_EQ(questions(), 1);
    post(messages::openingPrize, *festival(-1));
    step(0.5f);
    EXPECT_TRUE(isShown("Text_drawing"));
    press("eventRulesControl");
    // With the half seconds before, 21.5 seconds have passed since the last look. While the
    // drawing goes on the dialog keeps asking, whichever page is open.
    step(20);
    EXPECT_EQ(questions(), 2);
    post(messages::openingPrize, *festival(-21));
    post(messages::initLudoFestivalData, *festival(-21)); // the draw is over for this clock alone
    step(0.5f);
    EXPECT_TRUE(isShown("rulesTextDisplayNode")) << "nothing new: the player goes on reading";

    post(messages::initLudoFestivalData, *festival(-14395, 3));
    step(0.5f);
    EXPECT_EQ(text("firstPlayerNameLabel"), "Ravi");
    EXPECT_TRUE(isShown("PlayerInfo3CCB"));
    EXPECT_FALSE(isShown("PlayerInfo4CCB")) << "nobody won it";
    // The day's stop was 5 seconds away, so it has passed, and the dialog asks for the next day.
    step(12);
    EXPECT_EQ(questions(), 1);
    // 72000 seconds are 20 hours, of which one second is gone when the label is read.
    post(messages::initLudoFestivalData, *festival(72000));
    step(1);
    EXPECT_EQ(text("lotteryCountdownText1Label"), "19:59:59");
}

TEST_F(LudoFestivalDialogTest, GoesWithTheFestival)
{
    SceneManager::open<LudoFestivalDialog>(*festival(2), false);
    // Taken out here, so that the 8000 awaited below has to be a new one, sent after the failed
    // answer.
    receive(8000);
    step(3);
    receive(4006);
    reply("{}", 0); // there is none any more
    wait(0.5f);
    receive(8000);
    reply(R"({"value":[{"id":35,"value":0}]})");
    EXPECT_TRUE(until([] { return !SceneManager::isNodeAlreadyAdded<LudoFestivalDialog>(); }, 2));
}

TEST_F(LudoFestivalDialogTest, OpensOnceForWhoeverAsked)
{
    screens::home();
    wait(2);
    PlayerService::getInstance()->sendLudoFestivalData(true, ""); // the day after a game
    post(messages::initLudoFestivalData, *festival(60, 0, 3));
    // A second answer to the same question must not open a second dialog: one press on the back
    // button has to leave none.
    post(messages::initLudoFestivalData, *festival(60, 0, 3));
    UiService::getInstance()->showLoading(false, "", FestivalLoading); // as the answer does
    step(1);
    EXPECT_TRUE(isShown("myTotalPrizeTextLabel")) << "on the player's own prizes";
    press("onBack");
    EXPECT_FALSE(SceneManager::isNodeAlreadyAdded<LudoFestivalDialog>());
}

TEST_F(LudoFestivalDialogTest, WhoGetsNoAnswerIsTold)
{
    screens::home();
    wait(2);
    PlayerService::getInstance()->sendLudoFestivalData(false, "");
    // The notice has to come between 4 and 6 seconds after the question.
    step(4);
    EXPECT_FALSE(screens::notice.shown());
    step(2);
    EXPECT_TRUE(screens::notice.shown());
}

TEST_F(LudoFestivalDialogTest, AnAccountGoesToTheServerOnceItIsConfirmed)
{
    SceneManager::open<LudoFestivalDialog>(*festival(60), false);
    press("myPrizeControl");
    press("submitControl");
    EXPECT_FALSE(isShown("yesControl")) << "there is none yet";
    // The spaces have to be gone when the account is shown for confirmation. If the first child
    // were no EditBox, the cast to a reference would throw and the test would fail here.
    dynamic_cast<EditBox&>(*find("accountInputDisplayNode")->children().front()).setText(" 98765 ");
    press("submitControl");
    EXPECT_EQ(text("playerAccountLabel"), "98765");
    capture("festival-account.png");
    press("noControl");
    // Refusing sends nothing. The account travels with 4006 as well, so this look would count it.
    EXPECT_EQ(questions(), 0);
    press("submitControl");
    press("yesControl");
    receive(4006);
    EXPECT_THAT(body, HasSubstr(R"("value":"98765")"));
    EXPECT_EQ(text("accountNameTextLabel"), "98765");

    post(messages::initLudoFestivalData, *festival(60)); // the server has not got it
    press("myPrizeControl");
    dynamic_cast<EditBox&>(*find("accountInputDisplayNode")->children().front()).setText("98765");
    press("submitControl");
    peer->hangUp();
    // The game has to have noticed the lost line before the press, or it could still try to send.
    ASSERT_TRUE(until([] { return !isConnected(); }));
    press("yesControl");
    EXPECT_TRUE(isShown("yesControl")) << "without a line it stays";
}

TEST_F(LudoFestivalDialogTest, SavesPicturesForTheEye)
{
    for (const int language : {English, Hindi, Tamil}) {
        speak(language);
        const auto picture = [&](const char* page) {
            step(0.5f);
            // Hindi's first picture, for example, is festival-4-draw.png. The half second before
            // lets the page settle.
            capture("festival-" + std::to_string(language) + "-" + page + ".png");
        };
        SceneManager::open<LudoFestivalDialog>(*festival(18756), false);
        picture("draw");
        press("myPrizeControl");
        picture("no-prizes");
        press("eventRulesControl");
        picture("rules");
        post(messages::openingPrize, *festival(0));
        picture("drawing");
        // The draw was a minute ago, with all 6 places taken and 20 prizes, which run through the
        // four reward types five times.
        const auto results = festival(-60, 6, 20);
        results->setPaytmAccount("98765 43210");
        post(messages::initLudoFestivalData, *results);
        picture("winners");
        press("claimPrizeControl");
        picture("prizes");
        press("onBack");
        // Opened by itself with a ready account, as the festival's dialog has just been closed and
        // nothing needs to be typed.
        SceneManager::open<LudoFestivalAccountConfirmDialog>("98765 43210");
        picture("account");
        // Closes the confirmation, so that it doesn't cover the next language's pictures.
        press("noControl");
    }
}
