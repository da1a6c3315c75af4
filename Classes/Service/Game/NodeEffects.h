#pragma once

#include "LibZelkor/Engine.h"
#include "draw/Particles.h"
#include "draw/ProgressNode.h"
#include "stage/Node.h"

// Small looks that many screens share.
class NodeEffects {
public:
    static void setNodeToGray(Node* node, bool normal); // true: in its own colours
    static void runFloatAction(Node* node); // up and down for ever
    static void resetParticles(Particles* particles);
    // A progress bar in the place of a sprite from a layout; it grows from the left unless told otherwise.
    static RefPtr<ProgressNode> createProgressTimerWithLayoutSprite(Sprite* sprite,
        ProgressNode::Kind kind = ProgressNode::Kind::Bar, Vec2 midpoint = {0, 0},
        Vec2 barChangeRate = {1, 0}, float percentage = 0);
};
