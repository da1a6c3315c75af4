// The client against the real game server, through all of Christmas. Each morning the server starts anew.
#include "Data/ActivityInfo.h"
#include "GameUI/Main/Activity/XmasGetGingerDialog.h"
#include "GameUI/Main/Activity/XmasTasksDialog.h"
#include "ServerProcess.h"
#include "ServerTest.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/TaskService.h"
#include "Service/Game/UserDao.h"
#include "files/Files.h"

#include <optional>
#include <set>

namespace {

// Keeps one client running while the server is restarted for each day. begin brings a day up,
// doTasks fulfils what it asks, and claim collects the rewards; claim needs the tasks dialog open
// and in front.
class ChristmasTest : public ServerTest {
protected:
    ChristmasTest()
    {
        listen({messages::changeUrlSuccess, messages::xmastaskdialogInitData,
            messages::xmastaskdialogUpdateData});
    }

    void begin(int date)
    {
        // The first server gets port 0, for which the system finds a free one; later ones take the
        // same port again, so the client's address stays good.
        const std::string port = server ? server->mainUrl().substr(server->mainUrl().rfind(':') + 1) : "0";
        const std::string day =
            "2026-12-" + std::string(date < 10 ? "0" : "") + std::to_string(date) + " 12:00";
        // Counted before the restart: messages of earlier days must not pass for those of this
        // one.
        const int logins = told(messages::changeUrlSuccess), lists = told(messages::xmastaskdialogInitData);
        // The old server has to be gone before the next one uses its port and its folder, in which
        // the account lives on from day to day.
        server.reset();
        server.emplace(SERVER_PROGRAM, writableFolder() + "server", files::packageFolder() + "data", 10,
            std::vector<std::string>{"--day", day, "--port", port});
        connectTo(server->mainUrl());
        ASSERT_TRUE(until([&] { return told(messages::changeUrlSuccess) > logins; }));
        tasks.initTaskAndActivity();
        ASSERT_TRUE(until([&] { return told(messages::xmastaskdialogInitData) > lists; }));
    }
    // What the phone kept is gone.
    static void installAnew()
    {
        UserDao::getInstance()->saveActivitySetp(1);
        UserDao::getInstance()->resetAllData();
    }
    void doTasks()
    {
        std::vector<ActivityData*> today;
        tasks.setActivityData(today);
        ASSERT_EQ(today.size(), 3u);
        for (const ActivityData* task : today)
            for (int i = 0; i < task->getActivityInfo()->getTargetValue(); ++i)
                tasks.onTask(task->getActivityInfo()->getTaskType());
    }
    // Claims what can be claimed there, and closes what tells of it.
    bool claim(const XmasTasksDialog& dialog, const std::string& cell)
    {
        const auto* button =
            dynamic_cast<LayoutCell*>(dialog.getNodeFromMap(cell))->getNodeFromMap("claimControl");
        if (!button->isShown() || !dynamic_cast<const Button*>(button)->isEnabled())
            return false;
        const int answers = told(messages::xmastaskdialogUpdateData);
        step(0.3f);
        tap(button->toStage({button->size().width / 2, button->size().height / 2}));
        EXPECT_TRUE(until([&] { return told(messages::xmastaskdialogUpdateData) > answers; })) << cell;
        // A reward may open a view of its own. It is closed, so that the next claim finds the
        // dialog in front.
        if (SceneManager::getInstance()->getCurClassName() != dialog.getClassName())
            goBack();
        return true;
    }
    void goBack()
    {
        step(0.5f); // the back key waits for what opens
        SceneManager::getInstance()->removeCurrentView(nullptr, false);
    }

    std::optional<ServerProcess> server;
    TaskService& tasks = *TaskService::getInstance();
};

TEST_F(ChristmasTest, FourStepsOfGingerbreadAlsoOnANewPhone)
{
    int frames = 0;
    for (int date = 1; date <= 31 && frames < 4; ++date) {
        SCOPED_TRACE(date);
        // On days 4, 8, 12 and so on the phone forgets its step, and the login in begin has to
        // bring it back from the server, as the next check shows.
        if (date % 4 == 0)
            installAnew();
        begin(date);
        EXPECT_EQ(UserDao::getInstance()->getActivityStep(), frames + 1);
        const auto* dialog = SceneManager::open<XmasTasksDialog>(false);
        ASSERT_TRUE(dialog);
        doTasks();
        for (const char* task : {"task1CellCCB", "task2CellCCB", "task3CellCCB"})
            EXPECT_TRUE(claim(*dialog, task));
        claim(*dialog, "xmasTaskRewardCell1CCB");
        // true adds 1: the second reward ends a step, so the step expected on the next day is one
        // higher.
        frames += claim(*dialog, "xmasTaskRewardCell2CCB");
        goBack();
    }
    EXPECT_EQ(frames, 4);
    std::set<int> owned;
    for (const auto& frame : UserDao::getInstance()->getUserData()->getHeadFrameArray())
        owned.insert(frame->getId());
    for (int frame = 30023; frame <= 30026; ++frame)
        EXPECT_TRUE(owned.contains(frame)) << frame;
    // The exact sum of 12,000 would also show a reward that was paid twice or lost with the old
    // phone.
    EXPECT_EQ(UserDao::getInstance()->getUserData()->getGold(), 1000 + 1000 + 2000 + 3000 + 5000);
}

} // namespace
