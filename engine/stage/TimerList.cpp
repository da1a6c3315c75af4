/*
 * Keeps timers in one list and advances them once a frame. A call to `set` finds the pending timer
 * of the same target and key or appends one; `step` hands each that is due to `advance`, which
 * calls its handler. Cancelling only marks a timer, and the end of `step` removes the marked ones
 * and those whose target has died, so handlers may cancel freely while the list is being walked.
 */
#include "stage/TimerList.h"

namespace engine {

namespace {
// Sums of frames miss a whole interval by a rounding.
constexpr double tolerance = 1e-5;
} // namespace

TimerList& TimerList::get()
{
    static auto* list = new TimerList;
    return *list;
}

TimerList::Timer* TimerList::find(const Ref* target, std::string_view key) const
{
    // Cancelled timers are passed over, so the same key can be asked for again before the old
    // entry is removed.
    for (const auto& timer : m_timers)
        if (timer->target.get() == target && !timer->cancelled && timer->key == key)
            return timer.get();
    return nullptr;
}

void TimerList::set(
    Ref* target, std::string_view key, double interval, double firstDelay, timers::Tick tick, int times)
{
    if (!target || !tick || times == 0)
        return;
    // A pending timer keeps `elapsed`: with 0.6 seconds run and a new interval of 0.5, it is due
    // in the next step that advances it.
    Timer* timer = find(target, key);
    if (!timer) {
        m_timers.push_back(std::make_unique<Timer>());
        timer = m_timers.back().get();
        timer->target = target;
        timer->node = dynamic_cast<Node*>(target);
        if (timer->node)
            timer->node->m_hasTimers = true;
        timer->key = key;
        timer->startedFrame = Node::s_frame;
    }
    timer->tick = std::make_shared<const timers::Tick>(std::move(tick));
    timer->interval = std::max(interval, 0.0);
    timer->wait = firstDelay > 0 ? firstDelay : timer->interval;
    // A negative number is not counted down and so lasts for ever.
    timer->left = times;
}

void TimerList::cancel(const Ref* target, std::string_view key)
{
    if (Timer* timer = target ? find(target, key) : nullptr)
        timer->cancelled = true;
}

void TimerList::cancelAll(const Ref* target)
{
    for (const auto& timer : m_timers)
        if (target && timer->target.get() == target)
            timer->cancelled = true;
}

bool TimerList::isPending(const Ref* target, std::string_view key) const
{
    return target && find(target, key);
}

void TimerList::advance(Timer& timer, float seconds)
{
    // Keeps the target, and with it the bare `node` pointer, alive through the handlers.
    const RefPtr<Ref> keep = timer.target.lock();
    timer.elapsed += seconds;
    // With an interval of 0.1 and a step of 0.25 the handler is called twice with 0.1, and 0.05
    // stays for later. A call that the tolerance lets through early leaves `elapsed` just below
    // zero, so no time is gained.
    while (!timer.cancelled && timer.elapsed + tolerance >= timer.wait) {
        // Every frame: the whole time since the last call. Otherwise call by call, so that the times add up.
        const double time = timer.wait > 0 ? timer.wait : timer.elapsed;
        timer.elapsed = timer.wait > 0 ? timer.elapsed - timer.wait : 0;
        timer.wait = timer.interval;
        if (timer.left > 0 && --timer.left == 0)
            timer.cancelled = true; // before the call, which may ask for the same again
        const auto tick = timer.tick;
        (*tick)(float(time));
        // An interval of zero would be due again at once and loop without end.
        if (timer.interval == 0 || (timer.node && !timer.node->isOnStage()))
            return;
    }
}

void TimerList::step(float seconds)
{
    bool ended = false;
    // By index: handlers may ask for others, which wait for the next frame.
    for (std::size_t i = 0, count = m_timers.size(); i < count; ++i) {
        // The list holds pointers, so this reference stays good when a handler makes it grow.
        Timer& timer = *m_timers[i];
        const Node* node = timer.node;
        // isOver has to come first, because `node` may be read only while the target lives. Time
        // off the stage is not added up.
        if (!timer.isOver() && timer.startedFrame != Node::s_frame
            && (!node || (node->m_onStage && node->m_enteredFrame != Node::s_frame)))
            advance(timer, seconds);
        ended |= timer.isOver();
    }
    if (ended) {
        // Destroying what a handler holds may end others: move them out first.
        const auto firstEnded = std::stable_partition(
            m_timers.begin(), m_timers.end(), [](const auto& timer) { return !timer->isOver(); });
        const std::vector<std::unique_ptr<Timer>> gone(
            std::make_move_iterator(firstEnded), std::make_move_iterator(m_timers.end()));
        m_timers.erase(firstEnded, m_timers.end());
    }
}

void TimerList::clear()
{
    // Destroying a handler may ask for new timers, so this repeats until none are left.
    while (!m_timers.empty())
        const auto gone = std::exchange(m_timers, {});
}

namespace timers {

void every(Ref* target, std::string_view key, float interval, Tick handler, int times, float delay)
{
    TimerList::get().set(target, key, interval, delay, std::move(handler), times);
}

void once(Ref* target, std::string_view key, float delay, std::function<void()> handler)
{
    // Tested here because the wrapper below is never empty, and `set` could not tell.
    if (handler)
        TimerList::get().set(
            target, key, delay, 0, [handler = std::move(handler)](float) { handler(); }, 1);
}

void cancel(Ref* target, std::string_view key) { TimerList::get().cancel(target, key); }
void cancelAll(Ref* target) { TimerList::get().cancelAll(target); }
bool isPending(const Ref* target, std::string_view key) { return TimerList::get().isPending(target, key); }

} // namespace timers

} // namespace engine
