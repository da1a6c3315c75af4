/*
 * Confirms the entry into a friends' room of Snakes & Ladders and shows the player's gold. The
 * okay button changes the server, the answer to that asks for the room, and the entered room opens
 * the search layer. Closing the dialog returns the line to the main server.
 */
#include "GameUI/Friends/SnakePlayerLtdDialog.h"

#include "Data/Messages.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/Dialogs.h"
#include "Service/Game/GameRequests.h"
#include "Service/Game/OwnAccount.h"
#include "text/Label.h"

// Used both for the request and for the search layer, so that the two agree on seats and stake.
static constexpr int playerCount = 2, noStake = 0;

void SnakePlayerLtdDialog::bind(LayoutBinder& layout)
{
    layout.member("playerCoinCountLabel", m_coins);
    layout.click("onOkay", &SnakePlayerLtdDialog::onOkay);
}

void SnakePlayerLtdDialog::onCreated(const std::string& roomCode, screens::Then onBack)
{
    m_roomCode = roomCode;
    m_onBack = std::move(onBack);
    m_coins->setText(std::to_string(OwnAccount::getUserGold()));
    // `onOkay` passes `EnterRoom` and waits for this message, whereas RoomRequest passes
    // `RoomFromList` and waits for `changeUrlSuccessBuddy`.
    observe(this, messages::changeRulEnterroom, &SnakePlayerLtdDialog::changeUrlEnterRoom);
    observe(this, messages::enterRoom, &SnakePlayerLtdDialog::enterRoom);
}

void SnakePlayerLtdDialog::onOkay()
{
    CommandHandler::getInstance()->changeUrlSoon(m_roomCode, FriendsServer, EnterRoom);
}

void SnakePlayerLtdDialog::changeUrlEnterRoom()
{
    GameRequests::enterNetRoom(playerCount, noStake, SnakesAndLadders, FriendsRoom, m_roomCode, 0);
}

void SnakePlayerLtdDialog::enterRoom()
{
    Dialogs::showOnlineSearchLayer(playerCount, noStake, SnakesAndLadders, FriendsRoom);
}

void SnakePlayerLtdDialog::removeMyFromParent(bool remove)
{
    CommandHandler::getInstance()->returnToMainServer();
    // The caller hears of the return before the base class removes the dialog that owns the
    // callback.
    if (m_onBack)
        m_onBack();
    OpeningDialog::removeMyFromParent(remove);
}
