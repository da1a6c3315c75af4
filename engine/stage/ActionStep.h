#pragma once

#include "stage/Action.h"
#include "stage/Node.h"

#include <type_traits>

namespace engine {

// An action on its way: one node, one step, which may be made of others.
struct ActionRun {
    // Whoever runs several parts asks between them: a call may have stopped the action or removed the node.
    bool goesOn() const { return node && node->isOnStage(); }

    Node* node = nullptr; // none as soon as it is stopped
    std::unique_ptr<Action::Step> step;
    double elapsed = 0;
    int tag = Node::noTag;
    std::uint32_t startedFrame = 0;
    bool started = false;
    ActionRun* next = nullptr; // of the same node
};

// Steps know their length; time only grows, and the last update is exactly at the end. It may start again.
class Action::Step {
public:
    explicit Step(double seconds)
        : seconds(seconds)
    {
    }
    virtual ~Step() = default;
    virtual void start(ActionRun&) { }
    virtual void update(ActionRun& run, double time) = 0; // 0 to `seconds`
    virtual std::unique_ptr<Step> reversed() const { return nullptr; } // none: it has no reverse

    const double seconds;
};

namespace action {

struct NoReverse { };

// A timed action from two functions: `begin(node)` remembers where the node stands, `apply(node, beginning,
// fraction)` sets it. The third one, if any, makes the reverse action.
template <class Begin, class Apply, class Reverse = NoReverse> class Tween final : public Action::Step {
public:
    Tween(float seconds, Begin begin, Apply apply, Reverse reverse)
        : Step(std::max(seconds, 0.0f))
        , m_begin(std::move(begin))
        , m_apply(std::move(apply))
        , m_reverse(std::move(reverse))
    {
    }
    void start(ActionRun& run) override { m_beginning = m_begin(*run.node); }
    void update(ActionRun& run, double time) override
    {
        m_apply(*run.node, m_beginning, time < seconds || time > seconds ? float(time / seconds) : 1.0f);
    }
    std::unique_ptr<Step> reversed() const override
    {
        if constexpr (std::is_same_v<Reverse, NoReverse>)
            return nullptr;
        else
            return m_reverse().take();
    }

private:
    std::invoke_result_t<Begin, Node&> m_beginning{};
    Begin m_begin;
    Apply m_apply;
    [[no_unique_address]] Reverse m_reverse;
};

template <class Begin, class Apply, class Reverse = NoReverse>
Action tween(float seconds, Begin begin, Apply apply, Reverse reverse = {})
{
    return Action(std::make_unique<Tween<Begin, Apply, Reverse>>(
        seconds, std::move(begin), std::move(apply), std::move(reverse)));
}

// Exact at both ends, as rounding is not.
template <class T> T between(T from, T to, float fraction)
{
    return fraction == 1 ? to : from + (to - from) * fraction;
}

} // namespace action

// Every running action of the stage, in the order in which they were started.
class ActionRunner {
public:
    static ActionRunner& get();

    void run(Node& node, Action action, int tag);
    static void stop(Node& node, int tag);
    static void stopAll(Node& node);
    void step(float seconds);
    void clear();

private:
    static void stop(ActionRun& run);

    std::vector<std::unique_ptr<ActionRun>> m_runs;
};

} // namespace engine
