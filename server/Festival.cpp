/*
 * Derives the festival's days and draws from today's date and the clock, without any state: 14
 * draws, from 1 to 14 October at hour 20.
 */
#include "Festival.h"

#include "Calendar.h"

#include <algorithm>

namespace {
constexpr int hourOfDraw = 20, draws = 14;
constexpr int early = 60, drawing = 15; // seconds
} // namespace

int festival::firstDay() { return calendar::day(calendar::date(today()).year() / std::chrono::October / 1); }
int festival::lastDay() { return firstDay() + draws - 1; }
int64_t festival::timeOfDraw(int day) { return calendar::at(day, hourOfDraw); }

int festival::shownDay()
{
    return today() >= firstDay() && today() <= lastDay() + 1 ? std::min(today(), lastDay()) : 0;
}

int festival::nextDraw()
{
    // From the hour of the draw on, a ticket is for tomorrow; on the 14th that is past lastDay()
    // and gives 0.
    const int day = today() + (calendar::now() >= timeOfDraw(today()) ? 1 : 0);
    return today() >= firstDay() && day <= lastDay() ? day : 0;
}

bool festival::isDrawing()
{
    const int64_t since = calendar::now() - timeOfDraw(shownDay());
    return since >= -early && since < drawing;
}
