#pragma once

#include "Board.h"
#include "Protocol.h"

#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <random>
#include <set>

// What the server sent.
struct Message {
    explicit Message(std::string_view packed);

    int command = 0, code = 0;
    rapidjson::Document body;
    Fields data() const;
};

// A player's device: asks what the test tells it to, and plays a match as the game does.
class Device {
public:
    explicit Device(std::string id)
        : id(std::move(id))
    {
    }

    std::function<void(std::string)> send; // to the server
    void ask(int command, const Record& data = {});
    std::string lastRequest; // as it was sent
    void login() { ask(1000, Record().set("id", id).set("fbName", id)); }
    void findMatch(int gameType, int roomId) { enter(gameType, 3, roomId, ""); }
    void enter(int gameType, int mode, int roomId, const std::string& code, int flyType = 1);

    void receive(std::string_view packed);
    int count(int command) const;
    const Message& last(int command) const;

    std::string id, accountId;
    std::deque<Message> heard;
    bool reacts = true; // plays as a player would
    bool sleeps = false; // what it is told waits in its line
    int number = 0;
    std::unique_ptr<Board> board;
    std::set<int> finished; // players whom it has shown coming home, or has been told of

private:
    void react(const Message&);
    void sendBoard();
    void takeBoard(const Fields& cells);
    void showDice(const Fields& thrown);
    void showWalk(int mover, int pawn);
    void report(const char* result, int player, int pawn);

    GameType type = GameType::Ludo;
    bool quickRules = false, autoPlay = false, awaitsStart = false;
    int snakeMap = 1, point = 0, timestamp = 0, turn = 0;
    std::map<int, int> sixes; // in a row, by player
    std::minstd_rand dice; // with a pattern in it some match would never end
};
