#include "Service/Game/GameService.h"

#include "Data/Messages.h"
#include "Service/Game/UserDao.h"

#include <algorithm>

void GameService::seatOnline(Players& players, int ownColor)
{
    constexpr int seats = 4;
    const std::string& id = UserDao::getInstance()->getUserData()->getId();
    const auto user = std::ranges::find(players, id, [](const auto& entry) { return entry.second->getId(); });
    const int first = user == players.end() ? 1 : user->first;
    for (int i = 0; i < seats; ++i) {
        const int number = (first - 1 + i) % seats + 1;
        RefPtr<PlayerData>& player = players[number];
        if (!player) {
            player = PlayerData::createInstance();
            player->setPlayerNum(number);
        }
        player->setColorIndex((ownColor + i) % seats);
    }
}

// The user sits at seat 1, the others follow in the order of their numbers.
void GameService::giveDirections()
{
    const PlayerData* user = getMyPlayerData();
    const int seats = m_position.board.seats();
    for (const auto& [number, player] : m_players) {
        int seat = (number - (user ? user->getPlayerNum() : 1) + seats) % seats + 1;
        if (!isLudo() && getPlayerCount() == 2 && seat >= 3)
            seat = 7 - seat; // their panels are below and above the map
        player->setDirection(EM_PLAYER_DIRECTION(seat));
    }
}

// The records say who takes part; from here on they follow the position.
void GameService::seatPlayers(bool isContinued)
{
    for (const auto& [number, player] : m_players) {
        if (!getPlayerData(number))
            continue;
        player->setTeamIdx(isTeamPlay() ? 2 - number % 2 : 0);
        rules::Player& seat = m_position.player(number);
        seat = {.seat = player->getDirection(),
            .team = player->getTeamIdx(),
            .isActive = player->getIsActivity(),
            .hasFinished = player->getIsOver() != 0};
        if (seat.isActive || seat.hasFinished)
            seat.pawns.resize(std::size_t(m_position.board.pawnsEach()));
        if (isQuick() && !isContinued && !seat.pawns.empty())
            seat.pawns.front() = 1;
    }
    m_table->seatPlayers(m_position);
    if (isOnline())
        sendAllPlayerCheckerboardInfo();
}

// The first player of a team that has no rivals left; 0 while there are some.
static int teamWithoutRivals(const rules::Position& position)
{
    int first = 0;
    for (int number = 1; number <= position.board.seats(); ++number) {
        if (!position.player(number).isActive)
            continue;
        if (first && position.areRivals(first, number))
            return 0;
        first = first ? first : number;
    }
    return first && position.player(first).team ? first : 0;
}

// Its pawns clear the board; name and result stay with the seat.
void GameService::removePlayer(int playerNum, bool markOut)
{
    if (!getPlayerData(playerNum) || m_removeNums.contains(playerNum))
        return;
    const bool isMoving = m_turn == Turn::Walk;
    if (isMoving)
        arrive();
    m_position.player(playerNum).isActive = false;
    m_position.player(playerNum).pawns.clear();
    showPosition();
    if (markOut)
        m_removeNums.insert(playerNum);
    --m_standings.playing;
    if (getGameMode() == OnlineMatch)
        m_standings.gone.push_back(playerNum);
    m_table->removePlayer(playerNum);
    // With nobody left to capture a quick team could not open its way home: it has won.
    if (const int winner = isQuick() && isRunning() ? teamWithoutRivals(m_position) : 0) {
        m_standings.finish(winner);
        return post(messages::gameOver, winner);
    }
    const bool isWaitedFor = playerNum == m_curPlayerIndex || playerNum == m_verdict.player;
    if (getGameMode() == PassAndPlay && isWaitedFor)
        nextPlayer();
    else if (isMoving)
        passOn();
}
