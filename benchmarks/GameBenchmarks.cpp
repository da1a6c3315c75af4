/*
 * Measures the game with its screens: the processor time of stepping it, and the time of drawing
 * its frames. openGame prepares the same player and the same random numbers before each case;
 * LudoGame adds a table on top of it and plays by itself. The stepping cases are held against
 * atMost, which reports a fixed time, and the drawing cases against one picture that fills the
 * window. Preparation stays outside measure, so only steps or frames count.
 */
#include "Comparison.h"

#include "Data/Messages.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "Service/Game/GameService.h"
#include "Service/Game/Screens.h"
#include "TemporaryFolder.h"
#include "base/Random.h"
#include "draw/Frame.h"
#include "draw/Renderer.h"
#include "draw/Sprite.h"
#include "files/Files.h"
#include "script/Player.h"
#include "stage/Stage.h"

#include <GLES2/gl2.h>
#include <algorithm>
#include <filesystem>

using namespace engine;

namespace {

constexpr int framesASecond = 60;

// Drawn last of all.
class CallCounter : public Node {
public:
    void draw(Renderer& renderer, const Transform&, float) override
    {
        // Relies on being drawn after all else: only then does the renderer's count cover the
        // whole picture. The node itself draws nothing.
        most = std::max(most, renderer.drawCalls());
    }
    int most = 0;
};

// The game of somebody who has played for long, off the screen: heads shine, and nobody is asked for a
// language.
void openGame()
{
    static const TemporaryFolder player;
    // Copies the player's files again at each call, over whatever the last game wrote into the
    // folder that all calls share.
    std::filesystem::copy(HOMES_FOLDER "/veteran", player.path,
        std::filesystem::copy_options::recursive | std::filesystem::copy_options::overwrite_existing);
    GMConfigData::setDataForKey("isDebugGuide", "1"); // nobody explains the game
    files::setPackageFolder(PACKAGE_FOLDER);
    frames::setPackageScale(1);
    files::setWritableFolder(player.path);
    files::setSearchPaths({"Resources/small", "Resources"}); // as the program does for such a window
    random::seed(1);
    Stage::get().open({.visible = false});
    // Comes last, once the folders and search paths above are set.
    FileDataManager::getInstance()->initAllData();
}

// A table with three computer players, off the screen; the driver touches for the user.
class LudoGame {
public:
    LudoGame()
    {
        openGame();
        game.choose(Ludo, AgainstComputer);
        post(messages::gameStart, {{0, 1, 2, 3}, {"You", "Computer 1", "Computer 2", "Computer 3"}, 4});
        Stage::get().step();
    }
    // The game service is one for the whole process, so the table is cleared before the next
    // LudoGame takes it.
    ~LudoGame() { game.gameDestroy(RestartInPlace); }

    // Ends early when the game is over, so fewer than `frames` steps may be made.
    void play(int frames)
    {
        for (int i = 0; i < frames && !game.getIsEnd(); ++i) {
            playTurn();
            Stage::get().step();
        }
    }

    bool isOver() const { return game.getIsEnd(); }

