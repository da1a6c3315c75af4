/*
 * Asks whether to leave the running game, or shows the place won against the computer. Once
 * confirmed, the order counts: the game is saved and recorded first, then the server is told, and
 * only then is the game left or the dialog closed.
 */
#include "GameUI/Main/ExitDialog.h"

#include "Constants/Events.h"
#include "Data/Texts.h"
#include "GameUI/LoadLayer/SaveDialog.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/GameRequests.h"
#include "Service/Game/GameService.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "Service/Game/UiService.h"
#include "Service/Platform/PlatformService.h"
#include "Service/Platform/StatisticsService.h"
#include "draw/Sprite.h"
#include "text/Label.h"

static const Answers<ExitDialog> door{screens::leaveGame};

void ExitDialog::bind(LayoutBinder& layout)
{
    layout.member("leaveNode", m_leaveNode);
    layout.member("resultNode", m_resultNode);
    layout.member("placeLabel", m_place);
    layout.member("placeSprite", m_medal);
    layout.click("onOkay", &ExitDialog::onOkay);
}

void ExitDialog::onNodeLoaded()
{
    const auto* game = GameService::getInstance();
    const PlayerData* user = game->getMyPlayerData();
    // The rank counts only after a win against the computer; in all other cases 0 keeps the
    // question. Rank 2 shows homeAsPlace2 with RankIcon_02.png, rank 4 leaves the question as it
    // is.
    const int place = user && game->getIsWin() && game->getGameMode() == AgainstComputer
        ? game->getPlayerRank(user->getPlayerNum())
        : 0;
    if (place < 1 || place > 3)
        return;
    m_leaveNode->setVisible(false);
    m_resultNode->setVisible(true);
    m_place->setText(Texts::getNameByNode("homeAsPlace" + std::to_string(place)));
    m_medal->setFrame(StringUtil::getGString("RankIcon_0%d.png", place));
}

void ExitDialog::onOkay()
{
    auto* game = GameService::getInstance();
    const EM_GAME_MODE mode = game->getGameMode();
    game->statisticsGameLayer(PageType::Hidden);
    game->pageDeep(1);
    if (mode == AgainstComputer)
        game->savaCompData(); // which may bring the user's last pawn home
    // Asked only after the saving above, since that can still turn the game into a won one, which
    // must not be recorded as left.
    if (!game->getIsWin()) {
        game->statisticsSettlementWin(Left);
        UiService::getInstance()->setIsExitGame(true);
    }
    // The save dialog takes over from here, so nothing below runs for such a game.
    if (mode == PassAndPlay && game->isLudo()) {
        SceneManager::open<SaveDialog>();
        removeMyFromParent(true);
        return;
    }
    if (mode == OnlineMatch)
        PlatformService::getInstance()->onEventOneByOne(events::matchSearched, {"2", "1"});
    if (game->isOnline())
        GameRequests::sendQuitGameRoom();
    if (game->isLeaveTheGame() || mode == FriendsRoom)
        game->leaveTheGame();
    else
        removeMyFromParent(true); // the result opens
}
