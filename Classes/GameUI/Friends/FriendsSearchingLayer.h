#pragma once

#include "LibZelkor/ObjectBase/LayoutLayer.h"

// The lobby of a room with friends.
class FriendsSearchingLayer : public LayoutLayer {
public:
    static RefPtr<FriendsSearchingLayer> createInstance(
        int gameType, int playerCount, int colorIndex, int roomIndex, const std::string& roomCode)
    {
        return {};
    }
};
