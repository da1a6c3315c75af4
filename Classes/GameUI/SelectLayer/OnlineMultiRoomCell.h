#pragma once

#include "LibZelkor/ObjectBase/LayoutCell.h"

// The stake of an online match: a landscape with its name, what it costs and what the winner takes.
class OnlineMultiRoomCell : public LayoutCell {
    SCREEN(OnlineMultiRoomCell)

public:
    void setRoomInfo(int stakeLevel, int playerCount); // without such a room it stays as it is
    void setTapCallback(std::function<void()> onTap) { m_onTap = std::move(onTap); }

private:
    void bind(LayoutBinder&) override;
    void onOnlineRoom();

    Label* m_name = nullptr;
    Label* m_entryCoins = nullptr;
    Label* m_winCoins = nullptr;
    NineSlice* m_picture = nullptr;
    std::function<void()> m_onTap;
};
