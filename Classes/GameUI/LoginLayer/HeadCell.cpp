/*
 * Ties an avatar cell to its layout and fills it from one row, whose name serves both as picture
 * frame and as the file name given out later.
 */
#include "GameUI/LoginLayer/HeadCell.h"

#include "Data/HeadNameInfo.h"

void HeadCell::bind(LayoutBinder& layout)
{
    layout.member("headIconSprite", m_picture);
    layout.member("chooseHeadControl", m_button);
    layout.click("onChooseHead", &HeadCell::onChooseHead);
}

void HeadCell::onCreated(HeadNameInfo* row)
{
    m_fileName = row->getName();
    m_picture->setFrame(m_fileName);
}

void HeadCell::setClickEnable(bool enabled) { m_button->setEnabled(enabled); }
