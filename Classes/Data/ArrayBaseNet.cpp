/*
 * Makes the compiler emit the list record's members for ten element types in this one place. An
 * explicit instantiation compiles them all, which needs each element type to be complete, hence
 * the includes.
 */
#include "Data/ArrayBaseNet.h"

#include "Data/ChatMessageValue.h"
#include "Data/FarsendShop.h"
#include "Data/FriendsNet.h"
#include "Data/MailNet.h"
#include "Data/NetData.h"
#include "Data/PlayerChessData.h"
#include "Data/PlayerData.h"
#include "Data/RankData.h"
#include "Data/RewardInfo.h"
#include "Data/TaskNet.h"

template class ArrayBaseNet<ChatMessageValue>;
template class ArrayBaseNet<FarsendShop>;
template class ArrayBaseNet<FriendsNet>;
template class ArrayBaseNet<MailNet>;
template class ArrayBaseNet<NetData>;
template class ArrayBaseNet<PlayerChessData>;
template class ArrayBaseNet<PlayerData>;
template class ArrayBaseNet<RankData>;
template class ArrayBaseNet<RewardInfo>;
template class ArrayBaseNet<TaskNet>;
