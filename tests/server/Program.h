#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <sys/types.h>
#include <vector>

// The server program, started for a test.
class Program {
public:
    Program(const std::filesystem::path& home, int speed);
    ~Program() { end(); }
    Program(const Program&) = delete;
    Program& operator=(const Program&) = delete;

    // Closes its standard input, as a parent that dies does, or sends a signal. Answers how the program
    // ended.
    int end(int signal = 0);

    int mainPort = 0, friendsPort = 0;

private:
    pid_t process = 0;
    int input = -1;
};

// A WebSocket of the test's own, so that the server is not measured against its own library.
class Socket {
public:
    // The origin is the page that opens it, in a browser.
    explicit Socket(int port, const std::string& origin = "", const char* host = "127.0.0.1");
    ~Socket();
    Socket(const Socket&) = delete;
    Socket& operator=(const Socket&) = delete;

    void send(std::string_view text) { write(frame(wholeText, text)); }
    void sendInOneBreath(const std::vector<std::string>& texts);
    // Waits at most so long; nothing as well when the server has closed the line.
    std::optional<std::string> receive(int milliseconds);
    bool isClosed() const { return closed; }

    bool answersPings = true;

private:
    struct Frame {
        int kind;
        std::string text;
    };
    std::optional<Frame> takeFrame();
    static std::string frame(int kind, std::string_view text);
    void write(std::string_view bytes);

    static constexpr int wholeText = 1, closing = 8, ping = 9, pong = 10;
    int handle;
    std::string arrived;
    bool closed = false;
};
