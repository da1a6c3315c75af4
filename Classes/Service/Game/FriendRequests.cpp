/*
 * Turns each call into one numbered command: the arguments are written into a record by a small
 * filler function, and requests::send takes it from there. The answer of send goes back to the
 * caller unchanged. Nothing is kept between calls, so they need no order among themselves.
 */
#include "Service/Game/FriendRequests.h"

#include "Data/ChatMessageValue.h"
#include "Data/CurrentGame.h"
#include "Data/InviteFriendInfo.h"
#include "Data/NetData2.h"
#include "Service/Game/SendRequest.h"

using requests::send;
using requests::sendType;

// Shared by 1024 and 1031, whose requests differ in nothing but the command number.
static bool sendFriendIds(int command, int type, std::vector<std::string> friendIds)
{
    return send<NetData>(command, [&](auto& data) {
        data.setType(type);
        // The list is this function's own, so it can be moved into the record without a copy. The
        // filler can therefore run only once with the full list.
        data.setFriendIds(std::move(friendIds));
    });
}

bool FriendRequests::sendTotalRnakList(int type) { return sendType(1023, type); }

bool FriendRequests::sendFriendRnakList(int type, std::vector<std::string> friendIds)
{
    return sendFriendIds(1024, type, std::move(friendIds));
}

bool FriendRequests::sendFaceBookIdCoins(const std::string& faceBookId, int board)
{
    return send<NetData>(1025, [&](auto& data) {
        data.setFaceBookId(faceBookId);
        data.setRankMode(board);
    });
}

bool FriendRequests::sendMailData() { return send(1026); }

bool FriendRequests::sendReadMail(int type, const std::string& mailId)
{
    return send<NetData2>(1027, [&](auto& mail) {
        mail.setId(mailId);
        mail.setType(type);
    });
}

bool FriendRequests::sendGetFriendRankList(int type, std::vector<std::string> friendIds)
{
    return sendFriendIds(1031, type, std::move(friendIds));
}

bool FriendRequests::sendAddOrDelFriend(const std::string& id, int type)
{
    return send<NetData2>(1032, [&](auto& buddy) {
        buddy.setId(id);
        buddy.setType(type);
    });
}

bool FriendRequests::sendInviteFriend(int gameType, const std::string& faceBookId, const std::string& id)
{
    return send<InviteFriendInfo>(2020, [&](auto& invitation) {
        invitation.setGameType(gameType);
        invitation.setId(id);
        invitation.setFaceBookId(faceBookId);
        // The rules come from the current game and not from an argument, unlike the game type.
        // They must be chosen before the invitation is sent.
        invitation.setFlyType(currentGame.rules);
    });
}

bool FriendRequests::sendChatMessage(const std::string& playerId, const std::string& message, GMChatType type)
{
    return send<ChatMessageValue>(3005, [&](auto& line) {
        // The enum travels as its number: GMChatType::Line as 1, GMChatType::Opened as 4.
        line.setType(int(type));
        line.setPlayerId(playerId);
        line.setMessage(message);
    });
}

bool FriendRequests::sendRedTipDataRequest() { return send(3006); }
