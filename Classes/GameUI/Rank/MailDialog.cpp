/*
 * Runs the mailbox and the feedback form, two pages behind two tabs. On loading it builds the edit
 * boxes and the table, starts listening and only then asks the server for the mails; the answer or
 * a timer ends the loading. Claims go out through claim and come back to receiveSuccess, which
 * marks the mails here without fetching the list again. showMails brings the table, the empty
 * notice and the buttons into line with m_mails, so it must follow each change of the list.
 */
#include "GameUI/Rank/MailDialog.h"

#include "Constants/Events.h"
#include "Data/ArrayBaseNet.h"
#include "Data/MailRewardNet.h"
#include "Data/Messages.h"
#include "Data/Texts.h"
#include "Data/UserSettings.h"
#include "GameUI/Main/NetLoadingDialog.h"
#include "GameUI/Rank/MailCell.h"
#include "GameUI/Rank/MailTypes.h"
#include "LibZelkor/Util/MyTableView.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/AccountRequests.h"
#include "Service/Game/Dialogs.h"
#include "Service/Game/FriendRequests.h"
#include "Service/Game/Screens.h"
#include "Service/Platform/PlatformService.h"

#include <algorithm>

static const Answers<MailDialog> door{screens::mail};

static constexpr const char* storedAddress = "mailEditBox";
static constexpr float longestWait = 5;

// Challenges and notices never count, whatever their reward flag says, because they have nothing
// to claim.
static bool isUnclaimed(const RefPtr<MailNet>& mail)
{
    return mail->getType() != ChallengeMail && mail->getType() != NoticeMail && !mail->getIsReward();
}

void MailDialog::bind(LayoutBinder& layout)
{
    layout.member("mailControl", m_tabs[0]);
    layout.member("feedbackControl", m_tabs[1]);
    layout.member("mailsNode", m_pages[0]);
    layout.member("feedbackDisplayNode", m_pages[1]);
    layout.member("mailsDisplayNode", m_display);
    layout.member("noMailNode", m_noMail);
    layout.member("noMailTextLabel", m_noMailText);
    layout.member("claimAllControl", m_claimAll);
    layout.member("deleteAllControl", m_deleteAll);
    layout.member("emailAddressInputNode", m_addressPlace);
    layout.member("feedbackInputNode", m_textPlace);
    layout.click("onMail", &MailDialog::onMail);
    layout.click("onFeedback", &MailDialog::onFeedback);
    layout.click("onClaimAll", &MailDialog::onClaimAll);
    layout.click("onDeleteAll", &MailDialog::onDeleteAll);
    layout.click("onSendFeedback", &MailDialog::onSendFeedback);
}

void MailDialog::onNodeLoaded()
{
    createEditBoxes();
    m_table =
        MyTableView::create<MailCell>(m_display, m_mails, [this](MailCell* row, const RefPtr<MailNet>& mail) {
            // The id is captured, not the row's place, so the button still names the right mail if
            // the list changes.
            row->initWithData(mail.get(), [this, id = mail->getId()] { claim(Claim, id); });
        });
    observe(this, messages::initMailnetData, &MailDialog::initTableWithNet);
    observe(this, messages::mailRewardSuccess, &MailDialog::receiveSuccess);
    observe(this, messages::feedbackSent, [this] { m_textBox->setText(""); });
    NetLoadingDialog::showOn(m_display, true);
    // If no answer has come after five seconds, the loading ends with an empty list and the lost
    // line text. A later answer is still taken.
    once("loading", longestWait, [this] { endLoading(); });
    FriendRequests::sendMailData();
}

void MailDialog::onCreated(EM_MAIL_TAB tab) { changeType(tab); }

void MailDialog::onExit()
{
    PageDialog::onExit();
    // Without a list nothing is known: the empty m_mails would count as nothing unclaimed and send
    // mail_0.
    if (m_hasMails)
        post(messages::updataRed, hasUnclaimed() ? "mail_1" : "mail_0");
}

void MailDialog::changeType(EM_MAIL_TAB tab)
{
    for (const EM_MAIL_TAB page : {Mails, Feedback}) {
        // The tabs count from 1 and the arrays from 0. The button of the open page is disabled, so
        // it can't be pressed again.
        m_tabs[page - 1]->setEnabled(page != tab);
        m_pages[page - 1]->setVisible(page == tab);
    }
}

// --- Mails

void MailDialog::initTableWithNet(const ArrayBaseNet<MailNet>& answer)
{
    m_mails = answer.getValue();
    m_hasMails = true;
    endLoading();
}

