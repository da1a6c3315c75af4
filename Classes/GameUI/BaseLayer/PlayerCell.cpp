/*
 * Ties a pawn node to the cell that draws it and lets a player choose it. playTimeLine selects the
 * animation by game and state and switches the button to match; a press locks the button and hands
 * the parent pawn to the callback.
 */
#include "GameUI/BaseLayer/PlayerCell.h"

#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/GameService.h"
#include "draw/Sprite.h"

#include <array>

void PlayerBase::initWithData(int localOrder, int cellNum, PlayerCell* cell, int playerNum)
{
    setOwner(localOrder, cellNum, playerNum);
    m_playerCell = cell;
}

void PlayerBase::back(bool toNextPlayer)
{
    setCurIndex(0);
    setGridCell(nullptr);
    m_isToNextPlayer = toNextPlayer;
}

void PlayerCell::bind(LayoutBinder& layout)
{
    layout.member("selectControl", m_selectButton);
    layout.member("playerPawnIconSprite", m_icon);
    layout.member("playerPawnIconLightSprite", m_lightIcon);
    layout.click("onSelect", &PlayerCell::onSelect, BNTStauts::Keep);
    layout.call("cbStartFrame", &PlayerCell::setPawnIconSprite);
}

void PlayerCell::initWithData(int colorIndex, OnSelect onSelect)
{
    // Stored because the layout can ask for the icons again through cbStartFrame.
    m_colorIndex = colorIndex;
    m_onSelect = std::move(onSelect);
    setPawnIconSprite();
}

void PlayerCell::setPawnIconSprite()
{
    for (Sprite* icon : {m_icon, m_lightIcon})
        icon->setFrame(StringUtil::getGString("LudoPawn_%d.png", m_colorIndex));
}

void PlayerCell::onSelect()
{
    if (!m_onSelect)
        return;
    // Locked before the callback, so a second press cannot choose the pawn twice, and a callback
    // that makes it movable again has the last word.
    m_selectButton->setEnabled(false);
    m_onSelect(dynamic_cast<PlayerBase*>(parent()));
}

void PlayerCell::playTimeLine(EM_PLAYER_CELL_TIMELINE state, bool keepDisabled)
{
    // Indexed by the enum's value, so both lists must keep its order: Moving is 2 and gives the
    // third entry.
    static constexpr std::array ludo{
        "TlLudoLocalNormal", "TlLudoLocalMovable", "TlLudoLocalMove", "TlLudoEnemyHitable"};
    static constexpr std::array snakes{
        "TlSnakeNormal", "TlSnakeMovable", "TlSnakeMove", "TlLudoEnemyHitable"};
    playTimeline((GameService::getInstance()->isLudo() ? ludo : snakes)[std::size_t(state)]);
    // Hitable leaves the button as it was, and so does Movable with keepDisabled.
    if (state == EM_PLAYER_CELL_TIMELINE::Movable && !keepDisabled)
        m_selectButton->setEnabled(true);
    else if (state == EM_PLAYER_CELL_TIMELINE::Normal || state == EM_PLAYER_CELL_TIMELINE::Moving)
        m_selectButton->setEnabled(false);
}
