#pragma once

#include "Data/GameTypes.h"
#include "Service/Game/CommandHandler.h"
#include "stage/Node.h"

class RoomNet;

// The way into a friends' room: to its server, into the room, and on to the lobby. It ends with the screen
// that it belongs to, and then gives the line back.
class RoomRequest : public Node {
public:
    struct Wish {
        EM_GAME_TYPE game = Ludo;
        std::string code = CommandHandler::newRoom;
        int stakeLevel = 2; // of a new room
        int ownColor = 0;
    };
    static bool isUnderWay(const Node* screen) { return screen->firstChild<RoomRequest>() != nullptr; }
    static void send(Node* screen, Wish wish, std::function<void()> onEntered); // one at a time

    void onExit() override;

private:
    void enterRoom();
    void showLobby(const RoomNet* room);

    Wish m_wish;
    std::function<void()> m_onEntered;
    bool m_isInRoom = false;
};
