/*
 * Measures how long a program takes from its start to its first frame, and how much memory it
 * needs. The sides run a command in a new process: this same program with one of the arguments in
 * Starts.h, or the empty window. In the new process main finds the argument in starts(), calls the
 * function there and prints the peak memory, which start() waits for and reads.
 */
#include "Comparison.h"
#include "Starts.h"
#include "TemporaryFolder.h"

#include "Game.h"
#include "Program.h"
#include "draw/Sprite.h"
#include "files/Files.h"
#include "java/JavaBridge.h"
#include "stage/Stage.h"

#include <chrono>
#include <cstdio>
#include <filesystem>
#include <string>

using namespace engine;

namespace {
// Starts a program that tells its memory with its first frame, and ends.
void start(benchmark::State& state, const std::string& command)
{
    for (auto _ : state) {
        const auto before = std::chrono::steady_clock::now();
        // `exec` lets the program take the shell's place, so no shell stays beside it.
        FILE* output = popen(("exec " + command).c_str(), "r");
        double memory = 0;
        const bool told = output && std::fscanf(output, "%lf", &memory) == 1;
        // Taken as soon as the number has arrived, so the program's end is not counted.
        const double seconds =
            std::chrono::duration<double>(std::chrono::steady_clock::now() - before).count();
        // pclose comes before `told` is looked at, so the child is waited for even when it said
        // nothing. A status other than 0 counts as no frame.
        if (!output || pclose(output) != 0 || !told)
            return state.SkipWithError("it shows no frame");
        state.SetIterationTime(seconds);
        state.counters["MB"] = memory;
        // The time once more as a counter: the main limit is a ratio, and atMostMore can bound the
        // difference in seconds.
        state.counters["s"] = seconds;
    }
}

Comparison::Side ourselves(const char* argument)
{
    // Keeps only the pointer, so the argument must outlive the benchmark; the constants in
    // Starts.h do.
    return [argument](benchmark::State& state) {
        // The link leads to the running program, wherever it was started from.
        start(state, std::filesystem::read_symlink("/proc/self/exe").string() + " " + argument);
    };
}

void emptyWindow(benchmark::State& state) { start(state, EMPTY_WINDOW); }

const Comparison empty =
    Comparison("start to an empty stage / to an empty window", 2, ourselves(emptyStage), emptyWindow)
        .atMostMore("MB", 40);

const Comparison withJava = Comparison("start to an empty stage with a Java machine / without", 2,
    ourselves(emptyStageAndJava), ourselves(emptyStage))
                                .atMostMore("s", 0.1);

const Comparison home("start to the home screen / to an empty window", 4, ourselves(homeScreen), emptyWindow);

const Comparison homeItself = Comparison(
    "start to the home screen / to one picture, with Java", 2, ourselves(homeScreen), ourselves(onePicture))
                                  .atMostMore("MB", 30);

// Without a display the stage is opened invisible, so the benchmark can run there too.
bool openStage() { return Stage::get().open({.visible = std::getenv("DISPLAY") != nullptr}); }

bool showStage(const char* picture = nullptr)
{
    if (!openStage())
        return false;
    Stage::get().replace(Scene::create());
    if (picture)
        Stage::get().scene()->addChild(Sprite::create(picture));
    Stage::get().step();
    // The answer of draw() becomes the exit status, so a start that draws nothing is an error.
    return Stage::get().draw();
}

bool showStageAndAskJava(const char* picture = nullptr)
{
    java::startMachine(JAVA_FOLDER);
    // A 0 from Java also counts as a failed start.
    return showStage(picture) && java::callInt("com/zelkor/service/JniService", "getLocalLanguage");
}

bool showOnePicture()
{
    usePackage(PACKAGE_FOLDER);
    return showStageAndAskJava("Resources/small/ui/Main/HomeBG.jpg");
}

bool showHomeScreen()
{
    static const TemporaryFolder player;
    java::startMachine(JAVA_FOLDER);
    usePackage(PACKAGE_FOLDER);
    files::setWritableFolder(player.path);
    if (!openStage())
        return false;
    Stage::get().replace(Scene::create());
    Stage::get().draw(); // off screen too the game starts in a window that is open
    game::launch({.config = {{"SocketURL", ""}}});
    Stage::get().step();
    return Stage::get().draw();
}
} // namespace

const std::map<std::string_view, std::function<bool()>>& starts()
{
    // The lambdas are needed where a function has a default argument, which a function pointer
    // does not carry.
    static const std::map<std::string_view, std::function<bool()>> all{
        {emptyStage, [] { return showStage(); }}, {emptyStageAndJava, [] { return showStageAndAskJava(); }},
        {onePicture, showOnePicture}, {homeScreen, showHomeScreen}};
    return all;
}
