#pragma once

#include "Data/ChatMessageValue.h"
#include "Data/FriendsNet.h"
#include "GameUI/BaseLayer/ChatBox.h"
#include "LibZelkor/ModelBase/RecordList.h"
#include "LibZelkor/ObjectBase/LayoutDialog.h"

template <class T> class ArrayBaseNet;

namespace engine {
class TableView;
} // namespace engine

// The chat with one buddy. The server keeps what was said.
class ChatBuddyDialog : public LayoutDialog {
    SCREEN(ChatBuddyDialog)

private:
    void bind(LayoutBinder&) override;
    void onNodeLoaded() override;
    void onCreated(FriendsNet* buddy);
    void onSendMessage();

    void askForHistory();
    void chatData(const ArrayBaseNet<ChatMessageValue>* lines);
    void initHistory(const RecordList<ChatMessageValue>& lines);
    void addLines(const RecordList<ChatMessageValue>& lines);
    void arrived(const ChatMessageValue& line);
    void reloadAllData();

    Label* m_name = nullptr;
    Node* m_record = nullptr;
    Node* m_input = nullptr;
    TableView* m_table = nullptr;
    ChatBox m_box;
    RefPtr<FriendsNet> m_buddy;
    RecordList<ChatMessageValue> m_lines; // oldest first
    RecordList<ChatMessageValue> m_onTheirWay; // of these, what the server has not confirmed
    bool m_isLineLost = false;
};
