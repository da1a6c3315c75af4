/*
 * Fills a ribbon with a player's name, path and pawn in the player's colour, and places it near a
 * given point of the stage.
 */
#include "GameUI/BaseLayer/HomeUnlockDialog.h"

#include "LibZelkor/Util/StringUtil.h"
#include "draw/Sprite.h"
#include "text/Label.h"

#include <algorithm>

void HomeUnlockDialog::onCreated(const std::string& name, int colorIndex, Vec2 place)
{
    m_name->setText(name);
    const std::string path = StringUtil::getGString("PathToHome_%d.png", colorIndex);
    m_leftPath->setFrame(path);
    m_rightPath->setFrame(path);
    m_pawn->setFrame(StringUtil::getGString("LudoPawn_%d.png", colorIndex));
    constexpr float margin = 184; // half of its width, and a little
    // On a dialog 720 wide, x stays between 184 and 536, so a base near the side cannot push the
    // ribbon out of view; y is used as given.
    child(panelTag)->setPosition(std::clamp(place.x, margin, size().width - margin), place.y);
}

void HomeUnlockDialog::onEnter()
{
    LayoutDialog::onEnter();
    setSwallow(false);
}

void HomeUnlockDialog::bind(LayoutBinder& layout)
{
    layout.member("playerNameLabel", m_name);
    layout.member("playerPathLeftSprite", m_leftPath);
    layout.member("playerPathRightSprite", m_rightPath);
    layout.member("playerPawnSprite", m_pawn);
}
