#pragma once

#include "GameUI/BaseLayer/DiceCell.h"
#include "GameUI/BaseLayer/GridCell.h"

#include <array>
#include <map>
#include <string>
#include <vector>

// The Ludo board for 4, 5 or 6 seats: squares by number, bases with their marks, and the shared dice of large
// boards.
class FlyGameCell : public LayoutCell {
public:
    static RefPtr<FlyGameCell> createInstance(int playerCount, bool preview = false);

    // --- Squares. A holder tagged with the square's number holds the square (tag 1), a mark that makes it
    // safe (1000) and one that makes it a seat's fly square (100 + seat).
    Node* getGridNodeByTag(int number);
    GridCell* getGridCellByTag(int number);
    bool isProtectCell(int number);
    bool isFlyCell(int number, int seat);
    void addPlayerCellToMap(ChessmanSprite* pawn, int seat, int pawnNo);

    // --- Seats
    void setPlayerColor(int seat, int colorIndex);
    void setPlayerName(int seat, const std::string& name);
    void setPlayerColorAndName(int seat, int colorIndex, const std::string& name);
    void removePlayer(int seat);
    void playRunAction(int seat); // its base blinks
    void stopRunAction();
    void showFistWinSign(int seat, int place);
    void showOutLineSign(int seat);
    void setAutoGame(int seat, bool on);
    void setLocalScore(const std::array<int, 6>& scores);

    // --- Home entries of quick games
    void initEntry(const std::vector<int>& seatOrder, bool isLoaded, int point);
    void initEntryUI(int seat, bool open);
    void canEntry(int seat, const std::string& name, int colorIndex); // opened by the first capture

    // --- The shared dice of boards with 5 and 6 seats
    DiceCell* getPublicDice() const { return m_publicDice; }
    void throwEnable(int seat);
    void setThrowEnableFalse();
    void customThrow(int point);

    // --- Around the result
    void winChangeUI();
    void winChangeUIDown();
    void hideUi(); // for the waiting room, which shows a board without a game

private:
    void bind(LayoutBinder&) override;

    DiceCell* m_publicDice = nullptr;
    std::map<int, Node*> m_gridNodes;
};
