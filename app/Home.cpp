/*
 * Finds one folder for a player's things and holds a lock on it. The constructor chooses the
 * shared folder and, when another program has it, tries numbered folders inside it. take()
 * creates, checks and locks each candidate and notes the one it got. A start home is copied last,
 * into the folder already held.
 */
#include "Home.h"

#include "files/Files.h"

#include <fcntl.h>
#include <glib.h>
#include <iostream>
#include <stdexcept>
#include <stdlib.h>
#include <sys/file.h>
#include <unistd.h>

namespace fs = std::filesystem;

static fs::path usersFolder() { return fs::path(g_get_user_data_dir()) / "Rollmarch/Rollmarch"; }

static std::string newFolder()
{
    // mkdtemp writes the real letters over the six X's in place, so name is the finished path
    // afterwards.
    std::string name = fs::temp_directory_path() / "rollmarch-XXXXXX";
    return mkdtemp(name.data()) ? name : "";
}

Home::Home(const std::string& name, bool forScript, const std::string& start)
{
    if (name.empty() && forScript)
        m_temporary = newFolder();
    m_shared = !name.empty() ? fs::path(name) : forScript ? m_temporary : usersFolder();
    bool isFree = take(m_shared);
    if (!isFree && !name.empty())
        throw std::invalid_argument("another program plays with what is in " + name);
    // ++m_player counts up from 1 before the name is built, so the first folder tried is
    // "player2", then "player3".
    while (!isFree)
        isFree = take(m_shared / ("player" + std::to_string(++m_player)));
    if (m_player > 1)
        std::cerr << "The game is open already. This one is for another player: " << m_folder.string()
                  << "\n";
    if (start.empty())
        return;
    if (!fs::is_directory(start))
        throw std::invalid_argument(start + ": there is no such home to start from");
    if (!fs::is_empty(m_folder))
        throw std::invalid_argument(
            m_folder.string() + " is not empty, and the script brings a home of its own");
    fs::copy(start, m_folder, fs::copy_options::recursive);
}

Home::~Home()
{
    if (m_lock >= 0)
        close(m_lock);
    std::error_code ignored;
    if (!m_temporary.empty())
        fs::remove_all(m_temporary, ignored);
}

// Earlier versions let everybody on the machine read what opens the account.
static void closeToOthers(const fs::path& folder)
{
    std::error_code isNotThere;
    // A new folder has none of these yet; the error code keeps permissions() from throwing then.
    for (const char* name : {"device-id.txt", "data", "server"})
        fs::permissions(folder / name, fs::perms::group_all | fs::perms::others_all, fs::perm_options::remove,
            isNotThere);
}

// The lock ends with the program, however that ends.
bool Home::take(const fs::path& folder)
{
    if (!engine::files::createFolder(folder) || access(folder.c_str(), W_OK) != 0)
        throw std::invalid_argument(
            "the player's things can't be kept in \"" + folder.string() + "\"; --home names another folder");
    const int lock = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    // LOCK_NB answers at once instead of waiting, so the constructor can go on to the next folder.
    if (flock(lock, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK) {
        close(lock);
        return false;
    }
    m_lock = lock;
    m_folder = folder;
    closeToOthers(folder);
    return true;
}
