/*
 * Speaks the socket.io protocol over a WebSocket. After open() the server greets, receive()
 * answers by asking to enter, and only when the server confirms that does m_isOpen become true and
 * emit() start to send. Later packets are pings to answer, events that go through hear() to
 * onEvent, or a farewell that closes the socket.
 */
#include "net/SocketIO.h"

#include "files/Json.h"

namespace engine {

// Each packet begins with its kind. Those of the transport have one digit; its messages, which begin with 4,
// carry the packets of socket.io.
namespace packet {
constexpr std::string_view greeting = "0", ping = "2", pong = "3", entered = "40", left = "41", event = "42",
                           refused = "44";
}

bool SocketIO::open(std::string_view url)
{
    std::string address(url);
    // Only the first four letters are replaced, so "https" turns into "wss" and stays secure.
    if (address.starts_with("http"))
        address.replace(0, 4, "ws");
    if (!address.ends_with('/'))
        address += '/';
    m_socket.onMessage = [this](const std::string& message) { receive(message); };
    m_socket.onClosed = [this] {
        m_isOpen = false;
        // Called through a copy, because the handler may replace itself or destroy this object.
        if (const auto handler = onClosed)
            handler();
    };
    m_socket.onError = [this](int code) {
        if (const auto handler = onError)
            handler("error " + std::to_string(code));
    };
    return m_socket.open(address + "socket.io/?EIO=4&transport=websocket");
}

// The name and the text go out as a JSON array: "move" and "left" are sent as 42["move","left"].
bool SocketIO::emit(std::string_view event, std::string_view text)
{
    rapidjson::Document arguments(rapidjson::kArrayType);
    for (const std::string_view argument : {event, text})
        arguments.PushBack(
            rapidjson::Value(argument.data(), rapidjson::SizeType(argument.size()), arguments.GetAllocator()),
            arguments.GetAllocator());
    return m_isOpen && m_socket.send(std::string(packet::event) + json::write(arguments));
}

void SocketIO::receive(std::string_view message)
{
    if (message.starts_with(packet::greeting)) {
        // The same text asks to enter and, coming back from the server, confirms it in the last
        // branch.
        m_socket.send(packet::entered);
    } else if (message == packet::ping) {
        m_socket.send(packet::pong);
    } else if (message.starts_with(packet::event)) {
        hear(message);
    } else if (message.starts_with(packet::left)) {
        m_socket.close();
    } else if (message.starts_with(packet::refused)) {
        if (const auto handler = onError)
            handler(std::string(message.substr(packet::refused.size())));
    } else if (message.starts_with(packet::entered)) {
        m_isOpen = true;
        if (const auto handler = onOpen)
            handler();
    }
}

void SocketIO::hear(std::string_view event)
{
    rapidjson::Document arguments;
    // Of 4217["move","left"] the 4217 is removed. Without a bracket nothing remains, the parsing
    // fails and the event is ignored.
    event.remove_prefix(std::min(event.find('['), event.size())); // a number may stand before it
    const auto handler = onEvent;
    if (!handler || !json::parse(arguments, event) || !arguments.IsArray() || arguments.Empty()
        || !arguments[0].IsString())
        return;
    // A string is passed on without its quotes, anything else as JSON: the number 5 becomes "5".
    const auto text = [](const rapidjson::Value& value) {
        return value.IsString() ? std::string(value.GetString(), value.GetStringLength())
                                : json::write(value);
    };
    // Arguments after the second are ignored.
    handler(text(arguments[0]), arguments.Size() > 1 ? text(arguments[1]) : "");
}

} // namespace engine
