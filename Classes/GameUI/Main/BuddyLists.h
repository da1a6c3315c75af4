#pragma once

// Which players the server lists, and what it is asked to make of one.
enum EM_FRIENDS_LIST { FacebookFriendsList = 1, BuddiesList = 2, RequestsList = 3, LatelyMetList = 4 };
enum EM_BUDDY_WISH { AddBuddy = 1, DeleteBuddy = 2, AcceptBuddy = 3, RefuseBuddy = 4 };
