#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// One connection to a server. Handlers run on the main thread, in order, and never after the socket has died;
// they may destroy it.
class WebSocket {
public:
    enum class State { Connecting = 0, Open = 1, Closing = 2, Closed = 3 };

    // A line that is silent for so many seconds is closed; after a third of them a ping asks for an answer.
    // For the next one that opens.
    static inline std::uint16_t longestSilence = 15;

    std::function<void()> onOpen;
    std::function<void(std::string message)> onMessage; // put together from its pieces
    std::function<void()> onClosed; // not after an error
    std::function<void(int code)> onError;

    WebSocket();
    ~WebSocket(); // closes and forgets

    bool open(std::string_view url); // ws:// or wss://; tells whether it started
    State state() const;
    bool send(std::string_view text); // only when open; tells whether it was taken
    void close(); // what was taken leaves first; `onClosed` follows
    std::vector<std::string> takeUnsent(); // once it is closed: what was taken and never left, in order

private:
    struct Link;
    std::shared_ptr<Link> m_link;
};

} // namespace engine
