#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// How often each face of the dice came up in a game.
class RollPointNet : public ModelBase {
    RECORD(RollPointNet)
    FIELD(int, GameType, "gameType")
    FIELD(int, GameMode, "gameMode")
    FIELD(int, PlayMode, "playMode")
    FIELD(int, PlayerCount, "playerCount")
    FIELD(int, AbTest, "abTest")
    FIELD(int, Point1, "point1")
    FIELD(int, Point2, "point2")
    FIELD(int, Point3, "point3")
    FIELD(int, Point4, "point4")
    FIELD(int, Point5, "point5")
    FIELD(int, Point6, "point6")
};
