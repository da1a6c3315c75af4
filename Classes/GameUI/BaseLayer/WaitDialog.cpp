#include "GameUI/BaseLayer/WaitDialog.h"

#include "Constants/Events.h"
#include "Data/Messages.h"
#include "GameUI/Main/NetLoadingDialog.h"
#include "Service/Game/GameService.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/SoundService.h"
#include "Service/Platform/PlatformService.h"

static void report(int event, const char* what)
{
    const std::string mode = std::to_string(GameService::getInstance()->getGameMode());
    PlatformService::getInstance()->onEventOneByOne(event, {what, mode});
}

void WaitDialog::onEnter()
{
    LayoutDialog::onEnter();
    NetLoadingDialog::appearLate(*this);
    observe(this, messages::onlineGameStart, &WaitDialog::remove);
    PlayerService::getInstance()->sendReadyRequent();
    once("WaitDialog", 8, [this] { reportLongWait(); });
}

void WaitDialog::reportLongWait()
{
    report(events::matchBegins, "2");
    PlayerService::getInstance()->sendWaitLongtime();
}

void WaitDialog::remove()
{
    unobserve(this, messages::onlineGameStart);
    report(events::matchBegins, "1");
    auto* player = PlayerService::getInstance();
    if (player->getIsReConnSucc())
        report(events::lostGame, "2");
    player->setIsReConnSucc(false);
    post(messages::allPlayerEnter);
    SoundService::getInstance()->playEffect("yx_StartGame");
    removeFromParent();
}
