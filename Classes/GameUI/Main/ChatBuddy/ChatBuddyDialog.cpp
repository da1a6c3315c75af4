#include "GameUI/Main/ChatBuddy/ChatBuddyDialog.h"

#include "Data/ArrayBaseNet.h"
#include "Data/Messages.h"
#include "GameUI/BaseLayer/ChatBuddyTalkCell.h"
#include "GameUI/Main/PlayerHead.h"
#include "LibZelkor/Util/MyTableView.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/Screens.h"
#include "Service/Game/UserDao.h"

#include <algorithm>

static const Answers<ChatBuddyDialog> door{screens::buddyChat};

static const std::string& ownId() { return UserDao::getInstance()->getUserData()->getId(); }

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
    constexpr float longestWait = 5;
    m_buddy = buddy;
    showPlayerName(m_name, buddy->getName());
    observe(this, messages::chatData, &ChatBuddyDialog::chatData);
    once("history", longestWait, [this] { m_awaitsHistory = false; });
    PlayerService::getInstance()->sendChatMessage(buddy->getId(), "", GMChatType::History);
}

void ChatBuddyDialog::chatData(const ArrayBaseNet<ChatMessageValue>* lines)
{
    if (!lines)
        return;
    if (lines->getType() == int(GMChatType::Push))
        addLines(lines->getValue());
    else if (m_awaitsHistory && !lines->getValue().empty())
        initHistory(lines->getValue());
}

// Lines of somebody else are the answer to a chat that has closed.
void ChatBuddyDialog::initHistory(const RecordList<ChatMessageValue>& lines)
{
    const bool isOurs = std::ranges::all_of(lines, [this](const auto& line) {
        return line->getPlayerId() == m_buddy->getId() || line->getPlayerId() == ownId();
    });
    if (!isOurs)
        return;
    m_awaitsHistory = false;
    std::erase_if(m_lines, [](const auto& line) { return line->getPlayerId() != ownId(); }); // it holds them
    m_lines.insert(m_lines.begin(), lines.begin(), lines.end());
    reloadAllData();
}

void ChatBuddyDialog::addLines(const RecordList<ChatMessageValue>& lines)
{
    const std::size_t before = m_lines.size();
    std::ranges::copy_if(lines, std::back_inserter(m_lines),
        [this](const auto& line) { return line->getPlayerId() == m_buddy->getId(); });
    if (m_lines.size() == before)
        return;
    PlayerService::getInstance()->sendChatMessage(m_buddy->getId(), "", GMChatType::Opened); // they are read
    reloadAllData();
}

void ChatBuddyDialog::onSendMessage()
{
    const std::string text = m_box.take();
    if (text.empty())
        return;
    PlayerService::getInstance()->sendChatMessage(m_buddy->getId(), text, GMChatType::Line);
    const auto line = ChatMessageValue::createInstance();
    line->setType(int(GMChatType::Line));
    line->setPlayerId(ownId());
    line->setMessage(text);
    m_lines.push_back(line);
    reloadAllData();
}

void ChatBuddyDialog::reloadAllData()
{
    m_table->reload();
    m_table->scrollToBottom();
}
