#pragma once

#include <cstdint>

// The festival's calendar: the first half of October, with a draw each evening. The day after the last one
// still shows its winners.
namespace festival {

// The day whose draw the players wait for, or whose winners they see; 0 = there is no festival.
int shownDay();
// The draw that a ticket of this moment is for; 0 = none comes any more.
int nextDraw();

int firstDay(); // of this year
int lastDay();
int64_t timeOfDraw(int day);
bool isDrawing(); // also for a minute before: some clocks are ahead

} // namespace festival
