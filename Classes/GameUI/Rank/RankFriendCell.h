/*
 * Declares the cell for a friend's row, which passes sending and challenging on to its owner.
 */
#pragma once

#include "Data/RankData.h"
#include "LibZelkor/ObjectBase/LayoutCell.h"

#include <functional>

class TrimCell;

// A friend in a ranking, who can be sent coins and be challenged.
class RankFriendCell : public LayoutCell {
    SCREEN(RankFriendCell)

public:
    void initWithData(RankData* row, int board);
    // Both must be set before the buttons can be clicked, as calling an empty std::function
    // throws.
    std::function<void(RankData&)> onSend, onChallenge;

private:
    void bind(LayoutBinder&) override;
    void onPlayerInfo();
    void onSendCoins() { onSend(*m_row); }
    void onChallengePlayer() { onChallenge(*m_row); }

    Label* m_place = nullptr;
    Sprite* m_medal = nullptr;
    Label* m_name = nullptr;
    Label* m_wins = nullptr;
    Label* m_coins = nullptr;
    Sprite* m_head = nullptr;
    TrimCell* m_trim = nullptr;
    Node* m_online = nullptr;
    Button* m_send = nullptr;
    Button* m_challenge = nullptr;
    // Keeps the row alive while the cell shows it; null until initWithData.
    RefPtr<RankData> m_row;
};
