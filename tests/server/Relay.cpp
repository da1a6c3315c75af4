/*
 * Passes bytes between devices and the server and spoils some of them on purpose. Each call of
 * `pass` accepts new callers, reads both ends of each line, cuts the bytes into frames and lets
 * the fault decide on those that are text. Requests go on at once, answers by way of a queue with
 * their time of arrival. A request whose answer is to be lost leaves its timestamp behind, by
 * which the answer is recognised later. Nothing waits here, so the caller has to call `pass` again
 * and again.
 */
#include "Relay.h"

#include "Device.h"

#include <algorithm>
#include <deque>
#include <netinet/in.h>
#include <optional>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

namespace {

sockaddr_in onThisMachine(int port)
{
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    address.sin_port = htons(std::uint16_t(port));
    return address;
}

// connect and bind take the same arguments, so one function opens both kinds of socket. Port 0
// with bind lets the system choose a free one, which `port` then reads back.
int openSocket(int port, int (*join)(int, const sockaddr*, socklen_t))
{
    const int handle = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    const sockaddr_in address = onThisMachine(port);
    join(handle, reinterpret_cast<const sockaddr*>(&address), sizeof address);
    return handle;
}

struct Frame {
    std::string bytes; // as they came
    std::string text; // what they say; "" where it is no text
};

// One direction of a line: first the greeting, then frames.
class Stream {
public:
    void add(const char* bytes, std::size_t count) { m_bytes.append(bytes, count); }

    std::optional<Frame> take()
    {
        // The greeting is HTTP and ends with an empty line. It leaves as one piece with no text,
        // so no fault touches it.
        if (!m_isGreeted) {
            const std::size_t end = m_bytes.find("\r\n\r\n");
            if (end == m_bytes.npos)
                return {};
            m_isGreeted = true;
            return Frame{cut(end + 4), ""};
        }
        constexpr unsigned text = 1;
        if (m_bytes.size() < 2)
            return {};
        const bool isMasked = byte(1) & 0x80;
        std::size_t length = byte(1) & 0x7f, head = 2;
        // Lengths from 126 on follow in 2 or 8 bytes, the highest first: 126, 1, 44 means 300.
        if (const std::size_t more = length == 126 ? 2 : length == 127 ? 8 : 0) {
            if (m_bytes.size() < head + more)
                return {};
            length = 0;
            for (std::size_t i = 0; i < more; ++i)
                length = length << 8 | byte(head + i);
            head += more;
        }
        head += isMasked ? 4 : 0;
        if (m_bytes.size() < head + length)
            return {};
        // Has to be read before `cut`, which removes the bytes of this frame from the buffer.
        const bool isText = (byte(0) & 0x0f) == text;
        Frame frame{cut(head + length), ""};
        if (isText)
            frame.text = frame.bytes.substr(head);
        // The mask is the four bytes just before the text. The copy in `text` is unmasked for
        // reading, while `bytes` stay as they came and are what is passed on.
        for (std::size_t i = 0; isMasked && i < frame.text.size(); ++i)
            frame.text[i] = char(frame.text[i] ^ frame.bytes[head - 4 + i % 4]);
        return frame;
    }

private:
    // By way of unsigned char, since a plain char above 127 could turn negative and spoil the
    // length.
    std::size_t byte(std::size_t at) const { return static_cast<unsigned char>(m_bytes[at]); }
    std::string cut(std::size_t count)
    {
        std::string first = m_bytes.substr(0, count);
        m_bytes.erase(0, count);
        return first;
    }

    std::string m_bytes;
    bool m_isGreeted = false;
};

// Whether the other end is still there.
bool read(int from, Stream& stream)
{
    char bytes[65536];
    ssize_t count = 0;
    while ((count = recv(from, bytes, sizeof bytes, MSG_DONTWAIT)) > 0)
        stream.add(bytes, std::size_t(count));
    // A count of 0 means that the other end has closed. An error that just says "nothing there
    // now" means that it is still alive.
    return count < 0 && (errno == EAGAIN || errno == EWOULDBLOCK);
}

void write(int to, const std::string& bytes) { send(to, bytes.data(), bytes.size(), MSG_NOSIGNAL); }

} // namespace

