#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// The rankings that there are.
enum EM_RANK_TYPE { TotalRanks = 1, FriendsRanks = 2 };
enum EM_RANK_BOARD { LudoComputer = 1, LudoOnline, SnakesComputer, SnakesOnline, CoinsBoard };

// One player's row in a ranking.
class RankData : public ModelBase {
    RECORD(RankData)
    FIELD(int, Id, "id")
    FIELD(std::string, FaceBookId, "faceBookId")
    FIELD(int, Order, "order") // the place from 1, or -1 for none
    FIELD(std::string, Name, "name")
    FIELD(int, Score, "score")
    FIELD(std::string, Head, "head")
    FIELD(std::string, HeadUrl, "headUrl")
    FIELD(int, IsSelf, "isSelf")
    FIELD(int, IsOnline, "isOnline")
    FIELD(int, Wins, "wins")
    FIELD(std::int64_t, Coins, "coins")
    FIELD(int, HeadBoxId, "headBoxId") // avatar frame; 0 is the default one
    FIELD(int, IsSend, "isSend") // coins were sent to this friend
    FIELD(int, CanChallenge, "canChallenge")
    FIELD(std::string, UserId, "userId")

public:
    bool saveRankData(); // into the ranking file of old versions
};
