#pragma once

#include <functional>
#include <mutex>
#include <thread>
#include <vector>

namespace engine {

// A thread that waits for the network and, in between, does what it is handed. Each library has one, made
// when it is first used; all end before the program does.
class NetworkThread {
public:
    // `wait` returns when something has happened or after `wake`, which any thread may call.
    NetworkThread(std::function<void()> wait, std::function<void()> wake);

    void run(std::function<void()> task); // on the thread, in order

    // Returns when all threads have done what they were handed, and have looked at the network since the
    // last time: for a program whose time does not pass by itself.
    static void settleAll();

private:
    struct Running;
    static Running& running();
    void serve();
    void end();

    std::function<void()> m_wait;
    std::function<void()> m_wake;
    std::mutex m_lock;
    std::vector<std::function<void()>> m_tasks;
    bool m_ended = false;
    std::thread m_thread;
};

} // namespace engine
