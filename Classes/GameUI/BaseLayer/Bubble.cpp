#include "GameUI/BaseLayer/Bubble.h"

#include <algorithm>

void Bubble::say(std::string words)
{
    constexpr float aside = 20, above = 18;
    std::ranges::replace_if(
        words, [](unsigned char c) { return c < ' '; }, ' '); // people write one line
    text->setText(words);
    const Size size = text->size();
    ground->setSize({size.width + 2 * aside, size.height + 2 * above});
    text->setPosition(aside, ground->size().height / 2);
}
