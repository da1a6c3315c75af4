#include "Service/Game/GameService.h"

#include "GameUI/BaseLayer/ChessmanSprite.h"
#include "GameUI/BaseLayer/GridCell.h"
#include "GameUI/SnakeLayer/SnakeGameCell.h"
#include "Service/Game/GameHelper.h"
#include "Service/Game/SoundService.h"
#include "stage/Notifications.h"

#include <algorithm>

static constexpr float stepDuration = 0.15f;
static constexpr float outOfBaseDuration = 0.3f;
static constexpr float stepHeight = 10;

static Action sound(const char* name)
{
    return action::call([name] { SoundService::getInstance()->playEffect(name); });
}

static rules::PawnId idOf(const ChessmanSprite& pawn) { return {pawn.getPlayerNum(), pawn.getCellNum() - 1}; }

static Vec2 positionOf(const GridCell* square) { return square ? square->getGridPosition() : Vec2(); }

ChessmanSprite* GameService::pawnOf(rules::PawnId id) const
{
    const PlayerData* player = getPlayerData(id.player);
    return player ? player->getPlayerCell(id.pawn) : nullptr;
}

bool GameService::keepsLocked() const { return isComputer(m_movePlayerIndex) || (isOnline() && !isMyTurn()); }

// The rules say at once all that the move does. What follows shows it.
void GameService::movePawn(ChessmanSprite* pawn)
{
    closeThrow();
    GameHelper::getInstance()->removeRunTips();
    for (ChessmanSprite* movable : std::exchange(m_movablePawns, {})) {
        movable->playAnimationByType(Idle, keepsLocked());
        if (GridCell* square = movable->getGridCell())
            square->resetPosition();
    }
    rules::Position after = position();
    m_move = rules::move(after, idOf(*pawn), m_curPoint);
    m_movingPawn = pawn;
    m_turn = Turn::Walk;

    beatBack(m_move.beatenAtStart);
    if (GridCell* square = pawn->getGridCell())
        square->removePlayerCell(pawn);
    pawn->setGridCell(nullptr);
    pawn->playAnimationByType(Moving, keepsLocked());
    pawn->setScale(pawn->getOriginScale());
    pawn->setZ(10000);

    std::vector<Action> way;
    addWalk(way);
    if (m_move.flight)
        addFlight(way);
    if (m_move.ride)
        addRide(way);
    way.push_back(action::call([this] {
        land();
        passOn();
    }));
    pawn->run(action::sequence(std::move(way)));
    post("pawn_moves", pawn->getPlayerNum());
}

void GameService::addWalk(std::vector<Action>& way)
{
    const int player = m_move.pawn.player;
    const bool leavesBase = m_movingPawn->getCurIndex() == 0;
    for (const rules::Step step : m_move.walk) {
        way.push_back(sound("yx_Start"));
        way.push_back(action::jumpTo(leavesBase ? outOfBaseDuration : stepDuration,
            positionOf(getPlayerGridCell(player, step - 1)), stepHeight, 1));
        way.push_back(action::call([this, step] {
            addFootprint();
            m_movingPawn->setCurIndex(step);
        }));
    }
    way.push_back(action::call([this] { beatBack(m_move.beaten); }));
}

void GameService::addFlight(std::vector<Action>& way)
{
    const GridCell* end = getPlayerGridCell(m_move.pawn.player, m_move.flight->end - 1);
    way.push_back(action::moveTo(stepDuration / 2, positionOf(getGridByTag(m_move.flight->middle))));
    way.push_back(action::call([this] { beatBack(m_move.flight->beatenInMiddle); }));
    way.push_back(action::moveTo(stepDuration / 2, positionOf(end)));
}

// Along the body of a snake, or up a ladder in jumps.
void GameService::addRide(std::vector<Action>& way)
{
    const Vec2 start = positionOf(getGridByTag(m_move.walk.back())),
               end = positionOf(getGridByTag(m_move.ride));
    const float distance = start.distance(end);
    const std::vector<Vec2>& body = *m_snakeGameCell->getSnakePointListByTag(m_move.ride);
    way.push_back(action::wait(0.2f));
    if (body.empty()) {
        way.push_back(sound("yx_Ladder"));
        way.push_back(action::jumpTo(0.8f * distance / 300, end, 30, std::max(1, int(distance / 80))));
        return;
    }
    std::vector<Vec2> points{start};
    points.insert(points.end(), body.begin(), body.end());
    points.push_back(end);
    way.push_back(sound("yx_Kick"));
    way.push_back(action::spline(distance / 300, std::move(points)));
}

void GameService::addFootprint()
{
    const PlayerData* player = getPlayerData(m_move.pawn.player);
    if (GridCell* left = getPlayerGridCell(m_move.pawn.player, m_movingPawn->getCurIndex() - 1);
        left && isLudo())
        left->playBgJumpArmature(player->getColorIndex());
}
