/*
 * Starts games from the set-up choices and repeats games with the same players. Both ways fill a
 * Start, let takeSeats mark who plays, and end in startPlayGame. replayGame and continuePlaying
 * share playAgain; continuePlaying also keeps the total scores and the save, and lets the next
 * player open.
 */
#include "Service/Game/GameService.h"

#include "Data/Messages.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/GameHelper.h"
#include "Service/Game/GuideService.h"
#include "Service/Game/Profile.h"
#include "Service/Game/SoundService.h"

// Players whose numbers are not in the game stay in the map, but inactive.
static void takeSeats(GameService::Start& start)
{
    const auto playing = rules::playersInGame(start.seatOrder, start.playerCount);
    for (const auto& [number, player] : start.players)
        player->setIsActivity(playing.contains(number));
}

static RefPtr<PlayerData> makePlayer(int number, int color, const std::string& name, const std::string& head)
{
    const auto player = makeRef<PlayerData>(color, name, head, -1, 1, 1, 0);
    player->setPlayerNum(number);
    return player;
}

// The user with the chosen colour, and the computer's players behind.
static void seatUserAndComputers(GameService::Start& start, const GameStart& choices)
{
    for (std::size_t i = 0; i < choices.colorData.size(); ++i) {
        const int number = int(i) + 1;
        start.players[number] = makePlayer(number, choices.colorData[i], choices.nameData[i],
            i == 0 ? Profile::getHead() : "AvatarHead_0.png");
    }
    // Needs at least one colour in the choices, since the loop above creates player 1 from the
    // first.
    start.players[1]->setTrimsId(Profile::getTrimId());
}

// On one device the colours name the seats that are taken. Up to four players wear their seats' colours.
static void seatFriends(GameService::Start& start, const GameStart& choices)
{
    const bool isSnakesForTwo = start.type == SnakesAndLadders && start.playerCount == 2;
    start.seatOrder.clear();
    for (std::size_t i = 0; i < choices.colorData.size(); ++i) {
        // A map for two has its panels at the seats 1 and 3 only, whoever sits there.
        const int color = choices.colorData[i], place = isSnakesForTwo ? color : int(i);
        // Colours 0 and 2 give a Snakes & Ladders game for two the places 0 and 2 and the seat
        // order 0, 1. In other games for two the places are 0 and 1 and the order is 0, 2. From
        // five players on, the pawns wear the chosen colours.
        start.players[int(i) + 1] = makePlayer(int(i) + 1, start.playerCount < 5 ? place : color,
            choices.nameData[std::size_t(place)], StringUtil::getGString("AvatarHead_Local_%d.png", place));
        start.seatOrder.push_back(isSnakesForTwo ? int(i) : color);
    }
}

// The choices of the set-up screens.
void GameService::onGameStart(const GameStart& choices)
{
    Start start{.type = getGameType(), .mode = getGameMode(), .playerCount = choices.playerCount};
    const bool isLocal = start.mode == PassAndPlay;
    (isLocal ? seatFriends : seatUserAndComputers)(start, choices);
    takeSeats(start);
    SoundService::getInstance()->playEffect("yx_StartGame");

    auto* guide = GuideService::getInstance();
    if (guide->isGuide() && isLudo() && isLocal)
        guide->skipGuide();
    // The guide's mode comes in after the seating, so the seats still follow the mode that was set
    // before.
    if (guide->getContinueGame())
        start.mode = guide->getGGameMode();
    startPlayGame(std::move(start));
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
    m_keepTotalScores = true;
    const RefPtr<SaveData> save = m_saveData; // the next game is stored there, too
    playAgain(nextOpener());
    m_saveData = save;
}

// The next higher number in the game opens, and after the highest the lowest: with 1 and 3
// playing, 3 follows 1 and 1 follows 3. The set must not be empty.
int GameService::nextOpener() const
{
    const auto playing = rules::playersInGame(m_seatOrder, getPlayerCount());
    const auto next = playing.upper_bound(m_firstPlayerIndex);
    return next == playing.end() ? *playing.begin() : *next;
}

void GameService::playAgain(int opener)
{
    Start start{.type = getGameType(),
        .mode = getGameMode(),
        .playerCount = getPlayerCount(),
        .players = m_players,
        .seatOrder = m_seatOrder,
        .opener = opener,
        .room = m_roomInfo};
    // The same player objects are used again, so the marks of the last game have to go before the
    // next one starts.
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
