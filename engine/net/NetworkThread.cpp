#include "net/NetworkThread.h"

#include <utility>

namespace engine {

namespace {
// Objects of the game may still close their connections while the program ends: the threads themselves stay
// in memory, only their work is over.
struct Running {
    std::vector<std::function<void()>> ends;
    ~Running()
    {
        for (const auto& end : ends)
            end();
    }
};
} // namespace

NetworkThread::NetworkThread(std::function<void()> wait, std::function<void()> wake)
    : m_wait(std::move(wait))
    , m_wake(std::move(wake))
    , m_thread([this] { serve(); })
{
    static Running running;
    running.ends.emplace_back([this] { end(); });
}

void NetworkThread::run(std::function<void()> task)
{
    {
        const std::lock_guard lock(m_lock);
        m_tasks.push_back(std::move(task));
    }
    m_wake();
}

void NetworkThread::serve()
{
    for (;;) {
        std::vector<std::function<void()>> tasks;
        {
            const std::lock_guard lock(m_lock);
            if (m_ended)
                return;
            tasks = std::exchange(m_tasks, {});
        }
        for (const auto& task : tasks)
            task();
        m_wait();
    }
}

void NetworkThread::end()
{
    {
        const std::lock_guard lock(m_lock);
        m_ended = true;
    }
    m_wake();
    m_thread.join();
}

} // namespace engine
