/*
 * Builds actions out of other actions: steps that hold steps and hand them a time that is bent,
 * shifted or cut to the length of the part. The outermost step gets `start` and then `update`, and
 * passes both on to what it holds. Lengths are fixed in the constructors, from the parts. Progress
 * is kept in the steps themselves, so one step serves one run at a time, and `start` resets it for
 * another round.
 */
#include "stage/Action.h"

#include "base/Log.h"
#include "stage/ActionStep.h"

#include <limits>

namespace engine {

Action::Action(std::unique_ptr<Step> step)
    : m_step(std::move(step))
{
}
// Defaulted here because `Step` is only declared in the header, and `unique_ptr` needs the whole
// type to delete it.
Action::Action(Action&&) noexcept = default;
Action& Action::operator=(Action&&) noexcept = default;
Action::~Action() = default;

std::unique_ptr<Action::Step> Action::take() && { return std::move(m_step); }

namespace {

// Bends the time of a step or of a whole sequence.
class Eased final : public Action::Step {
public:
    // The base is initialised first, so it reads the length before `inner` is moved away. The
    // containers below rely on the same order.
    Eased(std::unique_ptr<Step> inner, Ease ease)
        : Step(inner->seconds)
        , m_inner(std::move(inner))
        , m_ease(ease)
    {
    }
    void start(ActionRun& run) override { m_inner->start(run); }
    void update(ActionRun& run, double time) override
    {
        // Of 2 s, the time 0.5 becomes `m_ease(0.25)` * 2. The end bypasses the curve, so its
        // rounding can't leave the inner step short, and a length of 0 is never divided by.
        m_inner->update(run, time < seconds ? m_ease(float(time / seconds)) * seconds : seconds);
    }
    std::unique_ptr<Step> reversed() const override
    {
        auto inner = m_inner->reversed();
        return inner ? std::make_unique<Eased>(std::move(inner), m_ease) : nullptr;
    }

private:
    std::unique_ptr<Step> m_inner;
    Ease m_ease;
};

using Steps = std::vector<std::unique_ptr<Action::Step>>;

Steps takeSteps(std::vector<Action> actions)
{
    Steps steps;
    for (auto& action : actions)
        steps.push_back(std::move(action).take());
    return steps;
}

// Empty when one of them has no reverse.
Steps reversedSteps(const Steps& steps)
{
    Steps reversed;
    for (const auto& step : steps) {
        reversed.push_back(step->reversed());
        if (!reversed.back())
            return {};
    }
    return reversed;
}

double sumOf(const Steps& steps)
{
    double sum = 0;
    for (const auto& step : steps)
        sum += step->seconds;
    return sum;
}

double longestOf(const Steps& steps)
{
    double longest = 0;
    for (const auto& step : steps)
        longest = std::max(longest, step->seconds);
    return longest;
}

class Sequence final : public Action::Step {
public:
    explicit Sequence(Steps steps)
        : Step(sumOf(steps))
        , m_steps(std::move(steps))
    {
    }
    void start(ActionRun&) override
    {
        m_current = 0;
        m_begin = 0;
        m_started = false;
    }
    void update(ActionRun& run, double time) override
    {
        // One update may run through several steps. With lengths 0.5, 0 and 1, the time 0.6
        // finishes the first, runs the second whole and gives the third 0.1.
        while (run.goesOn() && m_current < m_steps.size()) {
            Step& step = *m_steps[m_current];
            // Started only when its turn comes, so that a step that remembers where the node
            // stands sees what the earlier ones did.
            if (!std::exchange(m_started, true))
                step.start(run);
            const double end = m_begin + step.seconds;
            // The very end finishes all that is left, whatever the sums have lost.
            if (time < end && time < seconds)
                return step.update(run, time - m_begin);
            step.update(run, step.seconds);
            m_begin = end;
            m_started = false;
            ++m_current;
        }
    }
    std::unique_ptr<Step> reversed() const override
    {
        Steps steps = reversedSteps(m_steps);
        std::reverse(steps.begin(), steps.end());
        // Fewer steps than before mean that one has no reverse. An empty sequence still reverses,
        // to an empty one.
        return steps.size() == m_steps.size() ? std::make_unique<Sequence>(std::move(steps)) : nullptr;
    }

private:
    Steps m_steps;
    std::size_t m_current = 0;
    double m_begin = 0; // of the current step
    bool m_started = false;
};

class Together final : public Action::Step {
public:
    explicit Together(Steps parts)
        : Step(longestOf(parts))
        , m_parts(std::move(parts))
    {
    }
    void start(ActionRun& run) override
    {
        m_ended.assign(m_parts.size(), false);
        for (const auto& part : m_parts)
            part->start(run);
    }
    void update(ActionRun& run, double time) override
    {
        for (std::size_t i = 0; run.goesOn() && i < m_parts.size(); ++i) {
            if (m_ended[i])
                continue;
            // A part gets its full length once and is then left alone. Of parts with 1 s and 3 s,
            // the time 1.2 gives the first one 1, and later updates skip it; otherwise a call
            // would run again every frame.
            m_ended[i] = time >= m_parts[i]->seconds;
            m_parts[i]->update(run, std::min(time, m_parts[i]->seconds));
        }
    }
    std::unique_ptr<Step> reversed() const override
    {
        Steps parts = reversedSteps(m_parts);
        return parts.size() == m_parts.size() ? std::make_unique<Together>(std::move(parts)) : nullptr;
    }

private:
    Steps m_parts;
    std::vector<bool> m_ended;
};

class Repeat final : public Action::Step {
public:
    static constexpr int forever = -1;

