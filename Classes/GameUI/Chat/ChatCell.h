#pragma once

#include "LibZelkor/ObjectBase/LayoutCell.h"

#include <functional>
#include <string>

// The speech bubble beside a seat. Removes itself after a while.
class ChatCell : public LayoutCell {
public:
    static RefPtr<ChatCell> createInstance() { return {}; }
    void setRemoveCallback(std::function<void()> onRemove) { }
    void playTimeLine(int seat) { }
    void setString(const std::string& text) { }
};
