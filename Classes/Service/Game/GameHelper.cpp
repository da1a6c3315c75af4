/*
 * Looks after what surrounds a running game: whose chat is shown, the explanation of the quick
 * rules, what happens when the program changes between background and foreground, and statistics
 * of dice and places. The game itself is asked of GameService each time. The only state kept here
 * is the map of shown chats, which initGameData fills, beBanned changes, isHeard reads and clear
 * empties.
 */
#include "Service/Game/GameHelper.h"

#include "Constants/Events.h"
#include "Data/Messages.h"
#include "Data/RollPointNet.h"
#include "Data/UserSettings.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/AccountRequests.h"
#include "Service/Game/GameRequests.h"
#include "Service/Game/GameService.h"
#include "Service/Game/GuideService.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "Service/Platform/PlatformService.h"

static GameService& game() { return *GameService::getInstance(); }

GameHelper::GameHelper() = default;
GameHelper::~GameHelper() = default;

GameHelper* GameHelper::getInstance()
{
    static RefPtr<GameHelper> helper(new GameHelper);
    return helper;
}

void GameHelper::initGameData()
{
    const PlayerData* user = game().getMyPlayerData();
    const bool isChatOn = settings::number(settings::chat, 1) != 0;
    // With the chat switched off only the user's own entry is true: for a user with number 3 that
    // is 3, while 1, 2 and 4 are false. Without a record of the user, number 1 counts as the own
    // one.
    for (int number = 1; number <= 4; ++number)
        m_chatShown[number] = isChatOn || number == (user ? user->getPlayerNum() : 1);
}

void GameHelper::clear() { m_chatShown.clear(); }

bool GameHelper::isHeard(int playerNum) const
{
    // Looked up with find, since [] would add an entry. A number without one, as after clear(), is
    // not heard.
    const auto found = m_chatShown.find(playerNum);
    return found != m_chatShown.end() && found->second;
}

// The flag runs against the name: true shows the player's chat and false mutes it, until
// initGameData sets all anew.
void GameHelper::beBanned(int playerNum, bool shown) { m_chatShown[playerNum] = shown; }

void GameHelper::explainQuickRules()
{
    constexpr int closedHome = 2;
    auto* guide = GuideService::getInstance();
    if (!guide->checkGuide(QuickGuide, closedHome))
        return;
    guide->showGuide(QuickGuide, closedHome);
    screens::quickRules(WayHome);
}

void GameHelper::enterBackGround(bool toBackground)
{
    const PlayerData* user = game().getMyPlayerData();
    // Auto-play is asked for only while the user still has moves to make: not without a record,
    // nor once the own pawns are home. Nothing here takes the seat back on return.
    if (toBackground && game().getIsGaming() && game().isOnline() && user && !user->getIsOver())
        GameRequests::sendAutoGame(1);
    // A video or a payment may have ended meanwhile: the prize wheel and the store look after it.
    if (!toBackground || SceneManager::getInstance()->getCurClassName() == "PrizeDialog")
        post(messages::checkForeground);
    if (game().getIsSearching())
        post(messages::searchingUpdateui);
}

void GameHelper::onEventRollPoint()
{
    const auto& counts = game().pointCounts();
    const auto record = RollPointNet::createInstance();
    record->setGameType(game().getGameType());
    record->setGameMode(game().getGameMode());
    record->setPlayMode(game().getPlayMode());
    record->setPlayerCount(game().getPlayerCount());
    // The counts start at index 0 for a throw of one, so index 5 holds the sixes.
    record->setPoint1(counts[0]);
    record->setPoint2(counts[1]);
    record->setPoint3(counts[2]);
    record->setPoint4(counts[3]);
    record->setPoint5(counts[4]);
    record->setPoint6(counts[5]);
    AccountRequests::sendRollPoint(record);
}

void GameHelper::onEventLocalRank(int direction, int place)
{
    if (!game().isLudo() || game().getGameMode() != PassAndPlay)
        return;
    // In a quick game, direction 3 coming in at place 2 gives "quick_rank_2" and "playerNum_3".
    PlatformService::getInstance()->onEventOneByOne(events::localPlayers + game().getCurPlayerCount(),
        {StringUtil::getGString("%s_rank_%d", game().isQuick() ? "quick" : "classic", place),
            StringUtil::getGString("playerNum_%d", direction)});
}
