/*
 * Plays the server for the task and achievement dialogs. Helpers build lists from the game's
 * tables and post them as if they had arrived; a test then taps a claim button, takes the request
 * off the line, looks at its `body` and answers it. What can be claimed is read from the node
 * tree, as the player would see it. The task service and the user data are singletons that outlive
 * a dialog, so a test can close one, let an answer come in and look at the next one. A request
 * must be received before its reply is sent.
 */
#include "Data/AchievementInfo.h"
#include "Data/ActiveInfo.h"
#include "Data/TableLookup.h"
#include "Data/TaskInfo.h"
#include "GameUI/Task/AchieveDialog.h"
#include "GameUI/Task/TasksDialog.h"
#include "PeerTest.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "Service/Game/TaskService.h"
#include "Service/Game/UserDao.h"
#include "text/Label.h"

using testing::HasSubstr;

namespace {

class TaskDialogsTest : public PeerTest {
protected:
    // What the server knows of each row of a table.
    template <class Row, class Value> static RefPtr<ArrayBaseNet<TaskNet>> listOf(int type, Value valueOf)
    {
        auto list = ArrayBaseNet<TaskNet>::createInstance();
        list->setType(type);
        list->setTime(std::to_string(Stage::get().time())); // a new day: the server's counters count
        for (const Row* row : tableRows<Row>()) {
            auto entry = TaskNet::createInstance();
            entry->setId(row->getId());
            entry->setValue(valueOf(*row));
            list->getValue().push_back(entry);
        }
        return list;
    }
    // Posts the list of the day and then both point lists with the value 0 in each row. Rewards
    // still open by the points that setPoints puts into the user data.
    template <class Value> void arriveTasks(Value valueOf)
    {
        post(messages::getTaskAchievementNetInfo, *listOf<TaskInfo>(DailyTask, valueOf));
        for (EM_ACTIVITY_TYPE kind : {DailyPoints, WeeklyPoints})
            tasks.updataActiveValue(listOf<ActiveInfo>(kind, [](const ActiveInfo&) { return 0; }).get());
    }
    // Ten games are won: the first two stages can be claimed.
    RefPtr<ArrayBaseNet<TaskNet>> openAchievements()
    {
        // Handed back to the test, which can mark entries as received and post the same list
        // again, as the server would after a claim.
        const auto stages = listOf<AchievementInfo>(Achievement,
            [](const AchievementInfo& row) { return row.getType() == LudoWonAchievement ? 10 : 0; });
        SceneManager::open<AchieveDialog>(true);
        post(messages::getTaskAchievementNetInfo, *stages);
        wait(1);
        return stages;
    }
    // The server's word on what was asked last.
    void reply(int command, int code)
    {
        receive(command);
        // This method hides the base's reply, hence the qualified name.
        PeerTest::reply("{}", code);
    }
    bool isShown(const char* name) const { return Stage::get().findShown(name) != nullptr; }
    // The button of the first row that can be claimed, or none.
    static Button* claimButton(const Node& node = *Stage::get().scene())
    {
        Button* found = nullptr;
        for (const auto& child : node.children()) {
            // The walk goes depth first and descends no further once a button is found. A row
            // whose button is hidden or disabled is passed over, so null means that nothing can be
            // claimed.
            auto* button = dynamic_cast<Button*>(child.get());
            if (button && button->name() == "claimControl" && button->isShown() && button->isEnabled())
                found = button;
            found = found ? found : claimButton(*child);
        }
        return found;
    }
    static bool canClaim() { return claimButton(); }
    // Needs a claimable row, as claim does: the button is used without a check for null. A row
    // further down gives a smaller number.
    static float claimHeight() { return claimButton()->toStage({}).y; }
    void claim()
    {
        const Node* button = claimButton();
        tap(button->toStage({button->size().width / 2, button->size().height / 2}));
    }
    static void setPoints(int ofDay, int ofWeek)
    {
        UserDao::getInstance()->getUserData()->setActiveDaily(ofDay);
        UserDao::getInstance()->getUserData()->setActiveWeekly(ofWeek);
    }

    TaskService& tasks = *TaskService::getInstance();
};

} // namespace

