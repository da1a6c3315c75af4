#include "GameUI/Friends/SnakePlayerLtdDialog.h"

#include "Data/Messages.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/UiService.h"
#include "Service/Game/UserDao.h"
#include "text/Label.h"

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
    m_coins->setText(std::to_string(UserDao::getInstance()->getUserGold()));
    observe(this, messages::changeRulEnterroom, &SnakePlayerLtdDialog::changeUrlEnterRoom);
    observe(this, messages::enterRoom, &SnakePlayerLtdDialog::enterRoom);
}

void SnakePlayerLtdDialog::onOkay()
{
    CommandHandler::getInstance()->changeUrlSoon(m_roomCode, FriendsServer, EnterRoom);
}

void SnakePlayerLtdDialog::changeUrlEnterRoom()
{
    PlayerService::getInstance()->enterNetRoom(
        playerCount, noStake, SnakesAndLadders, FriendsRoom, m_roomCode, 0);
}

void SnakePlayerLtdDialog::enterRoom()
{
    UiService::getInstance()->showOnlineSearchLayer(playerCount, noStake, SnakesAndLadders, FriendsRoom);
}

void SnakePlayerLtdDialog::removeMyFromParent(bool remove)
{
    CommandHandler::getInstance()->returnToMainServer();
    if (m_onBack)
        m_onBack();
    OpeningDialog::removeMyFromParent(remove);
}
