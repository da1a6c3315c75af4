#include "Commands.h"
#include "Festival.h"

namespace {

constexpr int computerPrize = 500;

Statistics::Game reported(const Call& call)
{
    constexpr int quick = 2;
    return {call.data.number("value") == int(GameType::Ludo) ? GameType::Ludo : GameType::Snakes,
        call.data.number("flyType") == quick, call.data.number("playerCount")};
}

// A device goes on reporting a game until it is answered, also after a new start. The next one has a higher
// id; older versions send none.
bool isKnown(Call& call)
{
    const int64_t id = call.data.number64("id", 0, Account::highestGame);
    int64_t& last = call.account().lastGame;
    if (id && id <= last)
        return true;
    last = std::max(last, id);
    return false;
}

// While another device had the account, its games took higher ids: this one's may be new all the same. It is
// sent again under an id above the last one, of which the account tells.
void answerKnown(Call& call)
{
    if (std::exchange(call.client.lostAccount, {}).empty())
        return call.confirm();
    call.refuse();
    call.player.pushAccount();
}

void countComputerGame(Call& call, bool won)
{
    if (isKnown(call))
        return answerKnown(call);
    Account& account = call.account();
    bool ludo = call.data.number("value") == int(GameType::Ludo);
    ++(won ? (ludo ? account.win : account.winS) : (ludo ? account.lose : account.loseS));
    account.statistics.countComputer(reported(call), won);
    account.progress.count(reported(call), Progress::AgainstComputer, won);
    account.grow(won ? 10 : 5);
    call.pay({.coins = won ? computerPrize : 0});
}

void winAgainstComputer(Call& call) { countComputerGame(call, true); }
void loseAgainstComputer(Call& call) { countComputerGame(call, false); }

void countLocalGame(Call& call)
{
    if (isKnown(call))
        return answerKnown(call);
    call.account().statistics.countOffline(reported(call));
    call.account().progress.count(reported(call), Progress::OnOneDevice, true); // somebody has won
    call.account().grow(5);
    call.pay({});
}

void buyFrame(Call& call)
{
    const int frame = call.data.number("id");
    const auto price = call.server.world.tables.framePrices.find(frame);
    Account& account = call.account();
    const int64_t stake = call.player.room ? call.player.room->seatOf(call.player)->owed : 0;
    if (price != call.server.world.tables.framePrices.end() && !account.owns(frame)
        && account.gold - stake >= price->second) {
        account.gold -= price->second;
        account.frames.push_back(frame);
    }
    call.pay({}); // in any case: the device waits for the account
}

void sendSwitches(Call& call)
{
    constexpr int lastVideo = 3, festivalSwitch = 35, noticeSwitch = 36, knowsNumbers = 37;
    std::vector<Record> switches;
    for (int id = 1; id <= knowsNumbers; ++id) { // no other advertisements
        const bool isOn = id <= lastVideo || (id == festivalSwitch && festival::shownDay() != 0)
            || (id == noticeSwitch && festival::nextDraw() != 0) || id == knowsNumbers;
        switches.push_back(Record().set("id", id).set("value", isOn ? 1 : 0));
    }
    call.answer(1, listRecord(0, switches));
    call.client.send(messages::serverChange, 1); // the device has reached the server that it wanted
}

} // namespace

const CommandTable accountCommands = {
    {1007, winAgainstComputer},
    {1008, loseAgainstComputer},
    {1021, buyFrame},
    {1036, countLocalGame},
    {8000, sendSwitches},
};
