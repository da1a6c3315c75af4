/*
 * Shows a speech bubble at a seat and removes itself when its timeline ends. The door handler
 * creates the cell, adds it to the place, stores the end callback and only then calls say, which
 * picks bubble and timeline by direction.
 */
#include "GameUI/BaseLayer/ChatCell.h"

#include "Service/Game/Screens.h"

static const Answers<ChatCell> door{screens::speechBubble,
    [](Node* place, int direction, screens::Text text, screens::Then onEnd) -> LayoutLayer* {
        const auto bubble = ChatCell::createInstance();
        if (!bubble)
            return nullptr;
        place->addChild(bubble);
        bubble->setRemoveCallback(std::move(onEnd));
        bubble->say(direction, text);
        return bubble->parent() ? bubble.get() : nullptr; // a seat that has no bubble
    }};

void ChatCell::bind(LayoutBinder& layout)
{
    for (int side = 0; side < 2; ++side) {
        const std::string number = std::to_string(side + 1);
        layout.member("chatBubble" + number + "Sprite", m_bubbles[std::size_t(side)].ground);
        layout.member("chatText" + number + "Label", m_bubbles[std::size_t(side)].text);
    }
}

// Seats 1 and 4 are at the lower edge of the screen, where a bubble grows upwards.
void ChatCell::say(int direction, const std::string& text)
{
    constexpr std::array timelines{
        "TlDownsideBubble1In", "TlUpsideBubble1In", "TlUpsideBubble2In", "TlDownsideBubble2In"};
    if (direction < 1 || direction > int(timelines.size()))
        return removeFromParent();
    const bool isRight = direction > 2, isLow = direction == 1 || direction == 4;
    Bubble& bubble = m_bubbles[isRight];
    // Direction 4 gives the second bubble, anchored at its lower right corner, with
    // TlDownsideBubble2In.
    bubble.ground->setAnchor({isRight ? 1.0f : 0.0f, isLow ? 0.0f : 1.0f});
    bubble.say(text);
    playTimeline(timelines[std::size_t(direction - 1)]);
}

void ChatCell::onTimelineEnded(const std::string&)
{
    // The callback may drop the last other reference to this cell, so keep holds it until
    // removeFromParent is done.
    const RefPtr<Node> keep(this);
    // Emptying m_onEnd before the call makes a stored callback run once at most.
    if (const auto onEnd = std::exchange(m_onEnd, {}))
        onEnd();
    removeFromParent();
}
