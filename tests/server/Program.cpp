/*
 * Starts the server as a child process and talks to it as a WebSocket client written by hand.
 * `Program` learns both ports from the first line the child prints and later ends it by closing
 * its input or by a signal. `Socket` shakes hands in its constructor; after that, texts go out as
 * masked frames, and what comes in is gathered in one buffer, from which whole frames are cut.
 * Pings are answered while the test waits in `receive`, not in between.
 */
#include "Program.h"

#include <arpa/inet.h>
#include <csignal>
#include <cstdio>
#include <fcntl.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <stdexcept>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

Program::Program(const std::filesystem::path& home, int speed)
{
    int toProgram[2], fromProgram[2];
    // With O_CLOEXEC the child keeps just the copies made by dup2. If it inherited the writing end
    // of its own input, it would never see that input end.
    if (pipe2(toProgram, O_CLOEXEC) || pipe2(fromProgram, O_CLOEXEC))
        throw std::runtime_error("No pipes");
    process = fork();
    if (process == 0) {
        dup2(toProgram[0], STDIN_FILENO);
        dup2(fromProgram[1], STDOUT_FILENO);
        signal(SIGHUP, SIG_DFL); // the tests may run without a terminal
        // The fixed seed and day make the runs alike.
        execl(SERVER_PROGRAM, SERVER_PROGRAM, "--with-parent", "--home", home.c_str(), "--data",
            TABLES_FOLDER, "--speed", std::to_string(speed).c_str(), "--absence", "100000", "--seed", "5",
            "--day", "2026-06-01 12:00", nullptr);
        // Reached when execl fails. _exit leaves without running the exit handlers of the copied
        // test process.
        _exit(127);
    }
    // The parent gives up the child's ends. Otherwise the read below would not end when the child
    // dies without a word.
    close(toProgram[0]);
    close(fromProgram[1]);
    input = toProgram[1];
    FILE* output = fdopen(fromProgram[0], "r");
    // Blocks until both ports are printed. If the child ends first, fewer than two numbers are
    // read and the constructor throws.
    int ports = fscanf(output, "main ws://127.0.0.1:%d friends ws://127.0.0.1:%d", &mainPort, &friendsPort);
    fclose(output);
    if (ports != 2)
        throw std::runtime_error("The server did not start");
}

// Answers the raw status of waitpid, to be read with WIFEXITED and its like. A second call, such
// as the one from the destructor, finds `process` at 0 and does nothing.
int Program::end(int signal)
{
    if (!process)
        return 0;
    if (signal)
        kill(process, signal);
    else
        close(input);
    int status = 0;
    waitpid(process, &status, 0);
    // Closed after the wait, so that the signal is what ends the program and not the end of its
    // input.
    if (signal)
        close(input);
    process = 0;
    return status;
}

Socket::Socket(int port, const std::string& origin, const char* host)
    : handle(socket(AF_INET, SOCK_STREAM, 0))
{
    sockaddr_in address = {};
    address.sin_family = AF_INET;
    address.sin_port = htons(port);
    address.sin_addr.s_addr = inet_addr(host);
    if (connect(handle, reinterpret_cast<sockaddr*>(&address), sizeof address))
        throw std::runtime_error("The server does not listen");
    // Small frames leave at once instead of waiting to be joined with later ones.
    int atOnce = 1;
    setsockopt(handle, IPPROTO_TCP, TCP_NODELAY, &atOnce, sizeof atOnce);
    std::string hello =
        "GET /?id=1 HTTP/1.1\r\nHost: 127.0.0.1\r\nUpgrade: websocket\r\nConnection: Upgrade\r\n"
        "Sec-WebSocket-Key: dGhlIHNhbXBsZSBub25jZQ==\r\nSec-WebSocket-Version: 13\r\n";
    hello += (origin.empty() ? "" : "Origin: " + origin + "\r\n") + "\r\n";
    ::send(handle, hello.data(), hello.size(), MSG_NOSIGNAL);
    // One byte at a time, so that nothing behind the empty line is taken: frames that follow the
    // greeting at once stay in the socket for `receive`.
    char letter;
    while (!arrived.ends_with("\r\n\r\n") && recv(handle, &letter, 1, 0) == 1)
        arrived += letter;
    if (!arrived.starts_with("HTTP/1.1 101"))
        throw std::runtime_error("The server speaks no WebSocket: " + arrived);
    arrived.clear();
}

Socket::~Socket() { close(handle); }

// All frames go out in a single block, so the server may find several of them in one read.
void Socket::sendInOneBreath(const std::vector<std::string>& texts)
{
    std::string frames;
    for (const std::string& text : texts)
        frames += frame(wholeText, text);
    write(frames);
}

std::string Socket::frame(int kind, std::string_view text)
{
    std::string frame(1, static_cast<char>(0x80 | kind));
    int lengthBytes = text.size() < 126 ? 0 : text.size() < 65536 ? 2 : 8;
    frame += static_cast<char>(0x80 | (lengthBytes == 0 ? text.size() : lengthBytes == 2 ? 126 : 127));
    // The length goes out with its highest byte first: 300 is written as 126, 1, 44.
    for (int i = lengthBytes; i-- > 0;)
        frame += static_cast<char>(text.size() >> 8 * i);
    return frame.append(4, '\0').append(text); // a mask of zeros changes nothing
}

void Socket::write(std::string_view bytes)
{
    while (!bytes.empty()) {
        const ssize_t count = ::send(handle, bytes.data(), bytes.size(), MSG_NOSIGNAL);
        if (count <= 0)
            return;
        bytes.remove_prefix(count);
    }
}

// Frames already gathered come first, so a text that waits in the buffer is handed out without
// looking at the line. Other kinds are used up on the way.
std::optional<std::string> Socket::receive(int milliseconds)
{
    for (;;) {
        while (auto frame = takeFrame()) {
            if (frame->kind == wholeText)
                return std::move(frame->text);
            if (frame->kind == ping && answersPings)
                write(Socket::frame(pong, frame->text));
            closed = closed || frame->kind == closing;
        }
        pollfd waiting = {handle, POLLIN, 0};
        if (closed || poll(&waiting, 1, milliseconds) <= 0)
            return {};
        char bytes[65536];
        ssize_t count = recv(handle, bytes, sizeof bytes, 0);
        closed = count <= 0;
        if (!closed)
            arrived.append(bytes, count);
    }
}

// Takes nothing until a frame is whole; the bytes stay for the next try. No mask is looked for, as
// a server sends its frames without one.
std::optional<Socket::Frame> Socket::takeFrame()
{
    auto byte = [&](size_t i) { return static_cast<unsigned char>(arrived[i]); };
    if (arrived.size() < 2)
        return {};
    size_t length = byte(1) & 127, start = length == 126 ? 4 : length == 127 ? 10 : 2;
    if (arrived.size() < start)
        return {};
    // The 126 or 127 was a mark and not a length; left in, it would be shifted into the number
    // below.
    if (start > 2)
        length = 0;
    for (size_t i = 2; i < start; ++i)
        length = length << 8 | byte(i);
    if (arrived.size() < start + length)
        return {};
    Frame frame = {byte(0) & 15, arrived.substr(start, length)};
    arrived.erase(0, start + length);
    return frame;
}
