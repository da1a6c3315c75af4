// From a row of the tasks to the place where it is done.
#include "Data/CurrentGame.h"
#include "PeerTest.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "Service/Game/TaskService.h"
#include "Service/Game/UserDao.h"

namespace {

class TaskWaysTest : public PeerTest {
protected:
    // Listening begins with the fixture, so told can also prove that a message never came.
    TaskWaysTest() { listen({messages::gameStart, messages::mainlayerGotogameChangeType}); }

    // The view that has opened, as the screen stack calls it.
    std::string go(EM_TASK_OR_ACHIEVEMENT list, int type)
    {
        // Leftovers of an earlier choice. A way to another game has to replace them, teams and
        // rules included, or the next game would begin with settings nobody chose for it.
        currentGame = {.type = Ludo, .mode = AgainstComputer, .rules = Quick, .team = TwoTeams};
        // Without this, a way that opens nothing would give back the view of the call before.
        SceneManager::getInstance()->cleanShowAddViewList();
        const auto row = createObject<LayoutLayer>();
        tasks.goToTaskAndActive(list, type, row.get());
        return SceneManager::getInstance()->getCurClassName();
    }

    TaskService& tasks = *TaskService::getInstance();
};

struct Way {
    EM_TASK_OR_ACHIEVEMENT list;
    // Counted within its list: a task's type for the task lists, an achievement's type for
    // Achievement. Hence a plain int.
    int type;
    const char* view;
    EM_GAME_TYPE game;
    EM_GAME_MODE mode;
};

} // namespace

TEST_F(TaskWaysTest, OpenTheSetUpOfTheirGame)
{
    // The same game and mode can lead to different views: an online match of snakes opens the
    // rooms from a daily task, but the choice of players from an achievement.
    const Way ways[]{
        {DailyTask, ComputerFor4Task, "SelectPlayerNumAndColorDialog", Ludo, AgainstComputer},
        {DailyTask, PassAndPlayTask, "MultiSelectDialog", Ludo, PassAndPlay},
        {DailyTask, MatchFor2Task, "SelectPlayerNumAndColorDialog", Ludo, OnlineMatch},
        {DailyTask, FriendsTask, "CreateAndJoinRoomDialog", Ludo, FriendsRoom},
        {DailyTask, SnakesPassAndPlayTask, "MultiSelectDialog", SnakesAndLadders, PassAndPlay},
        {DailyTask, SnakesMatchTask, "SelectRoomDialog", SnakesAndLadders, OnlineMatch},
        {ChristmasTask, SnakesFriendsTask, "CreateAndJoinRoomDialog", SnakesAndLadders, FriendsRoom},
        {Achievement, SnakesAchievement + 2, "SelectPlayerNumAndColorDialog", SnakesAndLadders, OnlineMatch},
        {Achievement, LevelAchievement, "SelectPlayerNumAndColorDialog", Ludo, AgainstComputer},
    };
    for (const Way& way : ways) {
        SCOPED_TRACE(testing::Message() << "list " << way.list << ", type " << way.type);
        EXPECT_EQ(go(way.list, way.type), way.view);
        EXPECT_EQ(currentGame.type, way.game);
        EXPECT_EQ(currentGame.mode, way.mode);
        EXPECT_EQ(currentGame.team, EveryoneAlone) << "of a choice that was given up";
        EXPECT_EQ(currentGame.rules, Classic);
    }
    // Each of these ways stops at its dialog; none begins a game by itself.
    EXPECT_EQ(told(messages::gameStart), 0);
}

TEST_F(TaskWaysTest, BeginAGameWithoutChoicesAtOnce)
{
    // The view's name is of no use here, as the game begins without a dialog. Each message must
    // come exactly once, or the game would be started twice.
    go(DailyTask, SnakesComputerTask);
    EXPECT_EQ(told(messages::gameStart), 1);
    EXPECT_EQ(told(messages::mainlayerGotogameChangeType), 1);
    EXPECT_EQ(currentGame.type, SnakesAndLadders);
}

TEST_F(TaskWaysTest, LeaveTheHomeScreenAtItsGame)
{
    // Saved before the home screen is built, so that the screen opens with this game.
    UserDao::getInstance()->savGameType(SnakesAndLadders); // chosen before this start
    screens::home();
    wait(1);
    // Called directly, because go would clear the list of views and overwrite the current game.
    // The wheel's way does without a row, so null will do.
    tasks.goToTaskAndActive(DailyTask, WheelTask, nullptr);
    EXPECT_TRUE(screens::prizeWheel.shown());
    // The wheel belongs to neither game, so going there must not change the saved one.
    EXPECT_EQ(UserDao::getInstance()->getGameType(), SnakesAndLadders);
}

TEST_F(TaskWaysTest, StayWhereTheyAreWithoutALine)
{
    peer.reset();
    ASSERT_TRUE(until([] { return !isConnected(); }));
    EXPECT_NE(go(DailyTask, SnakesMatchTask), "SelectRoomDialog");
    // Still the value that go has set: a way that cannot be gone leaves the current game alone.
    EXPECT_EQ(currentGame.type, Ludo);
    // Passing one phone around needs no server, so this way stays open.
    EXPECT_EQ(go(DailyTask, SnakesPassAndPlayTask), "MultiSelectDialog");
}