    Repeat(std::unique_ptr<Step> part, int times)
        : Step(
            times == forever ? std::numeric_limits<double>::infinity() : part->seconds * std::max(times, 0))
        , m_part(std::move(part))
        , m_times(times)
    {
    }
    void start(ActionRun&) override
    {
        m_begin = 0;
        m_done = 0;
        m_started = false;
    }
    void update(ActionRun& run, double time) override
    {
        // `m_done` counts up from 0, away from `forever`. For three rounds of 0.5, the time 1.2
        // finishes two and gives the third 0.2. A count of 0 runs nothing.
        while (run.goesOn() && m_done != m_times) {
            if (!std::exchange(m_started, true))
                m_part->start(run);
            const double end = m_begin + m_part->seconds;
            // `seconds` is a product and `m_begin` a sum, which rounding may set apart; at the
            // very end the remaining rounds are finished all the same.
            if (time < end && time < seconds)
                return m_part->update(run, time - m_begin);
            m_part->update(run, m_part->seconds);
            m_begin = end;
            m_started = false;
            ++m_done;
            if (m_times == forever && m_part->seconds <= 0)
                return; // without a length it runs once a frame
        }
    }
    std::unique_ptr<Step> reversed() const override
    {
        auto part = m_part->reversed();
        return part ? std::make_unique<Repeat>(std::move(part), m_times) : nullptr;
    }

private:
    std::unique_ptr<Step> m_part;
    int m_times;
    int m_done = 0;
    double m_begin = 0; // of the current round
    bool m_started = false;
};

class Wait final : public Action::Step {
public:
    using Step::Step;
    void update(ActionRun&, double) override { }
    std::unique_ptr<Step> reversed() const override { return std::make_unique<Wait>(seconds); }
};

// Has no length, so the update that reaches it is also its last. Its reverse makes the same call,
// at the mirrored place of a sequence.
class Call final : public Action::Step {
public:
    explicit Call(std::function<void(Node*)> handler)
        : Step(0)
        , m_handler(std::move(handler))
    {
    }
    void update(ActionRun& run, double) override
    {
        if (m_handler)
            m_handler(run.node);
    }
    std::unique_ptr<Step> reversed() const override { return std::make_unique<Call>(m_handler); }

private:
    std::function<void(Node*)> m_handler;
};

} // namespace

Action Action::eased(std::string_view ease) &&
{
    return Action(std::make_unique<Eased>(std::move(m_step), easeByName(ease)));
}

// Without a reverse the action comes back as it was. It must still hold its step, so not one that
// was taken or moved from.
Action Action::reversed() &&
{
    if (auto step = m_step->reversed())
        return Action(std::move(step));
    logFault("this action has no reverse");
    return std::move(*this);
}

namespace action {

Action wait(float seconds) { return Action(std::make_unique<Wait>(std::max(seconds, 0.0f))); }
Action callWith(std::function<void(Node*)> handler)
{
    return Action(std::make_unique<Call>(std::move(handler)));
}
Action call(std::function<void()> handler)
{
    // The lambda makes a function that is never empty, so an empty `handler` has to be caught
    // inside it.
    return callWith([handler = std::move(handler)](Node*) {
        if (handler)
            handler();
    });
}
Action show()
{
    return callWith([](Node* node) { node->setVisible(true); });
}
Action hide()
{
    return callWith([](Node* node) { node->setVisible(false); });
}
Action removeSelf()
{
    return callWith([](Node* node) { node->removeFromParent(); });
}

Action sequence(std::vector<Action> steps)
{
    return Action(std::make_unique<Sequence>(takeSteps(std::move(steps))));
}
Action together(std::vector<Action> parts)
{
    return Action(std::make_unique<Together>(takeSteps(std::move(parts))));
}
Action repeat(Action part, int times)
{
    // Negative counts become 0, or -1 would pass for `forever`.
    return Action(std::make_unique<Repeat>(std::move(part).take(), std::max(times, 0)));
}
Action forever(Action part)
{
    return Action(std::make_unique<Repeat>(std::move(part).take(), Repeat::forever));
}

} // namespace action

} // namespace engine
