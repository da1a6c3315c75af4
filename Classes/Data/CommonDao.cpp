/*
 * Serves the pawn and effect tables through one shared object, made at the first call and held by
 * a static reference; lookups go straight to the table functions.
 */
#include "Data/CommonDao.h"

#include "Data/TableLookup.h"

CommonDao* CommonDao::getInstance()
{
    static RefPtr<CommonDao> dao = makeRef<CommonDao>();
    return dao;
}

std::vector<ChessmanInfo*> CommonDao::getChessmanInfoList() { return tableRows<ChessmanInfo>(); }
ChessmanInfo* CommonDao::getChessmanInfo(int id) { return findRowById<ChessmanInfo>(id); }
std::vector<EffectInfo*> CommonDao::getEffectInfoList() { return tableRows<EffectInfo>(); }
EffectInfo* CommonDao::getEffectInfo(int id) { return findRowById<EffectInfo>(id); }
