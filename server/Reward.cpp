/*
 * Writes a reward as two parallel lists: 500 coins with frames 7 and 9 become "1,3,3" and
 * "500,7,9"; no reward gives two empty texts.
 */
#include "Reward.h"

#include <string>

void Reward::writeTo(Record& record) const
{
    std::string kinds, amounts;
    const auto write = [&](int kind, int amount) {
        const char* comma = kinds.empty() ? "" : ",";
        kinds += comma + std::to_string(kind);
        amounts += comma + std::to_string(amount);
    };
    if (coins)
        write(1, coins);
    for (int frame : frames)
        write(3, frame);
    record.set("rewardType", kinds).set("reward", amounts);
}
