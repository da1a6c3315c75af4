/*
 * Keeps the latest lines exchanged with each buddy and how many are unread, and turns both into
 * records and back.
 */
#include "Talks.h"

#include <algorithm>
#include <utility>

static constexpr size_t mostLines = 300;

void Talks::add(const std::string& buddy, Line line)
{
    Talk& talk = talks[buddy];
    // The count is not lowered when old lines drop out, so it can exceed the lines kept; restore()
    // limits it to 300.
    talk.unread += line.isOwn ? 0 : 1;
    talk.lines.push_back(std::move(line));
    if (talk.lines.size() > mostLines)
        talk.lines.pop_front();
}

int Talks::unreadFrom(const std::string& buddy) const
{
    const auto talk = talks.find(buddy);
    return talk == talks.end() ? 0 : talk->second.unread;
}

bool Talks::read(const std::string& buddy)
{
    const auto talk = talks.find(buddy);
    // Clears the count and tells whether there was something to clear, so a second call in a row
    // gives false.
    return talk != talks.end() && std::exchange(talk->second.unread, 0) > 0;
}

std::vector<Record> Talks::stored() const
{
    std::vector<Record> records;
    for (const auto& [buddy, talk] : talks) {
        std::vector<Record> lines;
        for (const Line& line : talk.lines)
            lines.push_back(Record().set("isOwn", line.isOwn ? 1 : 0).set("text", line.text));
        records.push_back(Record().set("id", buddy).set("unread", talk.unread).set("lines", lines));
    }
    return records;
}

void Talks::restore(const std::vector<Fields>& records)
{
    for (const Fields& record : records) {
        Talk& talk = talks[record.text("id")];
        // Lines are added behind those already there, without the limit that add() keeps, so this
        // belongs before any talk has begun.
        for (const Fields& line : record.list("lines"))
            talk.lines.push_back({line.number("isOwn") != 0, line.text("text")});
        talk.unread = std::clamp(record.number("unread"), 0, int(mostLines));
    }
}
