#include "Service/Game/GameService.h"

#include "Data/CellArrayNet.h"
#include "GameUI/BaseLayer/GameLayer.h"
#include "GameUI/FlyLayer/FlyGameCell.h"
#include "GameUI/SnakeLayer/SnakeGameCell.h"
#include "Service/Game/UserDao.h"
#include "stage/Notifications.h"

#include <algorithm>

GameService::GameService()
{
    observe(this, "game_start", [this](const Value& choices) { onGameStart(choices); });
}

GameService::~GameService() = default;

GameService* GameService::getInstance()
{
    static RefPtr<GameService> service(new GameService);
    return service;
}

PlayerData* GameService::getPlayerData(int playerNum) const
{
    const auto found = m_players.find(playerNum);
    return found != m_players.end() && found->second && found->second->getPlayerNum() != 0
        ? found->second.get()
        : nullptr;
}

PlayerData* GameService::getMyPlayerData() const
{
    if (!isOnline())
        return getPlayerData(1);
    const std::string id = UserDao::getInstance()->getUserData()->getId();
    const auto found =
        std::ranges::find_if(m_players, [&](const auto& entry) { return entry.second->getId() == id; });
    return found == m_players.end() ? nullptr : found->second.get();
}

GridCell* GameService::getGridByTag(int number) const
{
    if (m_flyGameCell)
        return m_flyGameCell->getGridCellByTag(number);
    return m_snakeGameCell ? m_snakeGameCell->getGridCellByTag(number) : nullptr;
}

GridCell* GameService::getPlayerGridCell(int playerNum, int index) const
{
    const PlayerData* player = getPlayerData(playerNum);
    const int square = player ? m_board.squareAt(player->getDirection(), index + 1) : 0;
    return square ? getGridByTag(square) : nullptr;
}

rules::Position GameService::position() const
{
    rules::Position position{.board = m_board, .isQuick = isQuick()};
    for (const auto& [number, data] : m_players) {
        if (!getPlayerData(number))
            continue;
        rules::Player& player = position.player(number);
        player.seat = data->getDirection();
        player.team = isTeamPlay() ? data->getTeamIdx() : 0;
        player.isActive = data->getIsActivity();
        player.hasFinished = data->getIsOver();
        player.hasCaptured = data->getIsBeatPlayer();
        player.sixesInARow = data->getSixPointNum();
        for (int pawn = 0; pawn < data->getPlayerCellNum(); ++pawn)
            player.pawns.push_back(data->getPlayerCell(pawn)->getCurIndex());
    }
    return position;
}
