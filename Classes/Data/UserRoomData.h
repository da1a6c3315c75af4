#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// Asks for a seat in an online room: a match for a stake, or a room of friends by its code.
class UserRoomData : public ModelBase {
    RECORD(UserRoomData)
    FIELD(int, RoomId, "roomId")
    FIELD(int, GameType, "gameType")
    FIELD(int, GameMode, "gameMode")
    FIELD(int, NationId, "nationId")
    FIELD(std::string, Head, "head")
    FIELD(std::string, HeadUrl, "headUrl")
    FIELD(std::string, Name, "name")
    FIELD(std::string, Code, "code") // four digits, or empty for a match
    FIELD(int, TrimsId, "trimsId")
    FIELD(int, FlyType, "flyType") // the rules: EM_PLAY_MODE
    FIELD(int, GuideOnline, "guideOnline") // 1 for the guided first game
    FIELD(int, AbTestRoll, "abTestRoll")
};
