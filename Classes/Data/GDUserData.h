#pragma once

#include "Data/TrimsDataInfo.h"

// The player's account: coins, wins and losses, level, rewards taken and frames owned. The server holds the
// authoritative copy. "Fly" is Ludo, "Snake" Snakes & Ladders; times are seconds since 1970.
class GDUserData : public ModelBase {
    RECORD(GDUserData)
    FIELD(std::string, Id, "id")
    FIELD(std::int64_t, Gold, "gold")
    FIELD(int, FlyWin, "win") // against the computer
    FIELD(int, FlyLose, "lose")
    FIELD(int, SnakeWin, "winS")
    FIELD(int, SnakeLose, "loseS")
    FIELD(int, MatchFlyWin, "matchFlyWin") // online
    FIELD(int, MatchFlyLose, "matchFlyLose")
    FIELD(int, MatchSnakeWin, "matchSnakeWin")
    FIELD(int, MatchSnakeLose, "matchSnakeLose")
    FIELD(int, LoginReward, "loginReward") // 0 while today's is due
    FIELD(int, LottReward, "lottReward") // 0 while the free spin is available
    FIELD(int, LottRewardTime, "lottRewardTime") // of the last free spin
    FIELD(int, IsNoAds, "ads")
    FIELD(int, VideoReward, "videoReward") // rewarded videos left today
    FIELD(int, VideoRewardTime, "videoRewardTime") // of the last rewarded video
    FIELD(int, ShareReward, "shareReward") // share rewards left
    FIELD(int, Level, "level", Initially(1))
    FIELD(int, ActiveDaily, "activeDaily")
    FIELD(int, ActiveWeekly, "activeWeekly")
    FIELD(int, FbFriends, "fbFriends")
    FIELD(std::string, ChannelId, "channelId")
    FIELD(std::string, FbName, "fbName") // the account's shown name
    FIELD(int, Growth, "growth") // experience towards the next level
    FIELD(RecordList<TrimsDataInfo>, HeadFrameArray, "headFrame")
    FIELD(std::string, FBHeadUrl, "headUrl")
    FIELD(int, ActivityNum, "activityNum")
    FIELD(std::int64_t, LastGame, "lastGame") // id of the last one that was reported, see `UserFinishData`
};
