/*
 * Static calls that share no state: each one sends a single command, whose number stands beside
 * it. The lists of friends are taken by value, so a caller who is done with a list can move it in.
 */
#pragma once

#include <string>
#include <vector>

// These numbers are sent to the server as the type of a chat message, so a new entry must not
// shift them.
enum class GMChatType { Line = 1, History = 2, Push = 3, Opened = 4 };

// Requests about other people: friends, rankings, mail, chat. They answer whether the line was open.
class FriendRequests {
public:
    static bool sendTotalRnakList(int type); // 1023
    static bool sendFriendRnakList(int type, std::vector<std::string> friendIds); // 1024
    static bool sendFaceBookIdCoins(const std::string& faceBookId, int board); // 1025, from that ranking
    static bool sendMailData(); // 1026
    static bool sendReadMail(int type, const std::string& mailId); // 1027
    static bool sendGetFriendRankList(int type, std::vector<std::string> friendIds); // 1031
    static bool sendAddOrDelFriend(const std::string& id, int type); // 1032
    static bool sendInviteFriend(int gameType, const std::string& faceBookId, const std::string& id); // 2020
    static bool sendChatMessage(
        const std::string& playerId, const std::string& message, GMChatType type); // 3005
    static bool sendRedTipDataRequest(); // 3006
};
