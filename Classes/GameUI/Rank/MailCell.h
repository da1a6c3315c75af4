/*
 * One row of the mail list, bound to its layout by bind and filled by initWithData. The cell
 * doesn't claim anything itself: both claim buttons end in the callback that the dialog has passed
 * in.
 */
#pragma once

#include "Data/MailNet.h"
#include "LibZelkor/ObjectBase/LayoutCell.h"

#include <functional>

class TrimCell;

// A mail, with what can be claimed.
class MailCell : public LayoutCell {
    SCREEN(MailCell)

public:
    void initWithData(MailNet* mail, std::function<void()> onClaim);

private:
    void bind(LayoutBinder&) override;
    void showSender(const MailNet& mail);
    void showState(const MailNet& mail);
    // Called without a check, so initWithData must have given a callback that isn't empty before a
    // button can be pressed.
    void onClaim() { m_onClaim(); }

    Sprite* m_head = nullptr;
    TrimCell* m_trim = nullptr;
    Label* m_sender = nullptr;
    Label* m_text = nullptr;
    Label* m_wideText = nullptr; // where no button stands beside it
    Label* m_date = nullptr;
    Label* m_coins = nullptr;
    Node* m_claimCoins = nullptr;
    Node* m_claimGift = nullptr;
    Node* m_claimed = nullptr;
    Node* m_accepted = nullptr;
    Node* m_refused = nullptr;
    Node* m_newMark = nullptr;
    std::function<void()> m_onClaim;
};
