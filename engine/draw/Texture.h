#pragma once

#include "base/Geometry.h"
#include "base/Ref.h"

#include <cstdint>
#include <future>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Pixels that are ready to be drawn: premultiplied RGBA, top row first.
struct Image {
    int width = 0;
    int height = 0;
    std::vector<std::uint8_t> pixels;

    explicit operator bool() const { return width > 0 && height > 0; }
    static Image decode(std::string_view bytes); // PNG or JPEG; empty when it is no picture
    static Image load(std::string_view fileName);
    bool savePng(const std::string& path) const;
};

// A picture in the graphics memory, decoded and uploaded when it is first drawn.
class Texture : public Ref {
public:
    static RefPtr<Texture> create(Image image); // empty for an empty image
    static RefPtr<Texture> createBlank(int width, int height); // to be filled by `update`
    static RefPtr<Texture> load(std::string_view fileName); // each file once while somebody holds it

    int width() const { return m_width; }
    int height() const { return m_height; }
    void prepare() const; // will be drawn soon: several pictures are decoded side by side
    std::uint32_t glName() const; // uploads at need; only while drawing
    void update(int x, int y, const Image& part);

    ~Texture() override;

private:
    void upload(int top, int bottom) const;
    void uploadEncoded() const;

    struct Rows {
        int top, bottom;
    };
    std::vector<std::uint8_t> m_pixels; // of a blank one only down to the last row in use
    std::string m_encoded; // instead of pixels: a picture file of the package
    mutable std::future<Image> m_decoding;
    int m_width = 0;
    int m_height = 0;
    mutable std::uint32_t m_glName = 0;
    mutable int m_context = 0; // which graphics context the name belongs to
    mutable std::vector<Rows> m_changed; // not seen by the graphics card yet
};

} // namespace engine
