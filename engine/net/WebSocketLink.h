#pragma once

#include "net/NetworkThread.h"
#include "net/WebSocket.h"

#include <deque>
#include <libwebsockets.h>
#include <mutex>
#include <optional>

namespace engine {

// Where a WebSocket leads.
struct WebSocketAddress {
    bool secure;
    std::string host;
    int port;
    std::string path;

    static std::optional<WebSocketAddress> parse(std::string_view url);
};

// What a WebSocket shares with the thread that serves it.
struct WebSocket::Link : std::enable_shared_from_this<Link> {
    // Of the main thread.
    WebSocket* owner = nullptr; // none once it has died
    State state = State::Connecting;

    // Of both.
    std::mutex lock;
    std::deque<std::string> outgoing;
    bool closing = false; // by our side
    bool over = false;

    // Of the network thread.
    lws* connection = nullptr;
    bool established = false;
    std::string incoming;
    lws_retry_bo_t silence = {.secs_since_valid_ping = std::uint16_t(longestSilence / 3),
        .secs_since_valid_hangup = longestSilence};
    std::shared_ptr<Link> alive; // while the library knows it

    static NetworkThread* thread(); // none when the library does not work here

    void connect(const WebSocketAddress& address);
    void beginToClose();
    int sendNext();
    bool receive(std::string_view piece);
    void end();
    template <class Event> void tellOwner(Event event);

    static int handle(lws*, lws_callback_reasons, void*, void* bytes, std::size_t length);
};

} // namespace engine
