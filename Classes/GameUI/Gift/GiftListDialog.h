#pragma once

#include "LibZelkor/ObjectBase/OpeningDialog.h"

// The gifts for a player at the table. One is sent at most.
class GiftListDialog : public OpeningDialog {
    SCREEN(GiftListDialog)

    void bind(LayoutBinder&) override;
    void onNodeLoaded() override;
    void onCreated(int playerNum) { m_targetIndex = playerNum; }
    RefPtr<Node> createGift(int giftId);
    void sendGift(int giftId);

    Node* m_listNode = nullptr;
    int m_targetIndex = 0;
};
