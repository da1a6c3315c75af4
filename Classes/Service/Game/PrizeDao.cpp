/*
 * Looks prizes and video rewards up in the data tables and hands a spin to the account requests,
 * through one shared instance that is made on first use.
 */
#include "Service/Game/PrizeDao.h"

#include "Data/TableLookup.h"
#include "Service/Game/AccountRequests.h"

PrizeDao* PrizeDao::getInstance()
{
    static RefPtr<PrizeDao> dao = makeRef<PrizeDao>();
    return dao;
}

std::vector<PrizeInfo*> PrizeDao::getPrizeInfo() { return tableRows<PrizeInfo>(); }
PrizeInfo* PrizeDao::getPrizeById(int id) { return findRowById<PrizeInfo>(id); }
VedioRewardInfo* PrizeDao::getVedioRewardInfoById(int id) { return findRowById<VedioRewardInfo>(id); }
bool PrizeDao::prize(int kind) { return AccountRequests::sendPrize(kind); }
