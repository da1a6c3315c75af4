/*
 * Fills one row of the frame list from a TrimsInfo and the word of its caller on whether it is
 * worn. The row decides nothing itself: its buttons hand the frame back through onChoose and
 * onBuy, which TrimsDialog sets before it calls setCellInfo.
 */
#include "GameUI/Main/Trim/TrimInfoCell.h"

#include "Data/TrimsInfo.h"
#include "GameUI/Main/Trim/TrimCell.h"

void TrimInfoCell::bind(LayoutBinder& layout)
{
    layout.member("TrimCellCCB", m_picture);
    layout.member("trimInfoTextLabel", m_description);
    layout.member("trimCoinCostNode", m_priceNode);
    layout.member("trimCoinsPricetLabel", m_price);
    layout.member("trimChosenIconSprite", m_wornMark);
    layout.member("trimEquipNode", m_ownedNode);
    layout.member("trimBoardSprite", m_ground);
    layout.member("buyTrimControl", m_buy);
    layout.click("onChooseTrimControl", &TrimInfoCell::onChooseTrimControl);
    layout.click("onBuyTrimControl", &TrimInfoCell::onBuyTrimControl);
}

void TrimInfoCell::setCellInfo(TrimsInfo& frame, bool isWorn)
{
    // A frame that is neither owned nor priced above 0 shows no price, no buy button and no owned
    // mark.
    const bool isOwned = frame.getStatus(), isForSale = !isOwned && frame.getPrice() > 0;
    m_frame = &frame;
    m_picture->setTrimCell(frame.getId());
    m_description->setText(frame.getNewName());
    m_price->setText(std::to_string(frame.getPrice()));
    m_priceNode->setVisible(isForSale);
    m_buy->setVisible(isForSale);
    m_ownedNode->setVisible(isOwned);
    m_ground->setGray(!isOwned);
    m_ground->setColor(isOwned ? Color3{255, 255, 255} : Color3{238, 236, 242});
    m_wornMark->setVisible(isWorn);
}
