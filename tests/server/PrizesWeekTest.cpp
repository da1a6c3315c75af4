// A player who comes back every day and never closes the game, on a device whose clock is wrong.
#include "DevicesTest.h"

#include <algorithm>
#include <fstream>

namespace {

// The middle of a day's card.
std::string place(int day)
{
    const int columns[] = {148, 360, 572};
    return day == 7 ? "360,374"
                    : std::to_string(columns[(day - 1) % 3]) + "," + std::to_string(day < 4 ? 920 : 656);
}

// The wheel: with it the game hears that a new day has begun. Then the daily gift, with a press too many.
std::string takePrizes(int number)
{
    const std::string day = std::to_string(number);
    return "tap onCoinSlot\nwait 2\ntap slotSpinControl\nuntil view PrizeGetDialog 60\ntap backControl\nwait "
           "3\n"
           "note coinCountLabel ../spun"
        + day
        + "\ntap onBack\nwait 1\ntap stuffButtonControl\ntap checkInControl\n"
          "tap claimDayReward"
        + day + "Control\ntap " + place(number) + "\nuntil view GetDialog\n"
        + (number == 7 ? "tap okControl\n" : "") + "tap onClaim\nwait 3\nnote playerCoinCountLabel ../coins"
        + day + "\n";
}

} // namespace

class PrizesWeekTest : public DevicesTest { };

TEST_F(PrizesWeekTest, EachDayBringsItsPrizesOnceAndTheCoinsAgreeEverywhere)
{
    constexpr int ofTheDay = 200;
    const std::vector<int> days{2, 3, 4, 5, 6, 7, 1}; // the first one is taken
    std::string week;
    for (int number : days)
        week += await("day" + std::to_string(number)) + takePrizes(number);
    join(tell("ready") + week);
    playUntil("ready");
    const Account& player = *server.findPlayer("100001")->account;
    int64_t coins = player.gold; // with those of the first day
    for (int number : days) {
        const std::string name = std::to_string(number);
        calendarAhead += day;
        std::ofstream(folder / ("day" + name)) << "go";
        std::string shown = playUntil("spun" + name);
        EXPECT_EQ(shown, std::to_string(player.gold));
        const int prize = int(player.gold - coins) - ofTheDay;
        EXPECT_TRUE(std::ranges::count(server.world.tables.wheel, prize)) << name << ": " << prize;
        shown = playUntil("coins" + name);
        EXPECT_EQ(shown, std::to_string(player.gold));
        coins += ofTheDay + prize + 100 * number;
        EXPECT_EQ(player.gold, coins) << name;
    }
    play();
    EXPECT_TRUE(player.owns(30001));
    EXPECT_EQ(player.trimsId, 30001) << "and wears it";
}
