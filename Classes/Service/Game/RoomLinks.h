#pragma once

#include <string>

class RoomNet;

// Friends' rooms entered by a link or an invitation.
class RoomLinks {
public:
    static void shareToInviteFriends(int kind, const std::string& roomCode, int gameType, int flyType);
    static void joinGameByUrl(const std::string& url);
    static void joinRoom(); // the link's, once the friends' server is there
    static void shareInGame(const RoomNet* room); // which has let the player in
    static void joinFriends(int gameType, const std::string& roomCode); // whose lobby waits
};
