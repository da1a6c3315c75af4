#pragma once

#include "Board.h"
#include "Record.h"
#include "Timers.h"

#include <memory>
#include <string_view>

class Room;
struct Seat;
struct World;

// The turns of a running match. The devices throw, choose and show; what comes of it the board here tells.
// Their reports say when they have shown it: one that tells something else counts as if none had come.
class Match {
public:
    Match(World&, Room&);

    void begin();
    void stop();

    // What the mover wants.
    void throwDice(Seat&, int point);
    void choosePawn(Seat&, int pawn);
    void setAutoPlay(Seat&, bool on);

    // What the devices report; only one of them counts.
    void diceShown(Seat& reporter, bool canMove);
    void pawnMoved(Seat& reporter, int number, int pawn, int place);
    void moveShown(Seat& reporter, std::string_view result, Board::Pawn);

    void leave(Seat&);
    // A walk under way counts as shown, with all that comes of it.
    void endWalk();
    // Whatever the device has missed, it hears all that there is to know, and then what everybody hears.
    void welcome(Seat&);

private:
    enum class Phase { Seating, Throw, Dice, Choice, Walk };

    void startFirstTurn();
    void startTurn(Seat&);
    void wait(double seconds, std::function<void()> next);
    void waitForThrow();
    void waitForChoice();
    void waitForPlayer();
    void timeUp();
    void roll(int point);
    Record throwRecord() const;
    static Record autoPlayRecord(const Seat&);
    void waitForDice();
    void afterDice();
    void walk(int pawn);
    void afterMove();

    Seat& nextSeat();
    const Seat* witness() const;
    bool check(bool isTrue); // a report; the false ones are counted
    int robotPoint();
    void tell(int command, const Record&); // whoever watches
    std::vector<std::string> describe() const; // the messages that bring a device up to date
    Record boardRecord() const;

    void dismiss(Seat&);
    void takePlace(Seat&, bool won);
    // Ends the match when the places are settled.
    void settle();
    void keepEnd() const;
    void giveTickets();
    void count(Account&, bool won) const;
    int stillThere() const;
    void dropAbsent();

    World& world;
    Room& room;
    std::unique_ptr<Board> board;
    Timer step; // what happens when nobody acts
    Timer absences; // looks for players who stay away

    Seat* current = nullptr;
    Phase phase = Phase::Seating;
    double turnEnds = 0;
    int point = 0;
    bool canMove = false; // with that point
    int pawn = 0; // that walks, and what it does
    Board::Outcome outcome;
    int places = 0;
    bool over = false;
};
