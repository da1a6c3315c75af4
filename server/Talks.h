#pragma once

#include "Fields.h"
#include "Record.h"

#include <deque>
#include <map>
#include <string>
#include <vector>

// What a player and the buddies have written to each other, as this player keeps it.
class Talks {
public:
    struct Line {
        bool isOwn;
        std::string text;
    };
    struct Talk {
        std::deque<Line> lines; // oldest first
        int unread = 0;
    };

    void add(const std::string& buddy, Line);
    const std::deque<Line>& with(const std::string& buddy) { return talks[buddy].lines; }
    int unreadFrom(const std::string& buddy) const;
    bool read(const std::string& buddy); // false: nothing was new

    std::vector<Record> stored() const;
    void restore(const std::vector<Fields>&);

private:
    std::map<std::string, Talk> talks;
};
