/*
 * Plays one move that the rules have already decided, as a chain of timed actions on a single
 * pawn. move() stores it in m_move, lifts the pawn off its square and queues the walk, then a
 * flight or ride if there is one, then land(). The queued calls read m_move and m_walker only when
 * they run, so both must stay unchanged until the landing. Two callbacks carry the game on:
 * m_landed at the landing, m_still once the captured pawns are back in their bases too.
 */
#include "GameUI/BaseLayer/GameTable.h"

#include "GameUI/BaseLayer/GridCell.h"
#include "GameUI/SnakeLayer/SnakeGameCell.h"
#include "Service/Game/GameHelper.h"
#include "Service/Game/GameService.h"
#include "Service/Game/SoundService.h"

static constexpr float stepDuration = 0.15f;
static constexpr float outOfBaseDuration = 0.3f;
static constexpr float stepHeight = 10;

static GameService& game() { return *GameService::getInstance(); }

static Action sound(const char* name)
{
    return action::call([name] { SoundService::getInstance()->playEffect(name); });
}

static Vec2 placeOn(const GridCell* square) { return square ? square->getGridPosition() : Vec2(); }

// The rules have said at once all that the move does. This shows it.
void GameTable::move(const rules::Move& move, Then landed, Then still)
{
    m_move = move;
    m_landed = std::move(landed);
    m_still = std::move(still);
    GameHelper::getInstance()->removeRunTips();
    // choose() brought these pawns to full size; laying out their squares again shrinks them back
    // into their piles.
    for (ChessmanSprite* movable : std::exchange(m_movable, {})) {
        movable->playAnimationByType(Idle, true);
        if (GridCell* square = movable->getGridCell())
            square->resetPosition();
    }
    beatBack(m_move.beatenAtStart);
    m_walker = pawnOf(m_move.pawn);
    liftOff(m_walker);
    m_walker->playAnimationByType(m_move.allBeaten().empty() ? Moving : Charging);
    // Above the standing pawns, whose squares give them 9000 less their y.
    m_walker->setZ(10000);
    awaitBlow();

    std::vector<Action> way;
    addWalk(way);
    if (m_move.flight)
        addFlight(way);
    if (m_move.ride)
        addRide(way);
    way.push_back(action::call([this] { land(); }));
    m_walker->run(action::sequence(std::move(way)));
}

void GameTable::addWalk(std::vector<Action>& way)
{
    const int player = m_move.pawn.player;
    // Read while the way is being built, so it holds for the whole walk: from the base, each hop
    // takes 0.3 s instead of 0.15 s.
    const bool leavesBase = m_walker->getCurIndex() == 0;
    for (const rules::Step step : m_move.walk) {
        if (m_move.hasFinished && step == m_move.walk.back())
            way.push_back(action::call([this] { celebrate(*game().getPlayerData(m_move.pawn.player)); }));
        way.push_back(sound("yx_Start"));
        way.push_back(action::jumpTo(leavesBase ? outOfBaseDuration : stepDuration,
            placeOn(game().getPlayerGridCell(player, step - 1)), stepHeight, 1));
        // The footprint comes first: it belongs to the square being left, which is found through
        // the index that the next call overwrites.
        way.push_back(action::call([this, step] {
            addFootprint();
            m_walker->setCurIndex(step);
        }));
    }
    way.push_back(action::call([this] { beatBack(m_move.beaten); }));
}

// Both halves together last as long as one hop, 0.15 s. The middle is given as a square's number,
// the end as a step on the player's own way, hence the two lookups.
void GameTable::addFlight(std::vector<Action>& way)
{
    const GridCell* end = game().getPlayerGridCell(m_move.pawn.player, m_move.flight->end - 1);
    way.push_back(action::moveTo(stepDuration / 2, placeOn(square(m_move.flight->middle))));
    way.push_back(action::call([this] { beatBack(m_move.flight->beatenInMiddle); }));
    way.push_back(action::moveTo(stepDuration / 2, placeOn(end)));
}

// Along the body of a snake, or up a ladder in jumps.
void GameTable::addRide(std::vector<Action>& way)
{
    const Vec2 start = placeOn(square(m_move.walk.back())), end = placeOn(square(m_move.ride));
    const float distance = start.distance(end);
    const std::vector<Vec2>& body = *m_snakeMap->getSnakePointListByTag(m_move.ride);
    if (!body.empty())
        way.push_back(action::call([this] { biteWalker(); }));
    way.push_back(sound(body.empty() ? "yx_Ladder" : "yx_Kick"));
    way.push_back(action::wait(0.2f));
    if (body.empty()) {
        // A ladder 400 long takes about 1.07 s in 5 jumps; one shorter than 80 still gets a single
        // jump.
        way.push_back(action::jumpTo(0.8f * distance / 300, end, 30, std::max(1, int(distance / 80))));
        return;
    }
    std::vector<Vec2> points{start};
    points.insert(points.end(), body.begin(), body.end());
    points.push_back(end);
    way.push_back(action::spline(distance / 300, std::move(points)));
}

void GameTable::addFootprint()
{
    const PlayerData* player = game().getPlayerData(m_move.pawn.player);
    if (GridCell* left = game().getPlayerGridCell(m_move.pawn.player, m_walker->getCurIndex() - 1);
        left && m_ludoBoard)
        left->playBgJumpArmature(player->getColorIndex());
}

void GameTable::land()
{
    // While m_walker is set, rest() refuses to go on, so it is emptied here; the local reference
    // keeps the pawn for the lines below.
    const RefPtr<ChessmanSprite> pawn = std::exchange(m_walker, nullptr);
    // Catches those not hit along the way, such as pawns at a flight's end. Those sent back
    // earlier have index 0 and are passed over.
    beatBack(m_move.allBeaten());
    pawn->playAnimationByType(moodAfterMove());
    putOnSquare(pawn, m_move.end());
    if (m_move.isHome) {
        SoundService::getInstance()->playEffect("yx_Final");
        m_layer->showGoalAction(pawn);
    } else if (m_ludoBoard && pawn->getGridCell() && pawn->getGridCell()->getIsProtect()) {
        SoundService::getInstance()->playEffect("yx_Safety");
    }
    if (m_move.hasFinished)
        clearBoard(*game().getPlayerData(m_move.pawn.player));
    if (const Then landed = std::exchange(m_landed, nullptr))
        landed();
    m_layer->showGuide();
    explainClosedHome(*pawn);
    rest();
}

// Quick games end with the first pawn; the others run home and are glad.
void GameTable::clearBoard(PlayerData& player)
{
    // The pawn that has just come home is marked as over by putOnSquare() and stays. The others
    // join m_returning, so m_still waits for them.
    for (int i = 0; i < player.getPlayerCellNum(); ++i)
        if (ChessmanSprite* pawn = player.getPlayerCell(i); !pawn->getIsOver() && pawn->getCurIndex() > 0)
            walkBack(pawn, Cheering);
}

// A new player's pawn comes near a home column that is still closed.
void GameTable::explainClosedHome(const ChessmanSprite& pawn)
{
    // With the last ring step at 50, the hint comes on steps 46 to 50.
    const rules::Step last = game().position().board.lastOnRing(), step = pawn.getCurIndex();
    if (game().getGameMode() == AgainstComputer && pawn.getPlayerNum() == 1 && step <= last && step > last - 5
        && game().position().isHomeClosed(1))
        GameHelper::getInstance()->explainQuickRules();
}
