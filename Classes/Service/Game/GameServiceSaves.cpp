#include "Service/Game/GameService.h"

#include "LibZelkor/ModelBase/FileDataManager.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/UiService.h"
#include "Service/Game/UserDao.h"

#include <numeric>

static constexpr const char* teamGame = "2"; // in saves; nothing for other games

// Where the game goes on: a throw that can still be played waits for its player.
GameService::Pending GameService::settleForSaving()
{
    const auto next = [this] { return Pending{rules::nextPlayer(m_position, m_curPlayerIndex), 0}; };
    land();
    if (m_turn == Turn::Walk)
        return m_move.throwsAgain ? Pending{m_curPlayerIndex, 0} : next();
    if (m_turn == Turn::NextPlayer)
        return next();
    if (m_turn == Turn::Throw)
        return {m_curPlayerIndex, 0};
    if (judgeThrow())
        return {m_curPlayerIndex, m_curPoint};
    closeThrow();
    return next();
}

static std::string rollPoint(const std::array<int, 6>& counts)
{
    return StringUtil::getGString(
        "%d|%d|%d|%d|%d|%d", counts[0], counts[1], counts[2], counts[3], counts[4], counts[5]);
}

// A game against the computer, one for each kind. Not worth keeping before a pawn has moved.
void GameService::savaCompData()
{
    const Pending pending = settleForSaving();
    int steps = 0;
    for (const rules::Player& player : m_position.players)
        steps = std::accumulate(player.pawns.begin(), player.pawns.end(), steps);
    if (m_isEnd || steps <= (isQuick() ? m_playerCount : 0))
        return;

    RefPtr<SaveComputer> save = UserDao::getInstance()->getSaveCompData(saveType());
    if (!save)
        save = SaveComputer::createInstance();
    save->setTypeId(saveType());
    save->setPlayerCount(m_playerCount);
    save->setTotlePlayerCount(m_position.board.seats());
    save->setCurPlayerNum(pending.player);
    save->setSnakeMapIndex(UiService::getInstance()->getSnakeMapIdx());
    save->setPlayMode(getPlayMode());
    save->setTeam(isTeamPlay() ? teamGame : "");
    save->setRollPoint(rollPoint(m_pointCounts));
    storeSeats(save->getPlayerList(), 4, pending);
    save->saveData();
}

int GameService::saveType() const { return 100 * getGameType() + 10 * getPlayMode() + m_playerCount; }

void GameService::storeSeats(RecordList<SavePlayerData>& seats, int count, const Pending& pending) const
{
    seats.clear();
    for (int number = 1; number <= count; ++number) {
        const auto seat = SavePlayerData::createInstance();
        seats.push_back(seat);
        const PlayerData* player = getPlayerData(number);
        if (!player)
            continue; // its number stays 0
        seat->setId(number);
        seat->setPlayerColorIndex(player->getColorIndex());
        seat->setPlayerName(player->getName());
        seat->setHead(getGameMode() == AgainstComputer ? player->getHead() : "");
        seat->setIsAvtivity(player->getIsActivity());
        seat->setRank(getPlayerRank(number));
        seat->setIsBeat(player->getIsBeatPlayer());
        seat->setIsKick(m_removeNums.contains(number));
        seat->setSixPointNum(player->getSixPointNum());
        seat->setDiceState(number == pending.player && pending.point > 0);
        seat->setExitPointNum(number == pending.player ? pending.point : 0);
        seat->setTotalScore(m_localTotalScores[std::size_t(number - 1)]);
        seat->setCurrentScore(m_localScores[std::size_t(number - 1)]);
        const auto& pawns = m_position.player(number).pawns;
        for (int pawn = 0; pawn < int(pawns.size()); ++pawn)
            seat->setPlayerCellIndex(pawn, pawns[std::size_t(pawn)]);
    }
}

void GameService::saveLocalGame(const std::string& name, const std::string& date, bool asNewSave)
{
    RefPtr<SaveData> save = m_saveData;
    if (save && asNewSave)
        FileDataManager::getInstance()->deleteData(SaveData::CLAZZ, save, false);
    if (!save || asNewSave)
        save = SaveData::createInstance();
    save->setName(name);
    save->setDate(date);
    if (m_isEnd) {
        addGrowth();
        storeForNextGame(*save);
    } else {
        const Pending pending = settleForSaving();
        save->setCurPlayerNum(pending.player);
        storeSeats(save->getPlayerList(), 6, pending);
    }
    save->setPlayerCount(m_playerCount);
    save->setTotlePlayerCount(m_position.board.seats());
    save->setPlayMode(getPlayMode());
    save->setTeam(isTeamPlay() ? teamGame : "");
    save->setPlayerColor(StringUtil::getGString(
        "%d|%d|%d|%d", m_seatOrder[0], m_seatOrder[1], m_seatOrder[2], m_seatOrder[3]));
    save->saveData();
}

// The next game of the series: everyone is back, all pawns stand at the start, the total points stay.
void GameService::storeForNextGame(SaveData& save) const
{
    const auto playing = rules::playersInGame(m_seatOrder, m_playerCount);
    storeSeats(save.getPlayerList(), 6, {});
    save.setCurPlayerNum(nextOpener());
    for (const auto& seat : save.getPlayerList()) {
        const bool isPlaying = playing.contains(seat->getId());
        seat->setIsOver(seat->getId() > 0);
        seat->setIsAvtivity(isPlaying);
        seat->setIsBeat(0);
        seat->setSixPointNum(0);
        seat->setCurrentScore(0);
        for (int pawn = 0; pawn < 4; ++pawn)
            seat->setPlayerCellIndex(pawn, isPlaying && isQuick() && pawn == 0);
    }
}

// A game that came from a save ends there, too, before the series goes on.
void GameService::winToSaveLocalData()
{
    if (!m_saveData || !m_isEnd)
        return;
    storeForNextGame(*m_saveData);
    m_saveData->saveData();
}

void GameService::winToDelComputerData()
{
    if (getGameMode() != AgainstComputer)
        return;
    if (const RefPtr<SaveComputer> save = UserDao::getInstance()->getSaveCompData(saveType()))
        FileDataManager::getInstance()->deleteData(SaveComputer::CLAZZ, save, true);
}

void GameService::addGrowth()
{
    if (getGameMode() == PassAndPlay)
        PlayerService::getInstance()->sendLocalOverData(getGameType(), getCurPlayerCount(), getPlayMode());
}
