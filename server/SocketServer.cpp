/*
 * Carries messages between WebSocket lines and the game server, and drives the game's clock from
 * the same loop. The library reports what happens on a line to handle(), which gathers the pieces
 * of a message and passes it on whole. Answers go the other way through client.write, which queues
 * them until the library calls the line writable and sendWaiting() empties the queue. Messages,
 * closed lines and the alarm pass through atThisMoment(), so that the game first catches up with
 * events already due.
 */
#include "SocketServer.h"

#include <algorithm>
#include <array>
#include <chrono>
#include <deque>
#include <stdexcept>
#include <utility>

namespace {

constexpr size_t longestFrame = 1 << 20;
// Of one that has not logged in.
constexpr size_t longestFirstFrame = 500'000;
// For a client that does not read.
constexpr size_t mostWaiting = 2000, mostBytesWaiting = 4'000'000;

struct Connection {
    Client client;
    std::string incoming;
    std::deque<std::string> outgoing;
    size_t bytesWaiting = 0; // in these
};

double secondsSinceStart()
{
    static const auto start = std::chrono::steady_clock::now();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

// A browser tells which page opens the line: a foreign one has no business here. The game names this machine.
bool isWelcome(lws* socket)
{
    std::array<char, 200> text{};
    if (lws_hdr_total_length(socket, WSI_TOKEN_ORIGIN) == 0)
        return true;
    // The copy is cut down to the bare name, without scheme and port, and has to equal one of the
    // two names below. An empty text equals neither and is refused.
    lws_hdr_copy(socket, text.data(), int(text.size()), WSI_TOKEN_ORIGIN); // empty when it is too long
    std::string_view host = text.data();
    if (const auto scheme = host.find("://"); scheme != host.npos)
        host.remove_prefix(scheme + 3);
    host = host.substr(0, host.find(':'));
    return host == "127.0.0.1" || host == "localhost";
}

void open(lws* socket, Connection*& connection, bool onFriendsServer)
{
    connection = new Connection;
    connection->client.onFriendsServer = onFriendsServer;
    // The function holds bare pointers to the line and its connection, so it may be called only
    // until LWS_CALLBACK_CLOSED has deleted the connection.
    connection->client.write = [socket, connection](std::string message) {
        // Measured before the new message joins the queue, which takes it in either case. A full
        // queue ends the line only if the socket is choked too, and the asynchronous kill leaves
        // the connection alive for the callers still using it.
        const bool isFull =
            connection->outgoing.size() >= mostWaiting || connection->bytesWaiting > mostBytesWaiting;
        connection->bytesWaiting += message.size();
        connection->outgoing.push_back(std::move(message));
        lws_callback_on_writable(socket);
        // Others' requests may come faster than what follows from them goes out: not the client's fault.
        if (isFull && lws_send_pipe_choked(socket))
            lws_set_timeout(socket, PENDING_TIMEOUT_USER_OK, LWS_TO_KILL_ASYNC);
    };
}

// As much as the line takes.
int sendWaiting(lws* socket, Connection& connection)
{
    while (!connection.outgoing.empty() && !lws_send_pipe_choked(socket)) {
        std::string framed(LWS_PRE, '\0'); // the library writes its header there
        framed += connection.outgoing.front();
        connection.bytesWaiting -= connection.outgoing.front().size();
        connection.outgoing.pop_front();
        const size_t length = framed.size() - LWS_PRE;
        auto* text = reinterpret_cast<unsigned char*>(framed.data()) + LWS_PRE;
        if (lws_write(socket, text, length, LWS_WRITE_TEXT) < 0)
            return -1;
    }
    // The library reports a line as writable once for each request, so what is left needs a new
    // one or it would stay in the queue.
    if (!connection.outgoing.empty())
        lws_callback_on_writable(socket);
    return 0;
}

bool isWhole(lws* socket)
{
    // A message may come in several fragments, and a fragment in several calls, so both tests are
    // needed.
    return lws_is_final_fragment(socket) && lws_remaining_packet_payload(socket) == 0;
}

} // namespace

// The speed is kept above zero because atThisMoment() divides by it. A silent line is pinged after
// half its time and dropped after the whole: with 60 seconds, at 30 and at 60.
SocketServer::SocketServer(GameServer& server, int mainPort, int friendsPort, double speed, LineLimits limits)
    : server(server)
    , speed(std::max(speed, 0.001))
    , secondsToLogIn(limits.toLogIn)
    , silence{.secs_since_valid_ping = uint16_t(limits.whileSilent / 2),
          .secs_since_valid_hangup = uint16_t(limits.whileSilent)}
{
    lws_set_log_level(LLL_ERR, nullptr);
    lws_context_creation_info info = {};
    info.options = LWS_SERVER_OPTION_EXPLICIT_VHOSTS;
    info.user = this;
    context = lws_create_context(&info);
    if (!context)
        throw std::runtime_error("The sockets could not be set up");
    mainHost = listen("main", mainPort);
    friendsHost = listen("friends", friendsPort);
}

// Destroying the context closes the lines still open, which calls handle() again, so the game
// server has to outlive this object.
SocketServer::~SocketServer() { lws_context_destroy(context); }

lws_vhost* SocketServer::listen(const char* name, int port)
{
    // Static because the library keeps the pointer. Its slot for each line holds just a pointer to
    // the Connection, and the empty entry ends the list.
    static const lws_protocols protocols[] = {
        {"rollmarch", &SocketServer::handle, sizeof(Connection*), 65536, 0, nullptr, 0}, {}};
    lws_context_creation_info info = {};
    info.vhost_name = name;
    info.port = port;
    info.iface = "127.0.0.1";
    info.protocols = protocols;
    info.retry_and_idle_policy = &silence;
    // With IPv6 the library would drop the address above, and let in whoever reaches this machine.
    info.options = LWS_SERVER_OPTION_FAIL_UPON_UNABLE_TO_BIND | LWS_SERVER_OPTION_DISABLE_IPV6;
    lws_vhost* host = lws_create_vhost(context, &info);
    if (!host)
        throw std::runtime_error("Port " + std::to_string(port) + " cannot be used");
    return host;
}

int SocketServer::handle(lws* socket, lws_callback_reasons reason, void* slot, void* bytes, size_t length)
{
    auto* self = static_cast<SocketServer*>(lws_context_user(lws_get_context(socket)));
    auto* connection = static_cast<Connection**>(slot); // null where there is no connection
    switch (reason) {
    case LWS_CALLBACK_FILTER_PROTOCOL_CONNECTION:
        return isWelcome(socket) ? 0 : -1;
    case LWS_CALLBACK_ESTABLISHED:
        open(socket, *connection, lws_get_vhost(socket) == self->friendsHost);
        lws_set_timeout(socket, PENDING_TIMEOUT_USER_OK, self->secondsToLogIn);
        return 0;
    case LWS_CALLBACK_RECEIVE: {
        std::string& frame = (*connection)->incoming;
        frame.append(static_cast<const char*>(bytes), length);
        Client& client = (*connection)->client;
        // Noted before the message is handled: the shorter limit applies to a message that began
        // before the login, and the change from false to true shows below that the time limit for
        // logging in can go.
        const bool wasLoggedIn = client.player;
        if (frame.size() > (wasLoggedIn ? longestFrame : longestFirstFrame))
            return -1;
        // The exchange empties the buffer before the game server runs, so the next message starts
        // afresh.
        if (isWhole(socket))
            self->atThisMoment([&] { self->server.receive(client, std::exchange(frame, {})); });
        if (!wasLoggedIn && client.player)
            lws_set_timeout(socket, NO_PENDING_TIMEOUT, 0);
        return 0;
    }
    case LWS_CALLBACK_SERVER_WRITEABLE:
        return sendWaiting(socket, **connection);
    case LWS_CALLBACK_CLOSED:
        if (!*connection) // it was refused
            return 0;
        // The game server must let go of the client before the connection that contains it is
        // deleted.
        self->atThisMoment([&] { self->server.disconnect((*connection)->client); });
        delete *connection;
        return 0;
    default:
        return lws_callback_http_dummy(socket, reason, slot, bytes, length);
    }
}

double SocketServer::now() const { return givenTime ? *givenTime : secondsSinceStart() * speed; }

void SocketServer::atThisMoment(const std::function<void()>& happen)
{
    // What was due earlier happens first, at its own time, so that a late message cannot overtake
    // it.
    server.runUntil(now());
    happen();
    if (auto next = server.nextEvent()) {
        // Turns game time into real time: an event 10 game seconds ahead at speed 5 rings after
        // 2.001 seconds. One already due counts as 0 and rings after a millisecond.
        double seconds = std::max(0.0, *next - now()) / speed + 0.001; // it sleeps whole milliseconds
        // The cast from entry to Alarm holds only while entry is the first member of Alarm.
        auto ring = [](lws_sorted_usec_list_t* entry) {
            reinterpret_cast<Alarm*>(entry)->owner->atThisMoment();
        };
        lws_sul_schedule(context, 0, &alarm.entry, ring, lws_usec_t(seconds * 1e6));
    }
}

void SocketServer::run(const volatile bool& ended)
{
    atThisMoment();
    while (!ended && lws_service(context, 0) >= 0) { }
    atThisMoment([this] { server.rooms.callOff(); }); // else the last one whose line closes would win
    exchange();
}

void SocketServer::serveUntil(double time)
{
    // Set first, since now() reads it. From here on the real clock no longer counts for the game.
    givenTime = time;
    atThisMoment();
    exchange();
}

void SocketServer::exchange()
{
    // The first round reads and queues answers, the second lets them out. Waking the library
    // beforehand keeps lws_service() from sleeping when nothing has come in.
    for (int round = 0; round < 2; ++round) {
        wake();
        lws_service(context, 0);
    }
}
