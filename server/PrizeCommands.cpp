/*
 * Answers a device's requests for rewards. A handler that pays asks the account's Prizes whether
 * the reward is due, has it noted there as taken, and only then pays; otherwise it refuses. Deeds
 * that tasks or achievements ask for are counted in Progress on the way. Amounts come from
 * constants here or from the server's tables, while the limits of time and number are kept by
 * Prizes. The table at the end ties command numbers to the handlers.
 */
#include "Commands.h"

#include <algorithm>
#include <array>

namespace {

void takeLoginCoins(Call& call)
{
    constexpr int coins = 200;
    if (!call.account().prizes.takeLogin())
        return call.refuse();
    call.account().progress.count(Progress::Login);
    call.pay({.coins = coins}, numberRecord(coins));
}

// --- The check-in

// The first that the player lacks. Once it is taken, its day still shows it.
int frameOfTheWeek(const Account& account)
{
    constexpr std::array frames{30001, 30002};
    if (account.prizes.checkedIn() == Prizes::checkInDays)
        return account.prizes.checkInFrame();
    const auto next = std::ranges::find_if(frames, [&](int frame) { return !account.owns(frame); });
    // 0 when both are owned already: the last day then brings its coins alone.
    return next == frames.end() ? 0 : *next;
}

// Day 3 brings 300 coins, day 7 brings 700 and perhaps a frame. The list and the payment both use
// this, so that what is shown is what is paid.
Reward checkInReward(const Account& account, int day)
{
    Reward reward{.coins = 100 * day};
    if (const int frame = day == Prizes::checkInDays ? frameOfTheWeek(account) : 0)
        reward.frames.push_back(frame);
    return reward;
}

void sendCheckIn(Call& call)
{
    const Prizes& prizes = call.account().prizes;
    std::vector<Record> days;
    for (int day = 1; day <= Prizes::checkInDays; ++day) {
        const Reward reward = checkInReward(call.account(), day);
        days.push_back(Record()
                           .set("id", day)
                           .set("reward1", reward.coins)
                           .set("reward2", reward.frames.empty() ? 0 : reward.frames.front())
                           .set("received", day <= prizes.checkedIn() ? 1 : 0));
    }
    // With three days taken, days 1 to 3 are marked as received. On the day after a full row
    // checkedIn() is 0 again, and the list starts empty.
    call.answer(1, listRecord(prizes.checkedIn(), days).set("canReceive", prizes.isCheckInDue() ? 1 : 0));
}

// The last day once more brings nothing, and is no mistake: the first answer may have been lost.
void checkIn(Call& call)
{
    const int day = call.data.number("id");
    Prizes& prizes = call.account().prizes;
    // checkedIn() is 0 before the first day, so without the first test an id of 0 would pass for a
    // repeat instead of being refused.
    if (day > 0 && day == prizes.checkedIn())
        return call.pay({});
    if (!prizes.isCheckInDue() || day != prizes.checkedIn() + 1)
        return call.refuse();
    // Worked out before the day is noted: from the seventh check-in on, frameOfTheWeek() only
    // repeats the frame that was noted.
    const Reward reward = checkInReward(call.account(), day);
    prizes.checkIn(reward.frames.empty() ? 0 : reward.frames.front());
    call.pay(reward);
}

// --- The wheel

void spin(Call& call)
{
    enum Kind { Free = 1, ForVideo = 2 };
    const int kind = call.data.number("value");
    const std::vector<int>& wheel = call.server.world.tables.wheel;
    Prizes& prizes = call.account().prizes;
    // The wheel is looked at first, so that an empty one costs no spin. The take happens within
    // this test; a kind other than the two is refused and takes nothing.
    if (wheel.empty() || !(kind == Free ? prizes.takeFreeSpin() : kind == ForVideo && prizes.takeVideoSpin()))
        return call.refuse();
    call.account().progress.count(Progress::Spin);
    if (kind == ForVideo)
        call.account().progress.count(Progress::Video);
    // Fields are numbered from 1 for the device, the table from 0: field 8 pays wheel[7].
    const int field = call.server.world.pick(1, int(wheel.size()));
    call.pay({.coins = wheel[field - 1]}, numberRecord(field));
}

void sendVideoSpins(Call& call)
{
    call.answer(1, numberRecord(call.account().prizes.videoSpins(), call.data.number("type")));
}

// --- Videos, shares and others

void takeVideo(Call& call)
{
    const std::vector<int>& videos = call.server.world.tables.videos;
    // Without a table takeVideo() is not called, and the row stays where it is.
    const int video = videos.empty() ? 0 : call.account().prizes.takeVideo();
    if (!video)
        return call.refuse();
    call.account().progress.count(Progress::Video);
    // A row longer than the table goes on with its last entry: with three entries, videos 4 and 5
    // both pay videos[2].
    call.pay({.coins = videos[std::min<size_t>(video, videos.size()) - 1]}, numberRecord(video));
}

void takeShare(Call& call)
{
    constexpr int coins = 100, doubled = 1;
    Prizes& prizes = call.account().prizes;
    if (call.data.number("value") != doubled) {
        prizes.share();
        call.account().progress.count(Progress::Share);
        return call.pay({.coins = coins});
    }
    if (!prizes.hasShareToDouble()) {
        // It may have overtaken its share: when it is sent again, that one has come.
        const int number = call.request.number();
        // The first request with number 17 gets no answer and is remembered; if 17 comes again and
        // there is still no share, it is refused.
        if (std::exchange(call.player.earlyDouble, number) == number)
            call.refuse();
        return;
    }
    // Uses up the share even when the day's limit then refuses it, so another try needs a new
    // share.
    if (!prizes.takeDoubledShare())
        return call.refuse();
    call.account().progress.count(Progress::Video);
    call.pay({.coins = coins}, numberRecord(coins));
}

void takeGift(Call& call)
{
    enum Type { WakeUp = 1, StoreAccount = 2 };
    const int type = call.data.number("type");
    Prizes& prizes = call.account().prizes;
    if (!(type == WakeUp ? prizes.takeWakeUp() : type == StoreAccount && prizes.takeStoreAccount()))
        return call.refuse();
    // Any other type has been refused above, so what is not WakeUp here is StoreAccount.
    const int coins = type == WakeUp ? 500 : 1000;
    call.pay({.coins = coins}, numberRecord(coins, type));
}

} // namespace

// 1009 and 1010 share one handler, and so one row of videos and one pause.
const CommandTable prizeCommands = {
    {1001, takeLoginCoins},
    {1003, spin},
    {1009, takeVideo},
    {1010, takeVideo},
    {1011, takeShare},
    {1019, sendCheckIn},
    {1020, checkIn},
    {1028, takeGift},
    {1040, sendVideoSpins},
};
