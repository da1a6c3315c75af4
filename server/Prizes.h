#pragma once

#include "Calendar.h"
#include "Fields.h"
#include "Record.h"

// What a player may take again after a while. Each `take` tells whether, or which, there was one.
class Prizes {
public:
    static constexpr int checkInDays = 7;

    bool takeLogin(); // the day's coins
    bool takeWakeUp(); // once a day
    bool takeStoreAccount(); // once

    // --- The check-in: one day after the other, however many the player misses between them.
    int checkedIn() const; // the last one taken, 0 to 7
    bool isCheckInDue() const { return checkInDay != today(); }
    void checkIn(int frame = 0);
    int checkInFrame() const { return frameOfLastDay; } // 0: it brought none

    // --- The wheel
    bool takeFreeSpin();
    bool takeVideoSpin();
    int videoSpins() const; // left today

    int takeVideo(); // which one of the row, from 1; 0: none is left
    void share() { mayDouble = 1; }
    bool takeDoubledShare(); // the last one, for a video
    bool hasShareToDouble() const { return mayDouble; }

    void tell(Record& account) const; // to its owner
    void write(Record& account) const;
    void read(const Fields& account);

private:
    struct Field {
        const char* key;
        int Prizes::*member;
    };
    static const Field fields[];

    bool hasFreeSpin() const;
    int videosLeft() const;
    int sharesLeft() const;
    static bool takeDay(int& day) { return std::exchange(day, today()) != today(); }

    // Days count from 1970, and so do the seconds of times.
    int loginDay = 0, wakeUpDay = 0, storeAccount = 0;
    int checkInDay = 0, checkedInLast = 0, frameOfLastDay = 0;
    int spinTime = 0, videoSpinDay = 0, videoSpinCount = 0;
    int videoTime = 0, videoCount = 0;
    int shareDay = 0, shareCount = 0, mayDouble = 0;
};
