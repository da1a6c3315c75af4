#pragma once

#include "Data/GameTypes.h"
#include "LibZelkor/ObjectBase/LayoutDialog.h"

#include <string>

// Opens a room for friends, or enters one with its code.
class CreateAndJoinRoomDialog : public LayoutDialog {
public:
    static RefPtr<CreateAndJoinRoomDialog> createInstance(
        EM_GAME_TYPE gameType, const std::string& roomCode = {}, bool isInvited = false)
    {
        return {};
    }
};
