/*
 * Sends the pressed button's title as a chat message, reports the event and then calls m_onSent,
 * which must therefore not be empty.
 */
#include "GameUI/BaseLayer/ChatListCell.h"

#include "Constants/Events.h"
#include "Service/Game/GameRequests.h"
#include "Service/Platform/PlatformService.h"

void ChatListCell::bind(LayoutBinder& layout) { layout.click("onSendMessage", &ChatListCell::onSendMessage); }

void ChatListCell::onSendMessage(Ref* phrase)
{
    GameRequests::sendMessage(static_cast<Button*>(phrase)->titleText());
    PlatformService::getInstance()->onEventOneByOne(events::saidAtTable, {"1", "1"});
    m_onSent();
}
