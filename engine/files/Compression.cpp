/*
 * Packs and unpacks whole byte strings with zlib: packing in a single step, unpacking block by
 * block, so that the result can't outgrow its limit by more than one block.
 */
#include "files/Compression.h"

#include <algorithm>
#include <zlib.h>

namespace engine {

namespace {
constexpr int gzipHeader = 16; // added to the window size, as the library wants it
constexpr int anyHeader = 32;

z_stream streamOver(std::string_view bytes)
{
    z_stream stream{};
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(bytes.data()));
    stream.avail_in = uInt(bytes.size());
    return stream;
}
} // namespace

std::string gzip(std::string_view bytes)
{
    z_stream stream = streamOver(bytes);
    if (deflateInit2(
            &stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, MAX_WBITS + gzipHeader, 8, Z_DEFAULT_STRATEGY)
        != Z_OK)
        return {};
    // deflateBound gives the most the output can take, header included, so one call with Z_FINISH
    // reaches the end.
    std::string output(deflateBound(&stream, bytes.size()), '\0');
    stream.next_out = reinterpret_cast<Bytef*>(output.data());
    stream.avail_out = uInt(output.size());
    const bool done = deflate(&stream, Z_FINISH) == Z_STREAM_END;
    output.resize(done ? stream.total_out : 0);
    deflateEnd(&stream);
    return output;
}

InflateResult inflate(std::string_view bytes, std::string& output, std::size_t limit)
{
    // The input must not lie in output, which is emptied first.
    output.clear();
    z_stream stream = streamOver(bytes);
    if (inflateInit2(&stream, MAX_WBITS + anyHeader) != Z_OK)
        return InflateResult::Damaged;

    std::string result;
    int status = Z_OK;
    // With a limit of 20000 the second full block makes 32768 bytes and ends the loop. Input that
    // stops before the end of its stream, or is empty, leads to Z_BUF_ERROR once nothing more can
    // be made of it.
    while (status == Z_OK && result.size() <= limit) {
        char block[16384];
        stream.next_out = reinterpret_cast<Bytef*>(block);
        stream.avail_out = sizeof block;
        status = ::inflate(&stream, Z_NO_FLUSH);
        result.append(block, sizeof block - stream.avail_out);
    }
    inflateEnd(&stream);
    if (result.size() > limit)
        return InflateResult::TooLarge;
    if (status == Z_BUF_ERROR)
        return InflateResult::Incomplete;
    if (status != Z_STREAM_END)
        return InflateResult::Damaged;
    output = std::move(result);
    return InflateResult::Done;
}

} // namespace engine
