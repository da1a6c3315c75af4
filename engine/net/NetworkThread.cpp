/*
 * Runs a loop on a thread of its own that takes the tasks handed to run(), does them in order and
 * then waits for the network until something happens or a wake comes. A static list of all such
 * threads lets settleAll() wait for them and ends them when the program does.
 */
#include "net/NetworkThread.h"

#include <future>
#include <utility>

namespace engine {

// Objects of the game may still close their connections while the program ends: the threads themselves stay
// in memory, only their work is over.
struct NetworkThread::Running {
    std::vector<NetworkThread*> threads;
    ~Running()
    {
        for (NetworkThread* thread : threads)
            thread->end();
    }
};

NetworkThread::Running& NetworkThread::running()
{
    static Running running;
    return running;
}

NetworkThread::NetworkThread(std::function<void()> wait, std::function<void()> wake)
    : m_wait(std::move(wait))
    , m_wake(std::move(wake))
    , m_thread([this] { serve(); })
{
    // By now the thread is already serving. m_thread is the last member, so the lock and the tasks
    // exist before it starts.
    running().threads.push_back(this);
}

void NetworkThread::run(std::function<void()> task)
{
    {
        const std::lock_guard lock(m_lock);
        m_tasks.push_back(std::move(task));
    }
    m_wake();
}

// Must not be called on one of these threads: it would wait for itself forever.
void NetworkThread::settleAll()
{
    for (NetworkThread* thread : running().threads) {
        std::promise<void> done;
        thread->run([&] { done.set_value(); });
        done.get_future().wait();
    }
}

void NetworkThread::serve()
{
    for (;;) {
        std::vector<std::function<void()>> tasks;
        {
            const std::lock_guard lock(m_lock);
            if (m_ended)
                return;
            // Taken out under the lock but done without it, so a task may itself call run(). Tasks
            // still queued when the end comes are dropped.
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
