/*
 * Starts the game server from its command line and keeps it running until a signal ends it. main
 * sets the calendar, locks the home folder, builds the GameServer and the SocketServer around it,
 * and prints both addresses before it runs the sockets. Signals lead to end(), which sets the flag
 * given to run() and wakes the sockets. An exception on the way is printed and gives exit code 1,
 * a wrong command line gives 2.
 */
#include "SocketServer.h"

#include <chrono>
#include <csignal>
#include <cstdlib>
#include <fcntl.h>
#include <iostream>
#include <map>
#include <string>
#include <sys/file.h>
#include <sys/stat.h>
#include <thread>
#include <unistd.h>

namespace {

constexpr const char* usage = R"(The game server of Rollmarch, for this machine.

  --port N            of the main server; 0, the default, takes a free one
  --friends-port N    of the server for friends' rooms, likewise
  --home FOLDER       keeps the accounts there
  --data FOLDER       the game's tables, else package/data; the settings stand beside them, in config
  --speed N           lets the clock run N times as fast
  --day YYYY-MM-DD    begins the calendar on that day; "YYYY-MM-DD HH:MM" also says when
  --store FOLDER      where the players' folders are, with the store's books in them
  --newest N          tells players of older versions that there is this one
  --patience N        seconds that a quick match waits for people before robots join it; 5
  --absence N         seconds that a player may stay away from a match; 120
  --seed N            makes the luck repeat itself
  --with-parent       ends when its standard input closes
  --help
)";

using Options = std::map<std::string, std::string>;

// Ends the program when the command line is wrong or asks for help.
Options readOptions(int count, char** words)
{
    // The defaults are also the list of known names: an option with a value must stand here, or
    // readOptions refuses it.
    Options options = {{"--port", "0"}, {"--friends-port", "0"}, {"--home", ""}, {"--data", "package/data"},
        {"--speed", "1"}, {"--day", ""}, {"--store", ""}, {"--newest", "0"}, {"--patience", "5"},
        {"--absence", "120"}, {"--seed", std::to_string(std::random_device()())}};
    for (int i = 1; i < count; ++i) {
        std::string name = words[i];
        if (name == "--help") {
            std::cout << usage;
            std::exit(0);
        }
        if (name == "--with-parent") {
            options[name] = "yes";
        } else if (options.contains(name) && i + 1 < count) {
            // Takes the next word as the value, whatever it looks like. A name that ends the line
            // has none and leads to the usage text.
            options[name] = words[++i];
        } else {
            std::cerr << usage;
            std::exit(2);
        }
    }
    return options;
}

// Days pass as fast as everything else.
void setCalendar(const std::string& firstDay, double speed)
{
    using namespace std::chrono;
    const int64_t first = firstDay.empty() ? calendar::now() : calendar::read(firstDay);
    calendar::follow([first, speed, start = system_clock::now()] {
        // With speed 60, a real minute adds 3600 to the first moment.
        return first + int64_t(duration<double>(system_clock::now() - start).count() * speed);
    });
}

// Until the program ends: two servers would wipe out what the other one saves.
void lock(const std::filesystem::path& home)
{
    if (home.empty())
        return;
    std::filesystem::create_directories(home);
    // The descriptor is left open on purpose, because closing it would give up the lock. The
    // system does that when the process ends, even after a crash, so a lock file left behind
    // blocks nobody.
    const int file = open((home / "lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    if (file < 0)
        throw std::system_error(errno, std::generic_category(), home / "lock");
    if (flock(file, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK)
        throw std::runtime_error("another server keeps its accounts in " + home.string());
}

volatile bool ended = false;
SocketServer* running = nullptr;

void end(int)
{
    // Set before the wake-up, so that the woken loop finds it true.
    ended = true;
    if (running)
        running->wake();
}

void endWithParent()
{
    // The thread blocks in read() until the input closes or fails, then sends SIGTERM, so this end
    // takes the same way as one from outside. It is detached because nothing could join it while
    // it waits.
    std::thread([] {
        char ignored[64];
        while (read(STDIN_FILENO, ignored, sizeof ignored) > 0) { }
        kill(getpid(), SIGTERM);
    }).detach();
}

} // namespace

int main(int count, char** words)
{
    Options options = readOptions(count, words);
    umask(077); // the accounts' keys are nobody else's business
    try {
        const double speed = std::stod(options["--speed"]);
        setCalendar(options["--day"], speed);
        // Comes before GameServer gets the folder, so a second server fails here first.
        lock(options["--home"]);
        GameServer server{
            Tables(options["--data"]), options["--home"], unsigned(std::stoul(options["--seed"]))};
        server.store.folder = options["--store"];
        server.newestVersion = std::stoi(options["--newest"]);
        server.world.patience = std::stod(options["--patience"]);
        server.world.absence = std::stod(options["--absence"]);
        SocketServer sockets(
            server, std::stoi(options["--port"]), std::stoi(options["--friends-port"]), speed);
        running = &sockets;
        std::signal(SIGTERM, end);
        std::signal(SIGINT, end);
        // signal() returns the former handler. If that was SIG_IGN, as under nohup, it is put
        // back.
        if (std::signal(SIGHUP, end) == SIG_IGN)
            std::signal(SIGHUP, SIG_IGN); // it was started to stay
        if (options.contains("--with-parent"))
            endWithParent();
        // With port 0 only the sockets know which ports they got. endl flushes, so a parent
        // reading through a pipe sees the addresses at once.
        std::cout << "main ws://127.0.0.1:" << sockets.mainPort()
                  << "\nfriends ws://127.0.0.1:" << sockets.friendsPort() << std::endl;
        sockets.run(ended);
        std::signal(SIGTERM, SIG_IGN);
        // Cleared before sockets is destroyed at the end of the block; a late SIGINT then finds
        // null and wakes nothing.
        running = nullptr;
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}
