/*
 * Translates between the server's records and the text on the line. Going out, writeMessage()
 * builds a JSON text, and pack() compresses it, turns it into Base64 and repeats a few characters
 * inside. Coming in, readRequest() takes the frame apart by hand, unpack() undoes those steps in
 * reverse order, and the result is parsed as JSON. A request that fails at one of these steps
 * yields no value instead of a partial one.
 */
#include "Protocol.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <zlib.h>

namespace {

// Agreed with the client: this many characters of the start are repeated at this place.
constexpr size_t padCount = 6;
constexpr size_t padAt = 16;

constexpr size_t longestBody = 1 << 20; // inflated
// Base64 is read and written here: the library of the sockets drops the last bytes of a text without "="
// unless it has more room than they need.
constexpr std::string_view alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_";

std::string toBase64(std::string_view bytes)
{
    std::string text;
    for (size_t i = 0; i < bytes.size(); i += 3) {
        // Bytes beyond the end count as 0. The cast keeps a byte of 128 or more from becoming
        // negative and filling the higher bits of the group.
        auto byte = [&](size_t k) { return i + k < bytes.size() ? uint8_t(bytes[i + k]) : 0u; };
        unsigned group = byte(0) << 16 | byte(1) << 8 | byte(2);
        // Three bytes make four digits of six bits. One byte left over gives two digits and "==",
        // two give three digits and "=".
        for (size_t k = 0; k < 4; ++k)
            text += i + k <= bytes.size() ? alphabet[group >> (18 - 6 * k) & 63] : '=';
    }
    return text;
}

// Takes both usual alphabets: "+" and "/" are read as "-" and "_".
int digitValue(char c)
{
    if (c == '+')
        c = '-';
    if (c == '/')
        c = '_';
    auto at = alphabet.find(c);
    return at == std::string_view::npos ? -1 : int(at);
}

std::string fromBase64(std::string_view text)
{
    std::string bytes;
    unsigned bits = 0;
    int count = 0;
    for (char c : text) {
        int value = digitValue(c);
        // Ends at "=" or at any other character that is no digit; what was read so far stands.
        if (value < 0)
            break;
        bits = bits << 6 | unsigned(value);
        count += 6;
        // Two digits hold 12 bits: one byte goes out and 4 bits wait for the next digit. Fewer
        // than 8 bits at the end are padding and are dropped.
        if (count >= 8) {
            count -= 8;
            bytes += char(bits >> count & 255);
        }
    }
    return bytes;
}

std::string compress(std::string_view text)
{
    z_stream stream = {};
    deflateInit2(
        &stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, 15 + 16, 8, Z_DEFAULT_STRATEGY); // with a gzip header
    // deflateBound() gives room for the worst case, so a single call with Z_FINISH gets through;
    // the text is then cut to what was written.
    std::string packed(deflateBound(&stream, text.size()), '\0');
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(text.data()));
    stream.avail_in = uInt(text.size());
    stream.next_out = reinterpret_cast<Bytef*>(packed.data());
    stream.avail_out = uInt(packed.size());
    deflate(&stream, Z_FINISH);
    packed.resize(stream.total_out);
    deflateEnd(&stream);
    return packed;
}

std::optional<std::string> inflateText(std::string_view packed)
{
    z_stream stream = {};
    if (inflateInit2(&stream, 15 + 32) != Z_OK) // takes a gzip or a zlib header
        return {};
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(packed.data()));
    stream.avail_in = uInt(packed.size());
    std::string text;
    std::array<char, 16384> chunk;
    int state = Z_OK;
    // The size is checked after each chunk, so a small packed text cannot grow far: at most one
    // chunk goes beyond the limit. Input that breaks off ends the loop too, as inflate() then
    // reports an error for want of progress.
    while (state == Z_OK && text.size() <= longestBody) {
        stream.next_out = reinterpret_cast<Bytef*>(chunk.data());
        stream.avail_out = chunk.size();
        state = inflate(&stream, Z_NO_FLUSH);
        text.append(chunk.data(), chunk.size() - stream.avail_out);
    }
    inflateEnd(&stream);
    // Only a stream that has reached its own end counts; half a text is not handed on.
    if (state != Z_STREAM_END || text.size() > longestBody)
        return {};
    return text;
}

// The frame is {"cmd":"2002","data":BODY} with a bare BODY, which no JSON reader takes.
bool split(std::string_view frame, int& command, std::string_view& body)
{
    constexpr std::string_view head = R"({"cmd":")", middle = R"(","data":)";
    if (!frame.starts_with(head) || !frame.ends_with('}'))
        return false;
    // In the example the number starts at 8, this is found at 12, and the body starts at 21.
    auto at = frame.find(middle, head.size());
    if (at == std::string_view::npos)
        return false;
    const char* end = frame.data() + at;
    auto number = std::from_chars(frame.data() + head.size(), end, command);
    body = frame.substr(at + middle.size());
    // Takes off the closing brace, which is there for certain: the frame ends with it, and the
    // middle part ends with a colon.
    body.remove_suffix(1);
    // The number must fill the whole space between the quotes: "20x2" is refused, and so is one
    // too large for an int.
    return number.ec == std::errc() && number.ptr == end;
}

} // namespace

std::string pack(std::string_view text)
{
    std::string packed = toBase64(compress(text));
    // Twenty characters become 26, with the first six repeated from place 16. unpack() makes the
    // same test on the length, so the two must change together.
    if (packed.size() > padAt)
        packed.insert(padAt, packed.substr(0, padCount));
    return packed;
}

std::optional<std::string> unpack(std::string_view packed)
{
    std::string text(packed);
    if (text.size() > padAt)
        text.erase(padAt, padCount);
    return inflateText(fromBase64(text));
}

Fields Request::data() const
{
    // Static, so that it outlives the call; it stands in for data that is absent.
    static const rapidjson::Value nothing;
    if (!body.IsObject())
        return Fields(nothing);
    auto member = body.FindMember("data");
    return Fields(member == body.MemberEnd() ? nothing : member->value);
}

int Request::number() const
{
    int number = 0;
    // Reads the leading digits: "12ab" gives 12. Without any, or with too large a number, 0 stays.
    std::from_chars(timestamp.data(), timestamp.data() + timestamp.size(), number);
    return number;
}

std::optional<Request> readRequest(std::string_view frame)
{
    Request request;
    std::string_view packed;
    if (!split(frame, request.command, packed))
        return {};
    // A bare command is a valid request: its body stays null, and data() then gives an empty
    // value.
    if (packed.empty())
        return request;
    auto text = unpack(packed);
    if (!text)
        return {};
    // The iterative reader takes any depth without running out of stack.
    request.body.Parse<rapidjson::kParseIterativeFlag | rapidjson::kParseValidateEncodingFlag>(
        text->data(), text->size());
    if (request.body.HasParseError())
        return {};
    request.timestamp = Fields(request.body).text("timestamp");
    return request;
}

std::string writeMessage(int command, int code, const std::optional<Record>& data, std::string_view timestamp)
{
    Record message;
    // The command goes out as text but the code as a number. Timestamp and data are left out
    // altogether when there are none.
    message.set("command", std::to_string(command));
    if (!timestamp.empty())
        message.set("timestamp", timestamp);
    message.set("code", code);
    if (data)
        message.set("data", *data);
    return pack(message.text());
}