// Owns both sockets, the accepted one too, and closes them when it goes. So taking a line out of
// `m_lines` is what hangs up on both sides.
struct Relay::Line {
    Line(int device, int serverPort)
        : device(device)
        , server(openSocket(serverPort, connect))
    {
    }
    ~Line()
    {
        close(device);
        close(server);
    }

    const int device, server;
    Stream requests, answers;
    std::deque<std::pair<double, std::string>> underWay; // to the device, and when it arrives
    bool isBroken = false;
};

Relay::Relay(int serverPort, Fault fault)
    : m_fault(fault)
    , m_serverPort(serverPort)
    , m_listener(openSocket(0, bind))
{
    listen(m_listener, 8);
}

Relay::~Relay() { close(m_listener); }

int Relay::port() const
{
    sockaddr_in address{};
    socklen_t size = sizeof address;
    getsockname(m_listener, reinterpret_cast<sockaddr*>(&address), &size);
    return ntohs(address.sin_port);
}

void Relay::pass(double time)
{
    const double delay = m_fault == AnswersLate ? 8 : 0;
    // A poll with no waiting time: it takes all callers who stand in the queue and then goes on.
    for (pollfd caller{m_listener, POLLIN, 0}; poll(&caller, 1, 0) == 1;)
        m_lines.push_back(
            std::make_unique<Line>(accept4(m_listener, nullptr, nullptr, SOCK_CLOEXEC), m_serverPort));
    for (const auto& line : m_lines) {
        // Both ends are read before anything is judged, so the last bytes of an end that has just
        // closed are still cut into frames and dealt with. The line itself goes at the end of this
        // call.
        const bool isAlive = read(line->device, line->requests), isServed = read(line->server, line->answers);
        while (const auto frame = line->requests.take())
            if (!line->isBroken && letsRequestPass(*line, frame->text, time))
                write(line->server, frame->bytes);
        while (const auto frame = line->answers.take())
            if (letsAnswerPass(frame->text))
                line->underWay.emplace_back(time + (frame->text.empty() ? 0 : delay), frame->bytes);
        // Looks at the front alone, which keeps the order: an answer read at 10 leaves at 18, and
        // a frame without text that came at 11 waits behind it.
        for (auto& answers = line->underWay; !answers.empty() && answers.front().first <= time;
             answers.pop_front())
            write(line->device, answers.front().second);
        line->isBroken = line->isBroken || !isAlive || !isServed;
    }
    std::erase_if(m_lines, [](const auto& line) { return line->isBroken; });
}

// Both sides see their sockets close. The listener stays open, so a device can call again, and the
// memory of harmed commands stays too.
void Relay::cut() { m_lines.clear(); }

// A command may be asked under a new number by whoever hears nothing: it is harmed once in a while only.
bool Relay::strikes(int command, double time)
{
    constexpr double rest = 18;
    const bool isOfAccount =
        (command > 1000 && command < 2000) || (command >= 3004 && command <= 3006) || command == 8000;
    // A command harmed at 100 passes freely until 118. Each command has its own rest, so another
    // one may be struck in between.
    const auto last = m_struckAt.find(command);
    if (!isOfAccount || (last != m_struckAt.end() && time < last->second + rest))
        return false;
    m_struckAt[command] = time;
    ++m_harmed[command];
    return true;
}

bool Relay::letsRequestPass(Line& line, const std::string& text, double time)
{
    const auto request = text.empty() ? std::nullopt : readRequest(text);
    // `strikes` notes the time and counts, so it must stand last: it is not to be asked for faults
    // that harm no request.
    if (!request || m_fault == None || m_fault == AnswersLate || !strikes(request->command, time))
        return true;
    if (m_fault == LosesAnswers)
        m_lostAnswers.push_back(request->timestamp);
    line.isBroken = m_fault == BreaksTheLine;
    // With LosesAnswers the request does reach the server and takes effect there; just its answer
    // is dropped. With the other two faults the server never sees it.
    return m_fault == LosesAnswers;
}

bool Relay::letsAnswerPass(const std::string& text)
{
    if (text.empty())
        return true;
    const std::string number = Fields(Message(text).body).text("timestamp");
    // Pushes carry no number and pass. Erasing also forgets the number, so a later answer with the
    // same one gets through.
    return number.empty() || std::erase(m_lostAnswers, number) == 0;
}
