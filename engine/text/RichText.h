#pragma once

#include "text/Label.h"

#include <string_view>

namespace engine {

// Text runs, pictures and nodes in rows.
class RichText : public Node {
public:
    // From markup (`font` with color, size, face; `b`, `i`, `u`, `br`), wrapped at a fixed width. Unknown
    // tags are dropped, broken markup shows as plain text, nothing is loaded or opened.
    static RefPtr<RichText> fromMarkup(std::string_view markup, float width, float fontSize = 30,
        Color4 color = {}, Align align = Align::Left);
    // Empty, to be filled with elements; rows break only where asked.
    static RefPtr<RichText> create();

    void addText(std::string_view text, std::string_view font, float fontSize, Color3 color,
        int opacity = 255, int tag = noTag);
    void addNode(RefPtr<Node> node);
    void addBreak();
    void layOut(); // called by `fromMarkup`; the size is right afterwards

private:
    struct Element {
        RefPtr<Node> node; // empty: a line break
    };
    std::vector<Element> m_elements;
};

} // namespace engine