TEST_F(TaskDialogsTest, ARewardIsAskedForOnceAndAgainWhenTheAnswerIsLost)
{
    listen({messages::taskCellUpdate(DailyTask, ShareTask)});
    arriveTasks([](const TaskInfo& task) { return task.getId() == ShareTask ? task.getTargetValue() : 0; });
    // With the login reward out of the way, only ShareTask can be claimed, and canClaim speaks of
    // that row alone.
    tasks.rewarded(DailyTask, LoginTask);
    SceneManager::open<TasksDialog>(false);
    wait(1);
    ASSERT_TRUE(canClaim());
    claim();
    // The button goes off with the tap and not with the answer, so a second tap cannot ask twice.
    EXPECT_FALSE(canClaim());
    receive(1017);
    EXPECT_THAT(body, HasSubstr(R"("id":14)"));
    // Three seconds without an answer change nothing; after six the button is back and the player
    // can ask again.
    wait(3);
    EXPECT_FALSE(canClaim());
    wait(3);
    ASSERT_TRUE(canClaim()) << "the answer was lost";
    claim();
    // Code 0 refuses and gives the button back. Code 1 further down grants the reward, and the
    // row's message is told.
    reply(1017, 0);
    wait(1);
    ASSERT_TRUE(canClaim()) << "it was refused";
    claim();
    reply(1017, 1);
    ASSERT_TRUE(until([this] { return told(messages::taskCellUpdate(DailyTask, ShareTask)) > 0; }));
    EXPECT_FALSE(canClaim());

    peer.reset();
    // The client has to notice the loss first, or the claim below might still go out.
    ASSERT_TRUE(until([] { return !isConnected(); }));
    // Steps are counted without a line, too: two of them bring this task to its target.
    for (int i = 0; i < 2; ++i)
        tasks.onTask(SnakesMatchTask); // an open dialog shows each step
    ASSERT_TRUE(canClaim());
    claim();
    EXPECT_TRUE(canClaim()) << "nothing was sent";
}

TEST_F(TaskDialogsTest, AClaimedRowGoesToTheEndWhenItsCoinsAreIn)
{
    // Every task is at its target, so another claimable row can move into the place of the claimed
    // one.
    arriveTasks([](const TaskInfo& task) { return task.getTargetValue(); });
    SceneManager::open<TasksDialog>(false);
    wait(1);
    const float height = claimHeight();
    claim();
    reply(1017, 1);
    ASSERT_TRUE(until([] { return screens::coinsReceived.shown(); }));
    EXPECT_FALSE(screens::coinsReceived.shown()->isClick()) << "nobody has seen it";
    wait(1);
    // The claimed row keeps its place for now, so the first button that can be claimed is one row
    // lower.
    EXPECT_LT(claimHeight(), height) << "a tick stands there";
    // Closing the coins is what sends the claimed row to the end.
    screens::coinsReceived.shown()->removeMyFromParent(true);
    ASSERT_TRUE(until([height] { return claimHeight() > height - 50; }, 1.5f)) << "the next one moves up";
    // Less than 50 units below its goal but not there yet: the row is caught on its way, and the
    // next step of a task arrives in the middle of the movement.
    EXPECT_LT(claimHeight(), height);
    tasks.onTask(SnakesMatchTask); // all rows are taken away, and used again
    EXPECT_EQ(claimHeight(), height);
    // A movement left over from before would push the reused row away from its place during this
    // second.
    wait(1);
    EXPECT_EQ(claimHeight(), height);
}

TEST_F(TaskDialogsTest, PointsOpenOneRewardAfterTheOther)
{
    setPoints(60, 300);
    arriveTasks([](const TaskInfo&) { return 0; });
    auto* dialog = SceneManager::open<TasksDialog>(false);
    wait(1);
    // With 60 points of the day and 300 of the week, rewards 1 and 2 shine, reward 3 keeps its
    // cover and chest 1 has lost its own.
    EXPECT_TRUE(isShown("rewardRays1Sprite") && isShown("rewardRays2Sprite"));
    EXPECT_TRUE(isShown("rewardCover3Sprite") && !isShown("chestCover1Sprite"));
    tap("activityReward3Control"); // too early
    wait(0.3f);
    tap("activityReward2Control");
    wait(0.3f);
    tap("activityReward1Control"); // while the other one is on its way
    reply(1018, 1);
    // The first request on the line is for reward 2, so the early tap on reward 3 sent nothing
    // ahead of it.
    EXPECT_THAT(body, HasSubstr(R"("id":2)"));
    ASSERT_TRUE(until([this] { return isShown("rewardCheckedIcon2Sprite"); }));
    // The tap made while reward 2 was on its way is dropped and not kept for later; reward 1 has
    // to be tapped again.
    EXPECT_FALSE(isShown("rewardCheckedIcon1Sprite"));
    EXPECT_TRUE(isShown("rewardRays1Sprite"));

    screens::coinsReceived.shown()->removeMyFromParent(true);
    wait(0.3f);
    tap("activityReward1Control");
    // Nobody is left to draw the tick when the answer comes. The new dialog can show it only if
    // the claim is noted outside the dialog.
    dialog->removeMyFromParent(true); // before the answer
    reply(1018, 1);
    wait(1);
    SceneManager::open<TasksDialog>(false);
    EXPECT_TRUE(isShown("rewardCheckedIcon1Sprite"));
}

