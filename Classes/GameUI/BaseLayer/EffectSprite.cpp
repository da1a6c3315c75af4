/*
 * Makes short animated effects, reusing them through the pool. create returns one that is reset
 * and placed but not yet playing; the caller adds it to a parent and starts it with
 * playAnimationByType. playOnce does all of this and lets the effect put itself away when its
 * animation completes. resetState clears the complete callback, so it has to be set after create.
 */
#include "GameUI/BaseLayer/EffectSprite.h"

#include "Data/CommonDao.h"
#include "LibZelkor/Factory/MyPoolManager.h"

RefPtr<EffectSprite> EffectSprite::create(int effectId, Vec2 position, bool popIn)
{
    const std::string className = "EffectSprite_" + std::to_string(effectId);
    auto effect = MyPoolManager::getInstance()->getObjecForPool<EffectSprite>(className);
    if (!effect)
        effect = createObject<EffectSprite>(className, effectId);
    if (!effect)
        return {};
    effect->resetState();
    effect->setPosition(position);
    if (popIn) {
        // Grows from nothing to full size in a tenth of a second.
        effect->setScale(0);
        effect->run(action::scaleTo(0.1f, 1));
    }
    return effect;
}

EffectSprite* EffectSprite::playOnce(int effectId, Node* parent, Vec2 position, int type)
{
    const auto effect = create(effectId, position);
    if (!effect)
        return nullptr;
    parent->addChild(effect, 1000);
    // Set before the animation starts. The pointer returned below is good only until this callback
    // has run.
    effect->setCompleteCallback([](EffectSprite* played) { played->toDestroy(); });
    effect->playAnimationByType(type);
    return effect;
}

bool EffectSprite::init(const std::string& className, int effectId)
{
    const EffectInfo* info = CommonDao::getInstance()->getEffectInfo(effectId);
    // The gift's skeletons lie in a folder of their own.
    const char* folder = effectId == GiftEffect ? "armature/emoji/" : "armature/effect/";
    if (!info || !OwnerSpriteBase::init(className, effectId, folder + info->getAnimationName()))
        return false;
    setSize({});
    getArmatureDisplay()->onEvent(
        "complete", [this](AnimationEvent event, Armature*, const std::string&, const std::string&) {
            // A copy, because the callback of playOnce calls toDestroy, which clears m_onComplete
            // during the call.
            const auto onComplete = m_onComplete;
            if (event == AnimationEvent::Complete && onComplete)
                onComplete(this);
        });
    return true;
}

void EffectSprite::resetState()
{
    OwnerSpriteBase::resetState();
    m_onComplete = {};
}

void EffectSprite::toDestroy()
{
    m_onComplete = {};
    OwnerSpriteBase::toDestroy();
}

void EffectSprite::playAnimationByType(int type, float rotation, float scale)
{
    // Turn and scale go to the figure inside, so they do not disturb the sprite's own pop-in
    // scale. Both are set on each call, so the defaults undo earlier values.
    playAnimation("wait_" + std::to_string(type));
    getArmatureDisplay()->setRotation(rotation);
    getArmatureDisplay()->setScale(scale);
}
