#pragma once

#include <string>
#include <string_view>

// The other end of a connection, in the hands of a test: it accepts, answers, falls silent and dies when
// told. Waits ten seconds at most for what it expects.
class SocketPeer {
public:
    explicit SocketPeer(int port = 0); // 0: a free one
    ~SocketPeer();
    SocketPeer(const SocketPeer&) = delete;
    SocketPeer& operator=(const SocketPeer&) = delete;

    int port() const { return m_port; }
    std::string address() const { return "ws://127.0.0.1:" + std::to_string(m_port); }

    bool isCalled() const; // somebody waits for `accept`
    std::string accept(); // the next connection; answers the head of its request
    void acceptSocket(); // the same, and agrees to speak WebSocket
    std::string receive(); // the next text
    void send(std::string_view text, std::size_t pieces = 1);
    void sendBytes(std::string_view bytes);
    void hangUp();

private:
    std::string read(std::size_t count);

    int m_port = 0;
    int m_listener;
    int m_connection = -1;
};
