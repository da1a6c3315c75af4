/*
 * Leads a turn from the moment a player may throw until the dice rolls. setThrowEnable or aiThrow
 * notes the player in m_turnPlayer and uncovers the seat; onStart then gets a point from the game
 * and throwDice uses it. Offline the dice rolls at once, while online the point goes to the server
 * and the dice shakes until playerThrow brings the answer. turnEnd puts covers, buttons and dice
 * back to rest, and uncover calls it before it shows the next seat.
 */
#include "GameUI/BaseLayer/GameLayer.h"

#include "Data/Messages.h"
#include "Data/Texts.h"
#include "Data/ThrowValue.h"
#include "GameUI/BaseLayer/ChessmanSprite.h"
#include "GameUI/BaseLayer/EffectSprite.h"
#include "GameUI/FlyLayer/FlyGameCell.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "Service/Game/GameService.h"
#include "Service/Game/GuideService.h"
#include "Service/Game/UserDao.h"
#include "base/Log.h"
#include "controls/Button.h"

static constexpr float timeOfComputer = 0.5f;

static GameService& game() { return *GameService::getInstance(); }

void GameLayer::observeTurns()
{
    observe(this, messages::throwEnable, &GameLayer::setThrowEnable);
    observe(this, messages::aiThrow, &GameLayer::aiThrow);
    observe(this, messages::playerOutLine, &GameLayer::offLine);
    observe(this, messages::playerThrow, &GameLayer::playerThrow);
}

Button* GameLayer::throwButton(int seat) const
{
    // Seats 5 and 6 share the fourth button, as min(6, 4) - 1 is 3.
    return isDuel() ? m_publicThrowButton : m_throwButtons[std::size_t(std::min(seat, 4) - 1)];
}

DiceCell* GameLayer::dice(int seat) const
{
    if (m_playerCount > 4)
        return game().getFlyGameCell()->getPublicDice();
    return isDuel() ? m_publicDice : m_dice[std::size_t(std::min(seat, 4) - 1)];
}

// The user's, which is the moon at home. On the large boards it lies in the middle.
Node* GameLayer::travellingDice() { return m_playerCount > 4 ? nullptr : dice(OwnDirection); }

// Towards the head of the seat's player; players around one device look at their dice from their own side.
float GameLayer::arrowAngle(int seat) const
{
    if (isDuel())
        return seat == 1 ? 270 : 90;
    // Seat 3 shows the difference: 90 around one device, 270 elsewhere.
    const bool isRight = m_gameMode == PassAndPlay ? seat == 1 || seat == 3 : seat <= 2;
    return isRight ? 90 : 270;
}

void GameLayer::setThrowEnable(int playerNum)
{
    if (game().isComputer(playerNum))
        return aiThrow(playerNum);
    // Noted first, since onStart, throwDice and testPoint know the thrower only from this field.
    m_turnPlayer = playerNum;
    const PlayerData* player = game().getPlayerData(playerNum);
    if (!player)
        return;
    const int seat = player->getDirection();
    uncover(seat);
    // While another player has the turn, the seat is uncovered but the dice stays locked.
    if (m_gameMode != PassAndPlay && !game().isMyTurn())
        return;
    if (m_playerCount > 4)
        return game().getFlyGameCell()->throwEnable(seat);
    throwButton(seat)->setEnabled(true);
    dice(seat)->playTimeLine(EM_DICE_CELL_TIMELINE::RollableShared, 0, arrowAngle(seat));
}

// The seat whose turn it is stands out from the others.
void GameLayer::uncover(int seat)
{
    // Must come first: it covers every seat again, this one included.
    turnEnd();
    // Both players of a duel share one dice, so it takes on the colour of the one to throw.
    if (isDuel())
        if (const PlayerData* player = playerAt(seat))
            m_publicDice->setDiceColor(player->getColorIndex());
    at(m_panelCovers, seat)->setVisible(false);
    at(m_headCovers, seat)->setVisible(false);
    if (FlyGameCell* board = game().getFlyGameCell())
        board->playRunAction(seat);
}

void GameLayer::aiThrow(int playerNum)
{
    m_turnPlayer = playerNum;
    if (const PlayerData* player = game().getPlayerData(playerNum)) {
        uncover(player->getDirection());
        dice(player->getDirection())->playTimeLine(EM_DICE_CELL_TIMELINE::Shaken);
    }
    // The dice is left shaking in these cases, since the half second below must not decide when it
    // falls.
    if (isTutorialThrow() || GMConfigData::getIntForKey("isDebugAIPoint"))
        return;
    once("aiThrow", timeOfComputer, [this] { onStart(); });
}

