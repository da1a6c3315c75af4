#include "Service/Game/GameService.h"

#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/UiService.h"
#include "Service/Game/UserDao.h"

#include <algorithm>

// What a save says of its game before the table is laid.
template <class Save> void GameService::takeSettings(Save& save)
{
    setPlayMode(save.getPlayMode() == Quick ? Quick : Classic);
    setPlayTeam(save.getTeam() == "2" ? TwoTeams : EveryoneAlone);
    m_playerCount = std::clamp(save.getPlayerCount(), 2, 6);
    for (const auto& seat : save.getPlayerList())
        if (PlayerData* player = getPlayerData(seat->getId())) {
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
    order.resize(4, -1);
    for (int i = 0; i < 4; ++i)
        if (order[std::size_t(i)] < 0 || order[std::size_t(i)] > 5)
            order[std::size_t(i)] = i;
    return order;
}

void GameService::loadGame(SaveData& save)
{
    restoreSeats(save.getPlayerList());
    for (const auto& seat : save.getPlayerList()) {
        if (!getPlayerData(seat->getId()))
            continue;
        const auto index = std::size_t(seat->getId() - 1);
        m_localTotalScores[index] = seat->getTotalScore();
        m_localScores[index] = seat->getIsOver() ? 0 : seat->getCurrentScore();
    }
    m_table->showScores(m_localTotalScores);
    m_firstPlayerIndex = save.getCurPlayerNum();
    restoreTurn(save.getCurPlayerNum(), save.getPlayerList());
}

void GameService::loadCompGame(SaveComputer& save)
{
    std::vector<int> counts;
    StringUtil::analysisStringReturnInt(counts, save.getRollPoint(), '|');
    std::copy_n(counts.begin(), std::min(counts.size(), m_pointCounts.size()), m_pointCounts.begin());
    restoreSeats(save.getPlayerList());
    restoreTurn(save.getCurPlayerNum(), save.getPlayerList());
}

void GameService::restoreSeats(const RecordList<SavePlayerData>& seats)
{
    for (const auto& seat : seats) {
        PlayerData* player = getPlayerData(seat->getId());
        if (!player)
            continue;
        const bool isNewGame = seat->getIsOver();
        rules::Player& stored = m_position.player(seat->getId());
        stored.hasCaptured = !isNewGame && seat->getIsBeat();
        stored.sixesInARow = isNewGame ? 0 : seat->getSixPointNum();
        for (int i = 0; i < int(stored.pawns.size()); ++i) {
            const int start = isQuick() && i == 0 ? 1 : 0;
            const int step = isNewGame ? start : seat->getPlayerCellIndex(i);
            if (step > 0 && step <= m_position.board.wayLength())
                stored.pawns[std::size_t(i)] = step;
        }
        if (stored.hasFinished) {
            m_rankPlayers[seat->getRank()] = player;
            m_finishedCount = std::max(m_finishedCount, seat->getRank());
            m_table->showPlace(*player, seat->getRank());
        } else if (seat->getIsKick() && !player->getIsActivity()) {
            m_removeNums.insert(seat->getId());
            setCurPlayerCount(getCurPlayerCount() - 1);
            m_table->removePlayer(seat->getId());
        }
    }
    showPosition();
    m_table->place(m_position);
}

void GameService::restoreTurn(int playerNum, const RecordList<SavePlayerData>& seats)
{
    if (const PlayerData* player = getPlayerData(playerNum))
        m_curPlayerIndex = player->getPlayerNum();
    const auto waiting = std::ranges::find_if(seats, [&](const auto& seat) {
        return seat->getId() == m_curPlayerIndex && !seat->getIsOver() && seat->getDiceState()
            && seat->getExitPointNum() >= 1 && seat->getExitPointNum() <= 6;
    });
    if (waiting == seats.end())
        return enableThrow();
    m_turn = Turn::Choice;
    m_curPoint = (*waiting)->getExitPointNum();
    m_table->showThrow(m_curPlayerIndex, m_curPoint);
}

void GameService::computerStartGame(SaveComputer* saved)
{
    const RefPtr<SaveComputer> save = saved;
    auto* user = UserDao::getInstance();
    auto* ui = UiService::getInstance();
    Start start{.type = getGameType(),
        .mode = getGameMode(),
        .playerCount = save->getPlayerCount(),
        .computerSave = save};
    for (const auto& seat : save->getPlayerList()) {
        const int number = seat->getId();
        if (number == 0)
            continue;
        std::string name = number == 1 ? ui->getNameByNode("YOU") : ui->getNameByNode("COMPUTER");
        if (number > 1 && start.playerCount > 2)
            name += std::to_string(number - 1);
        std::string head = number == 1 ? user->getHead() : seat->getHead();
        if (head.empty())
            head = StringUtil::getGString("AvatarHead_Local_%d.png", seat->getPlayerColorIndex());
        const auto player = makeRef<PlayerData>(seat->getPlayerColorIndex(),
            number > 1 && seat->getPlayerName().empty() ? "" : name, head, -1, 1, 1, 3);
        player->setPlayerNum(number);
        player->setSnakeMapIndex(save->getSnakeMapIndex());
        if (number == 1)
            player->setTrimsId(user->getTrimId());
        start.players[number] = player;
    }
    startPlayGame(std::move(start));
}
