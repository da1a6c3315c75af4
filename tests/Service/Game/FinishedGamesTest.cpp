/*
 * Lets a program win games while the test plays the server, and checks how each game is reported
 * with command 1007. A game gets an id above the last one the server names, is stored with it,
 * goes out, and makes way for the next when it is answered. The tests cut the line, log in again
 * or refuse a report in between, and then look for the same id, a greater one or silence. login()
 * has to answer the account and the switches before a report can be expected.
 */
#include "Service/Game/FinishedGames.h"

#include "Data/UserSettings.h"
#include "PeerTest.h"
#include "Service/Game/GameRequests.h"
#include "Service/Game/Notices.h"
#include "Service/Game/UserDao.h"
#include "files/Files.h"

namespace {

class FinishedGamesTest : public PeerTest {
protected:
    static void win() { UserDao::getInstance()->win(AgainstComputer, Ludo, nullptr, 1); }

    void login(const std::string& account)
    {
        receive(1000);
        reply(account);
        receive(8000);
        reply(R"({"value":[{"id":37,"value":1}]})"); // this server answers what is repeated
    }
    void loseLine()
    {
        peer->hangUp();
        ASSERT_TRUE(until([] { return !isConnected(); }));
    }
    void loginAnew(const std::string& account)
    {
        accept();
        login(account);
    }

    // Its id. It must not leave before that is written: a program that is killed would report the game under
    // another one.
    std::int64_t receiveWin()
    {
        wait(0.1f);
        receive(1007);
        // The name with its colon is 5 characters long, and the ids of these tests have 10 digits,
        // as 4000000001 has. A shorter id would take in what follows it.
        const std::string id = body.substr(body.find(R"("id":)") + 5, 10);
        EXPECT_THAT(files::readText(writableFolder() + "data/DizivadDictionary_List.json"),
            testing::HasSubstr(":" + id));
        return std::stoll(id);
    }
    // A question of another kind serves as the end mark: a report that left during the wait
    // arrives before 2002. Whichever of the two comes first decides.
    bool isSilent()
    {
        wait(15);
        GameRequests::sendReadyRequent();
        int command;
        while ((command = receive()) != 2002 && command != 1007) { }
        return command == 2002;
    }
};

} // namespace

TEST_F(FinishedGamesTest, AreReportedOneAfterTheOtherUntilTheyAreCounted)
{
    win(); // before the first login
    win();
    login(R"({"id":"5","lastGame":4000000000})"); // of another program, whose clock is ahead
    EXPECT_GT(receiveWin(), 4'000'000'000);
    reply("{}", 0);
    EXPECT_TRUE(isSilent()) << "refused: the player has logged in elsewhere";

    loseLine();
    // The id given before was above 4000000000 only. As the server now names 4000000007, the game
    // needs a new one. At the login after this the server names the same number, which is still
    // below the id, so the id has to stay and the server can recognise the game.
    loginAnew(R"({"id":"5","lastGame":4000000007})");
    const std::int64_t first = receiveWin();
    EXPECT_GT(first, 4'000'000'007) << "others have played on";
    loseLine();
    loginAnew(R"({"id":"5","lastGame":4000000007})");
    EXPECT_EQ(receiveWin(), first);
    reply(); // without the account
    EXPECT_GT(receiveWin(), first);
    reply();
    EXPECT_TRUE(isSilent());
}

// The line stays while another device has the account, and when this one gets it back.
TEST_F(FinishedGamesTest, GoOutAgainWithTheNextAccount)
{
    win();
    login(R"({"id":"5"})");
    receiveWin();
    reply("{}", 0);
    EXPECT_TRUE(isSilent());
    // The account comes unasked on the line that is still open, with no new login. That alone has
    // to release the refused game.
    answer(R"({"command":"1000","code":1,"data":{"id":"5","lastGame":4000000000}})");
    EXPECT_GT(receiveWin(), 4'000'000'000);
}

TEST_F(FinishedGamesTest, AreCelebratedOnceHoweverManyLevelsTheyBring)
{
    win();
    win();
    login(R"({"id":"5"})");
    // The account with the new level arrives before the answer to the game. Level 2 comes while
    // the second game still waits, so nothing is due yet. Level 3 comes with the last game, and
    // one celebration stands for both levels.
    for (const auto& [level, isCelebrated] : {std::pair{2, false}, {3, true}}) {
        receiveWin();
        answer(R"({"command":"1000","code":1,"data":{"id":"5","level":)" + std::to_string(level) + "}}");
        reply();
        wait(0.1f);
        EXPECT_EQ(Notices::isLevelUpDue(), isCelebrated) << level;
    }
}

TEST_F(FinishedGamesTest, WaitWhileNothingCanBeWritten)
{
    win();
    files::rename(writableFolder() + "data", writableFolder() + "full");
    // A plain file under the folder's name makes every write below it fail.
    files::write(writableFolder() + "data", "in the way");
    login(R"({"id":"5"})");
    EXPECT_TRUE(isSilent());
    // The first game waits, as its id cannot be stored. This one is won while nothing can be
    // written, and goes out with the id 0.
    win();
    receive(1007);
    EXPECT_THAT(body, testing::HasSubstr(R"("id":0)")) << "it is of this run only";
    reply();

    files::removeFile(writableFolder() + "data");
    files::rename(writableFolder() + "full", writableFolder() + "data");
    settings::save(settings::chat, 1);
    loseLine();
    loginAnew(R"({"id":"5"})");
    receiveWin();
}

TEST_F(FinishedGamesTest, CountForTheAccountThatHasPlayedThem)
{
    login(R"({"id":"5"})");
    // The account has to be taken in before the line is lost, since the game won without a line
    // belongs to the account known last, here 5. Account 6 must not report it.
    wait(1);
    loseLine();
    win();
    loginAnew(R"({"id":"6"})");
    EXPECT_TRUE(isSilent());
    loseLine();
    loginAnew(R"({"id":"5"})");
    receiveWin();
}
