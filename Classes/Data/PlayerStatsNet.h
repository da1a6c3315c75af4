#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// A player's profile. "Fly" is Ludo; Comp against the computer, Online matched, Offline on one device,
// Friends in a friends' room; 2P and 4P by number of players, Q by quick rules.
class PlayerStatsNet : public ModelBase {
    RECORD(PlayerStatsNet)
    FIELD(std::string, Id, "id")
    FIELD(int, NationId, "nationId")
    FIELD(std::int64_t, Gold, "gold")
    FIELD(int, Level, "level")
    FIELD(int, Growth, "growth")
    FIELD(int, FlyCompWin2P, "flyCompWin2P")
    FIELD(int, FlyCompWin4P, "flyCompWin4P")
    FIELD(int, FlyCompWin2PQ, "flyCompWin2PQ")
    FIELD(int, FlyCompWin4PQ, "flyCompWin4PQ")
    FIELD(int, FlywinCompStreak, "flywinCompStreak")
    FIELD(int, FlyCompTimes, "flyCompTimes")
    FIELD(int, FlyOnlineWin2P, "flyOnlineWin2P")
    FIELD(int, FlyOnlineWin4P, "flyOnlineWin4P")
    FIELD(int, FlyOnlineWin2PQ, "flyOnlineWin2PQ")
    FIELD(int, FlyOnlineWin4PQ, "flyOnlineWin4PQ")
    FIELD(int, FlyWinOnlineStreak, "flyWinOnlineStreak")
    FIELD(int, FlyOnlineTimes, "flyOnlineTimes")
    FIELD(int, FlyOfflineTimes, "flyOfflineTimes")
    FIELD(int, FlyOfflineTimesQ, "flyOfflineTimesQ")
    FIELD(int, FlyFriendsTimes, "flyFriendsTimes")
    FIELD(int, FlyFriendsTimesQ, "flyFriendsTimesQ")
    FIELD(int, SnakeCompWin2P, "snakeCompWin2P")
    FIELD(int, SnakewinCompStreak, "snakewinCompStreak")
    FIELD(int, SnakeCompTimes, "snakeCompTimes")
    FIELD(int, SnakeOnlineWin2P, "snakeOnlineWin2P")
    FIELD(int, SnakeWinOnlineStreak, "snakeWinOnlineStreak")
    FIELD(int, SnakeOnlineTimes, "snakeOnlineTimes")
    FIELD(int, SnakeOfflineTimes, "snakeOfflineTimes")
    FIELD(int, SnakeFriendsTimes, "snakeFriendsTimes")
};
