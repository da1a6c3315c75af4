#pragma once

#include "base/Geometry.h"
#include "base/Ref.h"

#include <cstdint>
#include <future>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Leaves new elements as they are: nobody clears what is written at once.
template <class T> struct Uncleared : std::allocator<T> {
    template <class U> struct rebind {
        using other = Uncleared<U>;
    };
    template <class U> void construct(U* place) { ::new (place) U; }
    template <class U, class... Arguments> void construct(U* place, Arguments&&... arguments)
    {
        ::new (place) U(std::forward<Arguments>(arguments)...);
    }
};

// Pixels that are ready to be drawn: premultiplied RGBA, top row first.
struct Image {
    using Pixels = std::vector<std::uint8_t, Uncleared<std::uint8_t>>;

    int width = 0;
    int height = 0;
    Pixels pixels;

    explicit operator bool() const { return width > 0 && height > 0; }
    static Image decode(std::string_view bytes); // PNG or JPEG; empty when it is none, or large
    static Image load(std::string_view fileName);
    bool savePng(const std::string& path) const;
};

// A picture in the graphics memory, decoded and uploaded when it is first drawn. What comes from a file is
// kept nowhere else: a new graphics context reads it again.
class Texture : public Ref {
public:
    static RefPtr<Texture> create(Image image); // empty for an empty image
    static RefPtr<Texture> createBlank(int width, int height); // to be filled by `update`
    static RefPtr<Texture> load(std::string_view fileName); // each file once while somebody holds it

    int width() const { return m_width; }
    int height() const { return m_height; }
    bool isOpaque() const { return m_isOpaque; } // known to be: nothing shines through
    void repeatAcross(); // right of it begins the next one: only when both sides are powers of two
    void prepare() const; // will be drawn soon: several pictures are decoded side by side
    std::uint32_t glName() const; // uploads at need; only while drawing
    void update(int x, int y, const Image& part);
    int version() const { return m_version; } // counts the updates

    ~Texture() override;

private:
    bool isUploaded() const;
    void upload() const;
    void uploadRows(int top, int bottom) const;

    struct Rows {
        int top, bottom;
    };
    Image::Pixels m_pixels; // without a file; of a blank one only down to the last row in use
    std::string m_file; // instead of pixels
    mutable std::future<Image> m_decoding;
    int m_width = 0;
    int m_height = 0;
    bool m_isOpaque = false;
    bool m_repeatsAcross = false;
    int m_version = 0;
    mutable std::uint32_t m_glName = 0;
    mutable int m_context = 0; // which graphics context the name belongs to
    mutable std::vector<Rows> m_changed; // not seen by the graphics card yet
};

} // namespace engine
