#pragma once

#include "draw/Renderer.h"
#include "draw/Texture.h"

#include <vector>

namespace engine {

// One texture that many labels share. What they give back is used again.
class TextPage : public Ref {
public:
    static constexpr int width = 2048;
    static constexpr int height = 512;

    struct Corner {
        int x = -1, y = -1;
        explicit operator bool() const { return x >= 0; }
    };

    Corner take(int width, int height); // none when it is full
    void giveBack(Corner corner, int width);
    bool isEmpty() const { return m_rows.empty(); }
    Texture* texture() const { return m_texture; }

private:
    struct Span {
        int x, width;
    };
    struct Row {
        int y, height;
        std::vector<Span> free; // from left to right, never touching each other
        bool isEmpty() const { return free.size() == 1 && free[0].width == TextPage::width; }
    };

    bool addRow(int height);
    void splitRow(std::size_t row, int height);
    void joinEmptyRows();

    RefPtr<Texture> m_texture = Texture::createBlank(width, height);
    std::vector<Row> m_rows; // from the top
};

// A picture on one of the pages; its place is free again when it ends.
class TextPicture {
public:
    // So many pixels at the image's edges are empty, and not shown: a turned text mixes its own edge with
    // what lies beside it, and that may be left from another text.
    static constexpr int margin = 1;

    explicit TextPicture(const Image& image);
    ~TextPicture();
    TextPicture(TextPicture&&) noexcept = default;
    TextPicture& operator=(TextPicture&&) = delete;

    const Texture& texture() const { return *m_page->texture(); }
    const TextureArea& area() const { return m_area; }

private:
    RefPtr<TextPage> m_page;
    TextPage::Corner m_corner;
    int m_width;
    TextureArea m_area;
};

} // namespace engine
