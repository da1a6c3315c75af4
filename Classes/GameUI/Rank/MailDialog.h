/*
 * Declares the mailbox dialog with its two pages. The list, the claim lock and the knowledge of
 * whether the list has come are the state that its methods share; the buttons and texts are worked
 * out from them.
 */
#pragma once

#include "Data/MailNet.h"
#include "GameUI/Main/PageDialog.h"
#include "LibZelkor/ModelBase/RecordList.h"
#include "Service/Game/Screens.h"
#include "controls/EditBox.h"

class MailRewardNet;
template <class T> class ArrayBaseNet;

namespace engine {
class TableView;
} // namespace engine

// The player's mails, and a form to write to those who make the game.
class MailDialog : public PageDialog {
    SCREEN(MailDialog)

public:
    void onExit() override;

private:
    // Goes to the server with the request and comes back as the type of the answer, so the numbers
    // must stay as they are.
    enum Wish { Claim = 1, ClaimAll = 2, DeleteAll = 3 };

    void bind(LayoutBinder&) override;
    void onNodeLoaded() override;
    void onCreated(EM_MAIL_TAB tab);
    void onMail() { changeType(Mails); }
    void onFeedback() { changeType(Feedback); }
    void onClaimAll() { claim(ClaimAll); }
    void onDeleteAll();
    void onSendFeedback();

    void changeType(EM_MAIL_TAB tab);
    void createEditBoxes();
    void initTableWithNet(const ArrayBaseNet<MailNet>& answer);
    void endLoading();
    void showMails();
    bool hasUnclaimed() const;

    // mailId matters only for Claim; ClaimAll leaves it empty.
    void claim(Wish wish, const std::string& mailId = {}); // one at a time
    void receiveSuccess(const MailRewardNet& answer);
    void getReward(const MailRewardNet& answer);

    // Both arrays are indexed by the tab's number less one, so their order must match.
    std::array<Button*, 2> m_tabs{};
    std::array<Node*, 2> m_pages{};
    Node* m_display = nullptr;
    Node* m_noMail = nullptr;
    Label* m_noMailText = nullptr;
    Button* m_claimAll = nullptr;
    Button* m_deleteAll = nullptr;
    Node* m_addressPlace = nullptr;
    Node* m_textPlace = nullptr;
    RefPtr<EditBox> m_addressBox;
    RefPtr<EditBox> m_textBox;
    TableView* m_table = nullptr;

    RecordList<MailNet> m_mails; // in the server's order
    // True from a claim until its answer, or until the timer gives up on it.
    bool m_isClaiming = false;
    bool m_hasMails = false; // the list has come
};
