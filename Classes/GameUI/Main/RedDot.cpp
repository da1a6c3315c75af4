/*
 * Shows a red dot at once, but lets one that goes leave a copy behind. The copy looks five times a
 * second whether a view is still open, and bursts into sparks when none is.
 */
#include "GameUI/Main/RedDot.h"

#include "GameUI/Main/Sparks.h"
#include "Service/Game/SceneManager.h"
#include "draw/Sprite.h"

static constexpr int lastLookTag = 7301;

static void pop(Node& dot)
{
    constexpr float swelling = 0.05f, going = 0.1f;
    const float size = dot.scale();
    // Stops the repeated look, which would otherwise start the pop again every 0.2 seconds.
    dot.cancel("pop");
    dot.run(action::sequence(
        action::scaleTo(swelling, size * 1.3f), action::scaleTo(going, size * 0.2f), action::removeSelf()));
    // At the height of the swelling, while the dot still has a parent: it removes itself 0.1
    // seconds later. Eight sparks 45 degrees apart make a full circle.
    dot.once("sparks", swelling, [&dot] {
        Sparks{.radius = 18, .color = Sparks::coral, .count = 8, .first = 10, .gap = 45, .size = 0.5f}.fly(
            dot.parent(), dot.position());
    });
}

void redDot::show(Node* dot, bool isRed)
{
    constexpr float daybreak = 0.2f; // after the last dialog
    // Must be read before setVisible, which would make every dot that goes look hidden already.
    const bool goes = dot->isShown() && !isRed;
    dot->setVisible(isRed);
    Node* place = dot->parent();
    // A dot that is red again takes away the copy still waiting to pop in its place.
    if (isRed && place)
        place->removeChildByTag(lastLookTag);
    const auto lastLook = goes ? Sprite::create("Dot.png") : nullptr;
    if (!lastLook)
        return;
    lastLook->setPosition(dot->position());
    lastLook->setScale(dot->scaleX(), dot->scaleY());
    place->addChild(lastLook, dot->z(), lastLookTag);
    lastLook->every("pop", daybreak, [seen = lastLook.get()](float) {
        if (!SceneManager::getInstance()->isHaveViewData())
            pop(*seen);
    });
}
