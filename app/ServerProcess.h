#pragma once

#include <string>
#include <sys/types.h>
#include <vector>

// The small game server that comes with the program, on free ports of this machine. It ends with its owner.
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
    void end();

private:
    pid_t m_process = 0;
    int m_input = -1; // it ends when this closes, also when we crash
    std::string m_mainUrl;
    std::string m_friendsUrl;
};
