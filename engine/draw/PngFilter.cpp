/*
 * Copies a PNG chunk by chunk, leaving out three kinds that may be compressed, and unpacks the
 * joined IDAT data only to find out whether it grows too large.
 */
#include "draw/PngFilter.h"

#include "files/Compression.h"

#include <png.h>

namespace engine {

std::string filterPng(std::string_view png, std::size_t mostUnpacked)
{
    constexpr std::size_t signature = 8, head = 8, aroundData = 12;
    std::string kept(png.substr(0, signature)), pixels;
    for (std::size_t at = signature; at + aroundData <= png.size();) {
        const std::size_t told = png_get_uint_32(reinterpret_cast<png_const_bytep>(png.data() + at));
        // A told length beyond the data is cut to what is left, so a truncated last chunk is kept
        // as it is.
        const std::size_t length = std::min(told, png.size() - at - aroundData);
        const std::string_view chunk = png.substr(at, aroundData + length);
        const std::string_view kind = chunk.substr(4, 4);
        if (kind != "zTXt" && kind != "iTXt" && kind != "iCCP")
            kept += chunk;
        if (kind == "IDAT")
            pixels += chunk.substr(head, length);
        at += chunk.size();
    }
    std::string unpacked;
    return inflate(pixels, unpacked, mostUnpacked) == InflateResult::TooLarge ? "" : kept;
}

} // namespace engine
