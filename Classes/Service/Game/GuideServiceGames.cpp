/*
 * Turns a choice of game into the settings and the screen or message that go with it. The guided
 * game and the room choice store type, mode and rules in GameProperty before anything opens, while
 * the online start leaves that to the search dialog it shows.
 */
#include "Service/Game/GuideService.h"

#include "Data/Messages.h"
#include "Data/Texts.h"
#include "Service/Game/Dialogs.h"
#include "Service/Game/GameProperty.h"
#include "Service/Game/Screens.h"

// The first game of all: the user against one computer.
void GuideService::startGame() { guideAIStartGame(Classic); }

void GuideService::guideAIStartGame(EM_PLAY_MODE rules)
{
    GameProperty::choose(Ludo, AgainstComputer, rules);
    // The names go by place: the user has index 0, the computer index 2, and the empty names leave
    // places 1 and 3 without a player.
    post(messages::gameStart,
        {{0, 1, 2, 3}, {Texts::getNameByNode("YOU"), "", Texts::getNameByNode("COMPUTER"), ""}, 2});
}

void GuideService::guideOnlineStartGame(EM_GAME_TYPE gameType, EM_GAME_MODE gameMode)
{
    constexpr int players = 2, lowestStake = 1;
    Dialogs::showOnlineSearchLayer(players, lowestStake, gameType, gameMode);
}

void GuideService::showSelectRoom()
{
    GameProperty::choose(m_gGameType, m_gGameMode, m_gGameMode == FriendsRoom ? Classic : Quick);
    switch (m_gGameMode) {
    case AgainstComputer:
    case OnlineMatch:
        screens::gameSetup(m_gGameMode, m_gGameType, 2, FromHome, "", {});
        return;
    case PassAndPlay:
        screens::localSetup(m_gGameType, FromHome);
        return;
    case FriendsRoom:
        screens::friendsRoom(m_gGameType, FromHome);
    }
}
