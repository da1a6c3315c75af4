/*
 * Answers the commands about daily tasks, achievements and the chests that points open;
 * taskCommands leads from a command's number to its handler. Each handler reads from the field
 * "type" which list or period is meant. A paid daily task adds points to the tallies of the day
 * and the week, and these points later open the chests. What has been paid is kept as ids in taken
 * and opened, so asking again gets an answer but no second reward. Christmas tasks are passed on
 * to handlers of their own.
 */
#include "Commands.h"

#include <algorithm>

namespace {

// List and Period are both read from "type": 1 is DailyTasks to the task commands but Day to the
// chest commands.
enum List { DailyTasks = 1, Achievements = 2, ChristmasTasks = 3 };
enum Period { Day = 1, Week = 2 };

// Tasks or achievements, and what the player has done towards them.
struct Page {
    const std::vector<Goal>& goals;
    Tally& tally;
};

Page pageOf(Call& call)
{
    const Tables& tables = call.server.world.tables;
    Progress& progress = call.account().progress;
    // Static because Page holds references: the empty list must outlive this call. With an unknown
    // type nothing is found in it, so a claim is refused.
    static const std::vector<Goal> nothing;
    switch (call.data.number("type")) {
    case DailyTasks:
        return {tables.tasks, progress.day()};
    case Achievements:
        // The level lives in the account, so its count is brought up to date before anyone
        // compares it with a target.
        progress.ever().counts[Progress::reachedLevel] = call.account().level;
        return {tables.achievements, progress.ever()};
    }
    return {nothing, progress.ever()};
}

const Goal* find(const std::vector<Goal>& goals, int id)
{
    const auto goal = std::ranges::find(goals, id, &Goal::id);
    return goal == goals.end() ? nullptr : &*goal;
}

Record taskRecord(const Goal& goal, int value, bool isTaken)
{
    return Record().set("id", goal.id).set("value", value).set("received", isTaken ? 1 : 0);
}

void sendTasks(Call& call)
{
    if (call.data.number("type") == ChristmasTasks)
        return sendChristmasTasks(call);
    const auto& [goals, tally] = pageOf(call);
    std::vector<Record> rows;
    for (const Goal& goal : goals)
        rows.push_back(taskRecord(goal, tally.counts[goal.type], tally.taken.contains(goal.id)));
    call.answer(1, listRecord(call.data.number("type"), rows).set("time", std::to_string(today())));
}

// Games without a line are reported late or never: the device's own count is good as well. Only the level is
// for the server to know.
void claimTask(Call& call)
{
    if (call.data.number("type") == ChristmasTasks)
        return claimOfChristmas(call);
    const auto& [goals, tally] = pageOf(call);
    const Goal* goal = find(goals, call.data.number("id"));
    if (!goal)
        return call.refuse();
    int& done = tally.counts[goal->type];
    // With target 5, a count of 2 and a told value of 5, the claim passes and the count is raised
    // to 5. For the level the told value is taken as 0.
    const int told = goal->type == Progress::reachedLevel ? 0 : call.data.number("value");
    if (std::max(done, told) < goal->target)
        return call.refuse();
    done = std::max(done, goal->target);
    if (!tally.taken.insert(goal->id).second)
        return call.pay({}); // the first answer may have been lost
    Progress& progress = call.account().progress;
    const bool isTask = call.data.number("type") == DailyTasks;
    // For a task extra is a number of points, for an achievement the id of a frame.
    if (isTask)
        for (Tally* points : {&progress.day(), &progress.week()})
            points->points += goal->extra;
    Reward reward{.coins = goal->reward};
    if (!isTask)
        reward.frames = {goal->extra};
    call.pay(reward);
}

// --- The chests that points open

Tally* tallyOfPoints(Call& call)
{
    Progress& progress = call.account().progress;
    const int period = call.data.number("type");
    return period == Day ? &progress.day() : period == Week ? &progress.week() : nullptr;
}

void sendChests(Call& call)
{
    const int period = call.data.number("type");
    std::vector<Record> rows;
    if (const Tally* tally = tallyOfPoints(call))
        for (const Goal& chest : call.server.world.tables.chests)
            if (chest.type == period)
                rows.push_back(taskRecord(chest, tally->points, tally->opened.contains(chest.id)));
    call.answer(1, listRecord(period, rows));
}

void openChest(Call& call)
{
    Tally* tally = tallyOfPoints(call);
    const Goal* chest = find(call.server.world.tables.chests, call.data.number("id"));
    if (!tally || !chest || chest->type != call.data.number("type") || tally->points < chest->target)
        return call.refuse();
    // A chest opened before pays 0 coins, though the answer still names its reward.
    const bool isNew = tally->opened.insert(chest->id).second;
    call.pay({.coins = isNew ? chest->reward : 0}, numberRecord(chest->reward, chest->type));
}

} // namespace

const CommandTable taskCommands = {
    {1016, sendTasks},
    {1017, claimTask},
    {1018, openChest},
    {1022, sendChests},
};
