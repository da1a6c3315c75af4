/*
 * Checks the user's stored data: coins, results, names, shops, rows of wins and the players who
 * enter a room. The tests work on the one shared store object and read most results back through
 * it. Changes of gold and arriving players travel as messages, so some tests listen to them or
 * post them.
 */
#include "Service/Game/UserDao.h"
#include "Data/Messages.h"
#include "Data/StoredDataTest.h"
#include "files/Files.h"

namespace {

class UserDaoTest : public StoredDataTest {
protected:
    UserDao& dao = *UserDao::getInstance();

    // Reads the file itself, past the object in memory, and so proves that the data was written.
    std::string stored(const char* file) { return files::readText(writableFolder() + "data/" + file); }
};

TEST_F(UserDaoTest, TheFirstStartGivesCoinsOnce)
{
    dao.createGuest();
    // The second call must leave the coins alone: 1000, not 2000.
    dao.createGuest();
    EXPECT_EQ(dao.getUserGold(), 1000);
    EXPECT_NE(stored("GDUserData.json").find("\"gold\":1000"), std::string::npos);
}

TEST_F(UserDaoTest, CoinsOnlyGrowAndGoBeyondThirtyTwoBits)
{
    int told = 0;
    auto observer = makeRef<Ref>();
    observe(observer.get(), messages::flushGold, [&] { ++told; });
    // More than a signed 32-bit number holds, which ends at 2,147,483,647. Setting the gold
    // directly sends no message, and neither does the refused -5.
    dao.getUserData()->setGold(3'000'000'000);
    dao.addUserGold(-5);
    EXPECT_EQ(told, 0);
    dao.addUserGold(10);
    EXPECT_EQ(dao.getUserGold(), 3'000'000'010);
    EXPECT_EQ(told, 1);
}

TEST_F(UserDaoTest, APlaceWinsItsPartOfTheStakes)
{
    struct Case {
        int players, add, place, coins;
    };
    // The first of two gets 95 per cent of the add: 950 of 1000, 475 of 500. Among four, half the
    // add gives half the coins, as 934 and 467 or 300 and 150 show, and third place gets nothing.
    for (auto [players, add, place, coins] : {
             Case{2, 1000, 1, 950},
             {2, 1000, 2, 308},
             {4, 1000, 1, 934},
             {4, 1000, 2, 300},
             {2, 500, 1, 475},
             {4, 500, 1, 467},
             {4, 500, 2, 150},
             {4, 500, 3, 0},
             {2, 20'000'000, 1, 19'000'000},
         }) {
        RoomInfo room;
        room.setPlayerCount(players);
        room.setAdd(add);
        EXPECT_EQ(dao.win(OnlineMatch, Ludo, &room, place), coins)
            << players << " players, " << add << ", place " << place;
    }
}

TEST_F(UserDaoTest, ResultsCountByGameAndMode)
{
    const GDUserData& user = *dao.getUserData();
    RoomInfo room;
    EXPECT_EQ(dao.win(AgainstComputer, Ludo, nullptr, 1), 500);
    dao.win(AgainstComputer, SnakesAndLadders, nullptr, 1);
    dao.win(OnlineMatch, Ludo, &room, 3);
    dao.win(OnlineMatch, Ludo, nullptr, 1);
    dao.win(FriendsRoom, Ludo, &room, 1);
    // A game on one device pays nothing and is missing from the total of 4, which is made of one
    // win each from the computer's Ludo, its snakes, the match and the friends' room.
    EXPECT_EQ(dao.win(PassAndPlay, Ludo, nullptr, 1), 0);
    dao.lose(AgainstComputer, Ludo);
    dao.lose(OnlineMatch, Ludo);
    EXPECT_EQ(user.getFlyWin(), 1);
    EXPECT_EQ(user.getSnakeWin(), 1);
    // Two matches were reported, at third and at first place, but one win is counted.
    EXPECT_EQ(user.getMatchFlyWin(), 1);
    EXPECT_EQ(user.getFlyLose(), 1);
    EXPECT_EQ(dao.getFriendsWinTimes(), 1);
    EXPECT_EQ(dao.getWinCount(), 4);
}

TEST_F(UserDaoTest, TheServersAccountReplacesTheStoredOneButNeverANameByNothing)
{
    GDUserData* before = dao.getUserData();
    dao.savePlayerName("Asha");
    auto answer = GDUserData::createInstance();
    answer->deSerialize(R"({"gold": 70, "level": 3, "headFrame": [{"id": 20202}, {"id": 20204}]})");
    // Frame 20201 is in use while the answer brings 20202 and 20204, so the update must move on to
    // 20204. It has to be saved before the update to be seen by it.
    dao.saveTrimId(20201);
    dao.updateUserData(answer.get());
    // The account is filled in place: pointers taken earlier still show the current data.
    EXPECT_EQ(dao.getUserData(), before);
    EXPECT_EQ(dao.getUserGold(), 70);
    EXPECT_EQ(dao.getLevel(), 3);
    EXPECT_EQ(dao.getPlayerName(), "Asha");
    EXPECT_EQ(dao.getTrimId(), 20204) << "the best owned grade of the frame in use";
    answer->setFbName("Asha R.");
    dao.updateUserData(answer.get());
    EXPECT_EQ(dao.getPlayerName(), "Asha R.");
    EXPECT_EQ(dao.getFBName(), "Asha R.");
    // Null must be accepted; the test passes here by not crashing.
    dao.updateUserData(nullptr);
}

TEST_F(UserDaoTest, StorePricesGoByPositionAndBrokenOnesAreSkipped)
{
    // Prices come in millionths: 990000 is 0.99. The broken entry still takes up its position, so
    // the second item keeps its mark and the third gets 4.99.
    dao.setShopInfoWithNet("INR|990000;broken;EUR|4990000");
    auto items = dao.getAllShopInfo();
    EXPECT_EQ(items[0]->getMark(), "INR");
    EXPECT_FLOAT_EQ(items[0]->getPrice(), 0.99f);
    EXPECT_EQ(items[1]->getMark(), "USD");
    EXPECT_FLOAT_EQ(items[2]->getPrice(), 4.99f);
    std::string tooMany;
    for (int i = 0; i < 30; ++i)
        tooMany += "INR|80000000;";
    // The entries beyond the last item must be ignored. The items fetched earlier show the new
    // prices, so they are changed in place.
    dao.setShopInfoWithNet(tooMany);
    EXPECT_FLOAT_EQ(items.back()->getPrice(), 80);
}

TEST_F(UserDaoTest, EachShopSellsItsOwnItems)
{
    EXPECT_EQ(dao.getShopGoldInfo().size(), 6u);
    EXPECT_EQ(dao.getFarsendShopInfo().size(), 9u);
    EXPECT_EQ(dao.getNoAdInfo()->getId(), 7);
    EXPECT_EQ(dao.getRoomInfo(4, 2)->getCost(), 500);
    EXPECT_FALSE(dao.getRoomInfo(5, 1));
    EXPECT_EQ(dao.getCountryInfoByCountryId(85)->getName(), "India");
}

TEST_F(UserDaoTest, RowsOfWinsAndLossesEndAsTheyShould)
{
    dao.saveConsecutiveFailures(1);
    dao.saveConsecutiveFailures(1);
    EXPECT_EQ(dao.getConsecutiveFailures(), 2);
    // -1 ends the row instead of taking one away: 2 becomes 0, not 1.
    dao.saveConsecutiveFailures(-1);
    EXPECT_EQ(dao.getConsecutiveFailures(), 0);
    dao.saveContinuousVictory(-3);
    // A win does not count up from a negative value; only after 0 has been saved does the row
    // begin at 1.
    dao.saveContinuousVictory(1);
    EXPECT_EQ(dao.getContinuousVictory(), -3);
    dao.saveContinuousVictory(0);
    dao.saveContinuousVictory(1);
    EXPECT_EQ(dao.getContinuousVictory(), 1);
}

TEST_F(UserDaoTest, PlayersWhoEnterEarlyWaitForTheScreen)
{
    auto enter = [](int number, const char* name) {
        auto player = PlayerData::createInstance();
        player->setPlayerNum(number);
        player->setName(name);
        post(messages::playerEnter, *player);
    };
    enter(1, "unheard");
    dao.openPlayerEnterListener();
    enter(2, "first");
    // The list is kept by player number, so the second arrival replaces the first.
    enter(2, "second");
    ASSERT_EQ(dao.getPlayerDataList().size(), 1u);
    EXPECT_EQ(dao.getPlayerDataList().at(2)->getName(), "second");
    // Closing also empties the list, and later arrivals are ignored.
    dao.closePlayerEnterListener();
    enter(3, "unheard");
    EXPECT_TRUE(dao.getPlayerDataList().empty());
}

} // namespace
