/*
 * Paints one line of a layout into a picture on a text page. `paintLine` works out how far outline
 * and shadow reach beyond the ink, lowers the resolution if the result would not fit a page, and
 * rounds the area outwards to whole pixels. LinePainter draws shadow, outline and letters over
 * each other with cairo and turns the surface into an Image, which TextPicture places on a page.
 * Ink and stage count y upwards, cairo downwards; `newContext` is where the two meet.
 */
#include "text/TextPainter.h"

namespace engine {

namespace {
using Surface = std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)>;
using Context = std::unique_ptr<cairo_t, decltype(&cairo_destroy)>;

void setColor(cairo_t* context, Color4 color)
{
    cairo_set_source_rgba(context, color.r / 255.0, color.g / 255.0, color.b / 255.0, color.a / 255.0);
}

// Three passes of a mean over 2 radius + 1 pixels come close to a soft shadow.
void blurRows(std::uint8_t* pixels, int length, int step, int rows, int rowStep, int radius)
{
    // The line is overwritten while the mean still needs its old values, so each pass reads from a
    // copy. `step` and `rowStep` are distances in bytes; exchanging them blurs columns instead of
    // rows.
    std::vector<std::uint8_t> source(static_cast<std::size_t>(length));
    for (int row = 0; row < rows; ++row)
        for (int pass = 0; pass < 3; ++pass) {
            std::uint8_t* line = pixels + std::ptrdiff_t(row) * rowStep;
            for (int i = 0; i < length; ++i)
                source[std::size_t(i)] = line[std::ptrdiff_t(i) * step];
            int sum = 0;
            const auto at = [&](int i) { return i >= 0 && i < length ? source[std::size_t(i)] : 0; };
            // The sum starts one pixel short; each step then adds the pixel that enters and takes
            // off the one that leaves. With radius 1, 0 0 90 0 0 becomes 0 30 30 30 0. What lies
            // outside counts as 0.
            for (int i = -radius; i < radius; ++i)
                sum += at(i);
            for (int i = 0; i < length; ++i) {
                sum += at(i + radius) - at(i - radius - 1);
                line[std::ptrdiff_t(i) * step] = std::uint8_t(sum / (2 * radius + 1));
            }
        }
}

// Draws on an area of whole pixels whose origin is the start of the baseline.
class LinePainter {
public:
    LinePainter(const TextLayout::Line& line, const TextPaint& paint, Vec2 fraction, const Rect& pixels)
        : m_line(line)
        , m_paint(paint)
        , m_fraction(fraction)
        , m_pixels(pixels)
    {
    }

    Image paint() const
    {
        const Surface surface = newSurface(CAIRO_FORMAT_ARGB32);
        if (m_paint.shadow.color.a > 0)
            shadow(surface.get());
        const Context context = newContext(surface.get(), {});
        if (m_paint.outline.width > 0)
            stroke(context.get(), m_paint.outline.color);
        setColor(context.get(), m_paint.color);
        cairo_move_to(context.get(), 0, 0);
        pango_cairo_show_layout_line(context.get(), m_line.glyphs);
        return toImage(surface.get());
    }

private:
    Surface newSurface(cairo_format_t format) const
    {
        return {cairo_image_surface_create(format, int(m_pixels.size.width), int(m_pixels.size.height)),
            cairo_surface_destroy};
    }

    Context newContext(cairo_surface_t* surface, Vec2 offset) const
    {
        cairo_t* context = cairo_create(surface);
        // The start of the baseline keeps its part of a pixel: at 10.25, in an area that begins at
        // 7, letters are drawn from 3.25. The offset counts upwards, hence the minus for y.
        cairo_translate(context, m_fraction.x - m_pixels.left() + offset.x * m_paint.pixelsPerUnit.x,
            m_pixels.top() - m_fraction.y - offset.y * m_paint.pixelsPerUnit.y);
        const float scale = m_paint.fontSize / TextLayout::unit;
        cairo_scale(context, scale * m_paint.pixelsPerUnit.x, scale * m_paint.pixelsPerUnit.y);
        cairo_set_line_join(context, CAIRO_LINE_JOIN_ROUND);
        // A stroke runs half inside and half outside the letters, and its width is scaled with
        // them. For an outline of 2 at font size 32, scale is 0.5 and the width 8, drawn as 4
        // units with 2 of them outside.
        cairo_set_line_width(context, m_paint.outline.width * 2 / scale);
        return {context, cairo_destroy};
    }

    void stroke(cairo_t* context, Color4 color) const
    {
        cairo_move_to(context, 0, 0);
        pango_cairo_layout_line_path(context, m_line.glyphs);
        setColor(context, color);
        cairo_stroke(context);
    }

