/*
 * Takes the program from its options to its exit status. runProgram() merges in the script's
 * settings, takes the player's home, brings up a server where one is wanted, sets the clock and
 * opens the stage; then it launches the game and leaves the frames to play(). The steps build on
 * each other through options: startServer() fills in addresses there, and the speed has to be
 * settled before setClock() reads it.
 */
#include "Program.h"

#include "Game.h"
#include "Home.h"
#include "ServerProcess.h"
#include "Window.h"
#include "base/Clock.h"
#include "base/Random.h"
#include "draw/Frame.h"
#include "files/Files.h"
#include "java/JavaBridge.h"
#include "script/Script.h"
#include "sound/Sound.h"
#include "stage/Stage.h"
#include "text/Fonts.h"

#include <SDL.h>
#include <algorithm>
#include <chrono>
#include <iostream>
#include <memory>
#include <optional>
#include <sys/stat.h>
#include <thread>

using namespace engine;

namespace {

// SDL's path ends with a separator, so callers append names directly. SDL allocated it, hence
// SDL_free.
std::string programFolder()
{
    const std::unique_ptr<char, void (*)(void*)> path(SDL_GetBasePath(), SDL_free);
    return path.get();
}

// Time is what the stage has stepped where that is faster than the system's clock: off screen, so that a
// whole game takes moments.
void setClock(const Options& options)
{
    using namespace std::chrono;
    if (options.day)
        clock::setSource([ahead = seconds(options.day->secondsAhead)] {
            return duration_cast<milliseconds>(system_clock::now().time_since_epoch() + ahead).count();
        });
    // Without --speed a headless run counts as 0 and so takes the stage's time, while a window
    // counts as 1 and keeps the running clock. start is read through the source set above, so a
    // day from --day is kept here too.
    if (options.speed.value_or(options.headless ? 0 : 1) != 1)
        clock::setSource([start = clock::now()] { return start + std::int64_t(Stage::get().time() * 1000); });
}

// The faster the time, the longer the steps, so that the program keeps up.
std::function<void()> pacedFrame(float speed)
{
    // Up to speed 5 a step is one Stage::frame, at 10 it is two, and from 20 on it stays at four.
    const float frame = Stage::frame * std::clamp(speed / 5, 1.f, 4.f);
    return [speed, frame, next = std::chrono::steady_clock::now()]() mutable {
        using namespace std::chrono;
        const auto seconds = [](double count) {
            return duration_cast<steady_clock::duration>(duration<double>(count));
        };
        // Counts from when the last frame was due, so small delays are made up for. After a long
        // halt the second value wins, and the time beyond mostBehind is dropped instead of played
        // in a rush.
        next = std::max(next + seconds(frame / speed), steady_clock::now() - seconds(Window::mostBehind));
        std::this_thread::sleep_until(next);
        Stage::get().step(frame);
    };
}

// The server that this run brings along: none for a script, none when another one was named.
std::unique_ptr<ServerProcess> startServer(Options& options, const Home& home)
{
    // Asks for the key, not its value: an empty SocketURL also means that no server is started.
    if (options.config.contains("SocketURL"))
        return {};
    std::vector<std::string> more{"--store", home.sharedFolder()};
    if (options.day)
        more.insert(more.end(), {"--day", options.day->text});
    // The reference stays good while more keys are added below, as std::map doesn't move its
    // entries.
    std::string& address = options.config["SocketURL"]; // empty: the game plays without one
    if (!options.script.empty())
        return {};
    try {
        auto server = std::make_unique<ServerProcess>(programFolder() + "rollmarch-server",
            home.serverFolder(), files::packageFolder() + "data", options.speed.value_or(1), more);
        if (options.day && server->isOthers())
            std::cerr
                << "It joins the other one's server and the day there: --day counts when no game is open.\n";
        // Assigned only once the server stands; if its constructor throws, the address is still
        // empty and the game plays without one.
        address = options.config["SocketURL_test"] = server->mainUrl();
        options.config["SocketURL_friend"] = options.config["SocketURL_friend_test"] = server->friendsUrl();
        return server;
    } catch (const std::runtime_error& fault) {
        std::cerr << fault.what() << ": the game goes on without it\n";
        return {};
    }
}

// A window makes its own frames. Off screen the caller's frame comes first, then one paced by
// --speed; with neither, the Driver keeps what it has. The status is 1 only when a script's run()
// answers false.
int play(const Options& options, const std::optional<Script>& script, const std::function<void()>& frame,
    int player)
{
    Driver driver;
    if (!options.headless) {
        Window window(options.speed.value_or(1), player);
        // The function returns nothing, so it has to throw to tell the script that the window is
        // gone.
        driver.frame = [&] {
            window.frame();
            if (window.isClosed())
                throw Driver::Failure("the window was closed");
        };
        if (script)
            return script->run(driver) ? 0 : 1;
        window.run();
        return 0;
    }
    if (frame)
        driver.frame = frame;
    else if (options.speed)
        driver.frame = pacedFrame(*options.speed);
    return !script || script->run(driver) ? 0 : 1;
}

} // namespace

// folder must end with a separator, as names are appended to it directly.
void usePackage(const std::string& folder)
{
    files::setPackageFolder(folder);
    fonts::addFolder(folder + "Resources/Fonts");
    fonts::setFamily("", "Baloo 2, Baloo Bhai 2, Baloo Thambi 2, Noto Sans"); // one face in all scripts
    frames::setPackageScale(PACKAGE_SCALE);
}

int runProgram(Options options, const std::function<void()>& frame)
{
    // Must come before Home creates any folder. The server process inherits it as well.
    umask(077); // what the player's folder holds opens the account
    std::optional<Script> script;
    if (!options.script.empty()) {
        script = Script::load(options.script);
        // merge() adds only keys that are not there yet, so --config wins over the script.
        options.config.merge(script->config);
    }
    const std::string folder = programFolder();
    java::startMachine(folder + "java"); // first: it comes up beside everything else
    // Declared before server and so destroyed after it: our hold on the server ends while the home
    // is still locked.
    const Home home(
        options.home, bool(script), script && !script->home.empty() ? folder + "homes/" + script->home : "");
    usePackage(folder + "package/");
    files::setWritableFolder(home.folder());
    if (options.seed)
        random::seed(*options.seed);
    const auto server = startServer(options, home);
    // Off screen, time would otherwise run as fast as it can, away from the server's. This needs
    // the address from startServer() and must precede setClock().
    if (options.headless && !options.speed && !frame && !options.config["SocketURL"].empty())
        options.speed = 1; // the server has a clock of its own
    setClock(options);
    if (options.headless)
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"); // nobody asks there whether the program shall end
    const bool isOpen = options.headless
        ? Stage::get().open({.frame = options.size.value_or(Stage::View{}.frame), .visible = false})
        : Window::open(options.size, home.player());
    if (!isOpen)
        throw std::runtime_error("it can't open a window; --headless plays without one");
    if (!options.headless)
        sound::openDevice();

    game::launch(options);
    const int status = play(options, script, frame, home.player());
    game::end();
    Stage::get().close();
    return status;
}
