#pragma once

#include "LibZelkor/ObjectBase/LayoutCell.h"

#include <functional>

// What players say most, to be said with one press.
class ChatListCell : public LayoutCell {
    SCREEN(ChatListCell)

private:
    void bind(LayoutBinder&) override;
    void onCreated(std::function<void()> onSent) { m_onSent = std::move(onSent); }
    void onSendMessage(Ref* phrase);

    std::function<void()> m_onSent;
};
