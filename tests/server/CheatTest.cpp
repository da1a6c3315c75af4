// A device that reports what never was. The others see a match like any other.
#include "Hall.h"

#include <gtest/gtest.h>

namespace {

constexpr int quick2 = 1;

// The cheat does not react by itself, so what it sends in its turn is what the test sends, while
// the honest device plays on.
class CheatTest : public testing::Test {
protected:
    void SetUp() override
    {
        for (Device* device : {&honest, &cheat})
            hall.connect(*device);
        cheat.reacts = false;
    }

    // What was heard in an earlier match is dropped first. Otherwise an old 2005 would pass for
    // the first turn of this one.
    void begin(int game)
    {
        for (Device* device : {&honest, &cheat}) {
            device->heard.clear();
            device->findMatch(game, quick2);
        }
        hall.run(1);
        honest.ask(2002);
        cheat.ask(2002);
        ASSERT_TRUE(hall.runUntil(cheat, 2005));
    }

    // The count comes first because before the first 2005 there is no last one to look at.
    bool isTurnOf(const Device& device)
    {
        return device.count(2005) && device.last(2005).data().number("value") == device.number;
    }

    // Says the same lie in every way the test knows: each of the four pawns on field 57, each at
    // its end point, then a whole board with all of them there, and at last the end of the match.
    void claimVictory()
    {
        Record board;
        std::vector<Record> pawns;
        for (int pawn = 1; pawn <= 4; ++pawn) {
            const Record home =
                Record().set("playerNum", cheat.number).set("cellNum", pawn).set("grideNum", 57);
            pawns.push_back(home);
            cheat.ask(2012, home);
            cheat.ask(
                2008, Record().set("value", "endPoint").set("playerNum", cheat.number).set("cellNum", pawn));
        }
        cheat.ask(2023, board.set("player" + std::to_string(cheat.number), pawns));
        cheat.ask(2011);
    }

    Hall hall;
    Device honest{"honest"}, cheat{"cheat"};
};

TEST_F(CheatTest, NobodyWinsByAReport)
{
    for (const int game : {1, 2}) {
        SCOPED_TRACE(game);
        begin(game);
        // Read after the match has begun, so that only coins won by the reports could change it.
        const auto coins = hall.coins(cheat);
        for (int turn = 1; turn <= 2; ++turn) {
            // Refusals are counted anew in each turn, so that those of the first turn cannot stand
            // in for the second.
            const int refused = hall.server().world.refusedReports;
            while (!isTurnOf(cheat))
                hall.run(0.2);
            claimVictory(); // before the throw, after it, and while a pawn walks
            // In game 1 a pawn leaves the base with a six, in game 2 the cheat throws 1. The throw
            // has to let a pawn go, or there would be no walk for the third claim.
            cheat.ask(2006, Record().set("value", game == 1 ? 6 : 1));
            claimVictory();
            ASSERT_TRUE(hall.runUntil(cheat, 2010, turn, 10));
            cheat.ask(2007, Record().set("value", 1));
            claimVictory();
            hall.run(1);
            EXPECT_GT(hall.server().world.refusedReports, refused);
        }
        EXPECT_EQ(hall.coins(cheat), coins);
        cheat.ask(3002);
        hall.run(1);
    }
}

// Who is losing could wait until the others give up.
TEST_F(CheatTest, NobodyStopsTheMatch)
{
    // The record is captured by value, because the one passed in is gone when the trick is played.
    const auto ask = [this](int command, const Record& data = {}) {
        return [this, command, data] { cheat.ask(command, data); };
    };
    // Turning the automatic play on and off, repeating one request, and mixing three others. Each
    // is tried before the throw and after it, which makes six matches.
    const std::vector<std::function<void()>> tricks[] = {
        {ask(2018, Record().set("autoStates", 1)), ask(2018, Record().set("autoStates", 0))},
        {ask(2019, Record().set("type", 1))}, {ask(2026, Record().set("type", 2)), ask(2002), ask(2023)}};
    for (const auto& trick : tricks)
        for (const bool throws : {false, true}) {
            SCOPED_TRACE(&trick - tricks);
            begin(1);
            while (!isTurnOf(cheat))
                hall.run(0.2);
            if (throws)
                cheat.ask(2006, Record().set("value", 6));
            // The end is fixed here, once, at 60 on the server's own clock, which moves on with
            // hall.run and not with real time.
            const auto isDue = [&, end = hall.server().world.timers.now() + 60] {
                return hall.server().world.timers.now() > end;
            };
            // Plays the trick again every 0.2, so about 300 requests fit in before the time is up.
            // The turn has to pass to the other in spite of them, which ends the loop early.
            while (honest.last(2005).data().number("value") == cheat.number && !isDue())
                for (const auto& act : trick) {
                    act();
                    hall.run(0.2);
                }
            EXPECT_FALSE(isDue());
            cheat.ask(3002);
            hall.run(1);
        }
}

TEST_F(CheatTest, OnlyASixLeavesTheBase)
{
    begin(1);
    while (!isTurnOf(cheat))
        hall.run(0.2);
    cheat.ask(2006, Record().set("value", 3));
    // Claims a move although the 3 allows none, and then names a pawn. No 2010 may follow, and the
    // honest device's board must still show all of the cheat's pawns in the base.
    cheat.ask(2009); // a pawn can move
    cheat.ask(2007, Record().set("value", 1));
    hall.run(10);
    EXPECT_EQ(cheat.count(2010), 0);
    EXPECT_FALSE(honest.board->hasPawnOutside(cheat.number));
    // More than one throw heard means that somebody threw again after the cheat's 3.
    EXPECT_GT(honest.count(2006), 1) << "the match goes on";
}

} // namespace
