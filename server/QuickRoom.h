#pragma once

#include "Room.h"

// A match that begins as soon as it is full: whoever asks for the same game is seated together, and robots
// take what stays free; or friends who know the code, among themselves.
class QuickRoom : public Room {
public:
    using Room::Room;

    void join(Player&) override;

private:
    void waitForOthers();
    void fillUp();
    void assemble();
};
