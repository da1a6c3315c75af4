#pragma once

#include "LibZelkor/Engine.h"
#include "controls/ScrollView.h"
#include "controls/Slider.h"

#include <string_view>

// The slider that stands beside a list: each follows the other. A list that fits its view needs no scrolling.
class ScrollBar : public Node {
public:
    // At the right edge of the list, as its neighbour. The list must already stand in its place.
    static RefPtr<ScrollBar> attach(ScrollView* list, std::string_view track = "SwitchTank_Nation_2.png");

    void followList(); // after the list's content has changed

private:
    WeakPtr<ScrollView> m_list;
    RefPtr<Slider> m_slider;
    bool m_following = false; // one side is passing its change on: the other must not echo it
};
