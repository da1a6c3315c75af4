#pragma once

#include "GameUI/BaseLayer/BoardCell.h"
#include "GameUI/BaseLayer/DiceCell.h"

#include <array>
#include <string>

// The Ludo board for 4 to 6 seats: squares by number, bases with marks, and the shared dice of large boards.
class FlyGameCell : public BoardCell {
    SCREEN(FlyGameCell)

public:
    // On tall screens the panels beside a large board fill the room above and below it.
    static RefPtr<FlyGameCell> createInstance(int playerCount, bool isTall = false);

    // --- Squares. The mark of a safe one is tagged 1000, that of a seat's fly square 100 + seat.
    bool isProtectCell(int number);
    bool isFlyCell(int number, int seat);
    void addPlayerCellToMap(ChessmanSprite* pawn, int seat, int pawnNo);

    // --- Seats, from 1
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
    void markHome(int seat, int pawnNo, bool isHome); // a crown in the pawn's hollow
    Node* getBase(int seat) const { return m_bases[std::size_t(seat - 1)]; }

    // --- Home entries of quick games
    void initEntry();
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
    void onNodeLoaded() override;
    void onStart();
    void onNoEntryInfo();
    void roll(int point);

    template <class T> using BySeat = std::array<T*, 6>; // a small board lacks the last ones

    BySeat<Sprite> m_bases{};
    BySeat<Node> m_flashes{};
    BySeat<Node> m_panels{}; // of large boards
    BySeat<Node> m_litPanels{};
    BySeat<Sprite> m_pointers{};
    std::array<BySeat<Node>, 4> m_spots{}; // of the pawns, by their number
    BySeat<Label> m_names{};
    BySeat<Node> m_trophies{}; // with the scores
    BySeat<Label> m_scores{};
    BySeat<Node> m_covers{}; // over a seat that has finished, left, or plays by itself
    BySeat<Sprite> m_places{};
    BySeat<Node> m_offlineSigns{};
    std::array<Node*, 4> m_autoplaySigns{};
    std::array<Node*, 4> m_teamMarks{};
    BySeat<Button> m_closedHomes{};
    Node* m_tutorialTarget = nullptr;
    DiceCell* m_publicDice = nullptr;
    Button* m_throwButton = nullptr;

    std::array<bool, 6> m_isClosed{}; // the seat has finished or left
    int m_flashSeat = 0;
};
