/*
 * Puts a slider beside a list and links the two by callbacks. A moved slider sets the list's
 * offset, and a scrolled list calls followList(), which sets the slider's range and value anew
 * while m_following keeps that change from going back to the list.
 */
#include "LibZelkor/Util/UIControls/ScrollBar.h"

#include <utility>

RefPtr<ScrollBar> ScrollBar::attach(ScrollView* list, std::string_view track)
{
    auto slider = Slider::create(track, track, "SwitchButton.png");
    if (!slider || !list->parent())
        return {};
    auto bar = createObject<ScrollBar>();
    Size view = list->viewSize();
    bar->m_list = list;
    bar->m_slider = slider;
    bar->addChild(slider);
    bar->setPosition(list->position() + Vec2{view.width, view.height / 2});

    // The quarter turn makes the slider's width its height on screen.
    slider->setSize({view.height, slider->size().height});
    slider->setAnchor({0.5f, 0});
    slider->setRotation(90);
    slider->on(ControlEvent::ValueChanged, [bar = bar.get()](Ref*, ControlEvent) {
        if (bar->m_list && !bar->m_following)
            bar->m_list->setOffset({0, bar->m_slider->value()});
    });
    // Takes the place of a handler set on the list before.
    list->onScrolled = [bar = WeakPtr<ScrollBar>(bar)](ScrollView*) {
        if (bar)
            bar->followList();
    };
    list->parent()->addChild(bar, list->z() + 1);
    bar->followList();
    return bar;
}

void ScrollBar::followList()
{
    if (!m_list || std::exchange(m_following, true))
        return;
    float overflow = m_list->contentSize().height - m_list->viewSize().height;
    m_list->setScrollable(overflow > 0);
    m_slider->setEnabled(overflow > 0);
    // Content 900 high in a view of 600 gives -300 to 0, the list's own offsets.
    m_slider->setRange(-std::max(overflow, 0.0f), 0);
    m_slider->setValue(m_list->offset().y);
    m_following = false;
}
