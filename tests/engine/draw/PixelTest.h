#pragma once

#include "StageTest.h"
#include "draw/Frame.h"
#include "files/Files.h"

namespace engine {

// Looks at single points of what the player sees.
class PixelTest : public StageTest {
protected:
    PixelTest() { Stage::get().setFrameSize({360, 640}); }

    void look()
    {
        const std::string file = writableFolder() + "look.png";
        ASSERT_TRUE(Stage::get().capture(file));
        m_picture = Image::load(file);
    }

    Color3 seen(Vec2 onStage) const
    {
        const int x = int(onStage.x / 2), y = m_picture.height - 1 - int(onStage.y / 2);
        const auto* pixel = &m_picture.pixels[std::size_t((y * m_picture.width + x) * 4)];
        return {pixel[0], pixel[1], pixel[2]};
    }

    // How many pixels of a row are neither black nor white: few where edges are sharp.
    int blurredIn(float stageY) const
    {
        const int row = m_picture.height - 1 - int(stageY * float(m_picture.height) / 1280);
        const auto* pixel = &m_picture.pixels[std::size_t(row * m_picture.width) * 4];
        int blurred = 0;
        for (int x = 0; x < m_picture.width; ++x, pixel += 4)
            blurred += *pixel != 0 && *pixel != 255;
        return blurred;
    }

    // One letter a square, the top row first: r, g, b, w, or a blank for nothing. Each is `size` units wide.
    static RefPtr<Frame> frameOf(const std::vector<std::string>& rows, float size = 1, Insets insets = {})
    {
        constexpr int pixels = 4; // a square: in its middle no neighbour shines through
        Image image{int(rows[0].size()) * pixels, int(rows.size()) * pixels, {}};
        for (int y = 0; y < image.height; ++y)
            for (int x = 0; x < image.width; ++x) {
                const char letter = rows[std::size_t(y / pixels)][std::size_t(x / pixels)];
                for (const char channel : {'r', 'g', 'b'})
                    image.pixels.push_back(letter == channel || letter == 'w' ? 255 : 0);
                image.pixels.push_back(letter == ' ' ? 0 : 255);
            }
        const Rect whole{{}, {float(image.width), float(image.height)}};
        return Frame::create(Texture::create(std::move(image)), whole, pixels / size, insets);
    }

    static constexpr Color3 red{255, 0, 0}, green{0, 255, 0}, blue{0, 0, 255}, white{255, 255, 255},
        black{0, 0, 0};

private:
    Image m_picture;
};

inline void PrintTo(Color3 color, std::ostream* out)
{
    *out << "(" << int(color.r) << ", " << int(color.g) << ", " << int(color.b) << ")";
}

} // namespace engine
