/*
 * Checks the place before it becomes an index, so 3 reads ordinals[2] while 0 and 4 never reach
 * the table.
 */
#include "GameUI/Main/Activity/FestivalPlace.h"

#include "Data/Texts.h"

#include <array>

std::string festivalPlace(int place)
{
    static constexpr std::array ordinals{"1st", "2nd", "3rd"};
    if (place < 1 || place > int(ordinals.size()))
        return {};
    return std::string(ordinals[std::size_t(place - 1)]) + " " + Texts::getNameByNode("prize");
}
