#include "Service/Game/GuideService.h"

#include "Data/Messages.h"
#include "Service/Game/GameService.h"
#include "Service/Game/Screens.h"
#include "Service/Game/UiService.h"

// The first game of all: the user against one computer.
void GuideService::startGame() { guideAIStartGame(Classic); }

void GuideService::guideAIStartGame(int playMode)
{
    auto* game = GameService::getInstance();
    game->setGameMode(AgainstComputer);
    game->setGameType(Ludo);
    if (playMode == Classic || playMode == Quick)
        game->setPlayMode(EM_PLAY_MODE(playMode));
    auto* ui = UiService::getInstance();
    post(messages::gameStart,
        {{0, 1, 2, 3}, {ui->getNameByNode("YOU"), "", ui->getNameByNode("COMPUTER"), ""}, 2});
}

void GuideService::guideOnlineStartGame(EM_GAME_TYPE gameType, EM_GAME_MODE gameMode)
{
    constexpr int players = 2, lowestStake = 1;
    UiService::getInstance()->showOnlineSearchLayer(players, lowestStake, gameType, gameMode);
}

void GuideService::showSelectRoom()
{
    switch (m_gGameMode) {
    case AgainstComputer:
    case OnlineMatch:
        return UiService::getInstance()->showSelectPlayerDialog(m_gGameMode, m_gGameType);
    case PassAndPlay:
        screens::localSetup(m_gGameType, FromHome);
        return;
    case FriendsRoom:
        screens::friendsRoom(m_gGameType, FromHome);
    }
}
