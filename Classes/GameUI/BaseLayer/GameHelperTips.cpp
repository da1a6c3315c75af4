/*
 * Shows a player which rivals the thrown point can capture and the ways there, and sizes the
 * pawns' touch areas. addRunTips tries each pawn's move on a copy of the game's position, marks
 * the beaten rivals and lays arrows along the walk. What it shows is kept in two lists shared by
 * these functions, until removeRunTips takes it all back.
 */
#include "Service/Game/GameHelper.h"

#include "GameUI/BaseLayer/ChessmanSprite.h"
#include "GameUI/BaseLayer/EffectSprite.h"
#include "GameUI/BaseLayer/GridCell.h"
#include "GameUI/FlyLayer/FlyGameCell.h"
#include "LibZelkor/Util/UtilMath.h"
#include "Service/Game/GameService.h"

#include <algorithm>

// What GameHelper shows on the board.
static std::vector<RefPtr<ChessmanSprite>> s_rivals; // that can be captured
// These references keep the arrows alive until removeRunTips returns them to the pool.
static std::vector<RefPtr<EffectSprite>> s_arrows; // the ways to them

static GameService& game() { return *GameService::getInstance(); }

// On each square before the last, pointing to the next.
static void addArrows(const std::vector<int>& squares)
{
    const PlayerData* user = game().getMyPlayerData();
    FlyGameCell* board = game().getFlyGameCell();
    // Three squares give two arrows, and one square or none gives no arrow. Adding to i, not
    // subtracting from size(), keeps an empty list from wrapping round.
    for (std::size_t i = 0; board && i + 1 < squares.size(); ++i) {
        const Vec2 from = board->getGridNodeByTag(squares[i])->position();
        const Vec2 way = board->getGridNodeByTag(squares[i + 1])->position() - from;
        constexpr int arrow = 1; // the effect's row
        const auto effect = EffectSprite::create(arrow, from);
        if (!effect)
            return;
        // A smaller y is drawn further in front: y 300 gives z 8700, y 500 gives 8500.
        board->addChild(effect, int(9000 - from.y));
        effect->playAnimationByType(user ? user->getColorIndex() : 0, UtilMath::getAngleByVec(way), 0.4f);
        s_arrows.push_back(effect);
    }
}

void GameHelper::addRunTips(const std::vector<ChessmanSprite*>& pawns, int point)
{
    const rules::Position& position = game().position();
    for (const ChessmanSprite* pawn : pawns) {
        // The move is tried on a fresh copy for each pawn, so the real game does not change and no
        // trial builds on another.
        rules::Position after = position;
        // Cell numbers start at 1 and the rules' pawns at 0, so cell 3 is pawn 2.
        const rules::Move move = rules::move(after, {pawn->getPlayerNum(), pawn->getCellNum() - 1}, point);
        if (move.beaten.empty() || pawn->getCurIndex() == 0)
            continue;
        for (const rules::PawnId id : move.beaten) {
            ChessmanSprite* rival = game().getPlayerData(id.player)->getPlayerCell(id.pawn);
            rival->playAnimationByType(Capturable);
            // A rival that two pawns could capture is listed twice; setting it Idle twice later
            // gives the same result.
            s_rivals.emplace_back(rival);
        }
        // The walk is in steps of the pawn's own way; squareAt turns them into squares of the
        // board by its seat's order.
        std::vector<int> squares;
        for (const rules::Step step : move.walk)
            squares.push_back(position.board.squareAt(pawn->getPLocalOrder(), step));
        addArrows(squares);
    }
    if (!s_rivals.empty() && game().isQuick() && game().getGameMode() == AgainstComputer)
        explainQuickRules();
}

void GameHelper::removeRunTips()
{
    // The lists are emptied as they are read, so a second call finds nothing to do.
    for (const auto& rival : std::exchange(s_rivals, {}))
        rival->playAnimationByType(Idle);
    for (const auto& arrow : std::exchange(s_arrows, {}))
        arrow->toDestroy();
}

// A pawn that may move is easier to touch, unless that would cover another of the same player's.
void GameHelper::resetTouchRange(PlayerData* seat, const std::vector<ChessmanSprite*>& pawns)
{
    // Only pawns moved on this device matter: the user's own, or everyone's when the device is
    // passed round.
    if (!seat || (seat->getDirection() != OwnDirection && game().getGameMode() != PassAndPlay))
        return;
    constexpr float reach = 48;
    const auto isNear = [](const ChessmanSprite& pawn, const ChessmanSprite& other) {
        // Measured on each axis apart: a way of (40, 48) is near, (49, 0) is not. Pawns on the
        // same square do not count, which also rules out the pawn itself.
        const Vec2 way = other.position() - pawn.position();
        return other.getCurIndex() > 0 && other.getCurIndex() != pawn.getCurIndex()
            && std::max(std::abs(way.x), std::abs(way.y)) <= reach;
    };
    for (int i = 0; i < seat->getPlayerCellNum(); ++i) {
        ChessmanSprite* pawn = seat->getPlayerCell(i);
        bool isAlone = pawn->getCurIndex() > 0 && std::ranges::find(pawns, pawn) != pawns.end();
        for (int other = 0; other < seat->getPlayerCellNum(); ++other)
            isAlone = isAlone && !isNear(*pawn, *seat->getPlayerCell(other));
        // Set for each pawn of the seat, so one that no longer stands alone goes back to its plain
        // size. The larger area is 110 by 128.
        pawn->setCollisionBox(isAlone ? Size{reach, reach} : Size());
    }
}
