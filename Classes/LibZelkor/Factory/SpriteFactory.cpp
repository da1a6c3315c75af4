/*
 * Builds armatures by name and drives them through two clocks, which both get the same seconds
 * from `advanceClocks` but keep their own time scale. A bare `buildArmature` puts its result on
 * neither clock; the caller has to add it.
 */
#include "LibZelkor/Factory/SpriteFactory.h"

SpriteFactory* SpriteFactory::getInstance()
{
    static SpriteFactory factory;
    return &factory;
}

RefPtr<Armature> SpriteFactory::buildArmature(std::string_view armatureName) const
{
    return SkeletonFactory::get().build(armatureName);
}

RefPtr<Armature> SpriteFactory::getArmatureDisplay(
    std::string_view armatureName, std::string_view animationName, std::function<void(Armature*)> onComplete)
{
    auto armature = buildArmature(armatureName);
    if (!armature)
        return {};
    if (onComplete) {
        // Registered before `play`, so the first play's end is heard too. The callback is copied
        // in because it outlives this call.
        armature->onEvent("display", [onComplete](AnimationEvent event, Armature* sender, auto&, auto&) {
            if (event == AnimationEvent::Complete)
                onComplete(sender);
        });
    }
    addArmatureToUIClock(armature);
    armature->play(animationName);
    return armature;
}

void SpriteFactory::advanceClocks(float seconds)
{
    m_uiClock->advance(seconds);
    m_gameClock->advance(seconds);
}

void SpriteFactory::clear()
{
    for (auto* clock : {m_uiClock.get(), m_gameClock.get()}) {
        clock->clear();
        // Emptying a clock is followed by resetting its speed, so a slowed or halted board does
        // not carry over to the next use.
        clock->setTimeScale(1);
    }
    SkeletonFactory::get().clear();
}
