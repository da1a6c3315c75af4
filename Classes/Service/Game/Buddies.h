#pragma once

#include "Data/FriendsNet.h"
#include "Data/MessageValue.h"

#include <string>
#include <vector>

// Who the player knows: rankings and lists of friends, buddies, and what is said at the table.
class Buddies {
public:
    // --- Lists
    static void rankToSend(int rankType, int rankMode); // 1 all, 2 friends; boards 1 to 5
    static void friendToSend(int listType); // 1 Facebook, 2 buddies, 3 requests, 4 met lately
    static void setFBFriendIds(const std::string& ids); // separated by commas; completes the waiting request

    // --- Buddies
    static int getBuddyCount() { return 10; } // the most a player may have
    static void addOrDelFriend(
        const std::string& friendId, int operation); // 1 add, 2 delete, 3 accept, 4 refuse
    static void addOrDelSuccess(int operation, FriendsNet* buddy);
    static void beAddFriend(FriendsNet* player);
    static void friendAccept(FriendsNet* buddy);
    static void friendDelMe(FriendsNet* buddy);

    // --- At the table
    static void cleaerChatRecord(); // a new game begins
    static void addChatRecord(MessageValue* message);
    static const std::vector<RefPtr<MessageValue>>& getGameMessage(); // oldest first
    static int getHaveFriendInGame();
    static void setHaveFriendInGame(int count);
};
