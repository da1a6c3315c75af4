#pragma once

#include "LibZelkor/ObjectBase/LayoutCell.h"

class TrimCell;
class TrimsInfo;

// One avatar frame of the collection: put it on, or buy it.
class TrimInfoCell : public LayoutCell {
    SCREEN(TrimInfoCell)

public:
    void setCellInfo(TrimsInfo& frame, bool isWorn);
    std::function<void(TrimsInfo&)> onChoose, onBuy;

private:
    void bind(LayoutBinder&) override;
    void onChooseTrimControl() { onChoose(*m_frame); }
    void onBuyTrimControl() { onBuy(*m_frame); }

    TrimsInfo* m_frame = nullptr; // a row of the package's table
    TrimCell* m_picture = nullptr;
    Label* m_description = nullptr;
    Node* m_priceNode = nullptr;
    Label* m_price = nullptr;
    Node* m_wornMark = nullptr;
    Node* m_ownedNode = nullptr;
    Node* m_ground = nullptr;
    Button* m_buy = nullptr;
};
