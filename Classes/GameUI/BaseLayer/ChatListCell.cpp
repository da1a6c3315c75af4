#include "GameUI/BaseLayer/ChatListCell.h"

#include "Constants/Events.h"
#include "Service/Game/PlayerService.h"
#include "Service/Platform/PlatformService.h"

void ChatListCell::bind(LayoutBinder& layout) { layout.click("onSendMessage", &ChatListCell::onSendMessage); }

void ChatListCell::onSendMessage(Ref* phrase)
{
    PlayerService::getInstance()->sendMessage(static_cast<Button*>(phrase)->titleText());
    PlatformService::getInstance()->onEventOneByOne(events::saidAtTable, {"1", "1"});
    m_onSent();
}
