#pragma once

#include <string>

// The server's day. Each of its lists of tasks tells the date; the account and the coins of a day only let
// the game ask for one, so that a day begins once, whoever tells of it first.
class NewDay {
public:
    // Whether the list is the first one of another day: what was known of daily things is yesterday's then.
    static bool begins(const std::string& date);
};
