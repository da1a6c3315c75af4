/*
 * Keeps what one player has earned at Christmas, and drops it once its day or season has passed.
 * No timer does that: tasks() and rewards() compare the stored day or season with the present one
 * and empty what is stale, so changes have to go through them first.
 */
#include "Christmas.h"

#include "Calendar.h"

#include <algorithm>
#include <utility>
#include <vector>

namespace {

// The year of its December; 0 = it is over.
int seasonOf(int day)
{
    const auto date = calendar::date(day);
    const int year = int(date.year());
    // January belongs to the season before it: January 2025 gives 2024, as December 2024 does.
    return date.month() == std::chrono::December ? year : date.month() == std::chrono::January ? year - 1 : 0;
}

// Yesterday counts too, so 1 February still has the season of 31 January.
int season() { return std::max(seasonOf(today()), seasonOf(today() - 1)); }

} // namespace

bool Christmas::isSeason() { return seasonOf(today()) != 0; }
bool Christmas::mayClaim() { return season() != 0; }

int Christmas::gingerbread() const { return m_season == season() ? m_gingerbread : 0; }

void Christmas::earn(int task, int amount)
{
    // Called before the insert, else yesterday's set would take the task and be emptied with it
    // later.
    tasks();
    m_tasks.insert(task);
    // Called for its reset alone: gingerbread of an old season must go before the new is added.
    rewards();
    m_gingerbread += amount;
}

const std::set<int>& Christmas::tasks()
{
    if (std::exchange(m_day, today()) != today())
        m_tasks.clear();
    return m_tasks;
}

std::set<int>& Christmas::rewards()
{
    if (std::exchange(m_season, season()) != season()) {
        m_rewards.clear();
        m_gingerbread = 0;
    }
    return m_rewards;
}

void Christmas::write(Record& record) const
{
    record.set("christmasSeason", m_season).set("christmasDay", m_day).set("gingerbread", m_gingerbread);
    record.set("christmasTasks", idRecords(m_tasks)).set("christmasRewards", idRecords(m_rewards));
}

void Christmas::read(const Fields& fields)
{
    constexpr int most = 10'000; // of a damaged file
    m_season = fields.number("christmasSeason");
    m_day = fields.number("christmasDay");
    m_gingerbread = std::clamp(fields.number("gingerbread"), 0, most);
    m_tasks = fields.ids("christmasTasks");
    m_rewards = fields.ids("christmasRewards");
}
