#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// What most requests carry; each fills the fields that it needs.
class NetData : public ModelBase {
    RECORD(NetData)
    FIELD(int, Id, "id")
    FIELD(int, Value, "value")
    FIELD(int, Type, "type")
    FIELD(std::vector<std::string>, FriendIds, "friendIds")
    FIELD(std::string, FaceBookId, "faceBookId")
    MEMBER(int, RankMode) // the ranking in which coins were sent
};