// The first lesson decides itself when the computer throws.
bool GameLayer::isTutorialThrow() const
{
    return m_gameType == Ludo && m_gameMode == AgainstComputer && !game().isQuick()
        && GuideService::getInstance()->isGuide();
}

void GameLayer::onStart()
{
    // A 0 asks for no particular number, where testPoint names one; a 0 in return means that no
    // throw takes place.
    const int point = game().throwPoint(0);
    if (!point)
        return;
    if (m_turnPlayer == 1)
        game().setThrowCountAdd(1);
    throwDice(point);
}

void GameLayer::throwDice(int point)
{
    const PlayerData* player = game().getPlayerData(m_turnPlayer);
    if (!player)
        return;
    if (!isOnline())
        return diceRun(player->getDirection(), point, false);
    // The server throws for the user during auto-play, so nothing is sent.
    if (m_isAutoPlaying)
        return;
    // Locks the auto-play switch until playerThrow has rolled this throw; the disabled button
    // keeps the same turn from being thrown twice.
    m_canAutoPlay = false;
    throwButton(player->getDirection())->setEnabled(false);
    dice(player->getDirection())->playTimeLine(EM_DICE_CELL_TIMELINE::Shaken);
    UserDao::getInstance()->netThrow(point); // the server tells everyone
}

void GameLayer::diceRun(int seat, int point, bool hideCover)
{
    // Uncovering calls turnEnd, which lays the dice to rest, so it has to happen before the
    // rolling starts.
    if (hideCover)
        uncover(seat);
    throwButton(seat)->setEnabled(false);
    dice(seat)->playTimeLine(EM_DICE_CELL_TIMELINE::Rolling, point);
}

void GameLayer::turnEnd()
{
    for (std::size_t panel = 0; panel < m_panelCovers.size(); ++panel) {
        m_panelCovers[panel]->setVisible(true);
        m_headCovers[panel]->setVisible(true);
    }
    m_publicThrowButton->setEnabled(false);
    m_publicDice->playTimeLine(EM_DICE_CELL_TIMELINE::Rollable);
    for (std::size_t seat = 0; seat < m_dice.size(); ++seat) {
        m_throwButtons[seat]->setEnabled(false);
        m_dice[seat]->playTimeLine(EM_DICE_CELL_TIMELINE::Rollable);
    }
    if (FlyGameCell* board = game().getFlyGameCell())
        board->setThrowEnableFalse();
}

void GameLayer::playerThrow(const ThrowValue& value)
{
    // A throw that arrives after the end must not change the point or move the dice.
    if (game().getIsEnd())
        return;
    const PlayerData* player = game().getPlayerData(value.getPlayerNum());
    if (!player || value.getPoint() < 1 || value.getPoint() > 6)
        return logFault("The server reports a throw that nobody can have made");
    game().setCurPoint(value.getPoint());
    diceRun(player->getDirection(), value.getPoint(), false);
    if (player->getDirection() == OwnDirection)
        delayCanAutoPlay(1.5f);
}

void GameLayer::offLine(int playerNum)
{
    const PlayerData* player = game().getPlayerData(playerNum);
    FlyGameCell* board = game().getFlyGameCell();
    if (player && board) {
        board->showOutLineSign(player->getDirection());
        m_controllers[std::size_t(player->getDirection() - 1)]->setVisible(false);
    }
    const PlayerData* user = game().getMyPlayerData();
    if (!user)
        return;
    // If it is the user who dropped out, the whole game is left with a notice; another player is
    // just taken off, and the number of players is checked after that.
    if (player == user) {
        game().leaveWithNotice(Texts::youAreOffline);
    } else {
        game().removePlayer(playerNum, true);
        game().checkNetPlayerNum();
    }
}

void GameLayer::testPoint(int point)
{
    if (game().getMaxPlayerCount() > 4)
        return game().getFlyGameCell()->customThrow(point);
    // uncover disables the button in a computer's turn, so there a named number counts only under
    // the debug setting.
    const PlayerData* player = game().getPlayerData(m_turnPlayer);
    if (!player
        || (!throwButton(player->getDirection())->isEnabled()
            && !GMConfigData::getIntForKey("isDebugAIPoint")))
        return;
    if (game().throwPoint(point))
        throwDice(point);
}

void GameLayer::showGoalAction(ChessmanSprite* pawn)
{
    // The pawn's position is its corner, so half its size is added to centre the burst, which lies
    // beneath the pawns.
    const Vec2 middle{ChessmanSprite::size.width / 2, ChessmanSprite::size.height / 2};
    if (auto* burst = EffectSprite::playOnce(PawnHomeEffect, pawn->parent(), pawn->position() + middle))
        burst->setZ(ChessmanSprite::belowAll);
}
