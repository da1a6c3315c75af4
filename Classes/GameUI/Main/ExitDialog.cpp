#include "GameUI/Main/ExitDialog.h"

#include "GameUI/LoadLayer/SaveDialog.h"
#include "Service/Game/GameService.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "Service/Game/UiService.h"
#include "Service/Platform/PlatformService.h"
#include "Service/Platform/StatisticsService.h"

static const Answers<ExitDialog> door{screens::leaveGame};

void ExitDialog::bind(LayoutBinder& layout) { layout.click("onOkay", &ExitDialog::onOkay); }

void ExitDialog::onOkay()
{
    auto* game = GameService::getInstance();
    const EM_GAME_MODE mode = game->getGameMode();
    game->statisticsGameLayer(PageType::Hidden);
    game->pageDeep(1);
    if (!game->getIsWin()) {
        game->statisticsSettlementWin(Left);
        UiService::getInstance()->setIsExitGame(true);
    }
    if (mode == PassAndPlay && game->isLudo()) {
        SceneManager::open<SaveDialog>();
        removeMyFromParent(true);
        return;
    }
    if (mode == OnlineMatch)
        PlatformService::getInstance()->onEventOneByOne(50301, {"2", "1"});
    if (game->isOnline())
        PlayerService::getInstance()->sendQuitGameRoom();
    if (mode == AgainstComputer)
        game->savaCompData();
    if (game->isLeaveTheGame() || mode == FriendsRoom)
        game->leaveTheGame();
    else
        removeMyFromParent(true); // the result opens
}
