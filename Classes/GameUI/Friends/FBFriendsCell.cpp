/*
 * Ties the layout's name label, picture and invite button to a friend's row.
 */
#include "GameUI/Friends/FBFriendsCell.h"

#include "draw/Sprite.h"
#include "text/Label.h"

void FBFriendsCell::bind(LayoutBinder& layout)
{
    layout.member("friendNameLabel", m_name);
    layout.member("friendFBHeadSprite", m_head);
    layout.click("onInviteToJoin", &FBFriendsCell::onInviteToJoin);
}
