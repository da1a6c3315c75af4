// What was known of daily things is yesterday's when another day begins, whoever tells of it first.
#include "Data/Messages.h"
#include "PeerTest.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/TaskService.h"
#include "Service/Game/UserDao.h"

#include <set>

namespace {

class NewDayTest : public PeerTest {
protected:
    // The server's tasks, with its date.
    static void receiveTasks(const std::string& date)
    {
        const auto list = ArrayBaseNet<TaskNet>::createInstance();
        list->setType(DailyTask);
        list->setTime(date);
        list->getValue().push_back(TaskNet::createInstance());
        list->getValue().back()->setId(LoginTask);
        post(messages::getTaskAchievementNetInfo, *list);
    }
    void receiveAccount(int loginReward)
    {
        // The gold grows by one with every call, so that the wait below can tell this answer from
        // the one before. The reward alone would leave no sign that the answer has been taken in.
        answer(R"({"command":"1000","code":1,"data":{"id":"me","gold":)" + std::to_string(++m_gold)
            + R"(,"loginReward":)" + std::to_string(loginReward) + "}}");
        EXPECT_TRUE(until([this] { return UserDao::getInstance()->getUserGold() == m_gold; }));
    }
    // What the game has asked meanwhile.
    std::multiset<int> asked()
    {
        // The question sent below comes after all that was asked before it, so its command 2002
        // ends the list. A multiset keeps repeated questions, which the test counts.
        constexpr int last = 2002;
        PlayerService::getInstance()->sendReadyRequent();
        std::multiset<int> commands;
        for (int command = receive(); command != last; command = receive())
            commands.insert(command);
        return commands;
    }

private:
    int m_gold = 0;
};

} // namespace

TEST_F(NewDayTest, BeginsOnceWhoeverTellsOfItFirst)
{
    constexpr int tasks = 1016, points = 1022, checkIn = 1019, spins = 1040, switches = 8000;
    TaskService::getInstance()->firstQuestData();
    receiveTasks("Monday");
    receiveAccount(1);
    // Throws away what was asked at the start, so that the counts below hold only what the new day
    // causes.
    asked();

    // The reward falls from 1 to 0, which is how the account tells of a new day. The tasks are
    // asked for once, and their new date then brings the other questions.
    receiveAccount(0); // there are new coins
    EXPECT_EQ(asked().count(tasks), 1u);
    receiveTasks("Tuesday");
    auto questions = asked();
    for (const int command : {checkIn, spins, switches})
        EXPECT_EQ(questions.count(command), 1u) << command;
    EXPECT_EQ(questions.count(points), 2u);

    // The same date and the same reward tell nothing new, so neither source may begin the day
    // again.
    receiveTasks("Tuesday");
    receiveAccount(0);
    questions = asked();
    EXPECT_EQ(questions.count(checkIn) + questions.count(tasks), 0u);
}
