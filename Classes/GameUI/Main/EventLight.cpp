/*
 * Lets the lights of the home screen shine one after the other in a loop of 15 seconds, three
 * marches long. A light hangs behind its button and is found again by its tag.
 */
#include "GameUI/Main/EventLight.h"

#include "GameUI/BaseLayer/EffectSprite.h"

void eventLight::takeTurns(Node* light, Turn turn)
{
    constexpr float cardsNod = 1.2f, fade = 0.3f, shines = 2.9f, round = 3 * march;
    constexpr int takingTurns = 1;
    // Friends begins at 1.2 seconds, Menu at 6.2, Event at 11.2. The last wait fills up the 15
    // seconds; for Event 0.3 are left.
    const float before = cardsNod + march * float(turn);
    light->stopAction(takingTurns); // the screen may come back
    light->setOpacity(0);
    light->run(
        action::forever(action::sequence(action::wait(before), action::fadeIn(fade), action::wait(shines),
            action::fadeOut(fade), action::wait(round - before - shines - 2 * fade))),
        takingTurns);
}

void eventLight::show(Node* button, Turn turn, float scale)
{
    constexpr float aMoment = 0.5f; // the screen is seen before anything on it shines
    button->once("eventLight", aMoment, [button, turn, scale] {
        constexpr int lightTag = 9001, behindTheFace = -10;
        // A ring that already hangs here only starts its turns afresh, so none is added twice.
        if (Node* known = button->child(lightTag))
            return takeTurns(known, turn);
        const auto light =
            EffectSprite::create(EventEffect, {button->size().width / 2, button->size().height / 2});
        if (!light)
            return;
        light->playAnimationByType(1);
        light->setScale(scale);
        button->addChild(light, behindTheFace, lightTag);
        takeTurns(light.get(), turn);
    });
}
