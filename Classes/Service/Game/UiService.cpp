/*
 * Creates the one UiService, finishes the start of the services and reacts when the connection has
 * moved to another server. Whoever asks for the move leaves a reason with CommandHandler;
 * changeUrlSuccess fetches it and carries on from there.
 */
#include "Service/Game/UiService.h"

#include "Data/Messages.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/GameRequests.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/SoundService.h"
#include "Service/Game/Switches.h"
#include "Service/Platform/JniService.h"
#include "controls/Button.h"

UiService* UiService::getInstance()
{
    static RefPtr<UiService> service(new UiService);
    return service;
}

// Observing starts with the first getInstance call; a switch confirmed earlier would go unheard
// here.
UiService::UiService() { observe(this, messages::changeUrlSuccess, &UiService::changeUrlSuccess); }

void UiService::initServiceEnd()
{
    CommandHandler::getInstance()->init();
    Button::setSoundPlayer(
        [](const std::string& name) { SoundService::getInstance()->playEffect(name); }, "yx_Button");
    if (isOpenShop())
        JniService::getShopInfo();
    PlayerService::getInstance()->initSwitchData();
}

bool UiService::isStartFestival() const { return Switches::isOpenBySwitch(Switches::festival); }
void UiService::toAutoGame(bool on) { GameRequests::sendAutoGame(on); }

void UiService::changeUrlSuccess()
{
    auto* connection = CommandHandler::getInstance();
    // Fetched before the server is checked, because the loading overlay depends on the reason
    // whichever server was reached.
    const EM_CHANGE_TYPE reason = connection->takeChangeType();
    // For a shared room the overlay stays up while that room is still being entered.
    if (reason != SharedRoom)
        showLoading(false);
    if (connection->urlType() != FriendsServer)
        return;
    switch (reason) {
    case EnterRoom:
        return post(messages::changeRulEnterroom);
    case AcceptInvitation:
        return enterInvitedRoom();
    case NothingFurther:
        return;
    case RoomFromList:
        return post(messages::changeUrlSuccessBuddy);
    case Rejoin:
        PlayerService::getInstance()->sendReConnection(Rejoining::AtOnce);
        return;
    case SharedRoom:
        return post(messages::changeUrlSuccessShareRoom);
    }
}
