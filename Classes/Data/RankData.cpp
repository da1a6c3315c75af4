/*
 * Joins seven fields with semicolons into one row for the CSV writer and returns the writer's
 * result.
 */
#include "Data/RankData.h"

#include "Data/CsvFileStream.h"
#include "LibZelkor/Util/StringUtil.h"

bool RankData::saveRankData()
{
    return CsvFileStream::getInstance()->WriteCsvData(*this,
        StringUtil::getGString("%s;%d;%s;%d;%s;%s;%d", getFaceBookId().c_str(), getOrder(), getName().c_str(),
            getScore(), getHead().c_str(), getHeadUrl().c_str(), getIsSelf()),
        "PlayerRank.csv");
}
