#pragma once

#include "LibZelkor/Engine.h"
#include "stage/Node.h"

#include <charconv>
#include <string_view>

// "updataRed" tells which button has news: an area and a number, 1 with and 0 without, as in "mail_1".
namespace redDot {

// -1 for another area.
inline int read(std::string_view dot, std::string_view area)
{
    int number = -1;
    if (dot.starts_with(area))
        std::from_chars(dot.data() + area.size(), dot.data() + dot.size(), number);
    return number;
}

// One that goes pops, but not before the player sees it.
void show(Node* dot, bool isRed);

} // namespace redDot
