/*
 * Advances the running actions with each call of `step`. `m_runs` owns them in the order of their
 * start, while every node links its own ones in a list that owns nothing. Stopping only unlinks a
 * run and clears its `node`; `step` and `clear` destroy it later, so an action may stop itself or
 * others while it runs.
 */
#include "stage/ActionStep.h"

#include "stage/Rest.h"

#include <cmath>

namespace engine {

ActionRunner& ActionRunner::get()
{
    static auto* runner = new ActionRunner;
    return *runner;
}

void ActionRunner::run(Node& node, Action action, int tag)
{
    auto run = std::make_unique<ActionRun>();
    run->node = &node;
    run->step = std::move(action).take();
    run->tag = tag;
    run->startedFrame = Node::s_frame;
    run->next = std::exchange(node.m_actions, run.get());
    m_runs.push_back(std::move(run));
}

// The object goes at the end of the next frame: it may be the one that is running.
void ActionRunner::stop(ActionRun& run)
{
    // Follows the links rather than the runs, so the first one needs no special case. The run must
    // still be linked, as its `node` is read here.
    ActionRun** link = &run.node->m_actions;
    while (*link != &run)
        link = &(*link)->next;
    *link = run.next;
    run.node = nullptr;
}

void ActionRunner::stop(Node& node, int tag)
{
    for (ActionRun* run = node.m_actions; run;) {
        ActionRun* next = run->next;
        if (run->tag == tag)
            stop(*run);
        run = next;
    }
}

void ActionRunner::stopAll(Node& node)
{
    while (node.m_actions)
        stop(*node.m_actions);
}

void ActionRunner::step(float seconds)
{
    bool ended = false;
    // By index: actions may start others, which wait for the next frame.
    for (std::size_t i = 0, count = m_runs.size(); i < count; ++i) {
        ActionRun& run = *m_runs[i];
        if (run.node && run.node->m_onStage && run.node->m_enteredFrame != Node::s_frame
            && run.startedFrame != Node::s_frame
            && !(std::isinf(run.step->seconds) && isResting(*run.node))) {
            const RefPtr<Node> keep(run.node);
            Action::Step& step = *run.step;
            if (!std::exchange(run.started, true))
                step.start(run);
            run.elapsed += seconds;
            // At 0.98 s of 1 s, a frame of 0.05 s gives the step exactly 1, not 1.03.
            step.update(run, std::min(run.elapsed, step.seconds));
            if (run.goesOn() && run.elapsed >= step.seconds)
                stop(run);
        }
        ended |= !run.node;
    }
    if (ended) {
        // Destroying what an action holds may end others: move them out first.
        const auto firstEnded = std::stable_partition(
            m_runs.begin(), m_runs.end(), [](const auto& run) { return run->node != nullptr; });
        const std::vector<std::unique_ptr<ActionRun>> gone(
            std::make_move_iterator(firstEnded), std::make_move_iterator(m_runs.end()));
        // `gone` is destroyed at the closing brace, when `m_runs` is whole again.
        m_runs.erase(firstEnded, m_runs.end());
    }
}

void ActionRunner::clear()
{
    // Destroying what the runs hold may start new actions, hence the loop. Each run is unlinked
    // first, so that no node keeps a pointer to it.
    while (!m_runs.empty()) {
        for (const auto& run : m_runs)
            if (run->node)
                stop(*run);
        const auto gone = std::exchange(m_runs, {});
    }
}

} // namespace engine
