#pragma once

#include "Match.h"
#include "Player.h"
#include "Seat.h"
#include "World.h"

#include <memory>
#include <string>
#include <vector>

// The players of one online game, from the first who waits to the end of the match.
class Room {
public:
    Room(World& world, const GameRules& rules, std::string code);
    virtual ~Room();

    const GameRules rules;
    const std::string code;
    const int snakeMap;
    std::vector<Seat> seats;

    // Whether another player may still come.
    bool isOpen() const { return !started && !over && int(seats.size()) < rules.seatCount(); }
    bool hasStarted() const { return started; }
    bool isOver() const { return over; }
    Match* runningMatch() { return match.get(); }
    Seat* seatOf(const Player&);
    Seat* seatNumber(int number);

    virtual void join(Player&);
    void leave(Player&);
    virtual void lineLost(Player&);
    // After a login: the device may have missed who plays.
    void lineBack(Player&);
    void ready(Player&); // the device shows the board
    void takeStake(Seat&); // unless it has been paid

    void tell(int command, const std::optional<Record>& data = {}, int code = 1);
    // Who sits there, as the reader sees it: each one has other buddies.
    Record describe(const Seat&, const Player& reader) const;
    std::vector<Record> describeAll(const Player& reader) const;
    // For a program that has started anew. Without members it asks again on the friends' server.
    Record describeGame(const Player& reader, bool withMembers = true) const;
    void introduce(const Seat&); // to everybody, itself included
    void tellMembers(int command);
    // All who still play go home with the coins they had.
    void callOff();
    // Everybody may go: the match has ended, or nobody is left.
    void close();

protected:
    virtual void leaveBeforeStart(Player&);
    // Everybody who plays is there; their devices open the board.
    void start();
    void unseat(Player&);
    Player& hireRobot();

    World& world;
    Timer patience;

private:
    void beginWhenReady();
    void beginMatch();
    void replaceByRobot(Seat&);
    bool hasPerson() const;

    std::vector<Robots::Robot*> robots;
    std::unique_ptr<Match> match;
    bool started = false;
    bool over = false;
};
