#pragma once

#include "draw/Renderer.h"
#include "draw/Texture.h"

#include <string_view>

namespace engine {

// Left, top, right, bottom: the edges that a nine-slice does not stretch, in design units.
struct Insets {
    float left = 0, top = 0, right = 0, bottom = 0;
    bool operator==(const Insets&) const = default;
};

// A rectangle of a texture: what sprites show.
class Frame : public Ref {
public:
    // Rectangle in pixels from the top left, cut to the texture. `scale`: pixels for one design unit.
    static RefPtr<Frame> create(RefPtr<Texture> texture, Rect pixels, float scale = 1, Insets insets = {});
    static RefPtr<Frame> load(std::string_view pictureFile); // a whole picture file; empty when missing
    static RefPtr<Frame> decode(
        std::string_view bytes); // a downloaded picture, not scaled; empty when it is none

    Texture* texture() const { return m_texture; }
    const Rect& pixels() const { return m_pixels; }
    Size size() const { return m_size; } // design units
    const Insets& insets() const { return m_insets; }
    const TextureArea& area() const { return m_area; }

private:
    RefPtr<Texture> m_texture;
    TextureArea m_area;
    Rect m_pixels;
    Size m_size;
    Insets m_insets;
};

// Frames by name, from sheets. A later sheet wins a shared name; removing one takes the names it still holds.
namespace frames {
bool addSheet(std::string_view propertyList); // "ui/Main/Common.plist"; once loaded it stays
void prepareSheet(std::string_view propertyList); // adds it and decodes it beside everything else
void removeSheet(std::string_view propertyList);
Frame* find(std::string_view name); // none when no loaded sheet holds it
RefPtr<Frame> named(std::string_view frameOrFile); // from a sheet, else from a picture file, else empty
void removeAll();
void setPackageScale(float pixelsPerUnit); // at which the package's pictures are drawn
float packageScale();
} // namespace frames

} // namespace engine
