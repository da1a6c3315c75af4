#include "LibZelkor/Util/StringUtil.h"

#include "LibZelkor/Engine.h"
#include "LibZelkor/Util/Base64.h"
#include "base/Log.h"
#include "files/Compression.h"

#include <zlib.h>

std::string StringUtil::gzcompress(std::string_view text)
{
    return text.empty() ? "" : base64_encode(gzip(text));
}

std::string StringUtil::ungzip(std::string_view bytes)
{
    constexpr std::size_t limit = 16 * 1024 * 1024; // no message comes near it: a bomb does
    std::string text;
    InflateResult result = inflate(bytes, text, limit);
    if (result == InflateResult::Done)
        return text.c_str(); // a message ends at its first zero byte
    log("inflate error:%d", result == InflateResult::TooLarge ? Z_BUF_ERROR : Z_DATA_ERROR);
    return "";
}

std::string StringUtil::base64_decode_ungzip(std::string_view text) { return ungzip(base64_decode(text)); }
