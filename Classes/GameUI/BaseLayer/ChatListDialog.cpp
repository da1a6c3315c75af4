/*
 * Runs a chat dialog with two tabs: ready phrases on one, the game's messages and an input on the
 * other. The layout pointers that bind registers must be filled before onNodeLoaded builds the
 * lists inside those nodes. Tab presses go through showTab, messages through showChat, and a sent
 * line leaves as a game request and closes the dialog.
 */
#include "GameUI/BaseLayer/ChatListDialog.h"

#include "Constants/Events.h"
#include "Data/Messages.h"
#include "GameUI/BaseLayer/ChatBuddyTalkCell.h"
#include "GameUI/BaseLayer/ChatListCell.h"
#include "LibZelkor/Util/MyTableView.h"
#include "Service/Game/Buddies.h"
#include "Service/Game/GameRequests.h"
#include "Service/Platform/PlatformService.h"

static const Answers<ChatListDialog> door{screens::tableChat};

void ChatListDialog::bind(LayoutBinder& layout)
{
    layout.member("sendPresentControl", m_tabs[Phrases]);
    layout.member("customControl", m_tabs[OwnWords]);
    layout.member("phrasesNode", m_pages[Phrases]);
    layout.member("ownWordsNode", m_pages[OwnWords]);
    layout.member("chatListDisplayNode", m_phrases);
    layout.member("chatRecordDisplayNode", m_history);
    layout.member("chatInputNode", m_input);
    layout.click("onSendPresent", &ChatListDialog::onSendPresent);
    layout.click("onCustom", &ChatListDialog::onCustom);
    layout.click("onSendMessage", &ChatListDialog::onSendMessage);
}

void ChatListDialog::onNodeLoaded()
{
    constexpr int longestLine = 50;
    // The phrase cell gets a callback that closes this whole dialog.
    const auto phrases = ScrollView::create(
        m_phrases->size(), ChatListCell::createInstance([this] { removeMyFromParent(true); }));
    m_phrases->addChild(phrases);
    UIUtil::addScrollBar(phrases.get());
    phrases->scrollToTop();

    m_box.create(m_input, longestLine);
    m_table = MyTableView::create<ChatBuddyTalkCell>(m_history, Buddies::getGameMessage(),
        [](ChatBuddyTalkCell* row, const RefPtr<MessageValue>& line) { row->initWithData(*line); });
    observe(this, messages::showChat, &ChatListDialog::showChat);
    // Called by hand once, since the observer above only answers messages posted from now on.
    showChat();
    showTab(OwnWords);
}

void ChatListDialog::showTab(EM_TALK_MODE mode)
{
    // The open tab's button is disabled and the other enabled, so a press can only switch.
    for (const EM_TALK_MODE tab : {Phrases, OwnWords}) {
        m_tabs[tab]->setEnabled(tab != mode);
        m_pages[tab]->setVisible(tab == mode);
    }
}

void ChatListDialog::showChat()
{
    // Reload comes first, so that the scroll reaches the newest row too.
    m_table->reload();
    m_table->scrollToBottom();
}

void ChatListDialog::onSendMessage()
{
    const std::string text = m_box.take();
    // An empty line sends nothing and leaves the dialog open.
    if (text.empty())
        return;
    GameRequests::sendMessage(text);
    PlatformService::getInstance()->onEventOneByOne(events::saidAtTable, {"2", "1"});
    removeMyFromParent(true);
}
