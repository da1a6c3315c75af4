#pragma once

#include "Data/PlayerData.h"
#include "Service/Game/Rules/Moves.h"
#include "Service/Game/Rules/Turns.h"

#include <array>
#include <functional>
#include <map>
#include <memory>

// Where a game is played. GameService tells it what has happened; how that looks, and how long it takes, is
// up to the table. What a table leaves out is not shown: without a screen a game goes its way all the same.
class Table {
public:
    using Then = std::function<void()>; // never called before the operation that takes it has returned
    using Places = std::map<int, RefPtr<PlayerData>>; // players by place

    // Lays the table for the game that GameService holds. The game screen sets it, or a test.
    inline static std::unique_ptr<Table> (*lay)(bool isContinued) = nullptr;
    virtual ~Table() = default; // what it still waits for is forgotten

    // --- Before the first throw
    virtual void markBoard(rules::Board&) { } // safe squares, snakes and ladders stand in the layouts
    virtual void seatPlayers(const rules::Position&) { } // with their pawns
    virtual void open() { } // everyone may look

    // --- Turns. Notifications ask for a throw ("throw_enable", "ai_throw") and end it ("move_with_point").
    virtual void endTurn() { } // nobody may throw
    virtual void startTurn() { } // of the next player
    virtual void showThrow(int player, int point) { } // of a saved game
    virtual void showDice() { } // the dice lies, nobody has moved yet
    virtual void choose(const rules::Verdict&, int point) { } // these pawns may move
    // The pawn walks, flies or rides and has `landed`; all is `still` once those that it has beaten are back.
    virtual void move(const rules::Move&, Then landed, Then still) = 0;
    // Every pawn stands where it belongs, at once. A move that was on its way is forgotten.
    virtual void place(const rules::Position&) { }
    virtual void once(const char* name, float seconds, Then) = 0; // the last one of that name counts

    // --- Players
    virtual void removePlayer(int player) { } // with the pawns; the seat keeps its name and result
    virtual void showScores(const std::array<int, 6>&) { } // of a series on one device, by number
    virtual void showPlace(const PlayerData&, int place) { }
    virtual void showWaysOut() { } // a player has finished
    // A moment after the last move. goesOn: the user has finished, the others still play.
    virtual void showResult(const Places&, bool goesOn) { }
    virtual void showResultOfTwo(PlayerData* winner, PlayerData* loser) { }

    // --- Online
    virtual void startCountdown(int player) { }
    virtual void stopCountdown() { }
    virtual void showChances(int player, int left) { } // to let the time run out
    virtual void showReconnecting(bool) { }
    virtual bool isAutoPlaying() const { return false; } // the server plays for the user
};
