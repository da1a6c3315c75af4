#pragma once

#include "Data/FriendsNet.h"
#include "Data/MessageValue.h"

#include <string>
#include <vector>

// Which players the server lists, and what it is asked to make of one.
enum EM_FRIENDS_LIST { FacebookFriendsList = 1, BuddiesList = 2, RequestsList = 3, LatelyMetList = 4 };
enum EM_BUDDY_WISH { AddBuddy = 1, DeleteBuddy = 2, AcceptBuddy = 3, RefuseBuddy = 4 };

// Who the player knows: rankings and lists of friends, buddies, and what is said at the table.
class Buddies {
public:
    // --- Lists
    static void rankToSend(int rankType, int rankMode); // 1 all, 2 friends; boards 1 to 5
    static void friendToSend(int listType); // an `EM_FRIENDS_LIST`
    static void setFBFriendIds(const std::string& ids); // separated by commas; whoever waits for them goes on

    // --- Buddies
    static int getBuddyCount() { return 10; } // the most a player may have
    static bool hasRoomForBuddy(); // false tells the player that there are enough
    static void addOrDelFriend(const std::string& friendId, int operation); // an `EM_BUDDY_WISH`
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
