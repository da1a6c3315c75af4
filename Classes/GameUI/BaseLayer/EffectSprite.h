#pragma once

#include "GameUI/BaseLayer/OwnerSpriteBase.h"

#include <functional>

// Rows of the effect table.
enum EffectId {
    ArrowEffect = 1,
    FireworksEffect = 2,
    PawnHomeEffect = 3,
    TouchEffect = 4,
    FootprintEffect = 5,
    GiftEffect = 6,
    EventEffect = 7,
    CaptureEffect = 8,
};

// A short animated effect by its row in the effect table: a burst, a footprint, a flying gift.
class EffectSprite : public OwnerSpriteBase {
public:
    // From the pool, its middle at `position`; empty without its row or skeleton.
    static RefPtr<EffectSprite> create(int effectId, Vec2 position = {}, bool popIn = false);
    // Plays above all that stands in `parent` and goes back to the pool. None when it is missing.
    static EffectSprite* playOnce(int effectId, Node* parent, Vec2 position, int type = 1);
    void playAnimationByType(int type, float rotation = 0, float scale = 1);
    void setCompleteCallback(std::function<void(EffectSprite*)> callback)
    {
        m_onComplete = std::move(callback);
    }

    void resetState() override;
    void toDestroy() override;

private:
    template <class T, class... Args> friend RefPtr<T> engine::createObject(Args&&... args);
    bool init(const std::string& className, int effectId);

    std::function<void(EffectSprite*)> m_onComplete;
};
