#include "Commands.h"

namespace {

constexpr int dailyCoins = 200;
constexpr int computerPrize = 500;

void takeDailyCoins(Call& call)
{
    Account& account = call.account();
    if (account.loginDay == today())
        return call.refuse();
    account.loginDay = today();
    account.gold += dailyCoins;
    call.player.pushAccount();
    call.answer(1, numberRecord(dailyCoins));
}

Statistics::Game reported(const Call& call)
{
    constexpr int quick = 2;
    return {call.data.number("value") == static_cast<int>(GameType::Ludo) ? GameType::Ludo : GameType::Snakes,
        call.data.number("flyType") == quick, call.data.number("playerCount")};
}

void countComputerGame(Call& call, bool won)
{
    Account& account = call.account();
    bool ludo = call.data.number("value") == static_cast<int>(GameType::Ludo);
    ++(won ? (ludo ? account.win : account.winS) : (ludo ? account.lose : account.loseS));
    account.statistics.countComputer(reported(call), won);
    account.gold += won ? computerPrize : 0;
    account.grow(won ? 10 : 5);
    call.player.pushAccount();
}

void winAgainstComputer(Call& call) { countComputerGame(call, true); }
void loseAgainstComputer(Call& call) { countComputerGame(call, false); }

void countLocalGame(Call& call)
{
    call.account().statistics.countOffline(reported(call));
    call.account().grow(5);
    call.player.pushAccount();
}

void buyFrame(Call& call)
{
    const int frame = call.data.number("id");
    const auto price = call.server.world.tables.framePrices.find(frame);
    Account& account = call.account();
    if (price != call.server.world.tables.framePrices.end() && !account.owns(frame)
        && account.gold >= price->second) {
        account.gold -= price->second;
        account.frames.push_back(frame);
    }
    call.player.pushAccount(); // in any case: the device waits for it
}

// Tasks, achievements and activity points: nothing is counted yet.
void sendNoTasks(Call& call)
{
    call.answer(1, listRecord(call.data.number("type"), {}).set("time", std::to_string(today())));
}

void sendCheckInDays(Call& call)
{
    std::vector<Record> days;
    for (int day = 1; day <= 7; ++day)
        days.push_back(
            Record().set("id", day).set("reward1", 100 * day).set("reward2", 0).set("received", 0));
    call.answer(1, listRecord(0, days).set("canReceive", 0));
}

void sendVideoSpins(Call& call) { call.answer(1, numberRecord(0, call.data.number("type"))); }

void sendSwitches(Call& call)
{
    constexpr int lastSwitch = 36;
    std::vector<Record> switches;
    for (int id = 1; id <= lastSwitch; ++id)
        switches.push_back(Record().set("id", id).set("value", 0)); // no advertisements, festivals or notices
    call.answer(1, listRecord(0, switches));
    call.client.send(1029, 1); // the device has reached the server that it wanted
}

} // namespace

const CommandTable accountCommands = {
    {1001, takeDailyCoins},
    {1007, winAgainstComputer},
    {1008, loseAgainstComputer},
    {1016, sendNoTasks},
    {1019, sendCheckInDays},
    {1021, buyFrame},
    {1022, sendNoTasks},
    {1036, countLocalGame},
    {1040, sendVideoSpins},
    {8000, sendSwitches},
};
