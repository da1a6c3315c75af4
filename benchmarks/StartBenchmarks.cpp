#include "Comparison.h"
#include "EmptyStage.h"

#include "stage/Stage.h"

#include <chrono>
#include <cstdio>
#include <filesystem>
#include <string>

using namespace engine;

namespace {
// Starts a program that ends after its first frame and tells its memory.
void start(benchmark::State& state, const std::string& command)
{
    for (auto _ : state) {
        const auto before = std::chrono::steady_clock::now();
        FILE* output = popen(("exec " + command).c_str(), "r");
        double memory = 0;
        const bool told = output && std::fscanf(output, "%lf", &memory) == 1;
        if (!output || pclose(output) != 0 || !told)
            return state.SkipWithError("it shows no frame");
        state.SetIterationTime(
            std::chrono::duration<double>(std::chrono::steady_clock::now() - before).count());
        state.counters["MB"] = memory;
    }
}

const Comparison empty = Comparison(
    "start to an empty stage / to an empty window", 2,
    [](auto& state) {
        start(state, std::filesystem::read_symlink("/proc/self/exe").string() + " " + emptyStage);
    },
    [](auto& state) {
        start(state, EMPTY_WINDOW);
    }).atMostMore("MB", 40);
} // namespace

bool showEmptyStage()
{
    Stage& stage = Stage::get();
    if (!stage.open({.visible = std::getenv("DISPLAY") != nullptr}))
        return false;
    stage.replace(Scene::create());
    stage.step();
    return stage.draw();
}
