#include "net/WebSocket.h"

#include "net/NetworkThread.h"
#include "stage/Stage.h"

#include <charconv>
#include <deque>
#include <libwebsockets.h>
#include <optional>

namespace engine {

namespace {

constexpr std::size_t longestMessage = 64 << 20; // nobody sends as much: it would fill the memory
constexpr int secondsToClose = 5;
constexpr int notConnected = 1;

struct Address {
    bool secure;
    std::string host;
    int port;
    std::string path;
};

std::optional<Address> parse(std::string_view url)
{
    Address address{url.starts_with("wss://"), "", 0, ""};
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
        if (number.ec != std::errc() || number.ptr != end || address.port < 1 || address.port > 65535)
            return {};
    }
    return address.host.empty() ? std::nullopt : std::optional(address);
}

} // namespace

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
    std::shared_ptr<Link> alive; // while the library knows it

    void connect(const Address& address);
    void beginToClose();
    int sendNext();
    bool receive(std::string_view piece);
    void end();
    template <class Event> void tellOwner(Event event);

    static int handle(lws*, lws_callback_reasons, void*, void* bytes, std::size_t length);
};

namespace {

struct Network {
    lws_context* context = nullptr;
    std::optional<NetworkThread> thread;

    static Network& get()
    {
        static auto* network = new Network;
        return *network;
    }

    void start(lws_callback_function* handler)
    {
        if (thread)
            return;
        static const lws_protocols protocols[] = {{"", handler, 0, 65536, 0, nullptr, 0}, {}};
        lws_set_log_level(LLL_ERR, nullptr);
        lws_context_creation_info info = {};
        info.port = CONTEXT_PORT_NO_LISTEN;
        info.protocols = protocols;
        info.options = LWS_SERVER_OPTION_DO_SSL_GLOBAL_INIT;
        context = lws_create_context(&info);
        if (context)
            thread.emplace([this] { lws_service(context, 0); }, [this] { lws_cancel_service(context); });
    }
};

} // namespace

// --- On the network thread

template <class Event> void WebSocket::Link::tellOwner(Event event)
{
    Stage::get().post([link = shared_from_this(), event = std::move(event)]() mutable {
        if (link->owner)
            event(*link->owner);
    });
}

void WebSocket::Link::connect(const Address& address)
{
    alive = shared_from_this();
    const auto keep = alive;
    lws_client_connect_info info = {};
    info.context = Network::get().context;
    info.address = info.host = info.origin = address.host.c_str();
    info.port = address.port;
    info.path = address.path.c_str();
    info.ssl_connection = address.secure ? LCCSCF_USE_SSL : 0;
    info.opaque_user_data = this;
    lws* made = lws_client_connect_via_info(&info);
    if (!made)
        end();
    else if (alive)
        connection = made;
}

void WebSocket::Link::beginToClose()
{
    if (!connection)
        return;
    if (established)
        lws_callback_on_writable(connection);
    lws_set_timeout(
        connection, PENDING_TIMEOUT_USER_OK, established ? secondsToClose : int(LWS_TO_KILL_ASYNC));
}

int WebSocket::Link::sendNext()
{
    std::string framed(LWS_PRE, '\0'); // the library writes its header there
    {
        const std::lock_guard guard(lock);
        if (outgoing.empty())
            return closing ? -1 : 0;
        framed += outgoing.front();
    }
    auto* text = reinterpret_cast<unsigned char*>(framed.data()) + LWS_PRE;
    if (lws_write(connection, text, framed.size() - LWS_PRE, LWS_WRITE_TEXT) < 0)
        return -1; // it counts as unsent
    {
        const std::lock_guard guard(lock);
        outgoing.pop_front();
    }
    lws_callback_on_writable(connection);
    return 0;
}

bool WebSocket::Link::receive(std::string_view piece)
{
    if (incoming.size() + piece.size() > longestMessage)
        return false;
    incoming += piece;
    if (lws_is_final_fragment(connection) && lws_remaining_packet_payload(connection) == 0)
        tellOwner([message = std::exchange(incoming, {})](WebSocket& socket) mutable {
            if (const auto handler = socket.onMessage)
                handler(std::move(message));
        });
    return true;
}

void WebSocket::Link::end()
{
    const auto keep = std::exchange(alive, nullptr);
    {
        const std::lock_guard guard(lock);
        if (std::exchange(over, true))
            return;
    }
    connection = nullptr;
    const bool isError = !established && !closing;
    tellOwner([isError](WebSocket& socket) {
        socket.m_link->state = State::Closed;
        if (const auto handler = socket.onError; isError && handler)
            handler(notConnected);
        else if (const auto closed = socket.onClosed; !isError && closed)
            closed();
    });
}

int WebSocket::Link::handle(
    lws* connection, lws_callback_reasons reason, void* user, void* bytes, std::size_t length)
{
    auto* link = connection ? static_cast<Link*>(lws_get_opaque_user_data(connection)) : nullptr;
    if (!link)
        return lws_callback_http_dummy(connection, reason, user, bytes, length);
    switch (reason) {
    case LWS_CALLBACK_CLIENT_ESTABLISHED:
        link->connection = connection;
        link->established = true;
        link->tellOwner([](WebSocket& socket) {
            if (socket.state() != State::Connecting)
                return; // closed meanwhile
            socket.m_link->state = State::Open;
            if (const auto handler = socket.onOpen)
                handler();
        });
        return 0;
    case LWS_CALLBACK_CLIENT_RECEIVE:
        return link->receive({static_cast<const char*>(bytes), length}) ? 0 : -1;
    case LWS_CALLBACK_CLIENT_WRITEABLE:
        return link->sendNext();
    case LWS_CALLBACK_CLIENT_CONNECTION_ERROR:
    case LWS_CALLBACK_CLIENT_CLOSED:
    case LWS_CALLBACK_WSI_DESTROY:
        lws_set_opaque_user_data(connection, nullptr); // it may outlive the link
        link->end();
        return 0;
    default:
        return lws_callback_http_dummy(connection, reason, user, bytes, length);
    }
}

// --- On the main thread

WebSocket::WebSocket() = default;

WebSocket::~WebSocket()
{
    close();
    if (m_link)
        m_link->owner = nullptr;
}

bool WebSocket::open(std::string_view url)
{
    const auto address = parse(url);
    Network& network = Network::get();
    network.start(&Link::handle);
    if (m_link || !address || !network.thread)
        return false;
    m_link = std::make_shared<Link>();
    m_link->owner = this;
    network.thread->run([link = m_link, address = *address] { link->connect(address); });
    return true;
}

WebSocket::State WebSocket::state() const { return m_link ? m_link->state : State::Closed; }

bool WebSocket::send(std::string_view text)
{
    if (state() != State::Open)
        return false;
    {
        const std::lock_guard guard(m_link->lock);
        if (m_link->over)
            return false;
        m_link->outgoing.emplace_back(text);
    }
    Network::get().thread->run([link = m_link] {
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
        m_link->closing = true;
    }
    Network::get().thread->run([link = m_link] { link->beginToClose(); });
}

std::vector<std::string> WebSocket::takeUnsent()
{
    if (!m_link)
        return {};
    const std::lock_guard guard(m_link->lock);
    const std::deque<std::string> unsent = std::exchange(m_link->outgoing, {});
    return {unsent.begin(), unsent.end()};
}

} // namespace engine
