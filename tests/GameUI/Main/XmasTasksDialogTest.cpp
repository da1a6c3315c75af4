/*
 * Runs the Christmas event from the server's side: lists of task rows arrive as messages, rewards
 * come through TaskService, and the open dialog has to follow both. Rows 13 and 14 are the two
 * parts of the first prize, coins and a frame, and getActivityStep tells how many parts have been
 * taken.
 */
#include "GameUI/Main/Activity/XmasTasksDialog.h"

#include "Data/ActivityInfo.h"
#include "Data/Messages.h"
#include "GameUI/Main/Activity/XmasGetGingerDialog.h"
#include "PeerTest.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "Service/Game/TaskService.h"
#include "Service/Game/UserDao.h"

#include <set>

using testing::HasSubstr;

namespace {

constexpr int English = 1, Hindi = 4, Tamil = 6;
constexpr int firstCoins = 13, firstFrame = 14, secondCoins = 15, lastFrame = 20;

class XmasTasksDialogTest : public PeerTest {
protected:
    // The server's list: these rows are taken.
    static void receiveList(const std::set<int>& taken = {})
    {
        const auto list = ArrayBaseNet<TaskNet>::createInstance();
        list->setType(ChristmasTask);
        for (int id = 1; id <= lastFrame; ++id) {
            const auto row = TaskNet::createInstance();
            row->setId(id);
            row->setReceived(taken.contains(id));
            list->getValue().push_back(row);
        }
        post(messages::getTaskAchievementNetInfo, *list);
    }
    void open()
    {
        ASSERT_TRUE(SceneManager::open<XmasTasksDialog>(false));
        step(0.5f);
    }
    void press(const char* name)
    {
        step(0.5f);
        tap(name);
        step(0.5f);
    }
    static bool isShown(const char* name) { return Stage::get().findShown(name) != nullptr; }
    std::string text(const char* label) const { return find<Label>(label)->text(); }

    TaskService& tasks = *TaskService::getInstance();
};

} // namespace

TEST_F(XmasTasksDialogTest, AClaimIsSentOnce)
{
    receiveList();
    tasks.setActivityNum(120);
    open();
    press("coinsNumLabel");
    // This press must send nothing; a second request would turn up at the next receive(1017), with
    // id 13 in place of 14.
    press("coinsNumLabel"); // while the answer is on its way
    receive(1017);
    EXPECT_THAT(body, HasSubstr(R"("id":13)"));
    tasks.rewarded(ChristmasTask, firstCoins);
    // The same reward told twice moves the step only once, to 1.
    tasks.rewarded(ChristmasTask, firstCoins);
    step(0.5f);
    EXPECT_TRUE(isShown("chestCheckedIconSprite"));
    EXPECT_EQ(UserDao::getInstance()->getActivityStep(), 1);

    press("onClaim"); // the coins
    press("TrimCellCCB");
    receive(1017);
    EXPECT_THAT(body, HasSubstr(R"("id":14)")) << "the coins were claimed once";
    tasks.rewarded(ChristmasTask, firstFrame);
    step(0.5f);
    EXPECT_EQ(UserDao::getInstance()->getActivityStep(), 2);
    // Both parts of the first prize are taken, so the dialog has moved on to the next coins, 2000,
    // which have no check mark yet.
    EXPECT_EQ(text("coinsNumLabel"), "2000");
    EXPECT_FALSE(isShown("chestCheckedIconSprite"));
}

TEST_F(XmasTasksDialogTest, WhoTakesTheFrameFirstHearsOfItsCoinsToo)
{
    receiveList();
    tasks.setActivityNum(120);
    open();
    // The coins of row 13 are still open here. The frame brings them along, so both dialogs appear
    // and the step goes to 2 at once.
    tasks.rewarded(ChristmasTask, firstFrame);
    EXPECT_TRUE(screens::coinsReceived.shown());
    EXPECT_TRUE(screens::frameReceived.shown());
    EXPECT_EQ(UserDao::getInstance()->getActivityStep(), 2);
}

TEST_F(XmasTasksDialogTest, TheEventEndsWithItsList)
{
    receiveList({firstFrame});
    open();
    const auto over = ArrayBaseNet<TaskNet>::createInstance();
    over->setType(ChristmasTask);
    // A list without rows means that the event is over, though row 14 was taken before.
    post(messages::getTaskAchievementNetInfo, *over);
    step(0.5f);
    EXPECT_FALSE(SceneManager::isNodeAlreadyAdded<XmasTasksDialog>());
    EXPECT_FALSE(tasks.isChristmas());
}

TEST_F(XmasTasksDialogTest, SavesPicturesForTheEye)
{
    for (const int language : {English, Hindi, Tamil}) {
        speak(language);
        const auto picture = [&](const char* state) {
            capture("christmas-" + std::to_string(language) + "-" + state + ".png");
        };
        tasks.setActivityNum(0);
        receiveList();
        open();
        picture("first-day");
        std::vector<ActivityData*> today;
        tasks.setActivityData(today);
        // Two of today's tasks are brought to their targets, but only the first is in the taken
        // rows below, which leaves the other one done and unclaimed in the picture.
        for (ActivityData* task : {today[0], today[1]})
            for (int i = 0; i < task->getActivityInfo()->getTargetValue(); ++i)
                tasks.onTask(task->getActivityInfo()->getTaskType());
        tasks.setActivityNum(90);
        receiveList({firstCoins, firstFrame, secondCoins, today[0]->getId()});
        step(0.5f);
        picture("step-2");
        tasks.setActivityNum(120);
        receiveList({firstCoins, firstFrame});
        step(0.3f);
        picture("all-due");
        press("onBack");
        SceneManager::open<XmasGetGingerDialog>(15);
        step(0.5f);
        picture("gingerbread");
        press("claimControl");
    }
}
