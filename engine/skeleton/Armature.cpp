/*
 * Plays animations on a figure, tells handlers what happened and draws the result. play() only
 * sets state. The clock's calls to advance() then move time on: Parts::advance() first collects
 * all events of the step, and Armature::advance() reports them once the state is settled. For
 * drawing, pose() works out bones and slots at the current time and placed() turns them into
 * rectangles with transforms. The data and pictures come from SkeletonFactory::build().
 */
#include "skeleton/Armature.h"

#include "skeleton/ArmatureParts.h"
#include "stage/Rest.h"

namespace engine {

Armature::Armature()
    : m_parts(std::make_unique<Parts>())
{
}

Armature::~Armature() = default;

const std::string& Armature::armatureName() const { return m_parts->data->name; }
bool Armature::isPlaying() const { return m_parts->playing; }
AnimationClock* Armature::clock() const { return m_parts->clock.get(); }

const std::string& Armature::animation() const
{
    static const std::string none;
    return m_parts->animation ? m_parts->animation->name : none;
}

bool Armature::play(std::string_view name, int times)
{
    Parts& parts = *m_parts;
    const AnimationData* animation = parts.data->animation(name);
    if (!animation)
        return false;
    parts.fadedOut = parts.animation;
    parts.fadeTime = animation->fadeInTime;
    // pose() reads animation and time, so this has to come before both are replaced. Without a
    // fade the empty pose tells pose() to skip the blend, which would divide by a fadeTime of 0.
    parts.before = parts.fadeTime > 0 ? parts.pose() : Pose();
    parts.animation = animation;
    parts.time = parts.fadePassed = 0;
    parts.playsLeft = times < 0 ? animation->playTimes : times;
    parts.forever = parts.playsLeft == 0;
    // fading is set even with no fade time: the first advance() then ends it at once and still
    // reports FadeInComplete.
    parts.playing = parts.starting = parts.fading = parts.atLoopStart = true;
    ++parts.run;
    changed();
    return true;
}

void Armature::stop()
{
    // Animation and time stay as they are, and a fade that is under way still runs to its end.
    m_parts->playing = false;
    ++m_parts->run;
}

void Armature::onEvent(std::string_view key, Handler handler)
{
    removeEvent(key);
    m_parts->handlers.push_back({std::string(key), std::make_shared<Handler>(std::move(handler))});
}

void Armature::removeEvent(std::string_view key)
{
    std::erase_if(m_parts->handlers, [&](const auto& entry) { return entry.key == key; });
}

void Armature::advance(float seconds)
{
    Parts& parts = *m_parts;
    // A stopped armature still gets through while it fades. Only an endless play pauses for
    // isResting(); a counted one goes on and reaches its Complete.
    if ((!parts.playing && !parts.fading) || (parts.forever && isResting(*this)))
        return;
    const RefPtr<Armature> keep(this);
    const int run = parts.run;
    changed();
    for (const Parts::Happened& happened : parts.advance(seconds)) {
        if (parts.run != run)
            return; // a handler has stopped the animation, or started another one
        // The copy shares ownership, so a handler that removes itself lives until it returns. One
        // that an earlier handler removed is still in the copy but no longer registered, and is
        // not called.
        for (const auto& [key, handler] : std::vector(parts.handlers)) {
            const bool registered = std::any_of(parts.handlers.begin(), parts.handlers.end(),
                [&handler = handler](const auto& entry) { return entry.handler == handler; });
            if (registered)
                (*handler)(happened.event, this, happened.animation->name, happened.name);
        }
    }
}

// Runs through the time that has passed, and through every play that ended in it.
std::vector<Armature::Parts::Happened> Armature::Parts::advance(float seconds)
{
    std::vector<Happened> happened;
    const auto note = [&](AnimationEvent event, const AnimationData* of, std::string name = {}) {
        happened.push_back({event, of, std::move(name)});
    };
    if (std::exchange(starting, false))
        note(AnimationEvent::Start, animation);
    fadePassed += seconds;
    if (fading && fadePassed >= fadeTime) {
        fading = false;
        if (const auto* old = std::exchange(fadedOut, nullptr))
            note(AnimationEvent::FadeOutComplete, old);
        note(AnimationEvent::FadeInComplete, animation);
    }

    // At least one frame, or an endless play of length 0 would never use up the time left.
    const float duration = std::max(animation->duration, 1.0f);
    // With 24 frames a second, a length of 10 and a step of 1 second, an endless play runs 10, 10
    // and 4 frames: two LoopComplete, and time stands at 4. With two plays left, the second 10
    // ends in Complete and the last 4 are dropped.
    for (float left = seconds * data->frameRate; playing && left > 0;) {
        const float from = time, to = std::min(time + left, duration);
        left -= to - from;
        time = to;
        // An event on the end of a step belongs to that step, not to the next. Time 0 is never
        // greater than from, so atLoopStart lets it through once in each play.
        for (const auto& event : animation->events)
            if (event.time <= to && (event.time > from || (atLoopStart && event.time == 0)))
                note(AnimationEvent::Frame, animation, event.name);
        atLoopStart = false;
        if (time < duration)
            break;
        if (!forever && --playsLeft <= 0) {
            playing = false; // stands in its last pose
            note(AnimationEvent::Complete, animation);
        } else {
            time = 0;
            atLoopStart = true;
            note(AnimationEvent::LoopComplete, animation);
        }
    }
    return happened;
}

Pose Armature::Parts::pose() const
{
    if (!animation)
        return Pose::atRest(*data);
    Pose pose = Pose::of(*data, *animation, time);
    if (fading && !before.bones.empty())
        pose.blendFrom(before, std::min(fadePassed / fadeTime, 1.0f));
    return pose;
}

std::vector<PlacedPicture> Armature::Parts::placed(
    const Transform& stageTransform, Color3 tint, float opacity) const
{
    std::vector<PlacedPicture> placed;
    const Pose pose = this->pose();
    const auto bones = pose.places(*data);
    const Transform toStage = stageTransform * Transform{1, 0, 0, -1, 0, 0}; // y points down in there
    for (std::size_t i = 0; i < pose.slots.size(); ++i) {
        const auto& [display, color] = pose.slots[i];
        const auto& slot = data->slots[i];
        if (display < 0 || std::size_t(display) >= pictures[i].size()
            || !pictures[i][std::size_t(display)].frame)
            continue;
        const SkeletonPicture& picture = pictures[i][std::size_t(display)];
        const auto& shown = slot.displays[std::size_t(display)];
        const auto part = [](float share, std::uint8_t tint) {
            return std::uint8_t(std::clamp(share, 0.0f, 1.0f) * float(tint) + 0.5f);
        };
        const Color4 drawn(
            part(color.r, tint.r), part(color.g, tint.g), part(color.b, tint.b), part(color.a, 255));
        // The picture hangs down from its top left corner, which lies where the pivot puts it.
        const Vec2 corner =
            picture.offset - Vec2{shown.pivot.x * picture.whole.width, shown.pivot.y * picture.whole.height};
        const Size size = picture.frame->size();
        // The rectangle starts at the picture's lower edge and its height is negative, since y
        // points down here: corner.y -30 and height 60 give 30 and -60.
        placed.push_back({&picture, {{corner.x, corner.y + size.height}, {size.width, -size.height}},
            toStage * bones[std::size_t(slot.bone)] * shown.place.transform(), premultiplied(drawn, opacity),
            slot.blend});
    }
    return placed;
}

bool PlacedPicture::looksLike(const PlacedPicture& other, Vec2 pixelsPerUnit) const
{
    constexpr float visible = 0.125f; // pixels
    // The transform is linear apart from its shift, so if the four corners stay within the limit,
    // every point between them does too.
    const auto isNear = [&](Vec2 corner) {
        const Vec2 way = toStage.apply(corner) - other.toStage.apply(corner);
        return std::abs(way.x * pixelsPerUnit.x) <= visible && std::abs(way.y * pixelsPerUnit.y) <= visible;
    };
    const auto [low, size] = place;
    return picture == other.picture && color == other.color && isNear(low) && isNear({low.x, place.top()})
        && isNear({place.right(), low.y}) && isNear({place.right(), place.top()});
}

// Who only breathes stays as it was drawn: many do, and each would be drawn again in every picture.
void Armature::draw(Renderer& renderer, const Transform& stageTransform, float opacity)
{
    auto& drawn = m_parts->drawn;
    auto now = m_parts->placed(stageTransform, color(), opacity);
    const auto looksLike = [scale = renderer.pixelsPerUnit()](
                               const auto& one, const auto& other) { return one.looksLike(other, scale); };
    // Compared with what was last drawn, not last computed: slow drift adds up until it passes the
    // limit, and then the whole list is replaced.
    if (!std::ranges::equal(now, drawn, looksLike))
        drawn = std::move(now);
    for (const auto& [picture, place, toStage, color, blend] : drawn)
        renderer.picture(
            *picture->frame->texture(), picture->frame->area(), place, toStage, color, blend, isGray());
}

} // namespace engine
