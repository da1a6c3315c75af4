#include "ServerProcess.h"

#include <cstdio>
#include <fcntl.h>
#include <filesystem>
#include <spawn.h>
#include <stdexcept>
#include <sys/wait.h>
#include <unistd.h>
#include <utility>

ServerProcess::ServerProcess(const std::string& program, const std::string& home, const std::string& tables,
    float speed, const std::vector<std::string>& moreOptions)
{
    std::filesystem::create_directories(home);
    int toServer[2], fromServer[2];
    if (pipe2(toServer, O_CLOEXEC) || pipe2(fromServer, O_CLOEXEC))
        throw std::runtime_error("there are no pipes for the game server");
    const std::string pace = std::to_string(speed);
    std::vector<const char*> arguments{program.c_str(), "--with-parent", "--home", home.c_str(), "--data",
        tables.c_str(), "--speed", pace.c_str()};
    for (const std::string& option : moreOptions)
        arguments.push_back(option.c_str());
    arguments.push_back(nullptr);
    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    posix_spawn_file_actions_adddup2(&files, toServer[0], STDIN_FILENO);
    posix_spawn_file_actions_adddup2(&files, fromServer[1], STDOUT_FILENO);
    const int fault = posix_spawn(
        &m_process, program.c_str(), &files, nullptr, const_cast<char* const*>(arguments.data()), environ);
    posix_spawn_file_actions_destroy(&files);
    close(toServer[0]);
    close(fromServer[1]);
    m_input = toServer[1];

    char mainUrl[64] = "", friendsUrl[64] = "";
    FILE* output = fdopen(fromServer[0], "r");
    const int found = fscanf(output, "main %63s friends %63s", mainUrl, friendsUrl);
    fclose(output);
    if (fault)
        m_process = 0;
    if (found != 2) {
        end();
        throw std::runtime_error(program + " does not start");
    }
    m_mainUrl = mainUrl;
    m_friendsUrl = friendsUrl;
}

void ServerProcess::end()
{
    if (m_input >= 0)
        close(std::exchange(m_input, -1));
    if (m_process)
        waitpid(std::exchange(m_process, 0), nullptr, 0);
}
