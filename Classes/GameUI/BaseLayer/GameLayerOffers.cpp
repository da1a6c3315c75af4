#include "GameUI/BaseLayer/GameLayer.h"

#include "Data/UserSettings.h"
#include "Service/Game/Catalogue.h"
#include "Service/Game/Dialogs.h"
#include "Service/Game/GameService.h"
#include "Service/Game/Screens.h"
#include "Service/Platform/PlatformService.h"

// An earlier game of this kind may still wait to be finished. The first quick game explains itself instead.
void GameLayer::offerSavedGame()
{
    auto* game = GameService::getInstance();
    const RefPtr<SaveComputer> save(Catalogue::getSaveCompData(game->saveType()));
    const bool isFirstQuick = game->isQuick() && !settings::number("first_quick");
    if (!save || isFirstQuick)
        return;
    Dialogs::showExitConfirmDialog(
        GoOnWithSavedGame, [game, save] { game->computerStartGame(save); },
        [game] { game->winToDelComputerData(); });
}

void GameLayer::showAdvertisements()
{
    // By game and mode. Larger tables of Snakes & Ladders have none.
    static constexpr std::array<std::array<const char*, 4>, 3> banners{{
        {"ba_001", "ba_002", "ba_003", "ba_009"}, // Ludo for two
        {"ba_004", "ba_005", "ba_006", "ba_011"}, // Snakes & Ladders for two
        {"ba_007", "", "ba_008", "ba_010"}, // Ludo for more
    }};
    const std::size_t game = isDuel() ? 1 : m_playerCount == 2 ? 0 : 2;
    const std::string banner =
        m_gameType == Ludo || isDuel() ? banners[game][std::size_t(m_gameMode - 1)] : "";
    once("ShowCP004", 1.5f, [] { PlatformService::getInstance()->playAD(Interstitial, "cp_004"); });
    if (!banner.empty())
        once("ShowBanner", 3, [banner] { PlatformService::getInstance()->playAD(Banner, banner); });
}
