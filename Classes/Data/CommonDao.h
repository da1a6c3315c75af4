#pragma once

#include "Data/ChessmanInfo.h"
#include "Data/EffectInfo.h"
#include "LibZelkor/ModelBase/BaseDao.h"

// The kinds of pawns and effects.
class CommonDao : public BaseDao {
public:
    static CommonDao* getInstance();

    std::vector<ChessmanInfo*> getChessmanInfoList();
    ChessmanInfo* getChessmanInfo(int id); // none when unknown, as below
    std::vector<EffectInfo*> getEffectInfoList();
    EffectInfo* getEffectInfo(int id);
};
