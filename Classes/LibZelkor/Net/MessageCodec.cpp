#include "LibZelkor/Net/MessageCodec.h"

#include "LibZelkor/Util/GMConfigData.h"
#include "LibZelkor/Util/StringUtil.h"

#include <algorithm>

namespace {

// The scrambling, agreed with the server: so many characters of the start stand once more at that place.
struct Padding {
    std::size_t count = std::size_t(std::max(GMConfigData::getIntForKey("SocketPadCount"), 0));
    std::size_t at = std::size_t(std::max(GMConfigData::getIntForKey("SocketPadAt"), 0));
};

} // namespace

std::string messagecodec::encode(std::string_view body)
{
    const Padding padding;
    std::string text = StringUtil::gzcompress(body);
    if (text.size() > padding.at)
        text.insert(padding.at, text.substr(0, padding.count));
    return text;
}

std::string messagecodec::decode(std::string text)
{
    const Padding padding;
    if (text.size() > padding.at)
        text.erase(padding.at, padding.count);
    return unpack(std::move(text));
}

std::string messagecodec::unpack(std::string text)
{
    std::ranges::replace(text, '+', '-'); // of the other alphabet
    std::ranges::replace(text, '/', '_');
    return StringUtil::base64_decode_ungzip(text);
}
