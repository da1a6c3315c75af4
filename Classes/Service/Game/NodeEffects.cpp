/*
 * Gives nodes small shared effects: grey colouring, floating, restarted particles, and a progress
 * bar that takes over a layout sprite's place. The first three accept a null node and do nothing
 * then; the progress bar needs a real sprite.
 */
#include "Service/Game/NodeEffects.h"

void NodeEffects::setNodeToGray(Node* node, bool normal)
{
    if (node)
        node->setGray(!normal);
}

void NodeEffects::runFloatAction(Node* node)
{
    constexpr int floating = 1000;
    // The number marks the running action, so a second call does not stack another one on top.
    if (!node || node->isRunning(floating))
        return;
    auto step = [](float way, const char* ease) { return action::moveBy(0.5f, {0, way}).eased(ease); };
    // The moves 10, -10, -10 and 10 add up to zero, so the node does not drift. One round takes 4
    // * 0.5 = 2 seconds.
    node->run(action::forever(action::sequence(
                  step(10, "sineOut"), step(-10, "sineIn"), step(-10, "sineOut"), step(10, "sineIn"))),
        floating);
}

void NodeEffects::resetParticles(Particles* particles)
{
    if (particles && particles->parent())
        particles->restart();
}

RefPtr<ProgressNode> NodeEffects::createProgressTimerWithLayoutSprite(
    Sprite* sprite, ProgressNode::Kind kind, Vec2 midpoint, Vec2 barChangeRate, float percentage)
{
    auto bar = ProgressNode::create(sprite);
    bar->setKind(kind);
    bar->setMidpoint(midpoint);
    bar->setChangeRate(barChangeRate);
    bar->setPercent(percentage);
    bar->setPosition(sprite->position());
    bar->setAnchor(sprite->anchor());
    bar->setScale(sprite->scaleX(), sprite->scaleY());
    // The parent is held here because the sprite no longer has one after its removal.
    if (const RefPtr<Node> parent = sprite->parent()) { // none: the layout lacks it
        sprite->removeFromParent();
        parent->addChild(bar, sprite->z());
    }
    return bar;
}
