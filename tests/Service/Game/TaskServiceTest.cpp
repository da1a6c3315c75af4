/*
 * Checks how games and tasks raise the user's counters, how lists from the server change them, and
 * when the red dot shows. The tests report to the task service, read the counters back through the
 * user store and learn of the dot from a message. A list is posted as the same message the service
 * listens to, so its day and its received marks matter as much as its values.
 */
#include "GameTest.h"

#include "Data/AchievementInfo.h"
#include "Data/ActiveInfo.h"
#include "Data/ActivityInfo.h"
#include "Data/Messages.h"
#include "Data/TableLookup.h"
#include "Data/TaskInfo.h"
#include "Service/Game/TaskService.h"
#include "Service/Game/UserDao.h"

#include <map>

namespace {

class TaskServiceTest : public GameTest {
protected:
    TaskServiceTest()
    {
        // The text is an area and a state joined by an underscore: "task_1" sets isRed["task"] to
        // true, any other ending sets it to false.
        observe(listener.get(), messages::updataRed, [this](const std::string& text) {
            isRed[text.substr(0, text.find('_'))] = text.ends_with("_1");
        });
    }

    struct Entry {
        // Left out, received is 0: the reward has not been taken.
        int id, value, received = 0;
    };
    // A list as the server sends it.
    void receive(EM_TASK_OR_ACHIEVEMENT type, const std::string& day, std::initializer_list<Entry> entries)
    {
        auto reply = ArrayBaseNet<TaskNet>::createInstance();
        reply->setType(type);
        reply->setTime(day);
        for (const Entry& entry : entries) {
            auto row = TaskNet::createInstance();
            row->setId(entry.id);
            row->setValue(entry.value);
            row->setReceived(entry.received);
            reply->getValue().push_back(row);
        }
        post(messages::getTaskAchievementNetInfo, *reply);
    }

    TaskService& tasks = *TaskService::getInstance();
    UserDao& user = *UserDao::getInstance();
    std::map<std::string, bool> isRed; // by area
    RefPtr<Node> listener = Node::create();
};

} // namespace

TEST_F(TaskServiceTest, GamesCountForTheirTaskAndAchievements)
{
    struct Game {
        EM_GAME_TYPE type;
        EM_GAME_MODE mode;
        int players;
        bool won;
        int task, achievement;
    };
    // A task of 0 means that no task may move: a game of four lost against the computer still
    // counts for achievement 2. On one device task 4 counts although the game was lost.
    const Game games[]{
        {Ludo, AgainstComputer, 2, true, 2, 2},
        {Ludo, AgainstComputer, 4, true, 3, 2},
        {Ludo, AgainstComputer, 4, false, 0, 2},
        {Ludo, AgainstComputer, 3, true, 0, 2},
        {Ludo, PassAndPlay, 3, false, 4, 3},
        {Ludo, OnlineMatch, 4, true, 6, 4},
        {Ludo, FriendsRoom, 2, true, 7, 5},
        {SnakesAndLadders, AgainstComputer, 2, true, 8, 6},
        {SnakesAndLadders, PassAndPlay, 2, false, 0, 7},
        {SnakesAndLadders, FriendsRoom, 2, true, 11, 9},
    };
    for (const Game& game : games) {
        // The counters add up from row to row, so each row compares with the values read just
        // before its game. Wins have an achievement for each type of game, 12 and 13.
        std::map<int, int> before, wins{{Ludo, 12}, {SnakesAndLadders, 13}};
        for (int task = 1; task <= 14; ++task)
            before[task] = user.getTaskTypeNum(task);
        const int played = user.getAchievementType(game.achievement);
        const int won = user.getAchievementType(wins[game.type]);
        tasks.countLudoAndSnake(game.type, game.mode, game.players, game.won);
        // All 14 tasks are compared, so a game that also moves a wrong counter fails.
        for (int task = 1; task <= 14; ++task)
            EXPECT_EQ(user.getTaskTypeNum(task), before[task] + (task == game.task)) << task;
        EXPECT_EQ(user.getAchievementType(game.achievement), played + 1);
        EXPECT_EQ(user.getAchievementType(wins[game.type]), won + game.won);
    }
}

