// Who plays best, what the server knows of everybody's games, and presents among friends.
#include "Hall.h"

#include <gtest/gtest.h>

namespace {

// Boards, as they are sent in `type`.
constexpr int ludoComputer = 1, coinsBoard = 5;

class Ranking : public testing::Test {
protected:
    Ranking()
    {
        hall.connect(ada);
        hall.connect(ben);
    }
    // Reports games won against the computer. The short run afterwards lets the server deal with
    // them before the test goes on.
    void win(Device& device, int times, int players = 2, int flyType = 1)
    {
        for (int i = 0; i < times; ++i)
            device.ask(1007, Record().set("value", 1).set("playerCount", players).set("flyType", flyType));
        hall.run(0.1);
    }
    std::vector<Fields> rows(Device& device, int command, int board)
    {
        device.ask(command, Record().set("type", board));
        hall.run(0.1);
        return device.last(command).data().list("value");
    }
    // Answers the code of the reply: 1 where the server agreed, 0 where it refused.
    int ask(Device& device, int command, const Record& record)
    {
        device.ask(command, record);
        hall.run(0.1);
        return device.last(command).code;
    }

    Hall hall;
    Device ada{"ada"}, ben{"ben"};
};

} // namespace

// The list closes with the player's own row. Its `order` is -1 as long as nothing is won, and
// afterwards the place counted from 1, so the same player is found at index `place - 1` as well.
TEST_F(Ranking, EndsWithTheOwnRowAndHasSomebodyToOvertake)
{
    auto before = rows(ada, 1023, ludoComputer);
    ASSERT_GT(before.size(), 20u) << "the server's own players";
    EXPECT_EQ(before.back().number("isSelf"), 1);
    EXPECT_EQ(before.back().number("order"), -1);

    win(ada, 2);
    auto after = rows(ada, 1023, ludoComputer);
    const int place = after.back().number("order");
    EXPECT_EQ(after.back().number("wins"), 2);
    ASSERT_GT(place, 1);
    EXPECT_EQ(after[place - 1].text("userId"), ada.accountId);
    // Stops before the last row: that one is the repeated own row and does not follow the order of
    // wins.
    for (size_t i = 1; i + 1 < after.size(); ++i)
        EXPECT_GE(after[i - 1].number("wins"), after[i].number("wins")) << i;
}

TEST_F(Ranking, FriendsGetCoinsOnceADay)
{
    // The friendship is asked for from both sides.
    for (auto [one, other] : {std::pair(&ada, &ben), std::pair(&ben, &ada)})
        ask(*one, 1032, Record().set("id", other->accountId).set("type", 1));
    auto friends = rows(ada, 1024, coinsBoard);
    ASSERT_EQ(friends.size(), 3u) << "both, and ada once more";
    const Record present = Record().set("faceBookId", ben.accountId);
    // Read before the present is sent. The coins are compared after the mail has been claimed, so
    // all 600 must have come by then.
    const int64_t before = hall.coins(ben);
    EXPECT_EQ(ask(ada, 1025, present), 1);
    EXPECT_EQ(ask(ada, 1025, present), 0);
    EXPECT_EQ(ask(ben, 1027, Record().set("type", 2)), 1); // it comes by mail, after the welcome
    EXPECT_EQ(hall.coins(ben), before + 100 + 500);
    EXPECT_EQ(ask(ada, 1025, Record().set("faceBookId", ada.accountId)), 0);
}

// Ada names Ben's id as her own, and still what Cleo sends to that id must land with Ben: his mail
// holds two entries, hers one.
TEST_F(Ranking, NobodyTakesThePresentsOfAnother)
{
    ada.ask(1000, Record().set("id", "ada").set("faceBookId", ben.accountId)); // so ada says
    Device cleo{"cleo"};
    hall.connect(cleo);
    EXPECT_EQ(ask(cleo, 1025, Record().set("faceBookId", ben.accountId)), 1);
    EXPECT_EQ(rows(ada, 1026, 0).size(), 1u) << "the welcome";
    EXPECT_EQ(rows(ben, 1026, 0).size(), 2u);
}

// Three wins for two, one loss and one win for four make 5 games. The loss ends the streak at 3,
// and the later win begins a new one at 1, so 3 stays the longest.
TEST_F(Ranking, StatisticsTellTheGames)
{
    win(ada, 3);
    ada.ask(1008, Record().set("value", 1).set("playerCount", 4).set("flyType", 1));
    win(ada, 1, 4, 2);
    ada.ask(1036, Record().set("value", 2).set("playerCount", 2).set("flyType", 1));
    EXPECT_EQ(ask(ben, 1037, Record().set("id", ada.accountId)), 1);
    Fields stats = ben.last(1037).data();
    const std::pair<const char*, int> expected[] = {{"flyCompTimes", 5}, {"flyCompWin2P", 3},
        {"flyCompWin4PQ", 1}, {"flywinCompStreak", 3}, {"snakeOfflineTimes", 1}, {"flyOnlineTimes", 0}};
    for (auto [name, count] : expected)
        EXPECT_EQ(stats.number(name), count) << name;
    // An unknown id is refused instead of answered with an empty card.
    EXPECT_EQ(ask(ben, 1037, Record().set("id", "nobody")), 0);
}
