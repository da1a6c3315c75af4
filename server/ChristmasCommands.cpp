/*
 * Shows a player the Christmas goals and pays for those that are claimed. The goals come from one
 * table, in which types up to 3 are tasks and higher types are steps with rewards. A claim is
 * first checked for season and repetition, then goes to claimTask(), which adds gingerbread, or to
 * claimReward(), which needs enough of it. The table's order matters: the goals of a step stand
 * together, its frame last.
 */
#include "Commands.h"

#include <algorithm>

namespace {

constexpr int kinds = 3; // of tasks; one of each is paid a day

const std::vector<Goal>& goals(Call& call) { return call.server.world.tables.christmas; }

bool isTask(const Goal& goal) { return goal.type <= kinds; }

// Several goals may share a kind, so one paid goal blocks the others of its kind for the day.
bool isTaskPaid(Call& call, int kind)
{
    const auto& paid = call.account().christmas.tasks();
    return std::ranges::any_of(
        goals(call), [&](const Goal& goal) { return goal.type == kind && paid.contains(goal.id); });
}

// The rewards of the step that the player has reached: coins, then a frame, which ends it.
std::vector<const Goal*> stepRewards(Call& call)
{
    const auto& taken = call.account().christmas.rewards();
    std::vector<const Goal*> rewards;
    for (const Goal& goal : goals(call)) {
        if (isTask(goal))
            continue;
        // A new type begins the next step. With types 4, 4, 5, 5 the walk stops at the first 5
        // until the last goal of type 4 is taken.
        if (!rewards.empty() && rewards.front()->type != goal.type) {
            if (!taken.contains(rewards.back()->id))
                break;
            rewards.clear();
        }
        rewards.push_back(&goal);
    }
    return rewards;
}

void claimTask(Call& call, const Goal& task)
{
    if (isTaskPaid(call, task.type) || call.data.number("value") < task.target)
        return call.refuse();
    call.account().christmas.earn(task.id, task.reward);
    call.pay({});
}

// A frame brings the coins that still wait.
void claimReward(Call& call, const Goal& claimed)
{
    Christmas& christmas = call.account().christmas;
    const auto rewards = stepRewards(call);
    // This compares addresses, so the claimed goal must be the table's own element and no copy.
    if (std::ranges::find(rewards, &claimed) == rewards.end() || christmas.gingerbread() < claimed.target)
        return call.refuse();
    const Goal& frame = *rewards.back();
    Reward reward;
    // insert() tells whether a reward is new, so coins taken earlier are not paid again with the
    // frame.
    for (const Goal* due : rewards)
        if ((due == &claimed || &claimed == &frame) && christmas.rewards().insert(due->id).second) {
            if (due == &frame)
                reward.frames.push_back(due->reward);
            else
                reward.coins += due->reward;
        }
    // Coins leave the gingerbread as it is; the frame sets it to 0 for the next step.
    if (&claimed == &frame)
        christmas.endStep();
    call.pay(reward);
}

} // namespace

void sendChristmasTasks(Call& call)
{
    const auto& taken = call.account().christmas.rewards();
    std::vector<Record> rows;
    for (const Goal& goal : goals(call)) {
        const bool isTaken = isTask(goal) ? isTaskPaid(call, goal.type) : taken.contains(goal.id);
        rows.push_back(Record().set("id", goal.id).set("value", 0).set("received", isTaken ? 1 : 0));
    }
    if (!Christmas::isSeason())
        rows.clear();
    call.answer(1, listRecord(call.data.number("type"), rows).set("time", std::to_string(today())));
}

// The same claim again is no mistake: the first answer may have been lost.
void claimOfChristmas(Call& call)
{
    Christmas& christmas = call.account().christmas;
    const auto goal = std::ranges::find(goals(call), call.data.number("id"), &Goal::id);
    if (goal == goals(call).end() || !Christmas::mayClaim())
        return call.refuse();
    if ((isTask(*goal) ? christmas.tasks() : christmas.rewards()).contains(goal->id))
        return call.pay({});
    if (isTask(*goal))
        claimTask(call, *goal);
    else
        claimReward(call, *goal);
}
