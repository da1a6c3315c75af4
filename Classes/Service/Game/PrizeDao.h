#pragma once

#include "Data/PrizeInfo.h"
#include "Data/VedioRewardInfo.h"
#include "LibZelkor/ModelBase/BaseDao.h"

// The prize wheel and the coins for videos.
class PrizeDao : public BaseDao {
public:
    static PrizeDao* getInstance();

    std::vector<PrizeInfo*> getPrizeInfo(); // the fields of the wheel
    PrizeInfo* getPrizeById(int id); // none when unknown, as below
    VedioRewardInfo* getVedioRewardInfoById(int id);

    // Asks the server to spin, 1 free or 2 for a video; the answer comes as a message. False when offline.
    bool prize(int kind);
};
