/*
 * Fills one row of the mail list. initWithData is the way in: it stores the claim callback, lets
 * showSender pick the head and name and showState pick the buttons and marks by the mail's type,
 * then sets the text and the date. Each node is switched on or off either way, so a cell that is
 * filled again keeps nothing visible of the mail before.
 */
#include "GameUI/Rank/MailCell.h"

#include "Data/Texts.h"
#include "GameUI/Main/PlayerHead.h"
#include "GameUI/Main/Trim/TrimCell.h"
#include "GameUI/Rank/MailTypes.h"

void MailCell::bind(LayoutBinder& layout)
{
    layout.member("PlayerHeadSprite", m_head);
    layout.member("PlayerTrimCCB", m_trim);
    layout.member("achieveInfoLabel", m_sender);
    layout.member("mailTextLabel", m_text);
    layout.member("systemMailTextLabel", m_wideText);
    layout.member("mainDateTextLabel", m_date);
    layout.member("achieveRewardCoinsNumLabel", m_coins);
    layout.member("claimCoinsControl", m_claimCoins);
    layout.member("claimGiftControl", m_claimGift);
    layout.member("claimedIconSprite", m_claimed);
    layout.member("challengeAcceptedIconSprite", m_accepted);
    layout.member("challengeRefusedIconSprite", m_refused);
    layout.member("mailNoticeMarkSprite", m_newMark);
    layout.click("onClaimCoins", &MailCell::onClaim);
    layout.click("onClaimGift", &MailCell::onClaim);
}

void MailCell::initWithData(MailNet* mail, std::function<void()> onClaim)
{
    m_onClaim = std::move(onClaim);
    showSender(*mail);
    showState(*mail);
    const auto text = [](const char* key) { return Texts::getNameByNode(key); };
    // The content may be a key into the game's texts. If the lookup finds nothing, the content is
    // shown as it came.
    const std::string known = text(mail->getContent().c_str()); // the game's own, in the player's language
    const bool isNotice = mail->getType() == NoticeMail;
    m_text->setVisible(!isNotice);
    m_wideText->setVisible(isNotice);
    // Only the label that is visible for this type gets the text.
    Label* shown = isNotice ? m_wideText : m_text;
    shown->setEvenLines(!known.empty());
    shown->setText(known.empty() ? mail->getContent() : known);
    const int days = mail->getDaysAgo();
    // 3 days gives the counted text with 3, 1 gives yesterday, and 0 or less gives today.
    m_date->setText(days > 1 ? Texts::getNameByNode("daysLeftLabel", days)
                             : text(days == 1 ? "yesterdayLabel" : "todayLabel"));
}

void MailCell::showSender(const MailNet& mail)
{
    if (mail.getType() == PlayersMail || mail.getType() == ChallengeMail) {
        showHead(m_head, mail);
        showPlayerName(m_sender, mail.getName());
    } else {
        // Gifts and notices come from the game itself and carry its head and name; a type that is
        // neither these nor from a player gets the default head and an empty name.
        const bool isKnown = mail.getType() == GiftMail || mail.getType() == NoticeMail;
        showHead(m_head, isKnown ? "AvatarHead_System.png" : "AvatarHead_Default.png", "", "");
        m_sender->setText(isKnown ? "ROLLMARCH" : "");
    }
    m_trim->setTrimCell(mail.getHeadBoxId());
}

// A player's or gift mail shows either its own claim button or the claimed mark, never both. A
// gift already taken, for example, shows the mark, no button and no new mark.
void MailCell::showState(const MailNet& mail)
{
    const int type = mail.getType();
    const bool isChallenge = type == ChallengeMail, isDone = mail.getIsReward();
    m_coins->setText(mail.getReward());
    m_claimCoins->setVisible(type == PlayersMail && !isDone);
    m_claimGift->setVisible(type == GiftMail && !isDone);
    m_claimed->setVisible((type == PlayersMail || type == GiftMail) && isDone);
    // A challenge shows exactly one of these two marks, and no claim button.
    m_accepted->setVisible(isChallenge && mail.getIsAccept());
    m_refused->setVisible(isChallenge && !mail.getIsAccept());
    m_newMark->setVisible(type != NoticeMail && !isDone);
}
