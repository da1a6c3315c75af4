/*
 * Requests a room for a game with a friend and passes the invitation along as the callback.
 */
#include "GameUI/Friends/ChallengeFriend.h"

#include "GameUI/Friends/RoomRequest.h"
#include "Service/Game/Challenges.h"
#include "Service/Game/GameProperty.h"

void challengeFriend(
    Node* list, EM_GAME_TYPE game, const std::string& playerId, const std::string& faceBookId)
{
    // A request under way keeps the game chosen for it.
    if (!RoomRequest::isUnderWay(list))
        GameProperty::choose(game, FriendsRoom);
    // Copies the strings, since the callback may outlive the caller's.
    RoomRequest::send(list, {.game = game}, [=] { Challenges::inviteFriend(game, faceBookId, playerId); });
}
