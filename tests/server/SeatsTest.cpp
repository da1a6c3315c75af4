// Who keeps a seat and who pays for it, when lines and messages are lost before the first turn.
#include "Hall.h"

#include <gtest/gtest.h>

namespace {

constexpr int ludo = 1, snakes = 2, quick2 = 1, cost = 100;

class SeatsTest : public testing::Test {
protected:
    void SetUp() override
    {
        for (Device* device : {&ada, &ben})
            hall.connect(*device);
    }

    // Counts the 2001 from the beginning of what ada has heard, so a test that meets more than
    // once has to clear that first. A failed ASSERT leaves only this helper, not the test.
    void meet(int game)
    {
        ada.findMatch(game, quick2);
        ben.findMatch(game, quick2);
        hall.run(1);
        ASSERT_EQ(ada.count(2001), 2);
    }

    // When it is back, the game screen asks for its match, and leaves one of Snakes & Ladders.
    void loseLine(Device& device, double seconds, int game)
    {
        hall.disconnect(device);
        hall.run(seconds);
        hall.connect(device);
        device.ask(game == ludo ? 2019 : 3002, Record().set("type", 1));
    }

    Hall hall;
    Device ada{"ada"}, ben{"ben"};
};

// There is no old match, hence the 0, but the question must not cost ada her place in the search.
// The second half does the same with a room: ben asks, and ada must still find it open under its
// code.
TEST_F(SeatsTest, WhoAsksLateForAnOldMatchKeepsTheNewSeat)
{
    ada.findMatch(ludo, quick2);
    EXPECT_EQ(hall.ask(ada, 2026, Record().set("type", 1)).code, 0);
    EXPECT_TRUE(hall.runUntil(ada, 2001, 2, 10));

    ben.enter(ludo, 4, quick2, "-1");
    hall.ask(ben, 2026, Record().set("type", 1));
    ada.enter(ludo, 4, quick2, ben.last(2000).data().text("roomCode"));
    hall.run(1);
    EXPECT_EQ(ada.last(2000).code, 1);
}

// The same question as in the test before, but over a new line. Now it gives up the search: ten
// seconds pass without a single 2001.
TEST_F(SeatsTest, AProgramThatHasStartedAnewHasForgottenItsSeat)
{
    ada.findMatch(ludo, quick2);
    hall.run(1);
    hall.disconnect(ada);
    hall.connect(ada);
    hall.ask(ada, 2026, Record().set("type", 1));
    hall.run(10);
    EXPECT_EQ(ada.count(2001), 0);
}

// Only ben says 2002, and the turns begin without ada. Her 1000 coins stay whole, while ben is
// down to 900. When he leaves as well, she must not be paid as the one who is left.
TEST_F(SeatsTest, WhoNeverComesNeitherPaysNorWins)
{
    meet(ludo);
    ben.ask(2002);
    ASSERT_TRUE(hall.runUntil(ben, 2005, 1, 60));
    EXPECT_EQ(hall.coins(ada), 1000);
    EXPECT_EQ(hall.coins(ben), 1000 - cost);
    ben.ask(3002);
    hall.run(1);
    EXPECT_EQ(hall.coins(ada), 1000);
}

// The stake is taken when she says 2002, even after the first turn. Saying it again must neither
// cost another 100 nor start the match on her screen a second time.
TEST_F(SeatsTest, WhoComesLatePaysThenAndPlays)
{
    meet(ludo);
    ben.ask(2002);
    ASSERT_TRUE(hall.runUntil(ben, 2005, 1, 60));
    ada.ask(2002);
    ASSERT_TRUE(hall.runUntil(ada, 2005, 1, 60));
    EXPECT_EQ(ada.last(1000).data().number("gold"), 1000 - cost);
    ada.ask(2002); // once more
    hall.run(1);
    EXPECT_EQ(hall.coins(ada), 1000 - cost);
    EXPECT_EQ(ada.count(2003), 1);
}

TEST_F(SeatsTest, FriendsAwaitNobodyElse)
{
    // Host and guest each wait once, and the missing one either leaves or stays silent. The four
    // rounds share their accounts, so a stake kept in one would show in the next.
    for (const auto& [waiting, missing] : {std::pair(&ada, &ben), std::pair(&ben, &ada)})
        for (const bool comesAndGoes : {true, false}) {
            SCOPED_TRACE(waiting->id);
            ada.enter(snakes, 4, quick2, "-1");
            hall.run(1);
            ben.enter(snakes, 4, quick2, ada.last(2000).data().text("roomCode"));
            hall.run(6);
            hall.ask(ada, 2022);
            waiting->ask(2002);
            hall.run(1);
            if (comesAndGoes)
                missing->ask(3002);
            // A 2019 from an earlier round would otherwise end the wait below at once.
            waiting->heard.clear();
            ASSERT_TRUE(hall.runUntil(*waiting, 2019, 1, 120));
            EXPECT_EQ(waiting->last(2019).code, 2) << "it ends the game, and says why";
            EXPECT_EQ(hall.coins(ada), 1000);
            EXPECT_EQ(hall.coins(ben), 1000);
        }
}

// ada never says 2002, only 2025. That 2003 comes within a second shows that the server takes the
// one for the other.
TEST_F(SeatsTest, ALongWaitSaysThatTheDeviceIsReady)
{
    meet(snakes);
    ben.ask(2002);
    ada.ask(2025);
    EXPECT_TRUE(hall.runUntil(ada, 2003, 1, 1));
    EXPECT_EQ(ada.count(2025), 0) << "an answer would end the game";
}

// Else two accounts of one player could make coins out of nothing.
TEST_F(SeatsTest, NobodyWinsByWhoLeavesBeforeTheFirstTurn)
{
    for (const int game : {ludo, snakes})
        for (const bool hasBegun : {false, true}) {
            SCOPED_TRACE(hasBegun);
            ben.heard.clear();
            // Taken anew in each round, because ben loses his stake every time and fixed sums
            // would hold only for the first.
            const auto coinsOfAda = hall.coins(ada), coinsOfBen = hall.coins(ben);
            meet(game);
            ben.ask(2002);
            if (hasBegun)
                ada.ask(2002);
            hall.run(0.1);
            ada.ask(3002);
            EXPECT_TRUE(hall.runUntil(ben, 2005, 4, 60)) << "a robot plays on";
            EXPECT_EQ(ben.count(2014), 0);
            EXPECT_EQ(hall.coins(ada), coinsOfAda);
            EXPECT_EQ(hall.coins(ben), coinsOfBen - cost);
            ben.ask(3002);
            hall.run(1);
            // Otherwise meet would count the 2001 of this round on top of those of the last.
            ada.heard.clear();
        }
}

// A lost line costs a game of Ludo nothing but time, and ends one of Snakes & Ladders.
TEST_F(SeatsTest, ALineLostBeforeTheFirstTurnCostsNothing)
{
    // Each runs after meet and just before ada's line is lost. They differ in who has said 2002 by
    // then and in whether 2003 has come.
    const std::function<void()> moments[] = {[&] { ben.ask(2002); }, // before the own word
        [&] { // with it
            ada.ask(2002);
            hall.run(0.1);
        },
        [&] { // between start and first turn
            ada.ask(2002);
            ben.ask(2002);
            ASSERT_TRUE(hall.runUntil(ada, 2003, ada.count(2003) + 1));
        },
        [&] { // with the first board
            ada.ask(2002);
            ben.ask(2002);
            hall.ask(ben, 3006);
            ASSERT_EQ(ada.count(2003), 1);
        }};
    for (const int game : {ludo, snakes})
        for (const auto& happen : moments) {
            SCOPED_TRACE(game);
            const auto coins = hall.coins(ada);
            ada.heard.clear();
            meet(game);
            happen();
            loseLine(ada, 3, game);
            // In the later moments he has said so already, and the repetition must not disturb
            // anything.
            ben.ask(2002);
            if (game == ludo) {
                EXPECT_TRUE(hall.runUntil(ada, 2005, 1, 60));
                EXPECT_EQ(ada.last(1000).data().number("gold"), hall.coins(ada)) << "its screen shows them";
            } else {
                hall.run(60);
                EXPECT_EQ(hall.coins(ada), coins);
            }
            // Both leave, so that the next round finds two players without a match.
            ada.ask(3002);
            ben.ask(3002);
            hall.run(1);
        }
}

} // namespace
