/*
 * Measures whole games played by the rules and services without screens, against 3 ms for each.
 * playAll opens the game once, then plays a round of games in each iteration, going through the
 * kinds in turn. play() starts one game, lets QuietTable carry it on until it is over, and clears
 * the service for the next. A game that gets stuck makes the benchmark fail.
 */
#include "Comparison.h"

#include "Data/Messages.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "Service/Game/GameService.h"
#include "Service/Game/QuietTable.h"
#include "TemporaryFolder.h"
#include "base/Random.h"
#include "files/Files.h"
#include "stage/Stage.h"

using namespace engine;

// Whole games of the rules and services alone. Nothing of a screen is linked: a service that calls one does
// not get into this program.
namespace {

struct Kind {
    EM_GAME_TYPE type;
    EM_GAME_MODE mode;
    int players;
    // Kinds that name no rules are played as Classic.
    EM_PLAY_MODE rules = Classic;
};

constexpr Kind ludoForFour{Ludo, AgainstComputer, 4};
constexpr std::array allKinds{ludoForFour, Kind{Ludo, AgainstComputer, 2},
    Kind{Ludo, AgainstComputer, 3, Quick}, Kind{Ludo, PassAndPlay, 2, Quick},
    Kind{Ludo, PassAndPlay, 4, Quick}, Kind{Ludo, PassAndPlay, 5}, Kind{Ludo, PassAndPlay, 6, Quick},
    Kind{Ludo, PassAndPlay, 6}, Kind{SnakesAndLadders, AgainstComputer, 2},
    Kind{SnakesAndLadders, PassAndPlay, 4}};

void openGame()
{
    static const TemporaryFolder player;
    files::setPackageFolder(PACKAGE_FOLDER);
    files::setWritableFolder(player.path);
    files::setSearchPaths({"Resources"});
    // Seeded once for each run of the benchmark; its iterations go on with the sequence.
    random::seed(1);
    Stage::get().open({.visible = false});
    Stage::get().replace(Scene::create());
    FileDataManager::getInstance()->initAllData();
    QuietTable::lay();
}

bool play(const Kind& kind)
{
    GameService& game = *GameService::getInstance();
    game.choose(kind.type, kind.mode, kind.rules);
    post(messages::gameStart,
        {{0, 1, 2, 3, 4, 5}, {"Asha", "Bela", "Chandra", "Dev", "Esha", "Farid"}, kind.players});
    // Also stops when goOn has nothing more to do, so a stuck game cannot hang the loop.
    while (!game.getIsEnd() && QuietTable::goOn()) { }
    // Asked before gameDestroy clears the game.
    const bool isOver = game.getIsEnd();
    game.gameDestroy(RestartInPlace);
    return isOver;
}

template <std::size_t count>
void playAll(benchmark::State& state, const std::array<Kind, count>& kinds, int games)
{
    openGame();
    for (auto _ : state) {
        bool areOver = true;
        measure(state, [&] {
            for (int i = 0; i < games; ++i)
                areOver &= play(kinds[std::size_t(i) % count]);
        });
        if (!areOver)
            return state.SkipWithError("a game does not end");
    }
}

template <int milliseconds> void atMost(benchmark::State& state)
{
    for (auto _ : state)
        state.SetIterationTime(milliseconds / 1000.0);
}

const Comparison ludo(
    "a hundred Ludo games for four, against 3 ms each", 1,
    [](auto& state) { playAll(state, std::array{ludoForFour}, 100); }, atMost<300>);
// The ten kinds take turns, so each is played 100 times; 1000 games at 3 ms make the 3000 ms.
const Comparison all(
    "a thousand games of all kinds, against 3 ms each", 1,
    [](auto& state) { playAll(state, allKinds, 1000); }, atMost<3000>);

} // namespace

int main(int argc, char** argv) { return runComparisons(argc, argv); }
