/*
 * Counts tickets by the day of their draw and lists prizes with the newest in front. Spending a
 * day's tickets removes them, so a second call for that day gives 0.
 */
#include "Lots.h"

#include <algorithm>

int Lots::ticketsFor(int day) const
{
    const auto found = tickets.find(day);
    return found == tickets.end() ? 0 : found->second;
}

int Lots::spendTickets(int day)
{
    const int count = ticketsFor(day);
    tickets.erase(day);
    return count;
}

void Lots::win(const Prize& won)
{
    // Thanks won in a row on one day grow into a single entry: 5 and then 3 leave one of 8. Only
    // the front is looked at, so another prize in between starts a new entry.
    if (won.place == 0 && !prizes.empty() && prizes.front().day == won.day && prizes.front().place == 0)
        prizes.front().amount += won.amount;
    else
        prizes.insert(prizes.begin(), won);
}

const Lots::Prize* Lots::prize(int day, int place) const
{
    const auto found = std::ranges::find_if(
        prizes, [&](const Prize& prize) { return prize.day == day && prize.place == place; });
    // Points into the list, so it holds only until the next win().
    return found == prizes.end() ? nullptr : &*found;
}

bool Lots::hasPlace(int day) const
{
    return std::ranges::any_of(
        prizes, [day](const Prize& prize) { return prize.day == day && prize.place > 0; });
}

void Lots::write(Record& record) const
{
    std::vector<Record> ticketRecords, prizeRecords;
    for (const auto& [day, count] : tickets)
        ticketRecords.push_back(Record().set("day", day).set("count", count));
    for (const Prize& prize : prizes)
        prizeRecords.push_back(
            Record().set("day", prize.day).set("place", prize.place).set("amount", prize.amount));
    record.set("payoutAccount", payoutAccount).set("tickets", ticketRecords).set("lotsWon", prizeRecords);
}

void Lots::read(const Fields& fields)
{
    constexpr int mostTickets = 10'000, mostWon = 1'000'000; // of a damaged file
    payoutAccount = fields.text("payoutAccount");
    for (const Fields& ticket : fields.list("tickets"))
        tickets[ticket.number("day")] = std::clamp(ticket.number("count"), 0, mostTickets);
    // Appending keeps the stored order, newest first, which win() relies on.
    for (const Fields& prize : fields.list("lotsWon"))
        prizes.push_back(
            {prize.number("day"), prize.number("place"), std::clamp(prize.number("amount"), 0, mostWon)});
}
