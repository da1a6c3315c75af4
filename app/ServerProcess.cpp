/*
 * Lets all programs that name the same home share one server process. The constructor locks the
 * home, tries to join through the named pipe, starts a server if nobody reads there, and takes the
 * addresses from the file. An open writing end of the pipe is each program's hold on the server;
 * end() gives it up, and the last one waits until the process is gone. Starting and ending happen
 * under the same lock, so they never overlap.
 */
#include "ServerProcess.h"

#include <cerrno>
#include <cstdio>
#include <fcntl.h>
#include <filesystem>
#include <fstream>
#include <poll.h>
#include <spawn.h>
#include <stdexcept>
#include <sys/file.h>
#include <sys/stat.h>
#include <sys/syscall.h>
#include <sys/wait.h>
#include <unistd.h>
#include <utility>

ServerProcess::ServerProcess(const std::string& program, const std::string& home, const std::string& tables,
    float speed, const std::vector<std::string>& moreOptions)
    : m_home(home)
    , m_players(home + "/players")
    , m_addresses(home + "/addresses")
{
    std::filesystem::create_directories(home);
    // Fails when the pipe is there from an earlier run, which is then used again.
    mkfifo(m_players.c_str(), 0600);
    const int lock = lockHome();
    std::vector<std::string> command{
        program, "--with-parent", "--home", home, "--data", tables, "--speed", std::to_string(speed)};
    command.insert(command.end(), moreOptions.begin(), moreOptions.end());
    m_isOthers = join();
    if (!m_isOthers)
        start(std::move(command));
    // start() empties the file first, so a server that said nothing leaves m_friendsUrl empty.
    std::ifstream(m_addresses) >> m_process >> m_mainUrl >> m_friendsUrl;
    // Must precede end(), which locks the home through a descriptor of its own and would wait for
    // this one forever.
    close(lock);
    if (m_friendsUrl.empty()) {
        end();
        throw std::runtime_error(program + " does not start");
    }
}

// Whoever comes at the same time waits until the server stands, or is gone.
int ServerProcess::lockHome() const
{
    const int lock = open(m_home.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    flock(lock, LOCK_EX);
    return lock;
}

// Only a pipe that somebody reads can be opened like this.
bool ServerProcess::join()
{
    // With O_NONBLOCK, opening for writing fails at once when nobody reads, instead of waiting for
    // a reader.
    m_place = open(m_players.c_str(), O_WRONLY | O_NONBLOCK | O_CLOEXEC);
    return m_place >= 0;
}

void ServerProcess::start(std::vector<std::string> command)
{
    // Our own reading end comes first, or join() below would find no reader.
    const int input = open(m_players.c_str(), O_RDONLY | O_NONBLOCK | O_CLOEXEC);
    int output[2];
    if (!join() || pipe2(output, O_CLOEXEC))
        throw std::runtime_error("there are no pipes for the game server");
    fcntl(input, F_SETFL, 0); // the server waits at it
    std::vector<char*> arguments;
    for (std::string& word : command)
        arguments.push_back(word.data());
    arguments.push_back(nullptr);

    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    // The copies made here survive the exec, the O_CLOEXEC originals don't. So the server never
    // holds the writing end itself, and can see when the last player lets go.
    posix_spawn_file_actions_adddup2(&files, input, STDIN_FILENO);
    posix_spawn_file_actions_adddup2(&files, output[1], STDOUT_FILENO);
    posix_spawnattr_t attributes;
    posix_spawnattr_init(&attributes);
    posix_spawnattr_setflags(&attributes, POSIX_SPAWN_SETSID); // Ctrl+C is for one player
    pid_t process = 0;
    posix_spawn(&process, arguments[0], &files, &attributes, arguments.data(), environ);
    posix_spawnattr_destroy(&attributes);
    posix_spawn_file_actions_destroy(&files);
    close(input);
    // While we held this end, fscanf below would wait forever for a server that died without a
    // word.
    close(output[1]);

    char mainUrl[64] = "", friendsUrl[64] = "";
    FILE* said = fdopen(output[0], "r");
    std::ofstream addresses(m_addresses, std::ios::trunc);
    if (fscanf(said, "main %63s friends %63s", mainUrl, friendsUrl) == 2)
        addresses << process << ' ' << mainUrl << ' ' << friendsUrl << '\n';
    fclose(said);
}

void ServerProcess::end()
{
    if (m_place < 0)
        return;
    const int lock = lockHome();
    // Taken while we still hold the pipe, so that it means this server and not a later process
    // with the same number.
    const int server = int(syscall(SYS_pidfd_open, m_process, 0));
    // The -1 makes a second call, as from the destructor, return at once.
    close(std::exchange(m_place, -1));
    const int probe = open(m_players.c_str(), O_RDONLY | O_NONBLOCK | O_CLOEXEC);
    char nothing;
    // On an empty pipe, read() fails with EAGAIN while somebody holds a writing end, and gives 0
    // when nobody does.
    const bool othersPlay = read(probe, &nothing, 1) < 0 && errno == EAGAIN;
    close(probe);
    if (pollfd end{server, POLLIN, 0}; server >= 0 && !othersPlay)
        poll(&end, 1, -1);
    // Clears away our own child; for a server that another program started it fails without
    // waiting.
    waitpid(m_process, nullptr, WNOHANG);
    close(server);
    close(lock);
}
