#pragma once

#include "Fields.h"
#include "Record.h"

#include <set>

// What a player has of December and January: three tasks a day bring gingerbread, which opens four steps.
class Christmas {
public:
    static bool isSeason(); // else there are no tasks
    static bool mayClaim(); // a device that still shows them may do so for a day

    int gingerbread() const;
    void earn(int task, int amount);
    void endStep() { m_gingerbread = 0; }
    const std::set<int>& tasks(); // that were paid today
    std::set<int>& rewards(); // taken this season

    void write(Record&) const;
    void read(const Fields&);

private:
    int m_season = 0, m_day = 0; // to which the rest belongs
    int m_gingerbread = 0;
    std::set<int> m_tasks, m_rewards;
};