TEST_F(TaskServiceTest, ANewDayBeginsWithTheServersCountersAndGoesOnWithTheDevices)
{
    user.saveTaskType(ComputerFor2Task, 7);
    // The first list of a day replaces the 7 left on the device by the server's 0. The login
    // counts by itself, which makes 1 out of the 0 sent.
    receive(DailyTask, "monday", {{LoginTask, 0}, {ComputerFor2Task, 0}});
    EXPECT_EQ(user.getTaskTypeNum(LoginTask), 1);
    EXPECT_EQ(user.getTaskTypeNum(ComputerFor2Task), 0);
    tasks.onTask(ComputerFor2Task);
    // The same day again: the server's 0 is behind the device and must not undo the task just
    // done.
    receive(DailyTask, "monday", {{ComputerFor2Task, 0}});
    EXPECT_EQ(user.getTaskTypeNum(ComputerFor2Task), 1);
}

TEST_F(TaskServiceTest, ADotShowsFromTheTargetUntilTheRewardIsTaken)
{
    user.saveTaskType(ShareTask, 20);
    tasks.checkTaskRed();
    EXPECT_FALSE(isRed["task"]) << "the reward may be taken: the server has not said so yet";
    // The login is sent as already rewarded, otherwise its own reward could light the dot. The new
    // day also puts the 20 shares back to 0, so they have to be done again below.
    receive(DailyTask, "monday", {{LoginTask, 0, 1}, {ShareTask, 0}});
    EXPECT_FALSE(isRed["task"]);
    for (int i = 0; i < 20; ++i)
        tasks.onTask(ShareTask);
    EXPECT_TRUE(isRed["task"]);
    tasks.rewarded(DailyTask, ShareTask);
    // isRed keeps the last message, so the check has to run again to tell the new state.
    tasks.checkTaskRed();
    EXPECT_FALSE(isRed["task"]);
}

TEST_F(TaskServiceTest, ADotShowsFromThePointsThatTheTableAsksForAChest)
{
    constexpr int chest = 6;
    // The target is written into the table row itself, so 309 points must leave the dot dark and
    // 310 must light it.
    findRowById<ActiveInfo>(chest)->setTargetValue(310);
    const auto points = ArrayBaseNet<TaskNet>::createInstance();
    points->setType(WeeklyPoints);
    points->getValue().push_back(TaskNet::createInstance());
    points->getValue().back()->setId(chest);
    tasks.updataActiveValue(points.get());
    for (const int reached : {309, 310}) {
        user.getUserData()->setActiveWeekly(reached);
        tasks.checkTaskRed();
        EXPECT_EQ(isRed["task"], reached == 310);
    }
}

TEST_F(TaskServiceTest, ATaskOfChristmasCanBeClaimedAsSoonAsItIsDone)
{
    receive(ChristmasTask, "", {{1, 0}, {2, 0}, {3, 0}, {4, 0}});
    std::vector<ActivityData*> today;
    tasks.setActivityData(today);
    // Four tasks were sent, but just one is handed out. The test stops here otherwise, since the
    // lines below use the first entry.
    ASSERT_EQ(today.size(), 1u);
    const ActivityInfo& row = *today[0]->getActivityInfo();
    // The reward must be closed before each count and open after the last. The entry is not
    // fetched again, so the one already handed out has to follow the counter.
    for (int done = 1; done <= row.getTargetValue(); ++done) {
        EXPECT_FALSE(today[0]->getCanReceive());
        tasks.onTask(row.getTaskType());
    }
    EXPECT_TRUE(today[0]->getCanReceive());
}

TEST_F(TaskServiceTest, StagesFollowTheCounter)
{
    const auto* first = TaskService::getCurrentAchievement(LudoAchievement, 0);
    ASSERT_TRUE(first);
    // A counter equal to a target already belongs to the next stage.
    const auto* next = TaskService::getCurrentAchievement(LudoAchievement, first->getTargetValue());
    ASSERT_TRUE(next);
    EXPECT_GT(next->getTargetValue(), first->getTargetValue());
    // Past the last stage an achievement gives null, while a task still gives its row.
    EXPECT_FALSE(TaskService::getCurrentAchievement(LudoAchievement, 1'000'000));
    EXPECT_EQ(TaskService::getCurrentTask(WheelTask, 1'000'000)->getId(), WheelTask);

    tasks.onTask(ShareTask);
    tasks.initTaskEveryDay();
    EXPECT_EQ(user.getTaskTypeNum(ShareTask), 0);
}
