/*
 * One encoder and one decoder serve both alphabets; the public functions differ only in the one
 * they pass.
 */
#include "LibZelkor/Util/Base64.h"

#include <cstdint>

namespace {

constexpr std::string_view urlAlphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_";
constexpr std::string_view standardAlphabet =
    "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

std::string encode(std::string_view bytes, std::string_view alphabet)
{
    std::string text;
    text.reserve((bytes.size() + 2) / 3 * 4);
    for (std::size_t i = 0; i < bytes.size(); i += 3) {
        std::uint32_t group = 0;
        // Three bytes make 24 bits, with zeros for those past the end. The cast keeps a negative
        // char from spilling ones into its neighbours.
        for (std::size_t k = i; k < i + 3; ++k)
            group = group << 8 | (k < bytes.size() ? std::uint8_t(bytes[k]) : 0);
        // n bytes need n + 1 signs, the rest is padding: the single byte 65 gives "QQ==".
        for (std::size_t k = 0; k < 4; ++k)
            text += i + k <= bytes.size() ? alphabet[group >> (18 - 6 * k) & 63] : '=';
    }
    return text;
}

std::string decode(std::string_view text, std::string_view alphabet)
{
    std::string bytes;
    bytes.reserve(text.size() / 4 * 3);
    std::uint32_t bits = 0;
    int count = 0;
    for (char character : text) {
        std::size_t value = alphabet.find(character);
        // Padding is foreign too and ends the loop. "QQ" brings 12 bits: eight become byte 65, the
        // four left over are dropped.
        if (value == alphabet.npos)
            break;
        bits = bits << 6 | std::uint32_t(value);
        count += 6;
        if (count >= 8) {
            count -= 8;
            bytes += char(bits >> count & 255);
        }
    }
    return bytes;
}

} // namespace

std::string base64_encode(std::string_view bytes) { return encode(bytes, urlAlphabet); }
std::string base64_decode(std::string_view text) { return decode(text, urlAlphabet); }
std::string veskSaveData(std::string_view bytes) { return encode(bytes, standardAlphabet); }
std::string veskParseData(std::string_view text) { return decode(text, standardAlphabet); }
