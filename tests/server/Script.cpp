/*
 * Turns any text into traffic for one game server. Each line either lets time pass, drops a
 * client's line or hands the server a message, packed from a request or sent raw. Server, clients
 * and clock live in one Script, so scripts share nothing but the tables, which are read once.
 * Replies are thrown away.
 */
#include "Script.h"

#include "Hall.h"

#include <algorithm>
#include <array>
#include <memory>

namespace {

constexpr size_t mostLines = 300;

int takeNumber(std::string_view& text)
{
    int number = 0;
    // Stops once the number has reached 10000, so the int cannot overflow: 9999 may still grow to
    // 99999, and further digits stay in the text. Without a digit the answer is 0.
    while (!text.empty() && text.front() >= '0' && text.front() <= '9' && number < 10000) {
        number = 10 * number + text.front() - '0';
        text.remove_prefix(1);
    }
    if (text.starts_with(' '))
        text.remove_prefix(1);
    return number;
}

class Script {
public:
    Script()
    {
        for (auto& client : clients)
            client.write = [](const std::string&) {};
        clients[3].onFriendsServer = true;
    }

    void play(std::string_view line)
    {
        if (line.starts_with("+ ")) {
            line.remove_prefix(2);
            seconds += std::min(takeNumber(line), 100);
            server.runUntil(seconds);
            return;
        }
        Client& client = clients[takeNumber(line) % clients.size()];
        if (line == "-") {
            server.disconnect(client);
            client.held.clear();
        } else if (line.starts_with('!')) {
            server.receive(client, line.substr(1));
        } else {
            std::string command = std::to_string(takeNumber(line));
            std::string body =
                R"({"cmd":")" + command + R"(","timestamp":"1","data":)" + std::string(line) + "}";
            server.receive(client, R"({"cmd":")" + command + R"(","data":)" + pack(body) + "}");
        }
    }

private:
    static const Tables& tables()
    {
        static const Tables read(TABLES_FOLDER);
        return read;
    }

    // Stands before the server, so that it is destroyed after it.
    std::array<Client, 4> clients;
    GameServer server{tables(), "", 3};
    double seconds = 0;
};

} // namespace

void playScript(std::string_view text)
{
    Script script;
    for (size_t i = 0; i < mostLines && !text.empty(); ++i) {
        size_t end = std::min(text.find('\n'), text.size());
        script.play(text.substr(0, end));
        text.remove_prefix(std::min(end + 1, text.size()));
    }
}
