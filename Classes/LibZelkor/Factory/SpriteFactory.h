#pragma once

#include "LibZelkor/Engine.h"
#include "skeleton/Armature.h"

#include <functional>
#include <string_view>

// Builds skeletal animations and knows their clocks: one for the board, one for the screens around it.
class SpriteFactory {
public:
    static SpriteFactory* getInstance();

    RefPtr<Armature> buildArmature(std::string_view armatureName) const; // empty when no loaded data has it
    // On the screens' clock and playing; `onComplete` hears every end of a play. Empty for an unknown name.
    RefPtr<Armature> getArmatureDisplay(std::string_view armatureName, std::string_view animationName,
        std::function<void(Armature*)> onComplete = {});

    void addArmatureToClock(Armature* armature) { m_gameClock->add(armature); }
    void removeArmatureToClock(Armature* armature) { m_gameClock->remove(armature); }
    void addArmatureToUIClock(Armature* armature) { m_uiClock->add(armature); }
    void removeArmatureToUIClock(Armature* armature) { m_uiClock->remove(armature); }

    void advanceClocks(float seconds);
    void clear(); // forgets all data; empties both clocks

private:
    RefPtr<AnimationClock> m_uiClock = makeRef<AnimationClock>();
    RefPtr<AnimationClock> m_gameClock = makeRef<AnimationClock>();
};
