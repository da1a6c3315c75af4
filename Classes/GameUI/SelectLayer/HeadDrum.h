#pragma once

#include "LibZelkor/Engine.h"
#include "draw/Sprite.h"
#include "layout/LayoutReader.h"

#include <array>

// A window through which heads roll down, each pushing the last one out.
class HeadDrum : public Node, public LoadedListener {
public:
    void layoutLoaded() override;
    void push(const std::string& picture, float seconds);

private:
    std::array<RefPtr<Sprite>, 2> m_heads; // the one that is seen, and the one that has gone
};
