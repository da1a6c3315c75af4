#pragma once

#include <string>
#include <sys/types.h>
#include <vector>

// The small game server that comes with the program, on free ports of this machine. All who name the same
// home for it share one: the first starts it, and it ends with the last of them, even when that one crashes.
class ServerProcess {
public:
    // The accounts are kept in `home`. Throws std::runtime_error when it does not start.
    ServerProcess(const std::string& program, const std::string& home, const std::string& tables, float speed,
        const std::vector<std::string>& moreOptions = {});
    ~ServerProcess() { end(); }
    ServerProcess(const ServerProcess&) = delete;
    ServerProcess& operator=(const ServerProcess&) = delete;

    const std::string& mainUrl() const { return m_mainUrl; }
    const std::string& friendsUrl() const { return m_friendsUrl; }
    bool isOthers() const { return m_isOthers; } // started by another program, as that one wanted it
    void end();

private:
    int lockHome() const;
    bool join();
    void start(std::vector<std::string> command);

    std::string m_home;
    std::string m_players; // a pipe with a name: the server reads it until nobody holds its other end
    std::string m_addresses; // a file: how to reach it
    pid_t m_process = 0;
    int m_place = -1; // our hold on the pipe
    bool m_isOthers = false;
    std::string m_mainUrl;
    std::string m_friendsUrl;
};
