#pragma once

#include "Room.h"

// A quick match: whoever asks for the same game is seated together; robots take what stays free.
class QuickRoom : public Room {
public:
    using Room::Room;

    void join(Player&) override;

private:
    struct Robot {
        Account account;
        Player player;
    };

    void fillUp();
    void assemble();

    std::vector<std::unique_ptr<Robot>> robots;
};
