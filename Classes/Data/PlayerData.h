#pragma once

#include "Data/PawnState.h"
#include "LibZelkor/ModelBase/ModelBase.h"

class ChessmanSprite;

// A seat's place on the screen: the player's own at the bottom, the others behind it along the board.
enum EM_PLAYER_DIRECTION : int { OwnDirection = 1 };

// One seat of a running game: who sits there, how the game stands for it, and its pawns.
class PlayerData : public ModelBase {
    RECORD(PlayerData)
    FIELD(std::string, Id, "id") // the account that sits there, online
    FIELD(int, PlayerNum, "playerNum", Initially(1)) // 1 to 6, 0 for no seat
    FIELD(int, OverNum, "overNum") // pawns that arrived
    FIELD(int, IsOver, "isOver") // 1 once the seat has finished
    FIELD(int, ColorIndex, "colorIndex")
    FIELD(int, Level, "level")
    FIELD(int, MatchFlyWin, "matchFlyWin")
    FIELD(int, MatchFlyLose, "matchFlyLose")
    FIELD(int, MatchSnakeWin, "matchSnakeWin")
    FIELD(int, MatchSnakeLose, "matchSnakeLose")
    FIELD(std::string, Name, "name")
    FIELD(std::string, Head, "head")
    FIELD(std::string, HeadUrl, "headUrl")
    FIELD(int, NationId, "nationId")
    FIELD(int, SnakeMapIndex, "snakeMapIndex")
    FIELD(int, TimeOutLeftCount, "timeOutLeftCount") // turns it may still let run out
    FIELD(int, TrimsId, "trimsId")
    FIELD(int, IsFriend, "isFriend")
    FIELD(int, IsFbFriend, "isFbFriend")
    FIELD(std::string, FaceBookId, "faceBookId")
    FIELD(int, ExitPointNum, "exitPointNum") // a saved throw that awaits its move
    FIELD(int, EndThrowNum, "_endThrowNum") // misses since the seat last got the number it needed

    MEMBER(int, GoFalseNum) // misses of the weighted dice
    MEMBER(int, BallIndex, Initially(1))
    MEMBER(int, BackgroundIndex, Initially(1))
    MEMBER(bool, IsChecked)
    MEMBER(EM_PLAYER_DIRECTION, Direction, Initially(OwnDirection))
    MEMBER(int, SixPointNum) // sixes in a row
    MEMBER(bool, IsActivity) // takes part
    MEMBER(int, RewardGold)
    MEMBER(bool, IsWin)
    MEMBER(bool, IsBeatPlayer) // captured a pawn
    MEMBER(int, TeamIdx) // 1 or 2, 0 without teams

public:
    PlayerData();
    PlayerData(int colorIndex, std::string name, std::string head, int nationId, int backgroundIndex,
        int ballIndex, int timeOutLeftCount);
    ~PlayerData() override;

    // --- Its pawns on the board; these three are defined beside the sprite.
    void addPlayerCell(ChessmanSprite* pawn);
    ChessmanSprite* getPlayerCell(int index) const; // from 0; null outside the list
    void removeAllCell(); // takes them off the board

    int getPlayerCellNum() const { return int(m_pawns.size()); }
    // These three judge by the sprites, for outside callers. The game goes by `rules::Position`.
    bool isAllCellInBase() const; // or finished
    int getInEndNum() const;
    bool reachEndPoint(PawnState* pawn); // true when the seat has finished with it

    // A throw for a seat with no pawn to move: the wanted face comes more often after every miss.
    int getRandomPoint(int wanted);

private:
    struct Pawn {
        RefPtr<Node> sprite;
        PawnState* state; // of the sprite
    };
    std::vector<Pawn> m_pawns;
};