void MailDialog::endLoading()
{
    // Stops the timer when the answer was first, or it would end the loading a second time.
    cancel("loading");
    NetLoadingDialog::showOn(m_display, false);
    showMails();
}

void MailDialog::showMails()
{
    m_table->reload();
    m_noMail->setVisible(m_mails.empty());
    // An empty list means no mail only if the list has come; otherwise the line is to blame.
    m_noMailText->setText(Texts::getNameByNode(m_hasMails ? "noMailTextLabel" : Texts::lineLost));
    m_claimAll->setEnabled(hasUnclaimed());
    m_deleteAll->setEnabled(!m_mails.empty());
}

bool MailDialog::hasUnclaimed() const { return std::ranges::any_of(m_mails, isUnclaimed); }

void MailDialog::onDeleteAll()
{
    // Sent only once the player confirms, and not through claim, so a pending claim doesn't hold
    // it back. The list is cleared when the server answers.
    Dialogs::showExitConfirmDialog(DeleteAllMail, [] { FriendRequests::sendReadMail(DeleteAll, ""); });
}

void MailDialog::claim(Wish wish, const std::string& mailId)
{
    // Sets the flag and reads its old value in one step: a press while a claim is pending is
    // dropped, not queued.
    if (std::exchange(m_isClaiming, true))
        return;
    // A claim whose answer never comes blocks the others for five seconds at most.
    once("answer", longestWait, [this] { m_isClaiming = false; });
    FriendRequests::sendReadMail(wish, mailId);
}

void MailDialog::receiveSuccess(const MailRewardNet& answer)
{
    // Deleting has no part in the claim lock, so this branch leaves the flag and its timer alone.
    if (answer.getType() == DeleteAll) {
        PlatformService::getInstance()->onEventOneByOne(events::mailDeleted, {"DeleteAll", "1"});
        m_mails.clear();
        return showMails();
    }
    if (answer.getType() != Claim && answer.getType() != ClaimAll)
        return;
    cancel("answer");
    m_isClaiming = false;
    // For Claim only the mail with the answered id is marked, for ClaimAll each one that is still
    // unclaimed. With a gift and a challenge in the list, ClaimAll marks just the gift.
    for (const auto& mail : m_mails)
        if (isUnclaimed(mail) && (answer.getType() == ClaimAll || mail->getId() == answer.getId()))
            mail->setIsReward(1);
    getReward(answer);
    showMails();
}

// Shows one screen for each reward of a known type and passes over the others.
void MailDialog::getReward(const MailRewardNet& answer)
{
    constexpr int coins = 1, frame = 3;
    for (const MailReward& reward : answer.rewards()) {
        if (reward.type == coins) {
            PlatformService::getInstance()->onEventNum(
                events::mailClaimed, reward.amount, {"ClaimCoins", "1"});
            screens::coinsReceived(reward.amount);
        } else if (reward.type == frame) {
            // For a frame the amount is no quantity but the frame's id, such as 30102.
            screens::frameReceived(reward.amount);
        }
    }
}

// --- Feedback

void MailDialog::createEditBoxes()
{
    const auto create = [](Node* place, const char* placeholder, int longest) {
        const auto box = EditBox::create(place->size());
        box->setPlacedByCorner(true);
        box->setPlaceholder(Texts::getNameByNode(placeholder));
        box->setMaxLength(longest);
        place->addChild(box);
        return box;
    };
    m_addressBox = create(m_addressPlace, "inputEmailTextLabel", 100);
    m_addressBox->setInput(EditBox::Input::EmailAddress);
    m_addressBox->setText(settings::text(storedAddress));
    // The address is saved when editing ends, and the next dialog starts with it. The handler uses
    // only the box it is given, not the dialog.
    m_addressBox->onEvent = [](EditBox* box, EditBox::Event event) {
        if (event == EditBox::Event::Ended)
            settings::save(storedAddress, box->text());
    };
    m_textBox = create(m_textPlace, "inputTextLabel", 200);
    m_textBox->setInput(EditBox::Input::SeveralLines);
}

void MailDialog::onSendFeedback()
{
    std::string text = m_textBox->text();
    // Trimmed first, so that a text of nothing but blanks isn't sent. The address may be empty.
    // The box isn't cleared here but on feedbackSent, so a text whose request fails isn't lost.
    StringUtil::trim(text);
    if (!text.empty())
        AccountRequests::sendPlayerOpinion(text, m_addressBox->text());
}
