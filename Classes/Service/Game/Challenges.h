#pragma once

#include "Data/InviteNet.h"

#include <string>

class RoomNet;

// Buddies who ask one another to play.
class Challenges {
public:
    static void inviteFriend(int gameType, const std::string& faceBookId, const std::string& id);
    static void beInvited(InviteNet* invitation);
    static void acceptInvitation(InviteNet* invitation);
    static void enterInvitedRoom(); // once the friends' server is there
    static void turnBack(); // on the way there
    static void openLobby(const InviteNet& invitation, const RoomNet* room); // which has let the player in
    static void removeInvitedDialog();
};
