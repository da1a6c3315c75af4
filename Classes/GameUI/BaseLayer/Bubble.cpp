/*
 * Sizes a bubble to its words: a text of 100 by 30 gets a ground of 140 by 66.
 */
#include "GameUI/BaseLayer/Bubble.h"

void Bubble::say(const std::string& words)
{
    constexpr float aside = 20, above = 18;
    text->setEvenLines(false);
    text->setText(Label::onOneLine(words));
    const Size size = text->size();
    ground->setSize({size.width + 2 * aside, size.height + 2 * above});
    text->setPosition(aside, ground->size().height / 2);
}
