#pragma once

#include "Data/ChatMessageValue.h"
#include "Data/FriendsNet.h"
#include "Data/MessageValue.h"
#include "GameUI/BaseLayer/Bubble.h"
#include "LibZelkor/ObjectBase/LayoutCell.h"

// A line of a chat: the player's own on the right, all others on the left.
class ChatBuddyTalkCell : public LayoutCell {
    SCREEN(ChatBuddyTalkCell)

public:
    void initWithData(const MessageValue& line); // said at the table
    void setCellData(const FriendsNet& buddy, const ChatMessageValue& line);

private:
    enum Side { Others, Own };

    void bind(LayoutBinder&) override;
    Sprite* show(
        Side side, const std::string& name, const std::string& text); // answers whose head is missing

    std::array<Node*, 2> m_sides{};
    std::array<Sprite*, 2> m_heads{};
    std::array<Label*, 2> m_names{};
    std::array<Bubble, 2> m_bubbles;
};
