/*
 * Answers the festival screen, and holds the draws as well. No timer starts a draw: the first
 * request after its hour does, for all days that are due. sendFestival() therefore draws first,
 * then saves, and only then reads prizes and winners for the answer. Robots take part as empty
 * entries in the drum; places they win are not stored but worked out again whenever winners are
 * listed.
 */
#include "Commands.h"
#include "Festival.h"

#include <algorithm>
#include <array>
#include <numeric>
#include <set>

namespace {

constexpr int pool = 100'000, thanks = 10;
constexpr std::array shares{20, 10, 5, 1, 1, 1}; // in percent, by place
constexpr int robotsWithTickets = 50;
constexpr int lastNamedPlace = 3;

// All tickets in one drum. Nobody gets two places.
void draw(GameServer& server, int day)
{
    // Fifty null pointers: the robots' tickets.
    std::vector<Account*> drum(robotsWithTickets);
    const auto takesPart = [day](const Account& account) { return account.lots.ticketsFor(day) > 0; };
    // An account goes in once for each ticket. Its tickets for the day must be gone afterwards, or
    // the next request would draw the same day again.
    for (Account* account : server.accounts.findAll(takesPart))
        drum.insert(drum.end(), account->lots.spendTickets(day), account);
    std::ranges::shuffle(drum, server.world.luck);
    int place = 0;
    for (Account* owner : drum) {
        // A place is used up only by a winner. Whoever owns the first two tickets drawn gets place
        // 1 and 10 for the second, and place 2 goes to the next ticket that may win. A robot uses
        // up a place too, but nothing is recorded for it.
        const bool isWinner = place < int(shares.size()) && !(owner && owner->lots.hasPlace(day));
        if (isWinner)
            ++place;
        // Place 1 gets 100,000 / 100 * 20 = 20,000. Place 0 marks a ticket that brought just the
        // thanks.
        if (owner)
            owner->lots.win({day, isWinner ? place : 0, isWinner ? pool / 100 * shares[place - 1] : thanks});
    }
}

void drawWhatIsDue(GameServer& server)
{
    // The days are collected before any draw, because drawing spends the tickets that this loop
    // walks through.
    std::set<int> due;
    for (const Account& account : server.accounts.all())
        for (const auto& [day, count] : account.lots.allTickets())
            if (calendar::now() >= festival::timeOfDraw(day))
                due.insert(day);
    for (int day : due)
        draw(server, day);
}

// Places that no player has won went to robots: the same ones whenever somebody asks.
const Account& winner(GameServer& server, int day, int place)
{
    for (const Account& account : server.accounts.all())
        if (account.lots.prize(day, place))
            return account;
    constexpr int apart = 7; // their names stand in alphabetical order
    // If day * 6 + place is 10, this is 70 % 50 = 20, and the next place gets 77 % 50 = 27. As 7
    // and 50 share no divisor, the six places of a day fall on six different robots. There must be
    // at least 50 of them.
    const int number = (day * int(shares.size()) + place) * apart % robotsWithTickets;
    return std::next(server.world.robots.all().begin(), number)->account;
}

std::vector<Record> winners(GameServer& server, int day)
{
    std::vector<Record> records;
    for (int place = 1; place <= int(shares.size()); ++place) {
        const Account& account = winner(server, day, place);
        records.push_back(account.forOthers()
                              .set("id", account.id)
                              .set("name", account.shownName())
                              .set("trimId", account.trimsId)
                              .set("rank", place)
                              .set("prize", pool / 100 * shares[place - 1]));
    }
    return records;
}

std::vector<Record> prizes(const Lots& lots)
{
    std::vector<Record> records;
    for (const Lots::Prize& prize : lots.allPrizes()) {
        // Places 1 to 3 keep their number as type; places 4 to 6 and the thanks all become 4.
        const bool isNamed = prize.place >= 1 && prize.place <= lastNamedPlace;
        records.push_back(Record()
                              .set("rewardType", isNamed ? prize.place : lastNamedPlace + 1)
                              .set("rewardNum", prize.amount)
                              .set("rewardTime", festival::timeOfDraw(prize.day)));
    }
    return records;
}

int sum(const Lots& lots, int day = 0) // of one day, or of all
{
    const auto add = [day](int total, const Lots::Prize& prize) {
        return total + (day == 0 || prize.day == day ? prize.amount : 0);
    };
    return std::accumulate(lots.allPrizes().begin(), lots.allPrizes().end(), 0, add);
}

// A draw spends the tickets, but each of them wins at least the thanks, so whoever took part is
// still counted by the prize.
int attendees(GameServer& server, int day)
{
    const auto takesPart = [day](const Account& account) {
        return account.lots.ticketsFor(day) > 0 || sum(account.lots, day) > 0;
    };
    return robotsWithTickets + int(std::ranges::count_if(server.accounts.all(), takesPart));
}

void sendFestival(Call& call)
{
    const int day = festival::shownDay();
    if (day == 0)
        return call.refuse();
    drawWhatIsDue(call.server);
    Lots& lots = call.account().lots;
    // The first usable payout account stays; a later request does not replace it.
    if (const std::string payout = call.data.text("value");
        lots.payoutAccount.empty() && isWorthSaying(payout))
        lots.payoutAccount = payout;
    if (!call.server.accounts.save())
        return call.refuse(); // whoever has seen a prize keeps it
    // Before the hour of the draw the answer carries yesterday's prize and no winners, afterwards
    // those of the shown day. On 15 October that is still the 14th.
    const bool isDrawn = calendar::now() >= festival::timeOfDraw(day);
    call.answer(festival::isDrawing() ? 2 : 1,
        Record()
            .set("timeLimtStart", calendar::at(festival::firstDay(), 0))
            .set("timeLimtStop", calendar::at(festival::lastDay(), 0))
            .set("attendess", attendees(call.server, day))
            .set("totalAmount", pool)
            .set("myTotalPrize", sum(lots))
            .set("myNowPrize", sum(lots, isDrawn ? day : day - 1))
            .set("myTicket", lots.ticketsFor(festival::nextDraw()))
            .set("todayStart", festival::timeOfDraw(day))
            .set("todayStop", calendar::at(today() + 1, 0))
            .set("paytmAccount", lots.payoutAccount)
            .set("winnerslist", isDrawn ? winners(call.server, day) : std::vector<Record>())
            .set("myWinners", prizes(lots)));
}

} // namespace

const CommandTable festivalCommands = {
    {4006, sendFestival},
};
