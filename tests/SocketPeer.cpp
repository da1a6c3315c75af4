/*
 * Plays a server on the loopback interface with plain blocking sockets, one connection at a time.
 * The constructor listens, `accept` or `acceptSocket` takes the next caller, and then `receive`
 * and `send` translate between texts and WebSocket frames. All reading goes through `read`, which
 * polls before each `recv`, so a silent client ends in an exception instead of a test that hangs.
 * `receive` and `send` need `acceptSocket` before them, as a client speaks in frames only after
 * the handshake.
 */
#include "SocketPeer.h"

#include <arpa/inet.h>
#include <libwebsockets.h>
#include <linux/sockios.h>
#include <poll.h>
#include <stdexcept>
#include <sys/ioctl.h>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>

static void waitFor(int handle)
{
    // In milliseconds, and for each wait anew: a client that sends byte by byte can take longer in
    // all.
    constexpr int longestWait = 60'000;
    pollfd waiting = {handle, POLLIN, 0};
    if (poll(&waiting, 1, longestWait) <= 0)
        throw std::runtime_error("The client keeps silent");
}

SocketPeer::SocketPeer(int port)
    : m_listener(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0))
{
    int again = 1;
    // Lets a test listen again on a port whose former connections are still in TIME_WAIT.
    setsockopt(m_listener, SOL_SOCKET, SO_REUSEADDR, &again, sizeof again);
    sockaddr_in address = {};
    address.sin_family = AF_INET;
    address.sin_port = htons(std::uint16_t(port));
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    if (bind(m_listener, reinterpret_cast<sockaddr*>(&address), size) || listen(m_listener, 8))
        throw std::runtime_error("The port is taken");
    // With port 0 the kernel picks one at `bind`; only here does it become known.
    getsockname(m_listener, reinterpret_cast<sockaddr*>(&address), &size);
    m_port = ntohs(address.sin_port);
}

SocketPeer::~SocketPeer()
{
    hangUp();
    close(m_listener);
}

void SocketPeer::hangUp()
{
    if (m_connection >= 0)
        close(std::exchange(m_connection, -1));
}

bool SocketPeer::isCalled() const
{
    // The kernel completes connections up to the backlog by itself, so a caller shows up here
    // before `accept` is called. A timeout of 0 only looks and does not wait.
    pollfd waiting = {m_listener, POLLIN, 0};
    return poll(&waiting, 1, 0) > 0;
}

std::string SocketPeer::accept()
{
    hangUp();
    waitFor(m_listener);
    m_connection = ::accept4(m_listener, nullptr, nullptr, SOCK_CLOEXEC);
    std::string head;
    // One byte at a time, so that nothing behind the blank line is taken: it stays in the socket
    // for the next `read`.
    while (!head.ends_with("\r\n\r\n"))
        head += read(1);
    return head;
}

void SocketPeer::acceptSocket()
{
    constexpr std::string_view name = "Sec-WebSocket-Key: ";
    const std::string head = accept();
    const std::size_t start = head.find(name) + name.size();
    const std::string key = head.substr(start, head.find("\r\n", start) - start)
        + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11"; // as the protocol wants it
    unsigned char hash[20];
    char text[40] = "";
    lws_SHA1(reinterpret_cast<const unsigned char*>(key.data()), key.size(), hash);
    // 20 bytes of hash become 28 characters, which fit into `text` with their final zero.
    lws_b64_encode_string(reinterpret_cast<const char*>(hash), sizeof hash, text, sizeof text);
    sendBytes("HTTP/1.1 101 Switching Protocols\r\nUpgrade: websocket\r\nConnection: Upgrade\r\n"
              "Sec-WebSocket-Accept: "
        + std::string(text) + "\r\n\r\n");
}

std::string SocketPeer::read(std::size_t count)
{
    std::string bytes(count, '\0');
    for (std::size_t done = 0; done < count;) {
        waitFor(m_connection);
        const ssize_t more = recv(m_connection, bytes.data() + done, count - done, 0);
        if (more <= 0)
            throw std::runtime_error("The client has hung up");
        done += std::size_t(more);
    }
    return bytes;
}

std::string SocketPeer::receive()
{
    auto number = [](const std::string& bytes) {
        std::size_t value = 0;
        // The bytes are unsigned, or those from 128 up would fill the value with ones. The highest
        // comes first: 1 and 44 give 1 * 256 + 44 = 300.
        for (const unsigned char byte : bytes)
            value = value << 8 | byte;
        return value;
    };
    const std::string head = read(2);
    // The top bit only says that the frame is masked. Up to 125 the rest is the length itself; 126
    // announces two more bytes of length, 127 eight.
    std::size_t length = std::size_t(head[1] & 127);
    if (length > 125)
        length = number(read(length == 126 ? 2 : 8));
    // Four bytes of mask are always read, because the protocol obliges a client to mask its
    // frames.
    const std::string mask = read(4);
    std::string text = read(length);
    for (std::size_t i = 0; i < length; ++i)
        text[i] = char(text[i] ^ mask[i % 4]);
    if ((head[0] & 15) == 8)
        throw std::runtime_error("The client has closed the line");
    return text;
}

void SocketPeer::send(std::string_view text, std::size_t pieces)
{
    // Rounded up, so `pieces` is the most that can come: 10 bytes in 3 pieces go as 4, 4 and 2,
    // but 6 bytes in 3 go as 3 and 3. An empty text still makes one frame.
    const std::size_t step = text.size() / pieces + 1;
    for (std::size_t start = 0; start < text.size() || start == 0; start += step) {
        const std::string_view piece = text.substr(start, step);
        // The first frame says "text" (1), later ones "continued" (0), and the last one carries
        // the final bit 0x80.
        std::string frame(1, char((start + step >= text.size() ? 0x80 : 0) | (start == 0 ? 1 : 0)));
        const int lengthBytes = piece.size() < 126 ? 0 : piece.size() < 65536 ? 2 : 8;
        frame += char(lengthBytes == 0 ? int(piece.size()) : lengthBytes == 2 ? 126 : 127);
        for (int i = lengthBytes; i-- > 0;)
            frame += char(piece.size() >> 8 * i);
        sendBytes(frame.append(piece));
    }
}

void SocketPeer::sendBytes(std::string_view bytes)
{
    while (!bytes.empty()) {
        // MSG_NOSIGNAL turns a closed line into an error; otherwise SIGPIPE would end the whole
        // test program.
        const ssize_t sent = ::send(m_connection, bytes.data(), bytes.size(), MSG_NOSIGNAL);
        if (sent <= 0)
            throw std::runtime_error("The client has hung up");
        bytes.remove_prefix(std::size_t(sent));
    }
    // A busy machine may keep them for a while; the clock of the game that waits for them would run ahead. On
    // a line that the client has closed they stay for ever.
    pollfd end = {m_connection, 0, 0};
    for (int onTheWay = 1;
         onTheWay > 0 && poll(&end, 1, 0) == 0 && ioctl(m_connection, SIOCOUTQ, &onTheWay) == 0;)
        std::this_thread::yield();
}
