#pragma once

#include "LibZelkor/Engine.h"
#include "base/Ref.h"

#include <map>
#include <vector>

class ChessmanSprite;
class PlayerData;

// What helps a player at the table: marks for pawns that can be captured, touch areas, muted chats.
class GameHelper : public Ref {
public:
    static GameHelper* getInstance();

    void initGameData(); // once the players are known
    void clear();

    // --- On the board; only screens know these (GameUI/BaseLayer/GameHelperTips.cpp).
    // Marks the rivals that a throw of the user's can capture, and the way to them.
    void addRunTips(const std::vector<ChessmanSprite*>& pawns, int point);
    void removeRunTips();
    void resetTouchRange(PlayerData* seat, const std::vector<ChessmanSprite*>& pawns);

    void explainQuickRules(); // once, when a player first meets a closed home column
    bool isHeard(int playerNum) const; // the player's chat is shown
    bool getIsBanned(int playerNum) const { return isHeard(playerNum); } // for callers outside, who know it
    void beBanned(int playerNum, bool shown);

    void enterBackGround(bool toBackground); // puts the own seat of an online game on auto-play
    void onEventRollPoint(); // dice statistics
    void onEventLocalRank(int direction, int place);

private:
    GameHelper();
    ~GameHelper() override;

    std::map<int, bool> m_chatShown;
};
