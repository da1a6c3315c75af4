#include "GameUI/Main/EventLight.h"

#include "GameUI/BaseLayer/EffectSprite.h"

void eventLight::show(Node* button, float scale)
{
    constexpr float aMoment = 0.5f; // the screen is seen before anything on it shines
    button->once("eventLight", aMoment, [button, scale] {
        constexpr int lightTag = 9001, behindTheFace = -10;
        const auto light =
            EffectSprite::create(EventEffect, {button->size().width / 2, button->size().height / 2});
        if (!light || button->child(lightTag))
            return;
        light->playAnimationByType(1);
        light->setScale(scale);
        button->addChild(light, behindTheFace, lightTag);
    });
}
