/*
 * Plays the server for the dialog of frames: it hands out gold and owned frames, presses tabs and
 * buttons, and checks what is then worn, bought or reported. Changes to the player come in through
 * account(), and an open dialog has to follow them. A purchase is done when a record brings the
 * frame, not when the gold changes.
 */
#include "GameUI/Main/Trim/TrimsDialog.h"

#include "GameUI/Main/Trim/TrimCell.h"
#include "PeerTest.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "Service/Game/UserDao.h"

namespace {

class TrimsDialogTest : public PeerTest {
protected:
    TrimsDialogTest()
    {
        receive(1000); // the login
        account(50000, {10001, 10002, 20201, 20202, 40001});
        wait(4); // the new level has been celebrated
    }

    // The server's record of the player.
    void account(int gold, const std::vector<int>& frames)
    {
        // Each frame closes the object before it, and the tail of the answer closes the last one.
        // So the list needs at least one frame to give valid JSON.
        std::string owned;
        for (const int frame : frames)
            owned += (owned.empty() ? R"({"id":)" : R"(},{"id":)") + std::to_string(frame);
        answer(R"({"command":"1000","code":1,"data":{"id":"me","level":5,"gold":)" + std::to_string(gold)
            + R"(,"headFrame":[)" + owned + "}]}}");
        // The gold is the sign that the record has arrived, so a call needs an amount other than
        // the present one, as with 50001 after 50000; otherwise the wait ends at once.
        EXPECT_TRUE(until([gold] { return UserDao::getInstance()->getUserGold() == gold; }));
    }
    void press(const char* name)
    {
        wait(0.4f);
        tap(name);
    }
    void open() { ASSERT_TRUE(SceneManager::open<TrimsDialog>(std::function<void()>())); }
    static bool isTold(const std::string& text)
    {
        const auto* notice = dynamic_cast<Label*>(Stage::get().findShown("dialogTextLabel"));
        return notice && notice->text() == text;
    }
};

int countNodes(const Node& node)
{
    int count = 1;
    for (const auto& child : node.children())
        count += countNodes(*child);
    return count;
}

} // namespace

TEST_F(TrimsDialogTest, EveryKindHasItsTab)
{
    for (const int language : {1, 4, 6}) {
        speak(language);
        open();
        for (const char* tab :
            {"levelTrimsControl", "achivTrimsControl", "specialTrimsControl", "coinsTrimsControl"}) {
            if (find<Button>(tab)->isEnabled())
                press(tab);
            wait(0.5f);
            capture(tab + std::to_string(language) + ".png");
        }
        tap("onBack");
        wait(0.5f);
    }
}

TEST_F(TrimsDialogTest, AFrameIsPutOnOnlyByWhoOwnsIt)
{
    account(50001, {10001, 40001, 40002});
    open();
    press("coinsTrimsControl");
    press("onChooseTrimControl"); // the lower one
    EXPECT_EQ(UserDao::getInstance()->getTrimId(), 40002);
    receive(1000);
    EXPECT_THAT(body, testing::HasSubstr(R"("trimsId":40002)"));

    const auto height = [this] { return find("trimChosenIconSprite")->toStage({}).y; };
    const float chosen = height();
    // Only the gold differs, so the list may be refreshed but must not scroll.
    account(50002, {10001, 40001, 40002});
    EXPECT_EQ(height(), chosen) << "the row stays under the finger";
}

// The lowest button in view has the highest price, which is too much.
TEST_F(TrimsDialogTest, APurchaseWaitsForTheServer)
{
    // The frame costs 40000, as the last record shows with 44999 - 40000 = 4999. So 20000 coins
    // are refused on the spot, and 45000 are enough to ask the server.
    account(20000, {10001});
    open();
    press("coinsTrimsControl");
    press("buyTrimControl");
    EXPECT_TRUE(until([] { return isTold("Not enough coins!"); }, 1));
    wait(3);
    account(45000, {10001});
    press("buyTrimControl");
    receive(1021);
    account(44999, {10001}); // for another reason
    const auto isLineLost = [] { return isTold("Connection lost. Please try again."); };
    EXPECT_FALSE(until(isLineLost, 6)) << "a lost request is sent again";
    EXPECT_TRUE(until(isLineLost, 3)) << "nothing has come";
    EXPECT_EQ(UserDao::getInstance()->getUserGold(), 44999) << "the server takes them";
    EXPECT_FALSE(screens::frameReceived.shown());
    // Frame 40004 in the record completes the purchase even after the line was reported lost, and
    // the new frame is put on without another press.
    account(4999, {10001, 40004});
    wait(0.5f);
    EXPECT_TRUE(screens::frameReceived.shown());
    EXPECT_EQ(UserDao::getInstance()->getTrimId(), 40004);
    capture("bought.png");
}

TEST_F(TrimsDialogTest, AnotherFrameLeavesNothingOfTheLastOne)
{
    const auto cell = TrimCell::createInstance();
    cell->setTrimCell(10002);
    // Counted for the same frame that the round below ends with, so a higher number means nodes
    // left behind by the four in between.
    const int nodes = countNodes(*cell);
    for (const int frame : {10001, 20305, 30023, 40001, 10002})
        cell->setTrimCell(frame);
    EXPECT_EQ(countNodes(*cell), nodes);
}
