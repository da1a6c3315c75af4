/*
 * Couples a slider to a scroll view so that moving one moves the other; a flag set around each
 * transfer keeps the answer from coming back.
 */
#include "controls/ScrollBar.h"

namespace engine {

RefPtr<ScrollBar> ScrollBar::create(ScrollView* list, std::string_view track, std::string_view thumb)
{
    auto bar = createObject<ScrollBar>(track, track, thumb, thumb);
    if (!bar)
        return {};
    bar->m_list = list;
    // The bar is still lying here, so the list's height becomes its width.
    bar->setSize({list->viewSize().height, bar->size().height});
    bar->setAnchor({0.5f, 0});
    bar->setRotation(90);
    bar->follow(*list);
    bar->on(ControlEvent::ValueChanged, [](Ref* sender, ControlEvent) {
        auto* self = static_cast<ScrollBar*>(sender);
        const auto list = self->m_list.lock();
        if (!list || self->m_following)
            return;
        self->m_following = true;
        list->setOffset({list->offset().x, self->value()});
        self->m_following = false;
    });
    // Holds the bar weakly: once it is gone, the list's former handler is still called.
    list->onScrolled = [weak = WeakPtr<ScrollBar>(bar), before = list->onScrolled](ScrollView* list) {
        if (const auto self = weak.lock(); self && !self->m_following)
            self->follow(*list);
        if (before)
            before(list);
    };
    return bar;
}

void ScrollBar::follow(ScrollView& list)
{
    m_following = true;
    // A view of 300 on a content of 500 gives -200 to 0, with the top as minimum.
    setRange(list.topOffset().y, 0);
    setValue(list.offset().y);
    setVisible(minimum() < maximum());
    m_following = false;
}

} // namespace engine
