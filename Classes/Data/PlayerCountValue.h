#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// How many people play each kind of game now: "Fly" is Ludo; against the computer, on one device, matched
// online, with friends.
class PlayerCountValue : public ModelBase {
    RECORD(PlayerCountValue)
    FIELD(int, VsFly, "vsFly")
    FIELD(int, LocalFly, "localFly")
    FIELD(int, MatchFly, "matchFly")
    FIELD(int, FriendFly, "friendFly")
    FIELD(int, VsSnake, "vsSnake")
    FIELD(int, LocalSnake, "localSnake")
    FIELD(int, MatchSnake, "matchSnake")
    FIELD(int, FriendSnake, "friendSnake")
};
