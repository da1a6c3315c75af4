/*
 * Builds an animated figure when the layout is loaded, and loops one of its animations at a time.
 * The poses differ just in the status number handed to play, which also reads the tag; the tag
 * must therefore be set before layoutLoaded runs.
 */
#include "GameUI/Main/ToyPawn.h"

#include "LibZelkor/Factory/LayoutLayerLoader.h"
#include "LibZelkor/Factory/LoadingResHelper.h"
#include "LibZelkor/Factory/SpriteFactory.h"

static const LayoutLayerLoader<ToyPawn> loader{"ToyPawn"};

void ToyPawn::layoutLoaded()
{
    constexpr float middle = 37; // above its foot
    // The atlas comes first, as the figure is built from it.
    LoadingResHelper::getInstance()->loadBonesAtlasData("armature/chessman/qizi");
    m_figure = SpriteFactory::getInstance()->buildArmature("qizi");
    if (!m_figure)
        return;
    m_figure->setPosition(0, middle);
    addChild(m_figure);
    look();
}

void ToyPawn::onEnter()
{
    Node::onEnter();
    SpriteFactory::getInstance()->addArmatureToUIClock(m_figure);
}

void ToyPawn::look() { play(3); }
void ToyPawn::lookUp() { play(17); }
void ToyPawn::cheer() { play(8); }

void ToyPawn::play(int status)
{
    constexpr int forEver = 0;
    // Tags count from 0 and the animations from 1: tag 2 cheering plays "wait_3_8".
    if (m_figure)
        m_figure->play("wait_" + std::to_string(tag() + 1) + "_" + std::to_string(status), forEver);
}
