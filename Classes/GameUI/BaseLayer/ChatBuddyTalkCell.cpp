/*
 * Fills one chat row, either from a line said at the table or from a line between friends. Both
 * ways first decide whose line it is, then let show pick the side, write name and words and return
 * the head sprite, which the caller gives its picture. Each call sets the visibility of both
 * sides, so a cell can be filled again with another speaker's line.
 */
#include "GameUI/BaseLayer/ChatBuddyTalkCell.h"

#include "GameUI/Main/PlayerHead.h"
#include "Service/Game/GameService.h"
#include "Service/Game/HeadPictures.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Game/Profile.h"

void ChatBuddyTalkCell::bind(LayoutBinder& layout)
{
    layout.member("buddyTalkNode", m_sides[Others]);
    layout.member("PlayerHeadSprite", m_heads[Others]);
    layout.member("buddyPlayerNameSprite", m_names[Others]);
    layout.member("buddyBubbleSprite", m_bubbles[Others].ground);
    layout.member("buddyTalkTextLabel", m_bubbles[Others].text);
    layout.member("selfTalkNode", m_sides[Own]);
    layout.member("selfHeadSprite", m_heads[Own]);
    layout.member("selfPlayerNameSprite", m_names[Own]);
    layout.member("selfBubbleSprite", m_bubbles[Own].ground);
    layout.member("selfTalkTextLabel", m_bubbles[Own].text);
}

Sprite* ChatBuddyTalkCell::show(Side side, const std::string& name, const std::string& text)
{
    m_sides[side]->setVisible(true);
    m_sides[1 - side]->setVisible(false);
    Bubble& bubble = m_bubbles[side];
    bubble.say(text);
    constexpr float above = 18;
    m_names[side]->setText(name);
    // The name goes above the bubble's position by half its height plus 18, so 51 for a height of
    // 66; say must have set that height before.
    m_names[side]->setPosition(
        m_names[side]->position().x, bubble.ground->position().y + bubble.size().height / 2 + above);
    return m_heads[side];
}

// Who has left the table has no name any more.
void ChatBuddyTalkCell::initWithData(const MessageValue& line)
{
    auto* game = GameService::getInstance();
    const PlayerData* speaker = game->getPlayerData(line.getFromPlayerNum());
    // The null check keeps a speaker who has left from matching an own player that is null too.
    const bool isOwn = speaker && speaker == game->getMyPlayerData();
    Sprite* head = show(isOwn ? Own : Others, speaker ? speaker->getName() : "", line.getMessage());
    if (speaker)
        showHead(head, *speaker);
    else
        showHead(head, "AvatarHead_Default.png", "", "");
}

void ChatBuddyTalkCell::setCellData(const FriendsNet& buddy, const ChatMessageValue& line)
{
    const GDUserData* user = OwnAccount::getUserData();
    if (line.getPlayerId() == user->getId())
        show(Own, Profile::getPlayerName(), line.getMessage())
            ->setFrame(HeadPictures::getMyHeadSpriteFrame().get());
    else
        showHead(show(Others, buddy.getName(), line.getMessage()), buddy);
}
