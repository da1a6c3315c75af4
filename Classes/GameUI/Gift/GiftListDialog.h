#pragma once

#include "LibZelkor/ObjectBase/OpeningDialog.h"

// The gifts for a player at the table. One is sent at most.
class GiftListDialog : public OpeningDialog {
public:
    static RefPtr<GiftListDialog> createInstance();
    void setTargetIndex(int playerNum) { m_targetIndex = playerNum; }

    void onNodeLoaded() override;

private:
    void bind(LayoutBinder&) override;
    RefPtr<Node> createGift(int giftId);
    void sendGift(int giftId);

    Node* m_listNode = nullptr;
    int m_targetIndex = 0;
};
