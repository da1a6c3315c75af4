/*
 * Starts the server as a child process and talks to it over one socket pair, which is the child's
 * standard input and output. The constructor returns when the child has written its port, and
 * settle swaps one sign with it.
 */
#include "PythonPeer.h"

#include <spawn.h>
#include <stdexcept>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

static char readSign(int line)
{
    char sign = 0;
    if (read(line, &sign, 1) != 1)
        throw std::runtime_error("the server of tests/peer has ended");
    return sign;
}

PythonPeer::PythonPeer()
{
    int ends[2];
    // SOCK_CLOEXEC keeps both ends out of the child; the copies made by dup2 lack that flag and
    // stay open.
    socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, ends);
    m_line = ends[0];
    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    posix_spawn_file_actions_adddup2(&files, ends[1], STDIN_FILENO);
    posix_spawn_file_actions_adddup2(&files, ends[1], STDOUT_FILENO);
    // Debian's own Python with Debian's modules, whichever others the user has.
    constexpr const char* python = "/usr/bin/python3";
    char* const arguments[]{
        const_cast<char*>(python), const_cast<char*>("-I"), const_cast<char*>(PEER_PROGRAM), nullptr};
    posix_spawn(&m_process, python, &files, nullptr, arguments, environ);
    posix_spawn_file_actions_destroy(&files);
    // While this process held that end too, the death of the child would not end a read.
    close(ends[1]);
    for (char sign; (sign = readSign(m_line)) != '\n';)
        m_port += sign;
}

PythonPeer::~PythonPeer()
{
    // Closed first, so the server's input ends before anyone waits for it to go.
    close(m_line);
    waitpid(m_process, nullptr, 0);
}

void PythonPeer::settle()
{
    if (write(m_line, ".", 1) == 1)
        readSign(m_line);
}
