/*
 * The main thread's side of a WebSocket. Each call changes the shared Link and then hands the
 * network thread a task that holds the Link, so the work can go on after the socket has died. A
 * WebSocket opens only once: m_link stays set after closing, and a second open() returns false.
 */
#include "net/WebSocket.h"

#include "net/WebSocketLink.h"

#include <charconv>

namespace engine {

// "host:9000?x=1#top" after the scheme gives port 9000 and the path "/?x=1": the fragment is left
// out and a missing slash is added.
std::optional<WebSocketAddress> WebSocketAddress::parse(std::string_view url)
{
    WebSocketAddress address{url.starts_with("wss://"), "", 0, ""};
    if (!address.secure && !url.starts_with("ws://"))
        return {};
    url.remove_prefix(url.find("//") + 2);
    const std::size_t hostEnd = std::min(url.find_first_of("/?#"), url.size());
    const std::string_view host = url.substr(0, hostEnd);
    address.path = url.substr(hostEnd, url.find('#') - hostEnd);
    if (!address.path.starts_with('/'))
        address.path.insert(0, "/");
    const std::size_t colon = host.rfind(':');
    address.host = host.substr(0, colon);
    address.port = address.secure ? 443 : 80;
    if (colon != host.npos) {
        const char* end = host.data() + host.size();
        const auto number = std::from_chars(host.data() + colon + 1, end, address.port);
        // The whole rest must be a number, so "host:" and "host:80x" are refused.
        if (number.ec != std::errc() || number.ptr != end || address.port < 1 || address.port > 65535)
            return {};
    }
    return address.host.empty() ? std::nullopt : std::optional(address);
}

WebSocket::WebSocket() = default;

WebSocket::~WebSocket()
{
    close();
    // Events already posted hold the Link, see that the owner is gone and do nothing.
    if (m_link)
        m_link->owner = nullptr;
}

bool WebSocket::open(std::string_view url)
{
    const auto address = WebSocketAddress::parse(url);
    if (m_link || !address || !Link::thread())
        return false;
    m_link = std::make_shared<Link>();
    m_link->owner = this;
    Link::thread()->run([link = m_link, address = *address] { link->connect(address); });
    return true;
}

WebSocket::State WebSocket::state() const { return m_link ? m_link->state : State::Closed; }

bool WebSocket::send(std::string_view text)
{
    if (state() != State::Open)
        return false;
    {
        const std::lock_guard guard(m_link->lock);
        // The connection may have ended while the news is still on its way to this thread, so
        // `state` alone is not enough.
        if (m_link->over)
            return false;
        m_link->outgoing.emplace_back(text);
    }
    // The library's calls, other than the one that wakes it, belong on its own thread.
    Link::thread()->run([link = m_link] {
        if (link->connection)
            lws_callback_on_writable(link->connection);
    });
    return true;
}

void WebSocket::close()
{
    if (state() == State::Closed || state() == State::Closing)
        return;
    m_link->state = State::Closing;
    {
        const std::lock_guard guard(m_link->lock);
        // Tells sendNext() to close once the queue is empty.
        m_link->closing = true;
    }
    Link::thread()->run([link = m_link] { link->beginToClose(); });
}

std::vector<std::string> WebSocket::takeUnsent()
{
    if (!m_link || m_link->state != State::Closed) // the first one may be leaving
        return {};
    const std::lock_guard guard(m_link->lock);
    const std::deque<std::string> unsent = std::exchange(m_link->outgoing, {});
    return {unsent.begin(), unsent.end()};
}

} // namespace engine