    void shadow(cairo_surface_t* target) const
    {
        // Holds only alpha, one byte per pixel for the blur; the colour is laid through it at the
        // end.
        const Surface mask = newSurface(CAIRO_FORMAT_A8);
        {
            const Context context = newContext(mask.get(), m_paint.shadow.offset);
            if (m_paint.outline.width > 0)
                stroke(context.get(), {});
            cairo_move_to(context.get(), 0, 0);
            pango_cairo_show_layout_line(context.get(), m_line.glyphs);
        }
        // cairo must have finished drawing before its pixels are touched, and has to be told of
        // the change afterwards.
        cairo_surface_flush(mask.get());
        const int width = int(m_pixels.size.width), height = int(m_pixels.size.height);
        const int stride = cairo_image_surface_get_stride(mask.get());
        auto* pixels = cairo_image_surface_get_data(mask.get());
        // Three means of radius r reach 3 r far: together the blur that was asked for.
        if (const int radius = int(std::lround(m_paint.shadow.blur * m_paint.pixelsPerUnit.x / 3));
            radius > 0) {
            blurRows(pixels, width, 1, height, stride, radius);
            blurRows(pixels, height, stride, width, 1, radius);
        }
        cairo_surface_mark_dirty(mask.get());
        const Context context(cairo_create(target), cairo_destroy);
        setColor(context.get(), m_paint.shadow.color);
        cairo_mask_surface(context.get(), mask.get(), 0, 0);
    }

    static Image toImage(cairo_surface_t* surface)
    {
        cairo_surface_flush(surface);
        constexpr int margin = TextPicture::margin;
        const int width = cairo_image_surface_get_width(surface);
        const int height = cairo_image_surface_get_height(surface);
        Image image{width + 2 * margin, height + 2 * margin, {}};
        image.pixels.resize(std::size_t(image.width) * image.height * 4, 0);
        const int stride = cairo_image_surface_get_stride(surface);
        const auto* data = cairo_image_surface_get_data(surface);
        for (int y = 0; y < height; ++y) {
            const auto* row = reinterpret_cast<const std::uint32_t*>(data + std::ptrdiff_t(y) * stride);
            std::uint8_t* out = &image.pixels[4 * (std::size_t(y + margin) * image.width + margin)];
            for (int x = 0; x < width; ++x, out += 4) {
                // ARGB32 is a 32-bit number with alpha on top, whatever the byte order: 0x80402010
                // becomes the bytes 40 20 10 80 in hex. The colours stay multiplied by alpha.
                out[0] = std::uint8_t(row[x] >> 16);
                out[1] = std::uint8_t(row[x] >> 8);
                out[2] = std::uint8_t(row[x]);
                out[3] = std::uint8_t(row[x] >> 24);
            }
        }
        return image;
    }

    const TextLayout::Line& m_line;
    const TextPaint& m_paint;
    Vec2 m_fraction;
    Rect m_pixels;
};
} // namespace

std::optional<PaintedLine> paintLine(const TextLayout::Line& line, const TextPaint& wanted, Vec2 start)
{
    if (line.ink.size.width <= 0 || line.ink.size.height <= 0)
        return {};
    TextPaint paint = wanted;
    const float spread = paint.outline.width;
    const Label::Shadow& shadow = paint.shadow;
    // The shadow reaches as far as blur and outline together, moved by the offset. Outline 2, blur
    // 3 and an offset of 5 to the right need max(2, 0) = 2 on the left and 10 on the right.
    const float left = std::max(spread, shadow.blur + spread - shadow.offset.x);
    const float right = std::max(spread, shadow.blur + spread + shadow.offset.x);
    const float below = std::max(spread, shadow.blur + spread - shadow.offset.y);
    const float above = std::max(spread, shadow.blur + spread + shadow.offset.y);
    const float width = line.ink.size.width * paint.fontSize + left + right;
    // A line that is wider than a page is drawn coarser.
    const float most = float(TextPage::width - 4 - 2 * TextPicture::margin) / width;
    // Rounding and the empty pixels add up to 4, the margins 2: 496 + 6 = 502, which `take` rounds
    // up to 504, within the 512 of a page. In width, 2042 + 6 is exactly a page.
    const float mostHigh =
        float(TextPage::height - 16) / (line.ink.size.height * paint.fontSize + above + below);
    paint.pixelsPerUnit = {std::min(paint.pixelsPerUnit.x, most), std::min(paint.pixelsPerUnit.y, mostHigh)};

    // Whole pixels of the stage, with an empty one around, so that letters stay as sharp as they are painted.
    const Vec2 scale = paint.pixelsPerUnit;
    const Vec2 fraction{start.x * scale.x, start.y * scale.y};
    const float x0 = std::floor((start.x + line.ink.left() * paint.fontSize - left) * scale.x) - 1;
    const float x1 = std::ceil((start.x + line.ink.right() * paint.fontSize + right) * scale.x) + 1;
    const float y0 = std::floor((start.y + line.ink.bottom() * paint.fontSize - below) * scale.y) - 1;
    const float y1 = std::ceil((start.y + line.ink.top() * paint.fontSize + above) * scale.y) + 1;
    const Image image = LinePainter(line, paint, fraction, {{x0, y0}, {x1 - x0, y1 - y0}}).paint();
    // Back in units of the stage. The place leaves out the margin, as `TextPicture::area` does, so
    // both cover the same pixels.
    return PaintedLine{
        TextPicture(image), {{x0 / scale.x, y0 / scale.y}, {(x1 - x0) / scale.x, (y1 - y0) / scale.y}}};
}

} // namespace engine
