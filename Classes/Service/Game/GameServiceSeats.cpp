#include "Service/Game/GameService.h"

#include "Data/UserDao.h"
#include "GameUI/BaseLayer/ChessmanSprite.h"
#include "GameUI/BaseLayer/GameLayer.h"
#include "GameUI/BaseLayer/GridCell.h"
#include "GameUI/FlyLayer/FlyGameCell.h"
#include "GameUI/SnakeLayer/SnakeGameCell.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/GameHelper.h"
#include "Service/Game/GuideService.h"
#include "Service/Game/SoundService.h"

static constexpr int pawnSkin = 3;

// The choices of the set-up screens: colours and names by seat, and how many play. On one device the colours
// name the seats that are taken.
void GameService::onGameStart(const Value& choices)
{
    const bool isLocal = getGameMode() == PassAndPlay;
    Start start{.type = getGameType(), .mode = getGameMode(), .playerCount = choices["playerCount"].toInt()};
    std::vector<int> colors;
    for (const Value& color : choices["colorData"].list())
        colors.push_back(color.toInt());
    const bool sitsOpposite = isLocal && !isLudo() && start.playerCount == 2; // whatever seats they chose
    if (isLocal && !sitsOpposite)
        start.seatOrder = colors;

    for (int i = 0; i < int(colors.size()); ++i) {
        const int chosen = sitsOpposite ? colors[std::size_t(i)] : i;
        const std::string head = isLocal ? StringUtil::getGString("AvatarHead_Local_%d.png", chosen)
            : i == 0                     ? UserDao::getInstance()->getHead()
                                         : "AvatarHead_0.png";
        const auto player =
            makeRef<PlayerData>(isLocal && start.playerCount < 5 ? chosen : colors[std::size_t(i)],
                choices["nameData"][std::size_t(chosen)].toText(), head, -1, 1, 1, 0);
        player->setPlayerNum(i + 1);
        if (i == 0 && !isLocal)
            player->setTrimsId(UserDao::getInstance()->getTrimId());
        start.players[i + 1] = player;
    }
    takeSeats(start);
    SoundService::getInstance()->playEffect("yx_StartGame");
    auto* guide = GuideService::getInstance();
    if (guide->isGuide() && isLudo() && isLocal)
        guide->skipGuide();
    startPlayGame(std::move(start));
}

std::set<int> GameService::seatsInPlay(const std::vector<int>& seatOrder, int playerCount)
{
    std::set<int> seats;
    const int step = playerCount == 2 ? 2 : 1; // two players face each other
    for (int i = 0; i < playerCount; ++i)
        seats.insert(playerCount > 3 ? i + 1 : seatOrder.at(std::size_t(i * step)) + 1);
    return seats;
}

void GameService::takeSeats(Start& start)
{
    const auto seats = seatsInPlay(start.seatOrder, start.playerCount);
    for (const auto& [number, player] : start.players)
        player->setIsActivity(seats.contains(number));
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
        pawn->setTeamIdx(player.getTeamIdx());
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
    pawn->setTargetIndex(step);
    pawn->setIsActive(step > 0 && step != m_board.home());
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

void GameService::replayGame()
{
    GameHelper::getInstance()->onEventRollPoint();
    SoundService::getInstance()->playEffect("yx_StartGame");
    playAgain(0);
}

void GameService::continuePlaying()
{
    GameHelper::getInstance()->onEventRollPoint();
    addGrowth();
    winToSaveLocalData();
    m_keepTotalScores = true;
    const RefPtr<SaveData> save = m_saveData; // the next game is stored there, too
    playAgain(nextOpener());
    m_saveData = save;
}

int GameService::nextOpener() const
{
    const auto seats = seatsInPlay(m_seatOrder, m_playerCount);
    const auto next = seats.upper_bound(m_firstPlayerIndex);
    return next == seats.end() ? *seats.begin() : *next;
}

void GameService::playAgain(int opener)
{
    Start start{.type = getGameType(),
        .mode = getGameMode(),
        .playerCount = m_playerCount,
        .players = m_players,
        .seatOrder = m_seatOrder,
        .opener = opener,
        .room = m_roomInfo};
    const EM_PLAY_MODE playMode = getPlayMode();
    gameDestroy(RestartInPlace);
    setPlayMode(playMode);
    for (const auto& [number, player] : start.players) {
        player->setIsOver(false);
        player->setIsWin(false);
        player->setOverNum(0);
        player->setIsBeatPlayer(false);
        player->setSixPointNum(0);
    }
    takeSeats(start);
    startPlayGame(std::move(start));
}
