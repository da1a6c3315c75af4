/*
 * Turns PNG and JPEG bytes into premultiplied pixels, and these into textures of the current
 * graphics context. A texture from the package starts with only the size from its header; prepare
 * decodes the file on another thread, and glName waits for that and uploads. Other textures keep
 * their pixels and note which rows changed, and glName sends those before it returns the name. In
 * a new context the old name no longer counts, and glName uploads again, from the file or from the
 * kept pixels.
 */
#include "draw/Texture.h"

#include "base/Log.h"
#include "draw/GraphicsContext.h"
#include "draw/PngFilter.h"
#include "files/Files.h"

#include <GLES2/gl2.h>
#include <algorithm>
#include <cstring>
#include <fstream>
#include <png.h>
#include <turbojpeg.h>

namespace engine {

namespace {
// Weak: a texture ends with the last frame that shows it.
std::unordered_map<std::string, WeakPtr<Texture>>& texturesByFile()
{
    static std::unordered_map<std::string, WeakPtr<Texture>> textures;
    return textures;
}

// Straight colours, in place.
void premultiply(Image::Pixels& pixels)
{
    // Rounded to the nearest: 200 at alpha 128 becomes (25600 + 127) / 255 = 100. Opaque pixels
    // would stay the same and are skipped.
    for (std::uint8_t *pixel = pixels.data(), *end = pixel + pixels.size(); pixel != end; pixel += 4)
        if (const int alpha = pixel[3]; alpha != 255)
            for (int channel = 0; channel < 3; ++channel)
                pixel[channel] = std::uint8_t((pixel[channel] * alpha + 127) / 255);
}

bool decodePng(std::string_view bytes, Image& image)
{
    png_image png{.version = PNG_IMAGE_VERSION};
    if (!png_image_begin_read_from_memory(&png, bytes.data(), bytes.size()))
        return false;
    png.format = PNG_FORMAT_RGBA;
    const bool done = png_image_finish_read(&png, nullptr, image.pixels.data(), 0, nullptr) != 0;
    png_image_free(&png);
    if (done)
        premultiply(image.pixels);
    return done;
}

bool decodeJpeg(std::string_view bytes, Image& image)
{
    const std::unique_ptr<void, decltype(&tjDestroy)> decoder(tjInitDecompress(), tjDestroy);
    const auto* start = reinterpret_cast<const unsigned char*>(bytes.data());
    return decoder
        && tjDecompress2(decoder.get(), start, bytes.size(), image.pixels.data(), image.width, 0,
               image.height, TJPF_RGBA, TJFLAG_LIMITSCANS)
        == 0;
}

int number(std::string_view bytes, std::size_t at, int length)
{
    int value = 0;
    for (int i = 0; i < length; ++i)
        value = value << 8 | std::uint8_t(bytes[at + i]);
    return value;
}

struct Extent {
    int width = 0, height = 0;
    bool isJpeg = false;
};

// From the header of a PNG or JPEG, so that a picture costs nothing before it is drawn. 0 x 0 for all else.
Extent readExtent(std::string_view bytes)
{
    // The length is given because the zeros inside would end the text early. After these 16 bytes
    // come width and height, four bytes each.
    constexpr std::string_view png("\x89PNG\r\n\x1a\n\0\0\0\rIHDR", 16), jpeg("\xff\xd8");
    if (bytes.starts_with(png) && bytes.size() >= 24)
        return {number(bytes, 16, 4), number(bytes, 20, 4)};
    if (!bytes.starts_with(jpeg))
        return {};
    // A segment has a two-byte marker and a length that counts itself but not the marker: 16 at
    // offset 2 leads to 2 + 2 + 16 = 20. Even a length of 0 moves on by 2, so the loop ends.
    for (std::size_t at = 2; at + 9 < bytes.size(); at += 2 + std::size_t(number(bytes, at + 2, 2))) {
        const int marker = number(bytes, at, 2);
        if (marker >= 0xffc0 && marker <= 0xffc2) // the start of the pixels
            return {number(bytes, at + 7, 2), number(bytes, at + 5, 2), true};
    }
    return {};
}

Extent readExtentOfFile(const std::string& path)
{
    std::string start(4096, '\0');
    std::ifstream file(path, std::ios::binary);
    file.read(start.data(), std::streamsize(start.size()));
    return readExtent({start.data(), std::size_t(file.gcount())});
}
} // namespace

// A few bytes can stand for more pixels than there is memory.
static Image decodeUpTo(int longestSide, std::string_view bytes)
{
    const Extent extent = readExtent(bytes);
    if (extent.width < 1 || extent.height < 1 || std::max(extent.width, extent.height) > longestSide)
        return {};
    Image image{extent.width, extent.height, {}};
    // The decoders write straight into this without being told its length in bytes, so it must fit
    // the size from the header before they run.
    image.pixels.resize(std::size_t(image.width) * image.height * 4);
    return (extent.isJpeg ? decodeJpeg : decodePng)(bytes, image) ? std::move(image) : Image();
}

Image Image::decode(std::string_view bytes)
{
    constexpr int longestSide = 1024; // of what comes from outside
    // 1024 x 1024 pixels of 8 bytes are 8 MiB, and each row adds one byte that names its filter.
    constexpr std::size_t mostUnpacked = 10 << 20; // of a whole one with the deepest colours
    return decodeUpTo(longestSide, readExtent(bytes).isJpeg ? bytes : filterPng(bytes, mostUnpacked));
}

Image Image::load(std::string_view fileName)
{
    constexpr int longestSide = 4096; // what every graphics card takes
    return decodeUpTo(longestSide, files::readText(fileName));
}

bool Image::savePng(const std::string& path) const
{
    if (!*this)
        return false;
    Pixels straight = pixels;
    // Undoes premultiply up to rounding: 100 at alpha 128 becomes 199, not 200. Alpha 0 would
    // divide by zero and is left out; a colour above its alpha is held at 255.
    for (std::size_t i = 0; i < straight.size(); i += 4)
        if (const int alpha = straight[i + 3]; alpha > 0 && alpha < 255)
            for (int channel = 0; channel < 3; ++channel)
                straight[i + channel] =
                    std::uint8_t(std::min(255, (straight[i + channel] * 255 + alpha / 2) / alpha));
    png_image png{.version = PNG_IMAGE_VERSION,
        .width = png_uint_32(width),
        .height = png_uint_32(height),
        .format = PNG_FORMAT_RGBA};
    return png_image_write_to_file(&png, path.c_str(), 0, straight.data(), 0, nullptr) != 0;
}

RefPtr<Texture> Texture::create(Image image)
{
    if (!image)
        return {};
    auto texture = makeRef<Texture>();
    texture->m_width = image.width;
    texture->m_height = image.height;
    texture->m_pixels = std::move(image.pixels);
    return texture;
}

RefPtr<Texture> Texture::createBlank(int width, int height)
{
    auto texture = makeRef<Texture>();
    texture->m_width = width;
    texture->m_height = height;
    texture->m_pixels.reserve(std::size_t(width) * height * 4); // costs memory only where it is written
    return texture;
}

RefPtr<Texture> Texture::load(std::string_view fileName)
{
    const std::string path = files::find(fileName);
    if (path.empty())
        return {};
    // A new or expired entry locks to nothing and is filled below through this reference. After a
    // failure it stays empty, so the next call tries again.
    auto& known = texturesByFile()[path];
    if (auto texture = known.lock())
        return texture;
    RefPtr<Texture> texture;
    // Reads only the first 4096 bytes. A JPEG that tells its size further on yields 0 x 0 and is
    // decoded at once below.
    const Extent extent = path.starts_with(files::packageFolder()) ? readExtentOfFile(path) : Extent();
    if (extent.width > 0 && extent.height > 0) {
        texture = makeRef<Texture>();
        texture->m_width = extent.width;
        texture->m_height = extent.height;
        texture->m_isOpaque = extent.isJpeg;
        texture->m_file = path;
    } else {
        texture = create(Image::load(path)); // one from outside may be broken further on
    }
    if (!texture)
        log("%s is no picture", path.c_str());
    known = texture;
    return texture;
}

Texture::~Texture()
{
    // A name from an earlier context may by now stand for another texture.
    if (isUploaded())
        glDeleteTextures(1, &m_glName);
}

void Texture::repeatAcross()
{
    m_repeatsAcross = true;
    if (!isUploaded())
        return;
    glBindTexture(GL_TEXTURE_2D, m_glName);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_REPEAT);
}

