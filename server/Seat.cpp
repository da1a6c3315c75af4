/*
 * Works out the coins for a place, from a fixed table when there is no stake, else from the stake
 * less a fee.
 */
#include "Seat.h"

int64_t GameRules::prize(int place, int playersLeft) const
{
    if (!forStake() && type == GameType::Snakes)
        return 0;
    if (!forStake()) {
        constexpr int prizes[3][4] = {{1000, 500}, {1500, 1000, 500}, {2000, 1500, 1000, 500}};
        return playersLeft < 2 || playersLeft > 4 || place > 4 ? 0 : prizes[playersLeft - 2][place - 1];
    }
    // Four players and an add of 300: the fee is 400 / 20 = 20, the winner gets 280, the second
    // 100 - 10 = 90.
    int64_t fee = (stake.playerCount == 4 ? stake.add / 3 * 4 : stake.add) / 20;
    if (place == 1)
        return stake.add - fee;
    return place == 2 && stake.playerCount > 2 ? stake.add / 3 - fee / 2 : 0;
}
