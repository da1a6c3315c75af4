#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// A list of records as the server sends it, and what it is about. RecordClasses.cpp names its instances.
template <class T> class ArrayBaseNet : public ModelBase {
    RECORD_OF(ArrayBaseNet, T)
    FIELD(int, Type, "type") // which of several lists
    FIELD(int, CanReceive, "canReceive") // 1 while a reward waits
    FIELD(std::string, Time, "time")
    FIELD(int, GameType, "gameType")
    FIELD(int, GameMode, "gameMode")
    FIELD(int, FlyType, "flyType") // the rules: EM_PLAY_MODE
    FIELD(int, RoomId, "roomId")
    FIELD(std::string, RoomCode, "roomCode")
    FIELD(int, Count, "count")
    FIELD(RecordList<T>, Value, "value")
};