    // Of the fullest picture in a minute.
    int drawCalls()
    {
        const auto counter = makeRef<CallCounter>();
        Stage::get().scene()->addChild(counter, 1'000'000);
        // 30 pictures with 2 * 60 steps before each make 3600 steps, the minute at 60 frames a
        // second.
        for (int picture = 0; picture < 30; ++picture) {
            play(2 * framesASecond);
            Stage::get().draw();
        }
        return counter->most;
    }

private:
    // Bound before the constructor's body, and so before openGame runs.
    GameService& game = *GameService::getInstance();
};

void wholeGame(benchmark::State& state)
{
    for (auto _ : state) {
        LudoGame game;
        // An hour of play, 216,000 frames, is only the upper bound; play returns as soon as the
        // game ends.
        measure(state, [&] { game.play(3600 * framesASecond); });
        // Without this a game cut off at the bound would count as a finished one.
        if (!game.isOver())
            return state.SkipWithError("the game does not end");
    }
}

void oneMinute(benchmark::State& state)
{
    for (auto _ : state) {
        LudoGame game;
        measure(state, [&] { game.play(60 * framesASecond); });
    }
    // Counted in a game of its own after the loop, so that drawing does not enter the measured
    // time.
    state.counters["draw calls"] = LudoGame().drawCalls();
}

void oneMinuteAtHome(benchmark::State& state)
{
    for (auto _ : state) {
        openGame();
        screens::home();
        measure(state, [&] {
            for (int i = 0; i < 60 * framesASecond; ++i)
                Stage::get().step();
        });
    }
}

void drawFrame()
{
    Stage::get().step();
    Stage::get().setShowStatistics(false); // as if something had changed
    Stage::get().draw();
    // Waits until GL has done its work; otherwise part of the drawing could fall outside the
    // measured time.
    glFinish();
}

// Without a graphics card all processors share the work.
void drawFrames(benchmark::State& state)
{
    for (int frame = 0; frame < framesASecond; ++frame) // pictures and letters are there
        drawFrame();
    for (auto _ : state)
        measure(state, drawFrame, CLOCK_PROCESS_CPUTIME_ID);
}

void drawHome(benchmark::State& state)
{
    openGame();
    screens::home();
    for (int frame = 0; frame < 3 * framesASecond; ++frame) // it stands
        Stage::get().step();
    drawFrames(state);
}

void drawSearch(benchmark::State& state)
{
    openGame();
    screens::search(2, 1, Ludo, OnlineMatch, 0);
    drawFrames(state);
}

// Once all have come who celebrate, until they leave. Then the next one begins.
void drawLevelUp(benchmark::State& state)
{
    constexpr int celebrating = 72, leaving = 155; // frames
    openGame();
    screens::home();
    // Starts at the end of a celebration, so the first iteration begins a new one.
    int frame = leaving;
    // Steps without drawing up to frame `next`, then draws a single frame there.
    const auto skipTo = [&](int next) {
        for (; frame < next; ++frame)
            Stage::get().step();
        drawFrame();
    };
    for (auto _ : state) {
        if (frame == leaving) {
            // Lets the last celebration go before the next one starts. None of this is measured.
            while (screens::levelUp.shown())
                Stage::get().step();
            frame = 0;
            screens::levelUp(7, 0);
            // Draws once at frame 155 / 5 = 31 and once at 72, before measuring. Frames 72 to 154
            // are then measured, 83 for each celebration.
            skipTo(leaving / 5);
            skipTo(celebrating);
        }
        measure(state, drawFrame, CLOCK_PROCESS_CPUTIME_ID);
        ++frame;
    }
}

void drawTable(benchmark::State& state)
{
    LudoGame game;
    game.play(3 * framesASecond);
    drawFrames(state);
}

void drawOnePicture(benchmark::State& state)
{
    openGame();
    Stage::get().replace(Scene::create());
    const auto picture = Sprite::create("ui/Main/HomeBG.jpg");
    const Size stage = Stage::get().designSize();
    // Each direction has its own factor, so the picture covers the stage exactly, whatever its
    // proportions.
    picture->setScale(stage.width / picture->size().width, stage.height / picture->size().height);
    picture->setPosition(stage.width / 2, stage.height / 2);
    Stage::get().scene()->addChild(picture);
    picture->every("flip", 0, [picture = picture.get(), isFlipped = false](float) mutable {
        picture->setFlippedX(isFlipped = !isFlipped); // all of it is drawn again
    });
    drawFrames(state);
}

// Stands in for the other side with a fixed time. With 500 and a limit of 1, a game of 0.4 s gives
// 0.4 / 0.5 = 0.8 and holds.
template <int milliseconds> void atMost(benchmark::State& state)
{
    for (auto _ : state)
        state.SetIterationTime(milliseconds / 1000.0);
    // With zero here, the difference that atMostMore checks is simply our own number of draw
    // calls.
    state.counters["draw calls"] = 0;
}

const Comparison game("a whole Ludo game for four, against half a second", 1, wholeGame, atMost<500>);
// 60 * 60 / 2 = 1800 ms for 3600 frames, which is half a millisecond for each.
const Comparison frames = Comparison("a minute at the table, against half a millisecond for each frame", 1,
    oneMinute, atMost<60 * framesASecond / 2>)
                              .atMostMore("draw calls", 60);

const Comparison home("a minute on the home screen, against half a millisecond for each frame", 1,
    oneMinuteAtHome, atMost<60 * framesASecond / 2>);

const Comparison homeFrame(
    "a drawn frame of the home screen / of one picture that fills the window", 0.6, drawHome, drawOnePicture);
const Comparison tableFrame(
    "a drawn frame of the table / of one picture that fills the window", 1.5, drawTable, drawOnePicture);

const Comparison searchFrame("a drawn frame of the search for players / of one picture that fills the window",
    2, drawSearch, drawOnePicture);
const Comparison levelUpFrame(
    "a drawn frame of a new level / of one picture that fills the window", 3, drawLevelUp, drawOnePicture);

} // namespace
