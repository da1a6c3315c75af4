/*
 * Counts games, wins and streaks under names put together from game, kind of opponent and rules.
 * The counters live in one map, which write() stores whole, while read() takes back just the names
 * listed here. A new counter therefore has to join that list, spelled exactly as count() builds
 * it, or it is lost at the next load.
 */
#include "Statistics.h"

#include <algorithm>

namespace {

constexpr const char* names[] = {"flyCompWin2P", "flyCompWin4P", "flyCompWin2PQ", "flyCompWin4PQ",
    "flywinCompStreak", "flyCompTimes", "flyOnlineWin2P", "flyOnlineWin4P", "flyOnlineWin2PQ",
    "flyOnlineWin4PQ", "flyWinOnlineStreak", "flyOnlineTimes", "flyOfflineTimes", "flyOfflineTimesQ",
    "flyFriendsTimes", "flyFriendsTimesQ", "snakeCompWin2P", "snakewinCompStreak", "snakeCompTimes",
    "snakeOnlineWin2P", "snakeWinOnlineStreak", "snakeOnlineTimes", "snakeOfflineTimes", "snakeFriendsTimes",
    // How long the present streaks are; nobody asks for these.
    "flywinCompStreakNow", "flyWinOnlineStreakNow", "snakewinCompStreakNow", "snakeWinOnlineStreakNow"};

const char* prefix(GameType type) { return type == GameType::Ludo ? "fly" : "snake"; }
// Snakes & Ladders has no quick rules, and its wins are counted together.
const char* quickMark(const Statistics::Game& game)
{
    return game.type == GameType::Ludo && game.quick ? "Q" : "";
}

} // namespace

void Statistics::countComputer(const Game& game, bool won) { count("Comp", "winCompStreak", game, won); }
void Statistics::countOnline(const Game& game, bool won) { count("Online", "WinOnlineStreak", game, won); }

// A quick online Ludo game won among four raises flyOnlineTimes, flyWinOnlineStreakNow and
// flyOnlineWin4PQ, and flyWinOnlineStreak if the streak is the longest so far. A loss sets the
// present streak to 0 and leaves the longest. Three players count as 4P.
void Statistics::count(const std::string& kind, const std::string& streak, const Game& game, bool won)
{
    const std::string type = prefix(game.type);
    ++counters[type + kind + "Times"];
    // This reference outlives the insertion below, because a std::map does not move its entries.
    int& now = counters[type + streak + "Now"];
    now = won ? now + 1 : 0;
    int& longest = counters[type + streak];
    longest = std::max(longest, now);
    if (!won)
        return;
    const bool many = game.type == GameType::Ludo && game.players > 2;
    ++counters[type + kind + "Win" + (many ? "4P" : "2P") + quickMark(game)];
}

void Statistics::countOffline(const Game& game)
{
    ++counters[std::string(prefix(game.type)) + "OfflineTimes" + quickMark(game)];
}

void Statistics::countFriends(const Game& game)
{
    ++counters[std::string(prefix(game.type)) + "FriendsTimes" + quickMark(game)];
}

int Statistics::wins(GameType type, bool online) const
{
    int all = 0;
    // Snakes & Ladders has wins under 2P alone; the other names are not found and add 0.
    for (const char* way : {"2P", "4P", "2PQ", "4PQ"}) {
        const auto found =
            counters.find(std::string(prefix(type)) + (online ? "Online" : "Comp") + "Win" + way);
        all += found == counters.end() ? 0 : found->second;
    }
    return all;
}

void Statistics::write(Record& record) const
{
    for (const auto& [name, count] : counters)
        record.set(name, count);
}

void Statistics::read(const Fields& fields)
{
    // The upper bound leaves room to count on without overflow; negative numbers become 0, and a 0
    // makes no entry.
    constexpr int most = 1'000'000'000;
    for (const char* name : names)
        if (const int count = std::clamp(fields.number(name), 0, most))
            counters[name] = count;
}
