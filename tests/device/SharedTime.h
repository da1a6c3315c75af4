#pragma once

#include <string>
#include <vector>

// One time for several programs of a test, however busy the machine is: a step begins when all of them have
// done the one before.
namespace sharedtime {

constexpr double step = 0.1; // seconds of the game

// Keeps the time.
class Keeper {
public:
    explicit Keeper(const std::string& address); // a file that does not exist yet
    ~Keeper();
    Keeper(const Keeper&) = delete;
    Keeper& operator=(const Keeper&) = delete;

    // Whether so many programs have done their step; waits a little for one that has not.
    bool areReady(std::size_t programs);
    void beginStep();

private:
    struct Program {
        int socket;
        bool isReady;
    };
    int m_listener;
    std::vector<Program> m_programs;
};

// One of the programs.
class Program {
public:
    explicit Program(const std::string& address);
    void endStep(); // returns when the next one begins

private:
    int m_socket;
};

} // namespace sharedtime
