/*
 * The network thread's side of a WebSocket, built on libwebsockets. connect() starts a connection,
 * and the library then reports to handle(), which sends the next message, collects incoming pieces
 * or ends the link. What the owner should know goes through tellOwner() to the main thread.
 * `outgoing`, `closing` and `over` are shared with that thread under the lock.
 */
#include "net/WebSocketLink.h"

#include "stage/Stage.h"

namespace engine {

static constexpr std::size_t longestMessage = 64 << 20; // nobody sends as much: it would fill the memory
static constexpr int secondsToClose = 5;
static constexpr int notConnected = 1;

static lws_context* context = nullptr;

NetworkThread* WebSocket::Link::thread()
{
    static NetworkThread* thread = nullptr;
    if (thread)
        return thread;
    // Static because the library keeps using the list, whose empty last entry marks its end.
    static const lws_protocols protocols[] = {{"", &Link::handle, 0, 65536, 0, nullptr, 0}, {}};
    lws_set_log_level(LLL_ERR, nullptr);
    lws_context_creation_info info = {};
    info.port = CONTEXT_PORT_NO_LISTEN;
    info.protocols = protocols;
    info.options = LWS_SERVER_OPTION_DO_SSL_GLOBAL_INIT;
    info.http_proxy_address = ":0"; // none: a desktop's proxy does not lead to a server on this machine
    context = lws_create_context(&info);
    // When the context could not be made, `thread` stays null and the next call tries again.
    if (context)
        thread = new NetworkThread([] { lws_service(context, 0); }, [] { lws_cancel_service(context); });
    return thread;
}

// `owner` is looked at only when the event runs on the main thread, where it is also cleared, so
// it needs no lock.
template <class Event> void WebSocket::Link::tellOwner(Event event)
{
    Stage::get().post([link = shared_from_this(), event = std::move(event)]() mutable {
        if (link->owner)
            event(*link->owner);
    });
}

void WebSocket::Link::connect(const WebSocketAddress& address)
{
    // The library has only a bare pointer to this Link, so the Link holds itself until end().
    alive = shared_from_this();
    // The library may report a failure before the call below returns. That runs end(), which lets
    // go of `alive`.
    const auto keep = alive;
    lws_client_connect_info info = {};
    info.context = context;
    info.address = info.host = info.origin = address.host.c_str();
    info.port = address.port;
    info.path = address.path.c_str();
    info.ssl_connection = address.secure ? LCCSCF_USE_SSL : 0;
    info.opaque_user_data = this;
    info.retry_and_idle_policy = &silence;
    lws* made = lws_client_connect_via_info(&info);
    if (!made)
        end();
    else if (alive)
        connection = made;
}

// An established connection first sends what is queued, but is cut off after secondsToClose. One
// that is not established has nothing to finish and is ended soon.
void WebSocket::Link::beginToClose()
{
    if (!connection)
        return;
    if (established)
        lws_callback_on_writable(connection);
    lws_set_timeout(
        connection, PENDING_TIMEOUT_USER_OK, established ? secondsToClose : int(LWS_TO_KILL_ASYNC));
}

// Sends one message for each time the connection is writable, then asks for the next. With two
// queued and `closing` set, the third call finds nothing and returns -1, which closes the
// connection.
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
        // Still the message just sent: the main thread only appends until the link is over.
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
    // Complete only when this is the last fragment and nothing of it is outstanding. Until then
    // the pieces gather in `incoming`.
    if (lws_is_final_fragment(connection) && lws_remaining_packet_payload(connection) == 0)
        tellOwner([message = std::exchange(incoming, {})](WebSocket& socket) mutable {
            if (const auto handler = socket.onMessage)
                handler(std::move(message));
        });
    return true;
}

void WebSocket::Link::end()
{
    // May be the last reference, so it has to outlive the guard on `lock` below.
    const auto keep = std::exchange(alive, nullptr);
    bool isError;
    {
        const std::lock_guard guard(lock);
        if (std::exchange(over, true))
            return;
        // Failing to connect is an error, unless our side had already asked to close. Once
        // established, every end counts as closed.
        isError = !established && !closing;
    }
    connection = nullptr;
    tellOwner([isError](WebSocket& socket) {
        // Set before the handlers run, so that they can already call takeUnsent().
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
    // The library also calls this for things that belong to no link, and for a connection whose
    // link has ended.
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
        // A closed connection is reported again when it is destroyed. With the pointer cleared,
        // that second report no longer reaches the link.
        lws_set_opaque_user_data(connection, nullptr); // it may outlive the link
        link->end();
        return 0;
    default:
        return lws_callback_http_dummy(connection, reason, user, bytes, length);
    }
}

} // namespace engine
