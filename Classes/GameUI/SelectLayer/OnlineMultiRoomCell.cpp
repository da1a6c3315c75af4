/*
 * Shows one stake of an online match, taking name, price, prize and picture from the stake level
 * and the catalogue, and passes a tap on to its owner.
 */
#include "GameUI/SelectLayer/OnlineMultiRoomCell.h"

#include "Data/Texts.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/Catalogue.h"
#include "Service/Game/GameService.h"
#include "Service/Game/Stakes.h"

void OnlineMultiRoomCell::bind(LayoutBinder& layout)
{
    layout.member("oMRCTextLabel", m_name);
    layout.member("entryCoinsCountLabel", m_entryCoins);
    layout.member("roomWinCoinsLabel", m_winCoins);
    layout.member("roomButtonBackSprite", m_picture);
    layout.click("onOnlineRoom", &OnlineMultiRoomCell::onOnlineRoom);
}

void OnlineMultiRoomCell::setRoomInfo(int stakeLevel, int playerCount)
{
    // The catalogue takes the player count first, the reverse of this method's own order; both are
    // ints, so a mix-up would compile.
    RoomInfo* room = Catalogue::getRoomInfo(playerCount, stakeLevel);
    if (!room)
        return;
    m_name->setText(Texts::getNameByNode(StringUtil::getGString("oMRCText%dLabel", stakeLevel)));
    m_entryCoins->setText(std::to_string(room->getCost()));
    m_entryCoins->setColor(stakes::priceColor(room->getCost()));
    m_winCoins->setText(std::to_string(GameService::getWinAdd(room, playerCount, 1)));
    m_picture->setFrame(stakes::picture(stakeLevel));
}

void OnlineMultiRoomCell::onOnlineRoom()
{
    // A cell without a callback ignores the tap.
    if (m_onTap)
        m_onTap();
}
