#pragma once

#include <cstdio>
#include <string>
#include <sys/types.h>

// The server of tests/peer: what a WebSocket or HTTP client of other people talks to.
class PythonPeer {
public:
    PythonPeer();
    ~PythonPeer();
    PythonPeer(const PythonPeer&) = delete;

    std::string address() const { return "http://127.0.0.1:" + m_port + "/"; }
    void settle(); // returns when it has done what has reached it

private:
    int m_line = -1;
    pid_t m_process = 0;
    std::string m_port;
};
