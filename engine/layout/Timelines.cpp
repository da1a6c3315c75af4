/*
 * Plays the timelines of one layout file, one at a time. play() picks a timeline and starts a
 * timer that drives advance(). Each step moves the time in m_parts, writes every track's value
 * into its node and then calls the handlers whose time was passed. The counter `run` goes up with
 * each accepted play() and each stop(), so a step can tell that a handler it called has changed
 * what runs and must leave the rest alone.
 */
#include "layout/Timelines.h"

#include "draw/Sprite.h"
#include "layout/LayoutReader.h"
#include "layout/TimelineParts.h"
#include "stage/Rest.h"
#include "stage/Timers.h"

namespace engine {

namespace {

// running() returns a reference, so its empty answer needs an object that outlives the call.
const std::string nothing;

// The value between the keys around `time`; switched properties keep the last key's.
struct Moment {
    std::array<float, 3> value;
    const Timeline::Key& last;
};

// `keys` must hold at least one key and be in order of time. Before the first key its value
// counts, after the last one that key's. With linear easing, keys of 10 at time 0 and 20 at time 2
// give 12.5 at time 0.5: the way is 0.25.
Moment valueAt(const std::vector<Timeline::Key>& keys, float time)
{
    std::size_t next = 0;
    while (next < keys.size() && keys[next].time <= time)
        ++next;
    const Timeline::Key& before = keys[next ? next - 1 : 0];
    if (next == 0 || next == keys.size())
        return {before.value, before};
    // This key is later than `time` and the one before is not, so the division below never has a
    // zero divisor, even when two keys share a time.
    const Timeline::Key& after = keys[next];
    const float way = after.ease((time - before.time) / (after.time - before.time));
    std::array<float, 3> value;
    for (std::size_t i = 0; i < value.size(); ++i)
        value[i] = before.value[i] + (after.value[i] - before.value[i]) * way;
    return {value, before};
}

// The limits come before the narrowing: easing may overshoot, and 256 would otherwise wrap to 0.
// 254.6 becomes 255 and -3 becomes 0.
std::uint8_t toByte(float value) { return std::uint8_t(std::clamp(std::lround(value), 0L, 255L)); }

void apply(const Timeline::Track& track, Node& node, float time)
{
    const Moment now = valueAt(track.keys, time);
    const auto& value = now.value;
    switch (track.property) {
    case Animated::At:
        return node.setPosition(value[0], value[1]);
    case Animated::Size:
        return node.setSize({value[0], value[1]});
    case Animated::Scale:
        return node.setScale(value[0], value[1]);
    case Animated::Rotation:
        return node.setRotation(value[0]);
    case Animated::Opacity:
        return node.setOpacity(toByte(value[0]));
    case Animated::Color:
        return node.setColor({toByte(value[0]), toByte(value[1]), toByte(value[2])});
    case Animated::Visible:
        return node.setVisible(now.last.value[0] != 0);
    case Animated::Z:
        return node.setZ(int(now.last.value[0]));
    case Animated::Sprite:
        if (auto* sprite = dynamic_cast<Sprite*>(&node))
            sprite->setFrame(now.last.frame);
    }
}

// Needs a running timeline. Targets are held weakly, so a node that has died is skipped while the
// others still move.
void applyAll(Timelines::Parts& parts)
{
    for (const auto& track : parts.running->tracks)
        if (auto node = parts.targets[std::size_t(track.target)].lock())
            apply(track, *node, parts.time);
}

// The calls after `from`, up to the present time. False when one of them started or stopped a timeline.
bool callHandlers(Timelines::Parts& parts, float from)
{
    const int run = parts.run;
    const float to = parts.time;
    for (const auto& call : parts.running->calls) {
        // The start is left out and the end is included, so a call at 1.0 runs in the step from
        // 0.9 to 1.0 and not again in the one from 1.0 to 1.1.
        if (call.time <= from || call.time > to)
            continue;
        const RefPtr<Node> root = parts.root.lock();
        if (auto* owner = dynamic_cast<LayoutOwner*>(root.get()))
            if (const auto handler = owner->findCall(call.handler))
                handler();
        if (parts.run != run)
            return false;
    }
    return true;
}

} // namespace

Timelines::Timelines()
    : m_parts(std::make_unique<Parts>())
{
}

Timelines::~Timelines() = default;

bool Timelines::has(std::string_view name) const { return m_parts->file && m_parts->file->timeline(name); }

float Timelines::length(std::string_view name) const
{
    return has(name) ? m_parts->file->timeline(name)->length : 0;
}

const std::string& Timelines::running() const { return m_parts->running ? m_parts->running->name : nothing; }

const std::string& Timelines::lastEnded() const { return m_parts->lastEnded; }

void Timelines::onEnd(std::function<void(const std::string&)> handler)
{
    m_parts->onEnd = std::move(handler);
}

void Timelines::play(std::string_view name)
{
    if (!has(name))
        return;
    if (const Timeline* replaced = m_parts->running; replaced && !replaced->loop && replaced->name != name) {
        // What it was moving stands where it was going, not half-way.
        m_parts->time = replaced->length;
        applyAll(*m_parts);
    }
    // Counted even when the same name starts again: callHandlers() could not see that from the
    // name.
    ++m_parts->run;
    m_parts->running = m_parts->file->timeline(name);
    m_parts->time = 0;
    applyAll(*m_parts);
    timers::cancel(this, "advance"); // the time of the one before doesn't count
    timers::every(this, "advance", 0, [this](float seconds) { advance(seconds); });
}

void Timelines::stop()
{
    ++m_parts->run;
    m_parts->running = nullptr;
    timers::cancel(this, "advance");
}

void Timelines::advance(float seconds)
{
    // No time passes while the root is gone or off the stage, nor for a loop whose root is
    // resting. A timeline that ends goes on even then.
    const RefPtr<Node> root = m_parts->root.lock();
    const Timeline& timeline = *m_parts->running;
    if (!root || !root->isOnStage() || (timeline.loop && isResting(*root)))
        return;
    // A handler may drop the last other reference to this object, and m_parts is still read after
    // it.
    const RefPtr<Timelines> self(this);
    float from = m_parts->time > 0 ? m_parts->time : -1; // calls at time 0 too
    float time = m_parts->time + seconds;
    // Each end that the step passes gets its calls. With length 1, a step of 0.3 from 0.9 first
    // runs the calls after 0.9 up to 1, then goes on at 0.2 with those from 0 on. A length of 0
    // would never leave this loop.
    while (timeline.loop && timeline.length > 0 && time >= timeline.length) {
        m_parts->time = timeline.length;
        if (!callHandlers(*m_parts, from))
            return;
        time -= timeline.length;
        from = -1;
    }
    m_parts->time = timeline.loop ? time : std::min(time, timeline.length);
    applyAll(*m_parts);
    if (!callHandlers(*m_parts, from) || timeline.loop || m_parts->time < timeline.length)
        return;
    // Stopped before the report, so that a timeline started by the handler is not stopped again.
    stop();
    m_parts->lastEnded = timeline.name;
    if (const auto handler = m_parts->onEnd) // a copy: the handler may replace itself
        handler(timeline.name);
}

} // namespace engine
