#include "Service/Game/GameService.h"

#include "GameUI/BaseLayer/ChessmanSprite.h"
#include "GameUI/BaseLayer/GameLayer.h"
#include "GameUI/BaseLayer/GridCell.h"
#include "GameUI/FlyLayer/FlyGameCell.h"
#include "GameUI/SnakeLayer/SnakeGameCell.h"
#include "Service/Game/UserDao.h"

#include <algorithm>

static constexpr int pawnSkin = 3;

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

// Bases, start squares and home columns wear the colours of their players.
void GameService::colorBoard()
{
    for (const auto& [number, player] : m_players) {
        const int seat = player->getDirection();
        m_flyGameCell->setPlayerColor(seat, player->getColorIndex());
        for (rules::Step step = 1; step <= m_board.home(); ++step)
            if (step == 1 || step > m_board.lastOnRing())
                if (GridCell* square = getGridByTag(m_board.squareAt(seat, step)))
                    square->setGridColor(player->getColorIndex());
    }
}

// The user sits at seat 1, the others follow in the order of their numbers.
void GameService::giveDirections()
{
    const PlayerData* user = getMyPlayerData();
    const int seats = m_board.seats();
    for (const auto& [number, player] : m_players) {
        int seat = (number - (user ? user->getPlayerNum() : 1) + seats) % seats + 1;
        if (!isLudo() && m_playerCount == 2 && seat >= 3)
            seat = 7 - seat; // their panels are below and above the map
        player->setDirection(EM_PLAYER_DIRECTION(seat));
    }
}

void GameService::seatPlayers(bool isContinued)
{
    for (const auto& [number, player] : m_players) {
        player->setTeamIdx(isTeamPlay() ? 2 - number % 2 : 0);
        m_gameLayer->setPlayerData(player->getDirection(), player, isComputer(number));
        if (m_flyGameCell)
            m_flyGameCell->setPlayerColorAndName(
                player->getDirection(), player->getColorIndex(), player->getName());
        if (player->getIsActivity() || player->getIsOver())
            addPawns(*player);
        if (isQuick() && !isContinued && player->getPlayerCellNum() > 0)
            putOnSquare(player->getPlayerCell(0), 1);
    }
    if (isOnline())
        sendAllPlayerCheckerboardInfo();
}

void GameService::addPawns(PlayerData& player)
{
    const int seat = player.getDirection();
    for (int pawnNo = 1; pawnNo <= m_board.pawnsEach(); ++pawnNo) {
        const auto pawn = ChessmanSprite::create(pawnSkin);
        if (!pawn)
            return;
        pawn->setData(seat, pawnNo, player.getPlayerNum(), player.getColorIndex(),
            [this](ChessmanSprite* touched) { selectChessman(touched); });
        if (m_board.seats() > 4)
            pawn->setOriginScale(getGameMode() == PassAndPlay ? 0.7f : 0.65f);
        pawn->setScale(pawn->getOriginScale());
        if (m_flyGameCell)
            m_flyGameCell->addPlayerCellToMap(pawn, seat, pawnNo);
        else
            m_snakeGameCell->addPlayerCellToMap(pawn, m_playerCount);
        pawn->setZ(int(7000 - pawn->position().y));
        player.addPlayerCell(pawn);
    }
}

void GameService::putOnSquare(ChessmanSprite* pawn, rules::Step step)
{
    pawn->setCurIndex(step);
    pawn->setIsOver(step == m_board.home());
    GridCell* square = getPlayerGridCell(pawn->getPlayerNum(), step - 1);
    pawn->setGridCell(square);
    if (!square)
        return;
    pawn->setPosition(square->getGridPosition());
    square->addPlayerCell(pawn);
}

// Its pawns clear the board; name and result stay with the seat.
void GameService::removePlayer(int playerNum, bool markOut)
{
    PlayerData* player = getPlayerData(playerNum);
    if (!player || m_removeNums.contains(playerNum))
        return;
    const bool isMoving = m_turn == Turn::Walk;
    finishMove();
    removePawns(*player);
    player->setIsActivity(false);
    if (markOut)
        m_removeNums.insert(playerNum);
    setCurPlayerCount(getCurPlayerCount() - 1);
    if (getGameMode() == OnlineMatch) {
        setCurOfflineCount(getCurOfflineCount() + 1);
        m_removedPlayers.push_back(playerNum);
    }
    if (getGameMode() == PassAndPlay)
        m_gameLayer->kickPlayer(playerNum);
    if (getGameMode() == PassAndPlay && playerNum == m_curPlayerIndex)
        nextPlayer();
    else if (isMoving)
        passOn();
}
