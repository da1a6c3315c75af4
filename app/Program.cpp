#include "Program.h"

#include "Game.h"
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
#include <filesystem>
#include <iostream>
#include <memory>
#include <optional>
#include <stdlib.h>
#include <thread>
#include <unistd.h>

using namespace engine;
namespace fs = std::filesystem;

namespace {

using SdlPath = std::unique_ptr<char, void (*)(void*)>;

// "" when there is none.
std::string playersFolder()
{
    const SdlPath path(SDL_GetPrefPath("Rollmarch", "Rollmarch"), SDL_free);
    return path ? path.get() : "";
}

std::string newFolder()
{
    std::string name = fs::temp_directory_path() / "rollmarch-XXXXXX";
    return mkdtemp(name.data()) ? name : "";
}

// Where the player's things are: the folder given; for a script an empty one of its own, or a copy of
// `start`.
class Home {
public:
    Home(const Options& options, const std::string& start)
        : m_folder(options.home)
    {
        if (m_folder.empty() && !options.script.empty())
            m_folder = m_temporary = newFolder();
        else if (m_folder.empty())
            m_folder = playersFolder();
        if (!files::createFolder(m_folder) || access(m_folder.c_str(), W_OK) != 0)
            throw std::invalid_argument("the player's things can't be kept in \"" + m_folder.string()
                + "\"; --home names another folder");
        if (start.empty())
            return;
        if (!fs::is_directory(start))
            throw std::invalid_argument(start + ": there is no such home to start from");
        if (!fs::is_empty(m_folder))
            throw std::invalid_argument(
                m_folder.string() + " is not empty, and the script brings a home of its own");
        fs::copy(start, m_folder, fs::copy_options::recursive);
    }
    Home(const Home&) = delete;
    ~Home()
    {
        std::error_code ignored;
        if (!m_temporary.empty())
            fs::remove_all(m_temporary, ignored);
    }

    std::string folder() const { return m_folder; }

private:
    fs::path m_folder;
    fs::path m_temporary;
};

// Off screen time is what the stage has stepped, so that a whole game takes moments; unless a server plays
// too.
void keepOwnTime()
{
    clock::setSource([start = clock::now()] { return start + std::int64_t(Stage::get().time() * 1000); });
}

// The faster the time, the longer the steps, so that the program keeps up.
std::function<void()> pacedFrame(float speed)
{
    const float frame = Stage::frame * std::clamp(speed / 5, 1.f, 4.f);
    return [speed, frame, next = std::chrono::steady_clock::now()]() mutable {
        next += std::chrono::duration_cast<std::chrono::nanoseconds>(
            std::chrono::duration<double>(frame / speed));
        std::this_thread::sleep_until(next);
        Stage::get().step(frame);
    };
}

// The server that this run brings along: none for a script, none when another one was named.
std::unique_ptr<ServerProcess> startServer(Options& options)
{
    if (options.config.contains("SocketURL"))
        return {};
    std::string& address = options.config["SocketURL"]; // empty: the game plays without one
    if (!options.script.empty())
        return {};
    const std::string programs = SdlPath(SDL_GetBasePath(), SDL_free).get();
    try {
        auto server = std::make_unique<ServerProcess>(programs + "rollmarch-server",
            files::writableFolder() + "server", files::packageFolder() + "data", options.speed.value_or(1));
        address = options.config["SocketURL_test"] = server->mainUrl();
        options.config["SocketURL_friend"] = options.config["SocketURL_friend_test"] = server->friendsUrl();
        return server;
    } catch (const std::runtime_error& fault) {
        std::cerr << fault.what() << ": the game goes on without it\n";
        return {};
    }
}

int play(const Options& options, const std::optional<Script>& script, const std::function<void()>& frame)
{
    Driver driver;
    if (!options.headless) {
        Window window(options.speed.value_or(1));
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

void usePackage(const std::string& folder)
{
    files::setPackageFolder(folder);
    fonts::addFolder(folder + "Resources/Fonts");
    fonts::setFamily("", "Baloo 2, Baloo Bhai 2, Baloo Thambi 2, Noto Sans"); // one face in all scripts
    frames::setPackageScale(PACKAGE_SCALE);
}

int runProgram(Options options, const std::function<void()>& frame)
{
    std::optional<Script> script;
    if (!options.script.empty()) {
        script = Script::load(options.script);
        options.config.merge(script->config);
    }
    const std::string folder = SdlPath(SDL_GetBasePath(), SDL_free).get();
    java::startMachine(folder + "java"); // first: it comes up beside everything else
    Home home(options, script ? script->home : "");
    usePackage(folder + "package/");
    files::setWritableFolder(home.folder());
    if (options.seed)
        random::seed(*options.seed);
    const auto server = startServer(options);
    if (options.headless && !options.speed && !frame && !options.config["SocketURL"].empty())
        options.speed = 1; // the server has a clock of its own
    if (options.headless && !options.speed)
        keepOwnTime();
    if (!options.headless)
        options.size = Window::fitToDisplay(options.size);
    if (!Stage::get().open({.frame = options.size, .visible = !options.headless}))
        throw std::runtime_error("it can't open a window; --headless plays without one");
    if (!options.headless)
        sound::openDevice();

    game::launch(options);
    int status = play(options, script, frame);
    Stage::get().close();
    return status;
}
