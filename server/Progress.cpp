/*
 * Counts what a player does towards tasks and achievements. A deed or a game is translated into
 * two numbers, a task counted for the day and an achievement counted for ever, where 0 stands for
 * none. The tallies of day and week are reached for changes through day() and week(), which empty
 * them when the period is another one. Nothing runs at midnight: a stale tally stays until it is
 * next asked for.
 */
#include "Progress.h"

#include "Calendar.h"

#include <algorithm>

namespace {

// The value of Progress::Way is added to these, so its order must stay: Ludo with friends is 2 + 3
// = 5, and Snakes begins at 6.
constexpr int firstLudoPlayed = 2, firstSnakesPlayed = 6; // achievements, in the order of the ways to play
constexpr int ludoWon = 12, snakesWon = 13;

// The task that asks for such a game, or 0.
int taskOf(const Statistics::Game& game, Progress::Way way)
{
    constexpr int firstSnakes = 8;
    // Tasks 8 to 11, one for each way, whatever the number of players.
    if (game.type == GameType::Snakes)
        return firstSnakes + way;
    // Four players have the number after that for two: a match of four gives 6. With three there
    // is no task, and 0 comes back.
    const auto byPlayers = [&](int forTwo) {
        return game.players == 2 ? forTwo : game.players == 4 ? forTwo + 1 : 0;
    };
    switch (way) {
    case Progress::AgainstComputer:
        return byPlayers(2);
    case Progress::OnOneDevice:
        return 4;
    case Progress::InMatch:
        return byPlayers(5);
    case Progress::WithFriends:
        return 7;
    }
    return 0;
}

} // namespace

// --- Tallies

Tally& Tally::in(int now)
{
    // Replaces the whole tally, so points, counts, taken rewards and opened chests go together.
    if (period != now)
        *this = {.period = now};
    return *this;
}

// Written as it stands, even if its period is over: the period is stored too, and in() empties the
// tally later.
Record Tally::stored() const
{
    std::vector<Record> counted;
    for (const auto& [kind, count] : counts)
        counted.push_back(Record().set("id", kind).set("value", count));
    return Record()
        .set("period", period)
        .set("points", points)
        .set("counts", counted)
        .set("taken", idRecords(taken))
        .set("opened", idRecords(opened));
}

void Tally::restore(const Fields& fields)
{
    constexpr int most = 1'000'000'000; // there is room to count on
    period = fields.number("period");
    points = std::clamp(fields.number("points"), 0, most);
    for (const Fields& count : fields.list("counts"))
        counts[count.number("id")] = std::clamp(count.number("value"), 0, most);
    taken = fields.ids("taken");
    opened = fields.ids("opened");
}

// --- Progress

Tally& Progress::day() { return ofDay.in(today()); }
Tally& Progress::week() { return ofWeek.in(calendar::week()); }

void Progress::count(int task, int achievement)
{
    // Through day(), so that yesterday's counts are gone before the first of today is added.
    if (task)
        ++day().counts[task];
    if (achievement)
        ++forever.counts[achievement];
}

void Progress::count(Deed deed)
{
    switch (deed) {
    case Login:
        return count(1, 1);
    case Spin:
        return count(12, 10);
    case Video:
        return count(13, 11);
    case Share:
        return count(14, 0);
    case Gift:
        return count(0, 14);
    }
}

void Progress::count(const Statistics::Game& game, Way way, bool won)
{
    const bool isLudo = game.type == GameType::Ludo;
    // A lost game still counts as played, but for no task. A won Ludo game with friends counts for
    // task 7 and achievement 5, then for achievement 12.
    count(won ? taskOf(game, way) : 0, (isLudo ? firstLudoPlayed : firstSnakesPlayed) + way);
    if (won)
        count(0, isLudo ? ludoWon : snakesWon);
}

// Only reads: a tally of an earlier period is told as 0 points and not emptied.
void Progress::tell(Record& account) const
{
    account.set("activeDaily", ofDay.pointsIn(today()))
        .set("activeWeekly", ofWeek.pointsIn(calendar::week()));
}

// The tallies are known by their place alone, so restore() must keep the same order.
std::vector<Record> Progress::stored() const { return {ofDay.stored(), ofWeek.stored(), forever.stored()}; }

void Progress::restore(const std::vector<Fields>& fields)
{
    Tally* const tallies[] = {&ofDay, &ofWeek, &forever};
    // A shorter list leaves the remaining tallies as they are, and entries beyond the third are
    // ignored.
    for (size_t i = 0; i < std::min(fields.size(), std::size(tallies)); ++i)
        tallies[i]->restore(fields[i]);
}
