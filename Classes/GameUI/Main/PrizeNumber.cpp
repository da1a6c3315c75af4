/*
 * Puts a centred label into a node, in picture digits or, where these cannot be made, in the
 * ordinary font, and leaves it to the caller to set the number.
 */
#include "GameUI/Main/PrizeNumber.h"

using namespace engine;

Label* addPrizeNumber(Node* place)
{
    constexpr Size digit{24, 40};
    constexpr float large = 1.3f;
    RefPtr<Label> number = DigitLabel::create("Fonts/levelFont.png", digit);
    if (!number)
        number = Label::create();
    number->setAnchor({0.5f, 0.5f});
    number->setPosition(place->size().width / 2, place->size().height / 2);
    number->setScale(large);
    place->addChild(number);
    return number.get();
}
