#pragma once

#include "LibZelkor/Engine.h"
#include "controls/Button.h"
#include "text/RichText.h"

#include <string_view>
#include <vector>

// Rows of texts, pictures, buttons and numbers from one line of markup: segments end with "#", their fields
// with "|".
//
//     0                                        a new row
//     1|colour|opacity|font|size|text
//     2|colour|opacity|picture
//     3|colour|opacity|font|size|title         a button
//     4|colour|opacity|scale in percent|picture of signs|cell width|cell height|first sign|text
//
// A colour is "red,green,blue". An empty or missing field takes its default.
class RichLabel : public RichText {
public:
    static RefPtr<RichLabel> create(std::string_view markup);

    int getButtonNum() const { return int(m_buttons.size()); }
    // Buttons count from 1 in order of appearance, and carry that number as their tag.
    void setButtonEvent(int index, ControlEvent event, Control::Handler handler);

private:
    void add(const std::vector<std::string>& fields);

    std::vector<RefPtr<Button>> m_buttons;
};
