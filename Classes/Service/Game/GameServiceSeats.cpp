/*
 * Places the players around the board and takes them off again. Player numbers are first turned
 * into directions on the screen, then seatPlayers copies the records into the rules position and
 * shows them on the table. The directions have to be given before that, since seatPlayers copies
 * them. Taking a player off may end the game or hand on the turn.
 */
#include "Service/Game/GameService.h"

#include "Data/Messages.h"
#include "Service/Game/OwnAccount.h"

#include <algorithm>

void GameService::seatOnline(Players& players, int ownColor)
{
    constexpr int seats = 4;
    const std::string& id = OwnAccount::getUserData()->getId();
    const auto user = std::ranges::find(players, id, [](const auto& entry) { return entry.second->getId(); });
    // Without a record of the user, counting starts at seat 1.
    const int first = user == players.end() ? 1 : user->first;
    for (int i = 0; i < seats; ++i) {
        // Goes round from the user's seat. With the user at 3 and colour 2, the numbers 3, 4, 1, 2
        // get the colours 2, 3, 0, 1.
        const int number = (first - 1 + i) % seats + 1;
        RefPtr<PlayerData>& player = players[number];
        // An empty seat gets a record as well, so that it has a number and a colour.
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
        // Adding the seats keeps the remainder from going negative. With the user at 3 of 4 seats,
        // player 1 gets (1 - 3 + 4) % 4 + 1 = 3 and player 3 gets 1.
        int seat = (number - (user ? user->getPlayerNum() : 1) + seats) % seats + 1;
        // Swaps 3 and 4.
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
        // Players 1 and 3 form team 1, players 2 and 4 team 2; 0 means no team.
        player->setTeamIdx(isTeamPlay() ? 2 - number % 2 : 0);
        rules::Player& seat = m_position.player(number);
        // The whole seat is replaced, so pawns of an earlier game are gone and the resize below
        // starts the new ones on step 0.
        seat = {.seat = player->getDirection(),
            .team = player->getTeamIdx(),
            .isActive = player->getIsActivity(),
            .hasFinished = player->getIsOver() != 0};
        if (seat.isActive || seat.hasFinished)
            seat.pawns.resize(std::size_t(m_position.board.pawnsEach()));
        // Quick games begin with one pawn already outside. A continued game gets its steps from
        // the save instead.
        if (isQuick() && !isContinued && !seat.pawns.empty())
            seat.pawns.front() = 1;
    }
    m_table->seatPlayers(m_position);
    if (isOnline())
        sendAllPlayerCheckerboardInfo();
}

// Its pawns clear the board; name and result stay with the seat.
void GameService::removePlayer(int playerNum, bool markOut)
{
    if (!getPlayerData(playerNum) || m_removeNums.contains(playerNum))
        return;
    // Noted before arrive(), because the end of this method asks whether a pawn was walking when
    // the player left.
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
    // A player without rivals ends the game at once, but online that is not decided here, so next
    // stays 0.
    if (const int next = isRunning() && !isOnline() ? m_position.firstWithoutRivals() : 0) {
        m_standings.finish(next);
        return post(messages::gameOver, next);
    }
    // The player whose pawns move can differ from the one who threw, so both are compared.
    const bool isWaitedFor = playerNum == m_curPlayerIndex || playerNum == m_verdict.player;
    if (getGameMode() == PassAndPlay && isWaitedFor)
        nextPlayer();
    else if (isMoving)
        passOn();
}
