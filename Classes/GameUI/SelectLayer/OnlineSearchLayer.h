#pragma once

#include "LibZelkor/ObjectBase/LayoutLayer.h"

// Waits for the rivals of a quick match.
class OnlineSearchLayer : public LayoutLayer {
public:
    static RefPtr<OnlineSearchLayer> createInstance(
        int playerCount, int colorIndex, int roomIndex, int gameType, int gameMode, std::vector<int> colors)
    {
        return {};
    }
};
