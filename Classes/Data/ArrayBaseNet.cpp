#include "Data/ArrayBaseNet.h"

#include "Data/PlayerChessData.h"
#include "Data/PlayerData.h"
#include "Data/RankData.h"

template class ArrayBaseNet<PlayerChessData>;
template class ArrayBaseNet<PlayerData>;
template class ArrayBaseNet<RankData>;
