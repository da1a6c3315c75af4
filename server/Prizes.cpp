/*
 * Keeps the limits on rewards that a player may take again. Some go by the calendar: a day number
 * is stored, where needed with a count, and compared with today(), so nothing has to be reset at
 * midnight. Others go by a pause since the second of the last take. A successful take notes itself
 * at once, and paying is left to the caller. One table of fields serves both saving and loading.
 */
#include "Prizes.h"

#include <algorithm>

namespace {

constexpr int spinPause = 3 * 60 * 60, videoPause = 60 * 60;
constexpr int videoSpinsADay = 5, videosInARow = 5, doubledSharesADay = 3;

// A device counts down from a little less than the pause, and asks a second before the end.
constexpr int early = 10, toldEarlier = 3;

// Also when the clock was set back.
bool isOver(int pause, int since)
{
    const int64_t passed = calendar::now() - since;
    // A spin taken at second 0 of the pause is free again from second 10790, not 10800. A time of
    // 0, as in a new account, is long over.
    return passed < 0 || passed >= pause - early;
}

// The count holds for its own day only: with 3 of 5 used today 2 are left, with 3 used yesterday
// all 5.
int leftToday(int most, int day, int count) { return day == today() ? std::max(0, most - count) : most; }

bool takeToday(int most, int& day, int& count)
{
    if (leftToday(most, day, count) == 0)
        return false;
    // The count goes first, since it needs the old day. The other way round, yesterday's 5 would
    // become 6 instead of 1.
    count = day == today() ? count + 1 : 1;
    day = today();
    return true;
}

} // namespace

// A member that is to survive a save needs its entry here; the keys are those of the stored
// accounts.
const Prizes::Field Prizes::fields[] = {{"loginDay", &Prizes::loginDay}, {"wakeUpDay", &Prizes::wakeUpDay},
    {"storeAccount", &Prizes::storeAccount}, {"checkInDay", &Prizes::checkInDay},
    {"checkedInLast", &Prizes::checkedInLast}, {"checkInFrame", &Prizes::frameOfLastDay},
    {"spinTime", &Prizes::spinTime}, {"videoSpinDay", &Prizes::videoSpinDay},
    {"videoSpinCount", &Prizes::videoSpinCount}, {"videoTime", &Prizes::videoTime},
    {"videoCount", &Prizes::videoCount}, {"shareDay", &Prizes::shareDay}, {"shareCount", &Prizes::shareCount},
    {"mayDouble", &Prizes::mayDouble}};

bool Prizes::takeLogin() { return takeDay(loginDay); }
bool Prizes::takeWakeUp() { return takeDay(wakeUpDay); }
bool Prizes::takeStoreAccount() { return !std::exchange(storeAccount, 1); }

// A full row still counts as 7 for the rest of its day, and as 0 from the next day on.
int Prizes::checkedIn() const { return checkedInLast == checkInDays && isCheckInDue() ? 0 : checkedInLast; }

void Prizes::checkIn(int frame)
{
    // Must come before the day is noted: checkedIn() asks whether a check-in is due, and after a
    // full row it would give 7, making this 8 instead of 1.
    checkedInLast = checkedIn() + 1;
    checkInDay = today();
    frameOfLastDay = frame;
}

bool Prizes::hasFreeSpin() const { return isOver(spinPause, spinTime); }

bool Prizes::takeFreeSpin()
{
    if (!hasFreeSpin())
        return false;
    spinTime = int(calendar::now());
    return true;
}

bool Prizes::takeVideoSpin() { return takeToday(videoSpinsADay, videoSpinDay, videoSpinCount); }
int Prizes::videoSpins() const { return leftToday(videoSpinsADay, videoSpinDay, videoSpinCount); }
int Prizes::videosLeft() const
{
    // The pause runs from the latest video, not from the first of the row.
    return isOver(videoPause, videoTime) ? videosInARow : videosInARow - videoCount;
}

int Prizes::takeVideo()
{
    const int left = videosLeft();
    if (left <= 0)
        return 0;
    // With 5 left this is video 1, with 3 left video 3. After a full pause 5 are left again, which
    // starts the row anew.
    videoCount = videosInARow - left + 1;
    videoTime = int(calendar::now());
    return videoCount;
}

int Prizes::sharesLeft() const { return leftToday(doubledSharesADay, shareDay, shareCount); }

bool Prizes::takeDoubledShare()
{
    // The mark is cleared first, whatever the limit says; without a mark the day's count stays
    // untouched.
    return std::exchange(mayDouble, 0) && takeToday(doubledSharesADay, shareDay, shareCount);
}

void Prizes::tell(Record& account) const
{
    // For login and wheel 1 means already taken, while videos and shares tell how many are left.
    account.set("loginReward", loginDay == today() ? 1 : 0)
        .set("lottReward", hasFreeSpin() ? 0 : 1)
        .set("lottRewardTime", std::max(0, spinTime - toldEarlier))
        .set("videoReward", videosLeft())
        .set("videoRewardTime", std::max(0, videoTime - toldEarlier))
        .set("shareReward", sharesLeft());
}

void Prizes::write(Record& account) const
{
    for (const auto& field : fields)
        account.set(field.key, this->*field.member);
}

void Prizes::read(const Fields& account)
{
    constexpr int most = 2'147'000'000; // of a damaged file: there is room to count on
    for (const auto& field : fields)
        this->*field.member = std::clamp(account.number(field.key), 0, most);
}
