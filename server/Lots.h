#pragma once

#include "Fields.h"
#include "Record.h"

#include <map>
#include <string>
#include <vector>

// A player's tickets and prizes in the festival. Nothing is paid out: these are figures.
class Lots {
public:
    struct Prize {
        int day = 0;
        int place = 0; // 0: thanks for taking part
        int amount = 0;
    };

    std::string payoutAccount; // the first one that was sent

    void receiveTicket(int day) { ++tickets[day]; } // the day of the draw
    int ticketsFor(int day) const;
    const std::map<int, int>& allTickets() const { return tickets; }
    int spendTickets(int day);

    void win(const Prize&);
    const Prize* prize(int day, int place) const;
    bool hasPlace(int day) const;
    const std::vector<Prize>& allPrizes() const { return prizes; } // the last one first

    void write(Record&) const;
    void read(const Fields&);

private:
    std::map<int, int> tickets; // by the day of the draw
    std::vector<Prize> prizes;
};
