#pragma once

#include "Data/GameTypes.h"

#include <string>

class RoomNet;

// Friends' rooms entered by a link or an invitation.
class RoomLinks {
public:
    static void shareToInviteFriends(int kind, const std::string& roomCode, int gameType, int flyType);
    static void joinGameByUrl(const std::string& url);
    static void joinRoom(); // the link's, once the friends' server is there
    static void shareInGame(const RoomNet* room); // which has let the player in
    // Whose lobby waits.
    static void joinFriends(int gameType, const std::string& roomCode, EM_PLAY_MODE rules = Classic);
};
