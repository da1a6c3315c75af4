#pragma once

#include "GameUI/BaseLayer/ChatBox.h"
#include "LibZelkor/ObjectBase/LayoutDialog.h"
#include "Service/Game/Screens.h"

namespace engine {
class TableView;
} // namespace engine

// The chat at the table: what was said in this game, and phrases to choose from.
class ChatListDialog : public LayoutDialog {
    SCREEN(ChatListDialog)

private:
    void bind(LayoutBinder&) override;
    void onNodeLoaded() override;
    void onCreated(EM_TALK_MODE) { } // both are one press away: it opens with what was said
    void onCustom() { showTab(OwnWords); }
    void onSendPresent() { showTab(Phrases); }
    void onSendMessage();

    void showTab(EM_TALK_MODE mode);
    void showChat();

    std::array<Button*, 2> m_tabs{}; // phrases, own words
    std::array<Node*, 2> m_pages{};
    Node* m_phrases = nullptr;
    Node* m_history = nullptr;
    Node* m_input = nullptr;
    TableView* m_table = nullptr;
    ChatBox m_box;
};
