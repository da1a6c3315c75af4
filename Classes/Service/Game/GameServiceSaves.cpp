/*
 * Turns the running game into records that can be stored and played on, on one path for games
 * against the computer and on another for named local saves. Both paths first land a walking pawn,
 * then take the position, standings and turn from savedGame and write them into a save object that
 * carries the id of the save it replaces. A finished local game is stored as the start of the next
 * round instead, and a finished game against the computer has its save deleted.
 */
#include "Service/Game/GameService.h"

#include "LibZelkor/ModelBase/FileDataManager.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/AccountRequests.h"
#include "Service/Game/Catalogue.h"
#include "Service/Game/SavedGame.h"
#include "Service/Game/UiService.h"

#include <numeric>

// Where the game goes on: a throw that can still be played waits for its player, also while its pawn walks.
SavedGame GameService::savedGame() const
{
    // The throw goes with the position from before the move. Saved with the position after it, the
    // same throw could be played a second time.
    if (m_isLanding)
        return {m_beforeMove, m_standings, m_removeNums, m_curPlayerIndex, m_curPoint};
    SavedGame game{m_position, m_standings, m_removeNums, m_curPlayerIndex};
    // A walk that earned another throw leaves the turn where it is; any other walk hands it on.
    bool isNextPlayer = m_turn == Turn::NextPlayer || (m_turn == Turn::Walk && !m_move.throwsAgain);
    if (m_turn == Turn::Choice) {
        // Judged afresh, because m_verdict may still be empty: takePoint opens the choice, but
        // judgeThrow fills the verdict only later, in moveWithPoint.
        const rules::Verdict verdict = rules::judge(m_position, m_curPlayerIndex, m_curPoint);
        isNextPlayer = verdict.pawns.empty();
        // A throw that moves nothing is spent, so its count of sixes is booked as closeThrow would
        // do it, but in the copy only; the running game stays untouched.
        if (isNextPlayer)
            game.position.player(verdict.player).sixesInARow = verdict.sixesInARow;
        else
            game.point = m_curPoint;
    }
    if (isNextPlayer)
        game.player = rules::nextPlayer(m_position, m_curPlayerIndex);
    return game;
}

static std::string rollPoint(const std::array<int, 6>& counts)
{
    return StringUtil::getGString(
        "%d|%d|%d|%d|%d|%d", counts[0], counts[1], counts[2], counts[3], counts[4], counts[5]);
}

bool GameService::hasMoved() const
{
    // In a quick game seatPlayers puts one pawn of each seat on step 1. With four players an
    // untouched game therefore adds up to 4, and only a sum of 5 or more shows a move; with the
    // other rules any step above 0 does.
    int steps = 0;
    for (const rules::Player& player : m_position.players)
        steps = std::accumulate(player.pawns.begin(), player.pawns.end(), steps);
    return steps > (isQuick() ? getPlayerCount() : 0);
}

void GameService::savaCompData()
{
    land(); // which may bring the last pawn home
    // Empty when the game has ended, the user has won or nothing has moved yet. An earlier save
    // then stays as it is.
    if (const auto save = computerSave())
        save->saveData();
}

// One for each kind. What the user has won is over for him.
RefPtr<SaveComputer> GameService::computerSave() const
{
    if (m_isEnd || m_isWin || !hasMoved())
        return {};
    const SavedGame game = savedGame();
    const SaveComputer* earlier = Catalogue::getSaveCompData(saveType());
    const auto save = SaveComputer::createInstance();
    save->setId(earlier ? earlier->getId() : 0); // takes its place
    save->setTypeId(saveType());
    save->setPlayerCount(getPlayerCount());
    save->setTotlePlayerCount(m_position.board.seats());
    save->setCurPlayerNum(game.player);
    save->setSnakeMapIndex(UiService::getInstance()->getSnakeMapIdx());
    save->setPlayMode(getPlayMode());
    save->setTeam(isTeamPlay() ? SavedGame::inTeams : "");
    save->setRollPoint(rollPoint(m_counts.points));
    game.store(save->getPlayerList(), 4, m_players);
    return save;
}

// The digits keep the kinds apart: type 1, play mode 2 and four players give 124. This holds while
// play mode and player count stay below 10.
int GameService::saveType() const { return 100 * getGameType() + 10 * getPlayMode() + getPlayerCount(); }

void GameService::saveLocalGame(const std::string& name, const std::string& date, bool asNewSave)
{
    land(); // which may end the game
    const RefPtr<SaveData> save = localSave(name, date);
    if (m_saveData && asNewSave) {
        // The record that this game came from is dropped, and id 0 keeps the new one from taking
        // its place. Without asNewSave the id stays and the old record is replaced.
        FileDataManager::getInstance()->deleteData(SaveData::CLAZZ, m_saveData, false);
        save->setId(0);
    }
    save->saveData();
}

RefPtr<SaveData> GameService::localSave(const std::string& name, const std::string& date) const
{
    const auto save = SaveData::createInstance();
    save->setId(m_saveData ? m_saveData->getId() : 0); // takes its place
    save->setName(name);
    save->setDate(date);
    // A finished game leaves nothing to go on with, so the start of the next round is stored, with
    // the player who opens it.
    if (m_isEnd) {
        storeForNextGame(*save);
    } else {
        const SavedGame game = savedGame();
        save->setCurPlayerNum(game.player);
        game.store(save->getPlayerList(), 6, m_players);
    }
    save->setPlayerCount(getPlayerCount());
    save->setTotlePlayerCount(m_position.board.seats());
    save->setPlayMode(getPlayMode());
    save->setTeam(isTeamPlay() ? SavedGame::inTeams : "");
    save->setPlayerColor(StringUtil::getGString(
        "%d|%d|%d|%d", m_seatOrder[0], m_seatOrder[1], m_seatOrder[2], m_seatOrder[3]));
    return save;
}

void GameService::storeForNextGame(SaveData& save) const
{
    // The finished game goes into the list first and storeNextGame then works on the same entries.
    // In the reverse order the finished position would be written last.
    SavedGame{m_position, m_standings, m_removeNums}.store(save.getPlayerList(), 6, m_players);
    SavedGame::storeNextGame(
        save.getPlayerList(), rules::playersInGame(m_seatOrder, getPlayerCount()), isQuick());
    save.setCurPlayerNum(nextOpener());
}

// A game that came from a save ends there, too: nobody plays its end again.
void GameService::winToSaveLocalData()
{
    if (!m_saveData)
        return;
    storeForNextGame(*m_saveData);
    m_saveData->saveData();
}

void GameService::winToDelComputerData()
{
    if (getGameMode() != AgainstComputer)
        return;
    // The save is found by the kind of the current game, so saves of other kinds stay.
    if (const RefPtr<SaveComputer> save = Catalogue::getSaveCompData(saveType()))
        FileDataManager::getInstance()->deleteData(SaveComputer::CLAZZ, save, true);
}

void GameService::addGrowth()
{
    if (getGameMode() == PassAndPlay)
        AccountRequests::sendLocalOverData(getGameType(), getCurPlayerCount(), getPlayMode());
}
