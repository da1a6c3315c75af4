#include "Service/Game/GameService.h"

#include "Data/CellArrayNet.h"
#include "Data/ThrowValue.h"
#include "Service/Game/GameHelper.h"
#include "Service/Game/UiService.h"
#include "stage/Notifications.h"

#include <algorithm>

void GameService::startPlayGame(Start start)
{
    const bool isContinued = start.save || start.computerSave;
    if (m_table) {
        const EM_PLAY_MODE rules = getPlayMode(); // of the new game
        gameDestroy(RestartInPlace);
        setPlayMode(rules);
    }
    resetGame(start);
    giveDirections();
    GameHelper::getInstance()->initGameData(); // the directions tell which player is the user
    UiService::getInstance()->cleaerChatRecord();
    m_table = Table::lay(isContinued);
    m_table->markBoard(m_position.board);
    observeGame();

    if (!isOnline())
        seatPlayers(isContinued);
    if (isLocalLudo())
        m_table->showScores(m_localTotalScores);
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
    setGameType(start.type);
    setGameMode(start.mode);
    m_playerCount = start.playerCount;
    m_seatOrder = start.seatOrder;
    m_players = start.players;
    m_roomInfo = start.room;
    m_saveData = start.save;
    if (start.save) {
        takeSettings(*start.save);
        m_seatOrder = seatOrderOf(*start.save);
    }
    if (start.computerSave)
        takeSettings(*start.computerSave);
    if (!isLudo() || isOnline() || m_playerCount != 4)
        setPlayTeam(EveryoneAlone);
    setCurPlayerCount(m_playerCount);
    setCurOfflineCount(0);

    m_position = {.board = isLudo() ? rules::Board::ludo(m_playerCount) : rules::Board::snakesAndLadders(),
        .isQuick = isQuick()};
    m_verdict = {};
    m_isLanding = false;
    currentGame.isGaming = true;
    m_isEnd = m_isWin = m_isResultShown = m_isCounted = m_isReconnecting = false;
    m_removeNums.clear();
    m_removedPlayers.clear();
    m_rankPlayers.clear();
    m_finishedCount = m_winCoins = m_oldIndex = m_curPoint = 0;
    m_throwCount = m_roundCount = m_beatCount = m_enterCount = m_stepCount = 0;
    m_pointCounts = {};
    m_localScores = {};
    if (!m_keepTotalScores)
        m_localTotalScores = {};

    const auto opener = std::ranges::find_if(
        m_players, [this](const auto& entry) { return !isOnline() && entry.second->getIsActivity(); });
    m_firstPlayerIndex = start.opener ? start.opener : opener == m_players.end() ? 1 : opener->first;
    m_curPlayerIndex = m_firstPlayerIndex;
}

void GameService::observeGame()
{
    const auto onPlayer = [this](const char* name, void (GameService::*handler)(int)) {
        observe(this, name, [this, handler](const Value& playerNum) { (this->*handler)(playerNum.toInt()); });
    };
    onPlayer("game_over", &GameService::gameOver);
    onPlayer("player_turn", &GameService::playerTrun);
    onPlayer("online_game_player_timeout", &GameService::timeOut);
    observe(this, "all_player_enter", [this](const Value&) { seatPlayers(false); });
    observe(this, "player_move", [this](const Value& move) { playerMove(move.object<ThrowValue>()); });
    observe(this, "player_action_enable", [this](const Value&) { moveWithPoint(); });
    observe(
        this, "move_with_point", [this](const Value&) { isOnline() ? checkWithPoint() : moveWithPoint(); });
    if (!isOnline())
        return;
    observe(this, "connect", [this](const Value& isConnected) { checkConnect(isConnected.toInt() != 0); });
    observe(this, "in_game_connect_success", [this](const Value& code) { reConnectSuc(code.toInt() == 1); });
}

void GameService::stopObserving()
{
    for (const char* name : {"game_over", "player_turn", "online_game_player_timeout", "all_player_enter",
             "player_move", "player_action_enable", "move_with_point", "connect", "in_game_connect_success"})
        unobserve(this, name);
}
