#pragma once

#include "net/WebSocket.h"

namespace engine {

// A line to a socket.io server: events by name, each with one text. Handlers as those of a WebSocket.
class SocketIO {
public:
    std::function<void()> onOpen; // from now on events leave
    std::function<void(std::string event, std::string text)> onEvent; // of other arguments their JSON
    std::function<void()> onClosed; // not after an error
    std::function<void(std::string reason)> onError;

    bool open(std::string_view url); // http://, https:// or the same as ws; tells whether it started
    bool isOpen() const { return m_isOpen; }
    bool emit(std::string_view event, std::string_view text); // only when open; tells whether it was taken
    void close() { m_socket.close(); }

private:
    void receive(std::string_view packet);
    void hear(std::string_view event);

    WebSocket m_socket;
    bool m_isOpen = false;
};

} // namespace engine
