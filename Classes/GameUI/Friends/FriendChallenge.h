#pragma once

#include "Data/GameTypes.h"
#include "LibZelkor/Engine.h"
#include "stage/Node.h"

#include <string>

class RoomNet;

// A challenge from a list of friends: a friends' room is opened, the friend invited, and the lobby shown. It
// ends with the list that it belongs to, and then gives the line back.
class FriendChallenge : public Node {
public:
    // One at a time. Rankings know a friend by the Facebook id only.
    static void send(
        Node* list, EM_GAME_TYPE game, const std::string& playerId, const std::string& faceBookId = {});

    void onExit() override;

private:
    void openRoom();
    void enterRoom(RoomNet* room);

    EM_GAME_TYPE m_game = Ludo;
    std::string m_playerId, m_faceBookId;
    bool m_isInRoom = false;
};
