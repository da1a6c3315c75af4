#pragma once

#include "GameUI/BaseLayer/Bubble.h"
#include "LibZelkor/ObjectBase/LayoutCell.h"

// What somebody at the table says, beside the seat for some seconds.
class ChatCell : public LayoutCell {
    SCREEN(ChatCell, "ChatBubbleCell")

public:
    void say(int direction, const std::string& text); // the direction of the speaker's seat
    void setRemoveCallback(std::function<void()> callback) { m_onEnd = std::move(callback); }
    void onTimelineEnded(const std::string& name) override;

private:
    void bind(LayoutBinder&) override;

    std::array<Bubble, 2> m_bubbles; // of the seats on the left and on the right
    std::function<void()> m_onEnd;
};
