/*
 * Keeps several processes in step over a Unix stream socket. A Program sends one byte when its
 * step is done and blocks until one byte comes back. The Keeper collects these bytes in
 * areReady(), and beginStep() answers them all, which releases the programs together.
 */
#include "SharedTime.h"

#include <algorithm>
#include <poll.h>
#include <stdexcept>
#include <sys/socket.h>
#include <sys/un.h>
#include <unistd.h>

namespace sharedtime {

static int openSocket(const std::string& address, int (*join)(int, const sockaddr*, socklen_t))
{
    sockaddr_un name = {.sun_family = AF_UNIX};
    // copy() adds no terminator. The initializer zeroed the rest of the path, and the last byte is
    // left untouched for it.
    address.copy(name.sun_path, sizeof name.sun_path - 1);
    const int handle = socket(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0);
    if (join(handle, reinterpret_cast<const sockaddr*>(&name), sizeof name))
        throw std::runtime_error(address + " can't be used");
    return handle;
}

Keeper::Keeper(const std::string& address)
    : m_listener(openSocket(address, bind))
{
    listen(m_listener, 8);
}

Keeper::~Keeper()
{
    for (const Program& program : m_programs)
        close(program.socket);
    close(m_listener);
}

bool Keeper::areReady(std::size_t programs)
{
    constexpr int milliseconds = 20;
    std::vector<pollfd> waiting{{m_listener, POLLIN, 0}};
    // poll() skips negative descriptors and reports no events for them, so a program that is done
    // isn't read again. The listener has index 0, so program i - 1 belongs to waiting[i].
    for (const Program& program : m_programs)
        waiting.push_back({program.isReady ? -1 : program.socket, POLLIN, 0});
    const auto isReady = [](const Program& program) { return program.isReady; };
    if (m_programs.size() == programs && std::ranges::all_of(m_programs, isReady))
        return true;
    poll(waiting.data(), waiting.size(), milliseconds);
    // Goes backwards so that erasing a program doesn't shift those still to be visited against
    // their entries in waiting.
    for (std::size_t i = m_programs.size(); i > 0; --i) {
        char sign;
        if (waiting[i].revents == 0)
            continue;
        m_programs[i - 1].isReady = read(waiting[i].fd, &sign, 1) == 1;
        if (!m_programs[i - 1].isReady) { // it has ended
            close(waiting[i].fd);
            m_programs.erase(m_programs.begin() + long(i) - 1);
        }
    }
    // Only after the loop, as a newcomer has no entry in waiting. It isn't ready before its first
    // byte.
    if (waiting[0].revents)
        m_programs.push_back({accept4(m_listener, nullptr, nullptr, SOCK_CLOEXEC), false});
    return m_programs.size() == programs && std::ranges::all_of(m_programs, isReady);
}

void Keeper::beginStep()
{
    for (Program& program : m_programs) {
        program.isReady = false;
        // Sends the terminating zero of the literal as the one byte. MSG_NOSIGNAL keeps a program
        // that has ended from killing the keeper with SIGPIPE; areReady() drops it later.
        send(program.socket, "", 1, MSG_NOSIGNAL);
    }
}

Program::Program(const std::string& address)
    : m_socket(openSocket(address, connect))
{
}

void Program::endStep()
{
    char sign = 0;
    // The read blocks until beginStep(). It returns 0 when the keeper has closed the socket, which
    // becomes the exception.
    if (send(m_socket, &sign, 1, MSG_NOSIGNAL) != 1 || read(m_socket, &sign, 1) != 1)
        throw std::runtime_error("nobody keeps the time any more");
}

} // namespace sharedtime
