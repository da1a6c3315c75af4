/*
 * Starts a game, whether new, continued from a save or online. startPlayGame takes down the last
 * table, resets the state, gives directions, lays the new table and subscribes to the messages,
 * and only then seats the players and loads the save or opens the first throw. Online it stops
 * short of seating, which waits for the message that all players have entered.
 */
#include "Service/Game/GameService.h"

#include "Data/CellArrayNet.h"
#include "Data/Messages.h"
#include "Data/ThrowValue.h"
#include "Service/Game/Buddies.h"
#include "Service/Game/GameHelper.h"

#include <algorithm>

void GameService::startPlayGame(Start start)
{
    const bool isContinued = start.save || start.computerSave;
    // Comes before resetGame, so that the old game is taken down while its own state still stands.
    if (m_table)
        gameDestroy(RestartInPlace);
    resetGame(start);
    giveDirections();
    GameHelper::getInstance()->initGameData(); // the directions tell which player is the user
    Buddies::cleaerChatRecord();
    m_table = Table::lay(isContinued);
    m_table->markBoard(m_position.board);
    observeGame();

    if (!isOnline())
        seatPlayers(isContinued);
    if (isLocalLudo())
        m_table->showScores(m_standings.totals);
    // Loading has to follow seatPlayers, which replaces the pawns of each seat and would wipe
    // restored steps.
    if (start.save)
        loadGame(*start.save);
    else if (start.computerSave)
        loadCompGame(*start.computerSave);
    else if (!isOnline())
        enableThrow();

    statisticsSettlementStart();
    m_table->open();
}

void GameService::resetGame(const Start& start)
{
    ++m_gameBureau;
    currentGame.type = start.type;
    currentGame.mode = start.mode;
    setPlayerCount(start.playerCount);
    m_seatOrder = start.seatOrder;
    m_players = start.players;
    m_roomInfo = start.room;
    m_saveData = start.save;
    // The settings of a save must be in place before the team rule, the standings and the board
    // below, which are built from them.
    if (start.save) {
        takeSettings(*start.save);
        m_seatOrder = seatOrderOf(*start.save);
    }
    if (start.computerSave)
        takeSettings(*start.computerSave);
    // Teams exist only in offline Ludo with four players; any other game drops the setting. The
    // standings read it right afterwards.
    if (!isLudo() || isOnline() || getPlayerCount() != 4)
        setPlayTeam(EveryoneAlone);
    // The old totals are read before the assignment replaces the standings, so they can carry over
    // from round to round.
    m_standings = {.type = getGameType(),
        .mode = getGameMode(),
        .isTeamGame = isTeamPlay(),
        .begun = getPlayerCount(),
        .playing = getPlayerCount(),
        .totals = m_keepTotalScores ? m_standings.totals : std::array<int, 6>()};

    m_position = {.board = isLudo() ? rules::Board::ludo(getPlayerCount()) : rules::Board::snakesAndLadders(),
        .isQuick = isQuick()};
    m_verdict = {};
    m_isLanding = false;
    currentGame.isGaming = true;
    m_isEnd = m_isWin = m_isResultShown = m_isCounted = m_isReconnecting = false;
    m_removeNums.clear();
    m_winCoins = m_oldIndex = m_curPoint = 0;
    m_counts = {};

    // Online no record matches, so the search ends without a find. The opener is the one that the
    // start names, else the first active player, else player 1.
    const auto opener = std::ranges::find_if(
        m_players, [this](const auto& entry) { return !isOnline() && entry.second->getIsActivity(); });
    m_firstPlayerIndex = start.opener ? start.opener : opener == m_players.end() ? 1 : opener->first;
    m_curPlayerIndex = m_firstPlayerIndex;
}

void GameService::observeGame()
{
    observe(this, messages::gameOver, &GameService::gameOver);
    observe(this, messages::playerTurn, &GameService::playerTrun);
    observe(this, messages::onlineGamePlayerTimeout, &GameService::timeOut);
    observe(this, messages::allPlayerEnter, [this] { seatPlayers(false); });
    observe(this, messages::playerMove, &GameService::playerMove);
    observe(this, messages::playerActionEnable, &GameService::moveWithPoint);
    // The same message takes two ways: online the throw goes through checkWithPoint first, offline
    // it is played directly.
    observe(this, messages::moveWithPoint, [this] { isOnline() ? checkWithPoint() : moveWithPoint(); });
    if (!isOnline())
        return;
    observe(this, messages::connect, &GameService::checkConnect);
    observe(this, messages::inGameConnectSuccess, [this](int status) { reConnectSuc(status == 1); });
}

void GameService::stopObserving()
{
    // A message added to observeGame has to be added here too, or its handler stays registered
    // after the game.
    unobserve(this, messages::gameOver, messages::playerTurn, messages::onlineGamePlayerTimeout,
        messages::allPlayerEnter, messages::playerMove, messages::playerActionEnable, messages::moveWithPoint,
        messages::connect, messages::inGameConnectSuccess);
}
