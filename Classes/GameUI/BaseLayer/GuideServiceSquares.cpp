/*
 * Makes groups of board squares blink during the guides. showEvent picks the squares and the light
 * for an event, blink starts the effect, and stopAction ends it when the matching guide reaches
 * its step. The three lists of squares keep weak links, so a square that is gone by the time the
 * blinking ends is passed over.
 */
#include "Service/Game/GuideService.h"

#include "GameUI/BaseLayer/GridCell.h"
#include "Service/Game/GameService.h"
#include "draw/Sprite.h"

static constexpr int pictureTag = 1, lightTag = 2;

void GuideService::showEvent(int kind)
{
    constexpr int safeSquares = 1, goal = 2, wayHome = 3;
    if (kind == safeSquares)
        blink(m_safePlaceCells, {2, 10, 15, 23, 28, 36, 41, 49}, "Board_Ludo_Grid_4.png", 100);
    else if (kind == goal)
        blink(m_endPoint, {58}, "Board_Ludo_CentralGrid_0.png", 100);
    else if (kind == wayHome)
        blink(m_lockCells, {53, 59, 65, 71}, "Board_Ludo_Grid_4.png", 70);
}

void GuideService::stopAction(int id, int step)
{
    if (id == ClassicGuide && step == 9)
        stopBlinking(m_safePlaceCells);
    else if ((id == ClassicGuide && step == 10) || (id == QuickGuide && step == 5))
        stopBlinking(m_endPoint);
    else if (id == QuickGuide && step == 4)
        stopBlinking(m_lockCells);
}

// The square's picture fades in and out over a light of its size.
void GuideService::blink(
    Squares& squares, std::initializer_list<int> numbers, const char* lightPicture, int opacity)
{
    // Ends an earlier blink of this list first; a repeated event would otherwise add a second
    // light and a second fade to its squares.
    stopBlinking(squares);
    for (const int number : numbers) {
        GridCell* square = GameService::getInstance()->getGridByTag(number);
        Node* picture = square ? square->child(pictureTag) : nullptr;
        const auto light = Sprite::create(lightPicture);
        if (!picture || !light)
            continue;
        light->setAnchor(picture->anchor());
        light->setPosition(picture->position());
        light->setOpacity(opacity);
        square->addChild(light, 0, lightTag);
        // The light lies at z 0, so the picture rises to 1 to cover it and lets it through while
        // faded out.
        picture->setZ(1);
        picture->run(action::forever(action::sequence(action::fadeTo(0.5f, 0), action::fadeTo(0.5f, 255))));
        squares.emplace_back(square);
    }
}

void GuideService::stopBlinking(Squares& squares)
{
    // The exchange empties the list before the loop, so a second call finds nothing to undo.
    for (const auto& place : std::exchange(squares, {})) {
        const auto square = place.lock();
        if (!square)
            continue;
        square->removeChildByTag(lightTag);
        if (Node* picture = square->child(pictureTag)) {
            picture->stopAllActions();
            picture->setZ(0);
            // The fade can be cut off at any opacity, so the full one is restored by hand.
            picture->setOpacity(255);
        }
    }
}
