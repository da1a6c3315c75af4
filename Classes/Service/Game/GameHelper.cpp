#include "Service/Game/GameHelper.h"

#include "Data/RollPointNet.h"
#include "GameUI/BaseLayer/ChessmanSprite.h"
#include "GameUI/BaseLayer/EffectSprite.h"
#include "GameUI/BaseLayer/GridCell.h"
#include "GameUI/FlyLayer/FlyGameCell.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "LibZelkor/Util/StringUtil.h"
#include "LibZelkor/Util/UtilMath.h"
#include "Service/Game/GameService.h"
#include "Service/Game/GuideService.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "Service/Platform/PlatformService.h"
#include "stage/Notifications.h"

#include <algorithm>

static GameService& game() { return *GameService::getInstance(); }

GameHelper::GameHelper() = default;
GameHelper::~GameHelper() = default;

GameHelper* GameHelper::getInstance()
{
    static RefPtr<GameHelper> helper(new GameHelper);
    return helper;
}

void GameHelper::initGameData()
{
    const PlayerData* user = game().getMyPlayerData();
    const bool isChatOn = FileDataManager::getInstance()->getIntegerForKey("IsChat_status", 1) != 0;
    for (int number = 1; number <= 4; ++number)
        m_chatShown[number] = isChatOn || number == (user ? user->getPlayerNum() : 1);
}

void GameHelper::clear()
{
    m_chatShown.clear();
    m_tippedChessmen.clear();
    m_arrows.clear();
}

bool GameHelper::getIsBanned(int playerNum) const
{
    const auto found = m_chatShown.find(playerNum);
    return found != m_chatShown.end() && found->second;
}

void GameHelper::beBanned(int playerNum, bool shown) { m_chatShown[playerNum] = shown; }

void GameHelper::addRunTips(const std::vector<ChessmanSprite*>& pawns, int point)
{
    const rules::Position position = game().position();
    for (const ChessmanSprite* pawn : pawns) {
        rules::Position after = position;
        const rules::Move move = rules::move(after, {pawn->getPlayerNum(), pawn->getCellNum() - 1}, point);
        if (move.beaten.empty() || pawn->getCurIndex() == 0)
            continue;
        for (const rules::PawnId id : move.beaten) {
            ChessmanSprite* rival = game().getPlayerData(id.player)->getPlayerCell(id.pawn);
            rival->playAnimationByType(Capturable);
            m_tippedChessmen.emplace_back(rival);
        }
        std::vector<int> squares;
        for (const rules::Step step : move.walk)
            squares.push_back(position.board.squareAt(pawn->getPLocalOrder(), step));
        addArrows(squares);
    }
    if (!m_tippedChessmen.empty() && game().isQuick() && game().getGameMode() == AgainstComputer)
        explainQuickRules();
}

// On each square before the last, pointing to the next.
void GameHelper::addArrows(const std::vector<int>& squares)
{
    const PlayerData* user = game().getMyPlayerData();
    FlyGameCell* board = game().getFlyGameCell();
    for (std::size_t i = 0; board && i + 1 < squares.size(); ++i) {
        const Vec2 from = board->getGridNodeByTag(squares[i])->position();
        const Vec2 way = board->getGridNodeByTag(squares[i + 1])->position() - from;
        constexpr int arrow = 1; // the effect's row
        const auto effect = EffectSprite::create(arrow, from);
        if (!effect)
            return;
        board->addChild(effect, int(9000 - from.y));
        effect->playAnimationByType(user ? user->getColorIndex() : 0, UtilMath::getAngleByVec(way), 0.4f);
        m_arrows.push_back(effect);
    }
}

void GameHelper::removeRunTips()
{
    for (const auto& rival : std::exchange(m_tippedChessmen, {}))
        rival->playAnimationByType(Idle);
    for (const auto& arrow : std::exchange(m_arrows, {}))
        arrow->toDestroy();
}

// A pawn that may move is easier to touch, unless that would cover another of the same player's.
void GameHelper::resetTouchRange(PlayerData* seat, const std::vector<ChessmanSprite*>& pawns)
{
    if (!seat || (seat->getDirection() != OwnDirection && game().getGameMode() != PassAndPlay))
        return;
    constexpr float reach = 48;
    const auto isNear = [](const ChessmanSprite& pawn, const ChessmanSprite& other) {
        const Vec2 way = other.position() - pawn.position();
        return other.getCurIndex() > 0 && other.getCurIndex() != pawn.getCurIndex()
            && std::max(std::abs(way.x), std::abs(way.y)) <= reach;
    };
    for (int i = 0; i < seat->getPlayerCellNum(); ++i) {
        ChessmanSprite* pawn = seat->getPlayerCell(i);
        bool isAlone = pawn->getCurIndex() > 0 && std::ranges::find(pawns, pawn) != pawns.end();
        for (int other = 0; other < seat->getPlayerCellNum(); ++other)
            isAlone = isAlone && !isNear(*pawn, *seat->getPlayerCell(other));
        pawn->setCollisionBox(isAlone ? Size{reach, reach} : Size());
    }
}

void GameHelper::explainQuickRules()
{
    constexpr int quickRules = 2, closedHome = 2;
    auto* guide = GuideService::getInstance();
    if (!guide->checkGuide(quickRules, closedHome))
        return;
    guide->showGuide(quickRules, closedHome);
    screens::quickRules(WayHome);
}

void GameHelper::enterBackGround(bool toBackground)
{
    const PlayerData* user = game().getMyPlayerData();
    if (toBackground && game().getIsGaming() && game().isOnline() && user && !user->getIsOver())
        PlayerService::getInstance()->sendAutoGame(1);
    // A video or a payment may have ended meanwhile: the prize wheel and the store look after it.
    if (!toBackground || SceneManager::getInstance()->getCurClassName() == "PrizeDialog")
        post("check_foreground");
    if (game().getIsSearching())
        post("searching_updateui");
}

void GameHelper::onEventRollPoint()
{
    const auto& counts = game().pointCounts();
    const auto record = RollPointNet::createInstance();
    record->setGameType(game().getGameType());
    record->setGameMode(game().getGameMode());
    record->setPlayMode(game().getPlayMode());
    record->setPlayerCount(game().getPlayerCount());
    record->setPoint1(counts[0]);
    record->setPoint2(counts[1]);
    record->setPoint3(counts[2]);
    record->setPoint4(counts[3]);
    record->setPoint5(counts[4]);
    record->setPoint6(counts[5]);
    PlayerService::getInstance()->sendRollPoint(record);
}

void GameHelper::onEventLocalRank(int direction, int place)
{
    if (!game().isLudo() || game().getGameMode() != PassAndPlay)
        return;
    PlatformService::getInstance()->onEventOneByOne(14116 + game().getCurPlayerCount(),
        {StringUtil::getGString("%s_rank_%d", game().isQuick() ? "quick" : "classic", place),
            StringUtil::getGString("playerNum_%d", direction)});
}
