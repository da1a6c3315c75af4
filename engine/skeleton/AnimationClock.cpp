/*
 * Hands passing time on to armatures, scaled by one factor. An armature has at most one clock: its
 * own pointer says which, and the list here says whom to call. add() and remove() keep the two in
 * step. The list is weak and keeps nobody alive.
 */
#include "skeleton/ArmatureParts.h"

namespace engine {

void AnimationClock::add(Armature* armature)
{
    if (!armature || contains(armature))
        return;
    if (AnimationClock* other = armature->clock())
        other->remove(armature);
    armature->m_parts->clock = this;
    m_armatures.emplace_back(armature);
}

void AnimationClock::remove(Armature* armature)
{
    if (!armature || !contains(armature))
        return;
    armature->m_parts->clock = nullptr;
    std::erase_if(m_armatures, [&](const auto& entry) { return entry.get() == armature; });
}

bool AnimationClock::contains(const Armature* armature) const
{
    return armature && armature->clock() == this;
}

void AnimationClock::clear()
{
    for (const auto& armature : std::exchange(m_armatures, {}))
        if (armature)
            armature->m_parts->clock = nullptr;
}

void AnimationClock::advance(float seconds)
{
    // A handler may drop the last reference to this clock while the loop still reads m_timeScale.
    const RefPtr<AnimationClock> keep(this);
    std::erase_if(m_armatures, [](const auto& armature) { return !armature; });
    for (const auto& entry : std::vector(m_armatures)) // handlers may add and remove
        if (const auto armature = entry.lock(); armature && armature->clock() == this)
            armature->advance(seconds * m_timeScale);
}

} // namespace engine
