/*
 * Shows the state of the seats on the board: colours, names, the turn, pawns at home, places,
 * absence and autoplay. It also moves the board to the result view and back. Marks are switched
 * through showMark, which passes over those the layout lacks. m_isClosed records the seats that
 * have finished or left, so that their covers can return after the result view.
 */
#include "GameUI/FlyLayer/FlyGameCell.h"

#include "GameUI/Main/PlayerHead.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/GameService.h"
#include "draw/Sprite.h"
#include "text/Label.h"

static GameService& game() { return *GameService::getInstance(); }

// Smaller boards lack the marks of the last seats.
template <class Marks> static void showMark(const Marks& marks, int seat, bool visible)
{
    // The lists differ in length: seat 5 lies outside the four autoplay signs and is ignored, as
    // is a null entry.
    if (seat >= 1 && seat <= int(marks.size()) && marks[std::size_t(seat - 1)])
        marks[std::size_t(seat - 1)]->setVisible(visible);
}

void FlyGameCell::setPlayerColor(int seat, int colorIndex)
{
    const auto index = std::size_t(seat - 1);
    // The size of the board is read from the bases its layout has: a sixth means 6, a fifth alone
    // 5, otherwise 4. Large boards carry the size in the frame name, as in
    // Board_Ludo_5p_Base_2.png.
    const int seats = m_bases[5] ? 6 : m_bases[4] ? 5 : 4;
    if (m_bases[index])
        m_bases[index]->setFrame(seats == 4
                ? StringUtil::getGString("Board_Ludo_Base_%d.png", colorIndex)
                : StringUtil::getGString("Board_Ludo_%dp_Base_%d.png", seats, colorIndex));
    if (m_pointers[index])
        m_pointers[index]->setFrame(StringUtil::getGString("Board_Ludo_GridPointer_%d.png", colorIndex));
}

void FlyGameCell::setPlayerName(int seat, const std::string& name)
{
    if (Label* label = m_names[std::size_t(seat - 1)])
        showPlayerName(label, name);
}

void FlyGameCell::setPlayerColorAndName(int seat, int colorIndex, const std::string& name)
{
    setPlayerColor(seat, colorIndex);
    setPlayerName(seat, name);
}

void FlyGameCell::removePlayer(int seat)
{
    setPlayerName(seat, "");
    showMark(m_panels, seat, false);
    showMark(m_trophies, seat, false);
    // Open hides the closed-home button, so the empty seat has nothing left to press.
    initEntryUI(seat, true);
}

void FlyGameCell::playRunAction(int seat)
{
    if (seat == m_flashSeat)
        return;
    // Puts out the seat lit before, so two bases do not blink at once.
    stopRunAction();
    m_flashSeat = seat;
    showMark(m_litPanels, seat, true);
    Node* flash = m_flashes[std::size_t(seat - 1)];
    if (!flash)
        return;
    flash->setVisible(true);
    // An earlier blink may have stopped halfway, so the flash starts again from full opacity.
    flash->setOpacity(255);
    flash->run(action::forever(action::sequence(action::fadeOut(1.f / 3), action::fadeIn(1.f / 3))));
}

void FlyGameCell::stopRunAction()
{
    // Goes through all seats, so it need not know which one was lit.
    for (int seat = 1; seat <= int(m_litPanels.size()); ++seat)
        showMark(m_litPanels, seat, false);
    for (Node* flash : m_flashes)
        if (flash) {
            flash->stopAllActions();
            flash->setVisible(false);
        }
}

void FlyGameCell::markHome(int seat, int pawnNo, bool isHome)
{
    constexpr int crown = 1;
    // A hollow has to hold a child tagged 1, which is used unchecked; a hollow the layout lacks is
    // skipped.
    if (const Node* hollow = m_spots[std::size_t(pawnNo - 1)][std::size_t(seat - 1)])
        hollow->child(crown)->setVisible(isHome);
}

void FlyGameCell::showFistWinSign(int seat, int place)
{
    // Recorded even if the layout has no medal, because winChangeUIDown decides by it whether the
    // cover returns.
    m_isClosed[std::size_t(seat - 1)] = true;
    if (Sprite* medal = m_places[std::size_t(seat - 1)]) {
        medal->setFrame(StringUtil::getGString("Board_LudoMark_Winner_%d.png", place));
        // Starts small and grows to full size, going slightly past it on the way because of
        // backOut.
        medal->setScale(0.3f);
        medal->run(action::scaleTo(0.3f, 1).eased("backOut"));
    }
    showMark(m_places, seat, true);
    showMark(m_covers, seat, true);
    if (game().isOnline())
        showMark(m_autoplaySigns, seat, false);
}

void FlyGameCell::showOutLineSign(int seat)
{
    m_isClosed[std::size_t(seat - 1)] = true;
    showMark(m_offlineSigns, seat, true);
    showMark(m_covers, seat, true);
    showMark(m_autoplaySigns, seat, false);
    setPlayerName(seat, "");
}

void FlyGameCell::setAutoGame(int seat, bool on)
{
    showMark(m_autoplaySigns, seat, on);
    showMark(m_covers, seat, on);
    if (on)
        stopRunAction();
}

void FlyGameCell::setLocalScore(const std::array<int, 6>& scores)
{
    // The index is the seat less one: scores[0] belongs to seat 1.
    for (std::size_t seat = 0; seat < scores.size(); ++seat)
        if (m_scores[seat])
            m_scores[seat]->setText(std::to_string(scores[seat]));
}

void FlyGameCell::winChangeUI()
{
    constexpr float screenHeight = 1280;
    parent()->setZ(10); // above the seat panels
    stopRunAction();
    // Hides the covers but leaves m_isClosed alone, since the way back needs it.
    for (int seat = 1; seat <= int(m_covers.size()); ++seat)
        showMark(m_covers, seat, false);
    const float lift = game().getPlayerCount() > 4 ? 35 : 0;
    // With a height of 800, y goes to (1280 - 800) / 2 = 240, or to 275 with more than four
    // players; x stays.
    run(action::moveTo(0.5f, {position().x, (screenHeight - size().height) / 2 + lift}));
}

void FlyGameCell::winChangeUIDown()
{
    parent()->setZ(0);
    stopRunAction();
    for (int seat = 1; seat <= int(m_covers.size()); ++seat)
        showMark(m_covers, seat, m_isClosed[std::size_t(seat - 1)]);
    // The empty vector is 0, 0, so the board must rest at its parent's origin outside the result
    // view.
    run(action::moveTo(0.3f, {}));
}
