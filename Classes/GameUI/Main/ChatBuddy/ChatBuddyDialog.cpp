/*
 * Shows the talk with one buddy and sends what the player types. Opening asks the server for the
 * history, which replaces the list; pushed lines are appended to it, and the player's own lines
 * are appended before the server has answered. An own line stands in both m_lines and m_onTheirWay
 * until its confirmation comes, so that a history which does not hold it yet cannot make it
 * vanish. Each change of the shown list ends in reloadAllData().
 */
#include "GameUI/Main/ChatBuddy/ChatBuddyDialog.h"

#include "Data/ArrayBaseNet.h"
#include "Data/Messages.h"
#include "GameUI/BaseLayer/ChatBuddyTalkCell.h"
#include "GameUI/Main/PlayerHead.h"
#include "LibZelkor/Util/MyTableView.h"
#include "Service/Game/FriendRequests.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Game/Screens.h"

#include <algorithm>

static const Answers<ChatBuddyDialog> door{screens::buddyChat};

static const std::string& ownId() { return OwnAccount::getUserData()->getId(); }

void ChatBuddyDialog::bind(LayoutBinder& layout)
{
    layout.member("playerNameLabel", m_name);
    layout.member("chatRecordDisplayNode", m_record);
    layout.member("chatInputNode", m_input);
    layout.click("onSendMessage", &ChatBuddyDialog::onSendMessage);
}

void ChatBuddyDialog::onNodeLoaded()
{
    constexpr int longestLine = 100;
    m_box.create(m_input, longestLine);
    m_table = MyTableView::create<ChatBuddyTalkCell>(
        m_record, m_lines, [this](ChatBuddyTalkCell* row, const RefPtr<ChatMessageValue>& line) {
            row->setCellData(*m_buddy, *line);
        });
}

void ChatBuddyDialog::onCreated(FriendsNet* buddy)
{
    m_buddy = buddy;
    showPlayerName(m_name, buddy->getName());
    observe(this, messages::chatData, &ChatBuddyDialog::chatData);
    observe(this, messages::connect, [this](int isConnected) { // what was said meanwhile has been missed
        // The exchange stores the new state and yields the old one: connected after connected does
        // nothing, lost sets the flag, and connected after lost asks again.
        if (std::exchange(m_isLineLost, !isConnected) && isConnected)
            askForHistory();
    });
    askForHistory();
}

void ChatBuddyDialog::askForHistory()
{
    FriendRequests::sendChatMessage(m_buddy->getId(), "", GMChatType::History);
}

void ChatBuddyDialog::chatData(const ArrayBaseNet<ChatMessageValue>* lines)
{
    // An empty history ends here too, so the list and the lines still on their way stay as they
    // are.
    if (!lines || lines->getValue().empty())
        return;
    if (lines->getType() == int(GMChatType::Push))
        addLines(lines->getValue());
    else if (lines->getType() == int(GMChatType::Line))
        arrived(*lines->getValue().front());
    else
        initHistory(lines->getValue());
}

// Lines of somebody else are the answer to a chat that has closed.
void ChatBuddyDialog::initHistory(const RecordList<ChatMessageValue>& lines)
{
    // One line of a third player is enough to drop the whole answer.
    const bool isOurs = std::ranges::all_of(lines, [this](const auto& line) {
        return line->getPlayerId() == m_buddy->getId() || line->getPlayerId() == ownId();
    });
    if (!isOurs)
        return;
    m_lines = lines;
    // The assignment has dropped the unconfirmed lines, so they go back to the end.
    m_lines.insert(m_lines.end(), m_onTheirWay.begin(), m_onTheirWay.end());
    reloadAllData();
}

// From now on the history holds it.
void ChatBuddyDialog::arrived(const ChatMessageValue& line)
{
    // Matched by text, and the first hit goes: of "ok" sent twice, one confirmation removes the
    // older and leaves the other waiting.
    const auto said =
        std::ranges::find(m_onTheirWay, line.getMessage(), [](const auto& own) { return own->getMessage(); });
    if (said != m_onTheirWay.end())
        m_onTheirWay.erase(said);
}

void ChatBuddyDialog::addLines(const RecordList<ChatMessageValue>& lines)
{
    const std::size_t before = m_lines.size();
    std::ranges::copy_if(lines, std::back_inserter(m_lines),
        [this](const auto& line) { return line->getPlayerId() == m_buddy->getId(); });
    // A push from somebody else adds nothing and must not tell the server that this buddy's lines
    // were read.
    if (m_lines.size() == before)
        return;
    FriendRequests::sendChatMessage(m_buddy->getId(), "", GMChatType::Opened); // they are read
    reloadAllData();
}

void ChatBuddyDialog::onSendMessage()
{
    const std::string text = m_box.take();
    if (text.empty())
        return;
    FriendRequests::sendChatMessage(m_buddy->getId(), text, GMChatType::Line);
    const auto line = ChatMessageValue::createInstance();
    line->setType(int(GMChatType::Line));
    line->setPlayerId(ownId());
    line->setMessage(text);
    m_lines.push_back(line);
    m_onTheirWay.push_back(line);
    reloadAllData();
}

void ChatBuddyDialog::reloadAllData()
{
    m_table->reload();
    m_table->scrollToBottom();
}