bool Texture::isUploaded() const { return m_glName && m_context == graphicsContext(); }

void Texture::prepare() const
{
    if (m_file.empty() || m_decoding.valid() || isUploaded())
        return;
    // The thread gets its own copy of the path and does not touch the texture. The future stays
    // valid until upload takes the image, so a second call starts nothing.
    m_decoding = std::async(std::launch::async, [file = m_file] { return Image::load(file); });
}

std::uint32_t Texture::glName() const
{
    if (!isUploaded())
        upload();
    if (!m_changed.empty())
        glBindTexture(GL_TEXTURE_2D, m_glName);
    for (const Rows& rows : m_changed)
        uploadRows(rows.top, rows.bottom);
    m_changed.clear();
    return m_glName;
}

void Texture::upload() const
{
    // Must come before the new name and context are set: with them isUploaded is true, and prepare
    // would start nothing.
    prepare();
    m_context = graphicsContext();
    glGenTextures(1, &m_glName);
    glBindTexture(GL_TEXTURE_2D, m_glName);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, m_repeatsAcross ? GL_REPEAT : GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    // Waits for the thread. Taking the image also empties the future, so the pixels are freed
    // after the upload and a new context decodes again.
    const Image image = m_decoding.valid() ? m_decoding.get() : Image();
    const bool isWhole = image.width == m_width && image.height == m_height; // the file may have changed
    // Null still reserves the full size, while a smaller image would be read past its end.
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, m_width, m_height, 0, GL_RGBA, GL_UNSIGNED_BYTE,
        isWhole ? image.pixels.data() : nullptr);
    // All kept rows are sent again: 40960 bytes at width 256 are 40 rows.
    if (m_file.empty())
        m_changed = {{0, int(m_pixels.size() / 4 / std::size_t(m_width))}};
}

