#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// A buddy, somebody who wants to be one, or another player in such a list.
class FriendsNet : public ModelBase {
    RECORD(FriendsNet)
    FIELD(std::string, Id, "id")
    FIELD(std::string, FaceBookId, "faceBookId")
    FIELD(std::string, Name, "name")
    FIELD(std::string, Head, "head") // the avatar chosen in the profile
    FIELD(std::string, HeadUrl, "headUrl")
    FIELD(int, HeadBoxId, "headBoxId") // avatar frame
    FIELD(int, IsOnline, "isOnline")
    FIELD(int, CanChallenge, "canChallenge")
    FIELD(int, IsFriend, "isFriend")
    FIELD(int, ChatCount, "chatCount") // unread lines
};
