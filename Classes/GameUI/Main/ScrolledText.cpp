/*
 * Lays out marked-up text to the width of its area and puts it into a scroll view that starts at
 * the top.
 */
#include "GameUI/Main/ScrolledText.h"

#include "LibZelkor/Util/UIUtil.h"
#include "controls/ScrollView.h"
#include "text/RichText.h"

void showScrolledText(Node* area, const std::string& markup, Align align)
{
    constexpr float air = 20; // below a text that is scrolled
    static constexpr Color4 ink{0x2B, 0x23, 0x50, 0xFF};
    const Size view = area->size();
    const auto words = RichText::fromMarkup(markup, view.width, 30, ink, align);
    float height = words->size().height;
    // In a view 300 high, a text of 300 keeps its height, while one of 310 gets a content of 330.
    if (height > view.height)
        height += air;

    const auto list = ScrollView::create(view);
    list->setBounce(false);
    list->setContentSize({view.width, height});
    words->setAnchor({0.5f, 0.5f});
    words->setPosition(view.width / 2, height / 2);
    list->addToContent(words);
    // Comes after the content has its size, since the top depends on it.
    list->scrollToTop();
    area->addChild(list);
    UIUtil::addScrollBar(list.get());
}
