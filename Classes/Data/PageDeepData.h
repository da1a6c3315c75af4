#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// How pages are used, or how far a first game got.
class PageDeepData : public ModelBase {
    RECORD(PageDeepData)
    FIELD(int, Id, "id")
    FIELD(int, Value, "value") // the kind of page
    FIELD(int, Type, "type") // of the game
    FIELD(int, Mode, "mode")
    FIELD(int, PlayerCount, "playerCount")
    FIELD(int, ThrowCount, "throwCount")
    FIELD(int, QuitCount, "quitCount") // 1 when it was left through the exit dialog
    FIELD(std::string, PageName, "pageName")
};
