#include "Service/Game/SeenVideo.h"

#include "Service/Game/AccountRequests.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/OwnAccount.h"
#include "stage/Timers.h"

static int offered = 0; // videos, when the last one was claimed; 0: none is owed
static bool isOverdue = false;
static int unchanged = 0; // accounts since then

static void remember()
{
    constexpr float patience = 6; // by then the request has been given up
    auto* server = CommandHandler::getInstance();
    offered = OwnAccount::getUserData()->getVideoReward();
    isOverdue = false;
    unchanged = 0;
    timers::once(server, "seenVideo", patience, [server] {
        isOverdue = true;
        if (offered)
            server->updateUserData();
    });
}

void SeenVideo::claim()
{
    remember();
    AccountRequests::sendWatchVedio();
}

void SeenVideo::claimNext(int row)
{
    remember();
    AccountRequests::sendWatchVedio(row);
}

// The first account over a new line tells nothing yet: what has waited for the line is done after it.
void SeenVideo::compareAccount()
{
    if (OwnAccount::getUserData()->getVideoReward() != offered)
        offered = 0;
    if (!offered || !isOverdue)
        return;
    if (++unchanged < 2)
        return CommandHandler::getInstance()->updateUserData();
    offered = 0;
    AccountRequests::sendWatchVedio();
}