void Texture::uploadRows(int top, int bottom) const
{
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, top, m_width, bottom - top, GL_RGBA, GL_UNSIGNED_BYTE,
        m_pixels.data() + std::size_t(top) * m_width * 4);
}

void Texture::update(int x, int y, const Image& part)
{
    const int width = std::min(part.width, m_width - x);
    const int bottom = std::min(y + part.height, m_height);
    // A part that reaches over the right or lower side is cut off there; one that starts left of
    // or above the texture is refused whole.
    if (x < 0 || y < 0 || width <= 0 || bottom <= y)
        return;
    ++m_version;
    const std::size_t rowSize = std::size_t(m_width) * 4;
    m_pixels.resize(std::max(m_pixels.size(), std::size_t(bottom) * rowSize), 0);
    for (int row = y; row < bottom; ++row)
        std::memcpy(m_pixels.data() + std::size_t(row) * rowSize + std::size_t(x) * 4,
            part.pixels.data() + std::size_t(row - y) * part.width * 4, std::size_t(width) * 4);
    // Joins only the first range that touches: 0-10 and 20-30 with a new 5-25 become 0-25 and
    // 20-30, and the rows they share are sent twice.
    const auto touching = std::find_if(m_changed.begin(), m_changed.end(),
        [&](const Rows& rows) { return rows.top <= bottom && y <= rows.bottom; });
    if (touching == m_changed.end())
        m_changed.push_back({y, bottom});
    else
        *touching = {std::min(touching->top, y), std::max(touching->bottom, bottom)};
}

} // namespace engine