TEST_F(TaskDialogsTest, TheNextStageFollows)
{
    const auto stages = openAchievements();
    ASSERT_TRUE(canClaim());
    claim();
    reply(1017, 1);
    EXPECT_THAT(body, HasSubstr(R"("id":121)"));
    ASSERT_TRUE(until([] { return screens::coinsReceived.shown(); }));
    receive(1016); // with the next stage
    screens::coinsReceived.shown()->removeMyFromParent(true);
    wait(1); // the row has made room
    for (int taken : {121, 122}) {
        // Looked at before each post. In the first round nothing can be claimed, as 122 waits for
        // a list that has 121 as received; in the second round 122 is there, and the list that
        // takes it leaves nothing.
        EXPECT_EQ(canClaim(), taken == 122);
        for (const auto& entry : stages->getValue())
            entry->setReceived(entry->getReceived() || entry->getId() == taken);
        post(messages::getTaskAchievementNetInfo, *stages);
        wait(0.5f);
    }
    EXPECT_FALSE(canClaim()) << "50 wins are asked for";
}

// The list, asked for after the second claim, tells of the first one before its answer does.
TEST_F(TaskDialogsTest, ALateAnswerStillBringsItsCoinsWithAWord)
{
    const auto stages = openAchievements();
    claim();
    receive(1017);
    // Sent back below as the timestamp, which ties the late answer to this request.
    const std::string late = number();
    // The searched text `"id":` is five characters long, so the number begins at +5, and stoi
    // stops at the first character that is no digit.
    const int first = std::stoi(body.substr(body.find(R"("id":)") + 5));
    for (const auto& entry : stages->getValue())
        entry->setReceived(entry->getId() == first);
    post(messages::getTaskAchievementNetInfo, *stages);
    wait(1);
    // A list that marks the row as received brings no coins by itself; they wait for the answer.
    EXPECT_FALSE(screens::coinsReceived.shown());
    // The same answer comes twice. The first one shows the coins although the list has already
    // marked the row, the second shows nothing within three seconds.
    for (int answers = 0; answers < 2; ++answers) {
        answer(R"({"command":"1017","timestamp":")" + late + R"(","code":1})");
        EXPECT_EQ(until([] { return screens::coinsReceived.shown(); }, 3), answers == 0);
        if (answers == 0)
            screens::coinsReceived.shown()->removeMyFromParent(true);
    }
}

TEST_F(TaskDialogsTest, SavesPicturesForTheEye)
{
    setPoints(75, 500);
    for (int language : {1, 4, 6}) {
        speak(language);
        const std::string number = std::to_string(language) + ".png";
        // Empties the service, or the first picture would show the lists of the language before.
        tasks.resetTaskAdnAchiev();
        auto* dialog = SceneManager::open<TasksDialog>(false);
        wait(1);
        capture("tasks-empty-" + number);
        // Mixes finished and untouched rows: ShareTask has id 14, and 14 % 4 is 2, so it stands at
        // its target.
        arriveTasks([](const TaskInfo& task) { return task.getId() % 4 == 2 ? task.getTargetValue() : 0; });
        wait(1);
        capture("tasks-" + number);
        dialog->removeMyFromParent(true);
        // The value grows with the type in whole numbers, 4 for type 3 and 50 for type 10, so the
        // rows show different progress.
        post(messages::getTaskAchievementNetInfo,
            *listOf<AchievementInfo>(
                Achievement, [](const AchievementInfo& row) { return row.getType() * row.getType() / 2; }));
        auto* achievements = SceneManager::open<AchieveDialog>(false);
        wait(1);
        capture("achievements-" + number);
        achievements->removeMyFromParent(true);
        wait(1);
    }
}
