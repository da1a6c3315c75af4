#pragma once

#include "Data/ActivityData.h"
#include "LibZelkor/ObjectBase/LayoutCell.h"

class TrimCell;

enum EM_TYPE_XMASREWARD { CoinsReward = 0, FrameReward = 1 };

// What a step of the Christmas event brings: coins, or an avatar frame round the player's head.
class XmasTaskRewardCell : public LayoutCell {
    SCREEN(XmasTaskRewardCell)

public:
    void initWithData(EM_TYPE_XMASREWARD kind, ActivityData* reward);
    void initHeadSprite(Frame* head) { m_head->setFrame(head); }

private:
    void bind(LayoutBinder&) override;
    void onClaim();

    Button* m_claim = nullptr;
    Node* m_cover = nullptr;
    Node* m_check = nullptr;
    Label* m_needed = nullptr;
    Label* m_coins = nullptr;
    TrimCell* m_trim = nullptr;
    Sprite* m_head = nullptr;
    RefPtr<ActivityData> m_reward;
};
