#pragma once

#include "controls/ScrollView.h"
#include "controls/Slider.h"

namespace engine {

// A slider that stands beside a list: each follows the other. As long as the list is high; its position is
// the middle of its left edge. It shows while the list is longer than its window.
class ScrollBar : public Slider {
public:
    // Takes over the list's `onScrolled`, and calls the one that was set before.
    static RefPtr<ScrollBar> create(ScrollView* list, std::string_view track, std::string_view thumb);

private:
    void follow(ScrollView& list);

    WeakPtr<ScrollView> m_list;
    bool m_following = false;
};

} // namespace engine
