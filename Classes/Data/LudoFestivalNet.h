#pragma once

#include "Data/PlayerWinnersNet.h"
#include "Data/WinnersNet.h"

// The festival as it stands for this player. Times are seconds since 1970.
class LudoFestivalNet : public ModelBase {
    RECORD(LudoFestivalNet)
    FIELD(int, TimeLimtStart, "timeLimtStart")
    FIELD(int, TimeLimtStop, "timeLimtStop")
    FIELD(int, Attendess, "attendess") // people who take part
    FIELD(int, TotalAmount, "totalAmount") // all prizes together
    FIELD(float, MyTotalPrize, "myTotalPrize")
    FIELD(float, MyNowPrize, "myNowPrize") // of the last draw
    FIELD(int, MyTicket, "myTicket")
    FIELD(int, TodayStart, "todayStart") // of the draw
    FIELD(int, TodayStop, "todayStop")
    FIELD(std::string, TodayDate, "todayDate")
    FIELD(std::string, PaytmAccount, "paytmAccount") // where prizes go, or ""
    FIELD(RecordList<PlayerWinnersNet>, Winnerslist, "winnerslist")
    FIELD(RecordList<WinnersNet>, MyWinners, "myWinners")
};
