#pragma once

#include "GameUI/BaseLayer/OwnerSpriteBase.h"

#include <functional>

// A short animated effect by its row in the effect table: a burst, a footprint, a flying gift.
class EffectSprite : public OwnerSpriteBase {
public:
    using OnEvent = std::function<void(AnimationEvent, EffectSprite*, const std::string& event)>;

    static RefPtr<EffectSprite> create(
        int effectId, Vec2 position = {}, bool popIn = false); // empty without its row
    void playAnimationByType(int type, float rotation = 0, float scale = 1);
    void setEventCallback(OnEvent callback) { m_onEvent = std::move(callback); }

    void resetState() override;
    void toDestroy() override;

private:
    OnEvent m_onEvent;
};
