/*
 * Carries what the room code dialogs share: choosing the game, counting the page and going on with
 * a code. `open` must come first, since `enter` and the statistics depend on the game it stores.
 */
#include "GameUI/Friends/RoomCodeDialog.h"

#include "GameUI/Friends/SnakePlayerLtdDialog.h"
#include "Service/Game/GameProperty.h"
#include "Service/Platform/StatisticsService.h"

void RoomCodeDialog::open(EM_GAME_TYPE gameType, screens::Then onBack)
{
    GameProperty::choose(gameType, FriendsRoom);
    m_gameType = gameType;
    m_onBack = std::move(onBack);
    countPage(PageType::Shown);
}

void RoomCodeDialog::countPage(PageType type)
{
    StatisticsService::getInstance()->statisticsOther(m_page, FriendsRoom, m_gameType, 0, type);
}

void RoomCodeDialog::enter(const std::string& roomCode)
{
    countPage(PageType::Hidden);
    const auto comeBack = [this] { countPage(PageType::Shown); };
    // Ludo goes through the game setup, other games through SnakePlayerLtdDialog. Both get the
    // code and a callback that counts this page as shown again.
    if (m_gameType == Ludo)
        screens::gameSetup(FriendsRoom, m_gameType, 2, FromHome, roomCode, comeBack);
    else
        SceneManager::open<SnakePlayerLtdDialog>(roomCode, comeBack);
}

void RoomCodeDialog::removeMyFromParent(bool remove)
{
    countPage(PageType::Hidden);
    // Called before the base class removes the dialog, while its members surely still exist.
    if (m_onBack)
        m_onBack();
    OpeningDialog::removeMyFromParent(remove);
}
