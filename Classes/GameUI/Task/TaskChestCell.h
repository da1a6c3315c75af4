/*
 * Declares a chest cell that knows nothing of points or rewards: its owner supplies index and
 * callback, and tells it after each look whether it can be claimed.
 */
#pragma once

#include "LibZelkor/ObjectBase/LayoutCell.h"

#include <functional>

// A chest that the week's points open.
class TaskChestCell : public LayoutCell {
    SCREEN(TaskChestCell)

public:
    void initData(int index, std::function<void(int)> onClaim); // 0 to 2
    void playRewardTimeline(bool isClaimable);

private:
    void bind(LayoutBinder&) override;
    void onClaimChest() { m_onClaim(m_index); }

    Sprite* m_closed = nullptr;
    Sprite* m_open = nullptr;
    Button* m_button = nullptr;
    int m_index = 0;
    std::function<void(int)> m_onClaim;
};
