#include "GameUI/Main/EventLight.h"

#include "GameUI/BaseLayer/EffectSprite.h"

static constexpr int lightTag = 9001;

void eventLight::show(Node* button, float scale)
{
    hide(button);
    const auto light =
        EffectSprite::create(EventEffect, {button->size().width / 2, button->size().height / 2});
    if (!light)
        return;
    light->playAnimationByType(1);
    light->setScale(scale);
    button->addChild(light, -1, lightTag);
}

void eventLight::hide(Node* button)
{
    if (auto* light = button->child<EffectSprite>(lightTag))
        light->toDestroy();
}
