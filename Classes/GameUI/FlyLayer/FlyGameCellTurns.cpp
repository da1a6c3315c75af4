/*
 * Runs the closed homes of quick games and the shared dice. A closed home shows a button that
 * opens the rules, until canEntry hides it and announces the open way. For the dice, throwEnable
 * unlocks the button, a press or customThrow asks the game for a throw, and roll locks the button
 * again and plays the result.
 */
#include "GameUI/FlyLayer/FlyGameCell.h"

#include "GameUI/BaseLayer/HomeUnlockDialog.h"
#include "LibZelkor/Util/UtilMath.h"
#include "Service/Game/GameService.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "controls/Button.h"

static GameService& game() { return *GameService::getInstance(); }

// Switches both together, so a hidden button cannot be pressed; null stands for a seat the board
// lacks.
static void allow(Button* button, bool show)
{
    if (!button)
        return;
    button->setEnabled(show);
    button->setVisible(show);
}

void FlyGameCell::initEntry()
{
    // Hides them first, so seats without an active player, and whole games that are not quick, end
    // up without the button.
    hideUi();
    for (const auto& [number, player] : game().getPlayerDataList())
        if (game().isQuick() && player->getIsActivity())
            initEntryUI(player->getDirection(), player->getIsBeatPlayer());
}

void FlyGameCell::initEntryUI(int seat, bool open) { allow(m_closedHomes[std::size_t(seat - 1)], !open); }

void FlyGameCell::canEntry(int seat, const std::string& name, int colorIndex)
{
    // A board without this seat's button gets no ribbon either.
    if (!m_closedHomes[std::size_t(seat - 1)])
        return;
    initEntryUI(seat, true);
    const Node& base = *getBase(seat);
    // Picks the base's edge away from the middle of the board: a base 300 by 300 gives the local
    // point 150, 0 in the lower half and 150, 300 in the upper, which is then turned into stage
    // coordinates.
    const bool isLow = base.position().y < size().height / 2;
    SceneManager::open<HomeUnlockDialog>(
        name, colorIndex, base.toStage({base.size().width / 2, isLow ? 0 : base.size().height}));
}

void FlyGameCell::hideUi()
{
    for (Button* button : m_closedHomes)
        allow(button, false);
}

void FlyGameCell::onNoEntryInfo() { screens::quickRules(ClosedHome); }

void FlyGameCell::throwEnable(int seat)
{
    if (!m_throwButton)
        return;
    m_throwButton->setEnabled(true);
    // The difference gives a true direction only if the base and the button's parent are placed in
    // the same space.
    const Vec2 way = m_bases[std::size_t(seat - 1)]->position() - m_throwButton->parent()->position();
    const float upwards = 90; // the arrow's own way, from the x axis
    m_publicDice->playTimeLine(
        EM_DICE_CELL_TIMELINE::RollableShared, 0, UtilMath::getAngleByVec(way) + upwards);
}

void FlyGameCell::setThrowEnableFalse()
{
    if (!m_throwButton)
        return;
    m_throwButton->setEnabled(false);
    m_publicDice->playTimeLine(EM_DICE_CELL_TIMELINE::Rollable);
}

void FlyGameCell::onStart()
{
    // A result of 0 means there is nothing to roll, so the button stays enabled.
    const int point = game().throwPoint(0);
    if (!point)
        return;
    roll(point);
    if (game().getCurPlayerIndex() == 1)
        game().setThrowCountAdd(1);
}

void FlyGameCell::customThrow(int point)
{
    // The button is checked before throwPoint, so a call while it is locked does not reach the
    // game.
    if (m_throwButton && m_throwButton->isEnabled() && game().throwPoint(point))
        roll(point);
}

void FlyGameCell::roll(int point)
{
    m_throwButton->setEnabled(false);
    m_publicDice->playTimeLine(EM_DICE_CELL_TIMELINE::Rolling, point);
}
