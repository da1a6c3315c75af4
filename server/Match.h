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
    bool hasBegun() const { return phase != Phase::Seating; } // the first turn, for which all pay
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
    // Whoever the current walk has brought home gets his place, though no device has shown it yet.
    void bookHome();
    // The device shows a fresh board in a match under way.
    void enter(Seat&);
    // The device has the true board: it gets the turn as it stands.
    void resume(Seat&);
    Record boardRecord() const;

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
    void tellLive(int command, const Record&);

    void dismiss(Seat&);
    void takePlace(Seat&, bool won);
    // Ends the match when the places are settled.
    void settle();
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
