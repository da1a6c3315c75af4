/*
 * Puts the given parts of a text look on a label, fills the gaps of one look from another, and
 * finds a timeline by name.
 */
#include "layout/Blueprint.h"

namespace engine {

void TextLook::applyTo(Label& label, Size parent) const
{
    // Both go through one call, so the label's present text is handed back along with them.
    if (font || fontSize)
        label.setText(label.text(), font.value_or(""), fontSize.value_or(0));
    if (color)
        label.setTextColor(*color);
    if (align)
        label.setAlign(*align);
    if (outline)
        label.setOutline(*outline);
    if (shadow)
        label.setShadow(*shadow);
    // Lengths are resolved here: "50%-24" in a parent 200 wide gives 76.
    if (box)
        label.setBox(box->sizeOf(parent));
    if (room)
        label.setRoom(room->sizeOf(parent));
}

void TextLook::fillFrom(const TextLook& base)
{
    // Own values win: size 30 filled from size 24 in red gives 30 in red.
    const auto fill = [](auto& own, const auto& other) {
        if (!own)
            own = other;
    };
    fill(font, base.font);
    fill(fontSize, base.fontSize);
    fill(color, base.color);
    fill(align, base.align);
    fill(room, base.room);
    fill(box, base.box);
    fill(outline, base.outline);
    fill(shadow, base.shadow);
}

const Timeline* LayoutFile::timeline(std::string_view name) const
{
    // Of two with the same name the first is found.
    for (const Timeline& timeline : timelines)
        if (timeline.name == name)
            return &timeline;
    return nullptr;
}

} // namespace engine
