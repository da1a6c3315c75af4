/*
 * Lets the player pick the stake for a two-player online match of Snakes & Ladders and enters a
 * room with it. The two coin buttons go through showStake, which keeps the level and redraws the
 * price and picture. onPlay asks the server for a room, and roomEntered opens the search screen
 * when the answer comes.
 */
#include "GameUI/SelectLayer/SelectRoomDialog.h"

#include "Data/Messages.h"
#include "LibZelkor/Util/StringUtil.h"
#include "LibZelkor/Util/UIUtil.h"
#include "Service/Game/Dialogs.h"
#include "Service/Game/GameRequests.h"
#include "Service/Game/Notices.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Game/Screens.h"
#include "Service/Game/Stakes.h"
#include "Service/Platform/StatisticsService.h"

static const Answers<SelectRoomDialog> door{screens::stakes};

static constexpr int playerCount = 2;

void SelectRoomDialog::onCreated(int createType)
{
    setCreateType(createType);
    countPage(PageType::Shown);
}

void SelectRoomDialog::bind(LayoutBinder& layout)
{
    layout.member("playerCoinCountLabel", m_coins);
    layout.member("entryCoinNode", m_entryCoin);
    layout.member("entryCoinsCountLabel", m_entryCoins);
    layout.member("entryCoinsRoomSprite", m_roomPicture);
    layout.click("onReduceCoins", &SelectRoomDialog::onReduceCoins);
    layout.click("onPlusCoins", &SelectRoomDialog::onPlusCoins);
    layout.click("onPlay", &SelectRoomDialog::onPlay);
}

void SelectRoomDialog::onNodeLoaded()
{
    closeWith("onBack");
    setIsClick(false); // until it has come in
    // Read once on loading; changing the stake doesn't touch this label.
    m_coins->setText(std::to_string(OwnAccount::getUserGold()));
    // A change of 0 draws the level that the dialog starts with.
    showStake(0);
}

void SelectRoomDialog::showStake(int change)
{
    m_stakeLevel = stakes::next(m_stakeLevel, change);
    m_entryCoins->setText(StringUtil::formatIntComma(stakes::entryCoins(m_stakeLevel)));
    m_entryCoins->setColor(stakes::priceColor(stakes::entryCoins(m_stakeLevel)));
    // Has to follow setText, as the label's width depends on the number just written.
    UIUtil::calculateTheLocation({m_entryCoin, m_entryCoins});
    m_roomPicture->setFrame(stakes::picture(m_stakeLevel));
}

void SelectRoomDialog::onPlay()
{
    if (!Notices::checkInternet())
        return;
    countPage(PageType::Hidden);
    // The wait is set up before the request goes out, so the answer finds its listener.
    Notices::showLoadingUntil(messages::enterRoom, this, &SelectRoomDialog::roomEntered);
    GameRequests::enterNetRoom(playerCount, m_stakeLevel, SnakesAndLadders, OnlineMatch, "", 0);
}

void SelectRoomDialog::roomEntered()
{
    Dialogs::showOnlineSearchLayer(playerCount, m_stakeLevel, SnakesAndLadders, OnlineMatch);
}

void SelectRoomDialog::countPage(PageType type)
{
    // Mode, game and player count are fixed here, so only the page type varies.
    StatisticsService::getInstance()->statisticsOther(
        "SelectRoom", OnlineMatch, SnakesAndLadders, playerCount, type);
}
