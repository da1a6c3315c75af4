/*
 * Brings a stored game back. takeSettings reads the mode, teams and seats; loadGame and
 * loadCompGame then add what their own kind of save holds and share restore, which fills position
 * and standings and resumes at the throw or at the choice of a pawn. computerStartGame builds the
 * players from a save and hands both to startPlayGame.
 */
#include "Service/Game/GameService.h"

#include "Data/Texts.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/Profile.h"
#include "Service/Game/SavedGame.h"

#include <algorithm>

// What a save says of its game before the table is laid.
template <class Save> void GameService::takeSettings(Save& save)
{
    setPlayMode(save.getPlayMode() == Quick ? Quick : Classic);
    setPlayTeam(save.getTeam() == SavedGame::inTeams ? TwoTeams : EveryoneAlone);
    // A count of 1 becomes 2, and 9 becomes 6.
    setPlayerCount(std::clamp(save.getPlayerCount(), 2, 6));
    for (const auto& seat : save.getPlayerList())
        if (PlayerData* player = getPlayerData(seat->getId())) {
            // With this flag set, a seat that was kicked plays again and no rank counts; without
            // it, a rank above 0 marks the seat as finished.
            const bool isNewGame = seat->getIsOver();
            player->setIsActivity(seat->getIsAvtivity() || (isNewGame && seat->getIsKick()));
            player->setIsOver(!isNewGame && seat->getRank() > 0);
        }
}
template void GameService::takeSettings(SaveData&);
template void GameService::takeSettings(SaveComputer&);

std::vector<int> GameService::seatOrderOf(const SaveData& save)
{
    std::vector<int> order;
    StringUtil::analysisStringReturnInt(order, save.getPlayerColor(), '|');
    // Four entries come out, whatever the save holds: 2, 9, 0 is filled up to 2, 9, 0, -1 and ends
    // as 2, 1, 0, 3.
    order.resize(4, -1);
    for (int i = 0; i < 4; ++i)
        if (order[std::size_t(i)] < 0 || order[std::size_t(i)] > 5)
            order[std::size_t(i)] = i;
    return order;
}

void GameService::loadGame(SaveData& save)
{
    m_firstPlayerIndex = save.getCurPlayerNum();
    restore(save.getCurPlayerNum(), save.getPlayerList());
    m_isCounted = m_standings.finished > 0; // with the first one who was home
    m_table->showScores(m_standings.totals);
}

void GameService::loadCompGame(SaveComputer& save)
{
    std::vector<int> counts;
    StringUtil::analysisStringReturnInt(counts, save.getRollPoint(), '|');
    // Copies no more than both sides hold; counts that the save lacks keep their value.
    std::copy_n(counts.begin(), std::min(counts.size(), m_counts.points.size()), m_counts.points.begin());
    restore(save.getCurPlayerNum(), save.getPlayerList());
}

void GameService::restore(int playerNum, const RecordList<SavePlayerData>& seats)
{
    // An unknown number leaves the current player as he is.
    if (getPlayerData(playerNum))
        m_curPlayerIndex = playerNum;
    SavedGame saved{.position = m_position, .standings = m_standings, .player = m_curPlayerIndex};
    saved.read(seats);
    m_position = saved.position;
    m_standings = saved.standings;
    m_removeNums = saved.thrownOut;
    showPosition();
    for (const auto& [place, player] : getRankPlayers())
        m_table->showPlace(*player, place);
    for (int player : m_removeNums)
        m_table->removePlayer(player);
    m_table->place(m_position);
    // Without a stored point the player throws; otherwise the dice keeps its value and he goes on
    // with choosing a pawn.
    if (!saved.point)
        return enableThrow();
    m_turn = Turn::Choice;
    m_curPoint = saved.point;
    m_table->showThrow(m_curPlayerIndex, m_curPoint);
}

void GameService::computerStartGame(SaveComputer* saved)
{
    const RefPtr<SaveComputer> save = saved;
    Start start{.type = getGameType(),
        .mode = getGameMode(),
        .playerCount = save->getPlayerCount(),
        .computerSave = save};
    for (const auto& seat : save->getPlayerList()) {
        const int number = seat->getId();
        if (number == 0)
            continue;
        std::string name = number == 1 ? Texts::getNameByNode("YOU") : Texts::getNameByNode("COMPUTER");
        // Among more than two players the computers are numbered from 1, so seat 3 gets a 2.
        if (number > 1 && start.playerCount > 2)
            name += std::to_string(number - 1);
        std::string head = number == 1 ? Profile::getHead() : seat->getHead();
        if (head.empty())
            head = StringUtil::getGString("AvatarHead_Local_%d.png", seat->getPlayerColorIndex());
        // A computer's seat saved without a name stays nameless, whatever was built above.
        const auto player = makeRef<PlayerData>(seat->getPlayerColorIndex(),
            number > 1 && seat->getPlayerName().empty() ? "" : name, head, -1, 1, 1, 3);
        player->setPlayerNum(number);
        player->setSnakeMapIndex(save->getSnakeMapIndex());
        if (number == 1)
            player->setTrimsId(Profile::getTrimId());
        start.players[number] = player;
    }
    startPlayGame(std::move(start));
}
