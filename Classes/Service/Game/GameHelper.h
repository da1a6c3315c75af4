#pragma once

#include "LibZelkor/Engine.h"
#include "base/Ref.h"

#include <map>
#include <vector>

class ChessmanSprite;
class PlayerData;

// What helps a player at the table: marks for pawns that can be moved or captured, touch areas, muted chats.
class GameHelper : public Ref {
public:
    static GameHelper* getInstance();

    void initGameData();
    void clear();

    void addRunTips(
        const std::vector<ChessmanSprite*>& pawns, int point); // capturable rivals and the way to them
    void removeRunTips(const std::vector<ChessmanSprite*>& pawns, int point);
    void addMoveEnableTips(const std::vector<ChessmanSprite*>& pawns);
    void removeEnableTips(const std::vector<ChessmanSprite*>& pawns);
    void resetTouchRange(PlayerData* seat, const std::vector<ChessmanSprite*>& pawns);

    bool getIsBanned(int playerNum) const; // true: the player's chat is shown
    void beBanned(int playerNum, bool shown);

    void enterBackGround(bool toBackground); // puts the own seat of an online game on auto-play
    void onEventRollPoint(); // dice statistics
    void onEventLocalRank(int direction, int place);

private:
    std::map<int, bool> m_chatShown;
};
