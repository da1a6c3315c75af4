#include "GameUI/BaseLayer/GameTable.h"

#include "GameUI/FlyLayer/FlyGameCell.h"
#include "GameUI/WinAndLose/WinAndLoseDialog.h"
#include "GameUI/WinAndLose/WinAndLoseFourDialog.h"
#include "GameUI/WinAndLose/WinLoseLocalDialog.h"
#include "Service/Game/GameService.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "draw/Frame.h"
#include "stage/Rest.h"

static GameService& game() { return *GameService::getInstance(); }

// A first result, whose player has watched the others, and what was asked about the game: it would lie above.
static void makeRoomForResult()
{
    const std::array<LayoutLayer*, 3> open{SceneInterface::isNodeAlreadyAdded<ResultDialog>(),
        screens::leaveGame.shown(), screens::question.shown()};
    for (LayoutLayer* view : open)
        if (view)
            SceneManager::getInstance()->removeCurrentView(view, false);
}

// The board steps aside for the result.
void GameTable::afterLastMove(std::function<void()> openResult)
{
    frames::prepareSheet("ui/Main/Results.plist"); // ready when it is seen
    m_clock->once("result", game().isLudo() ? 0.25f : 0.05f, [this, openResult] {
        if (m_ludoBoard)
            m_ludoBoard->winChangeUI();
        makeRoomForResult();
        if (game().isLudo() && game().getGameMode() == PassAndPlay)
            SceneManager::open<WinLoseLocalDialog>();
        else
            openResult();
        letRest(m_layer); // nobody looks at it, and all that shines above it would be drawn again for it
    });
}

void GameTable::showResult(const Places& places, bool goesOn)
{
    afterLastMove([places, goesOn] {
        if (auto* dialog = SceneManager::open<WinAndLoseFourDialog>())
            dialog->showDialog(places, goesOn);
    });
}

// Against the computer nobody is named.
void GameTable::showResultOfTwo(PlayerData* winner, PlayerData* loser)
{
    const bool namesPlayers = game().getGameMode() != AgainstComputer;
    afterLastMove([winner = RefPtr<PlayerData>(namesPlayers ? winner : nullptr),
                      loser = RefPtr<PlayerData>(namesPlayers ? loser : nullptr)] {
        auto* dialog = SceneManager::open<WinAndLoseDialog>();
        if (!dialog)
            return;
        if (game().getIsWin())
            dialog->showWin(
                game().getGameType(), game().getGameMode(), game().getWinCoins(), winner.get(), loser.get());
        else
            dialog->showLose(game().getGameType(), winner.get(), loser.get());
    });
}
