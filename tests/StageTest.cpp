/*
 * Sets up and takes down the engine for one test per process. The constructor fixes all that could
 * differ between runs (folders, time zone, dice, clock) before it opens the stage, and runs a
 * first frame with an empty scene. Time then moves only through `frames`, on which taps and drags
 * are built too. Objects are counted before the stage opens and again in the destructor, when the
 * members of the derived test are already gone.
 */
#include "StageTest.h"

#include "base/Clock.h"
#include "base/Random.h"
#include "files/Files.h"

#include <cstdlib>
#include <filesystem>
#include <utility>

namespace engine {

namespace {
constexpr std::int64_t monday = 1'704'067'200'000; // 1 January 2024, 0:00 UTC
} // namespace

StageTest::StageTest()
    : m_aliveBefore(Ref::alive())
{
    static bool isFirst = true;
    if (!std::exchange(isFirst, false)) {
        const auto build = std::filesystem::path(PACKAGE_FOLDER).parent_path().string();
        ADD_FAILURE() << "A process runs one test: run several by ctest --test-dir " << build << " -R NAME";
        // `std::exit` runs no destructor of this object, so the folder has to be removed by hand.
        std::filesystem::remove_all(m_folder);
        std::exit(EXIT_FAILURE);
    }
    files::setPackageFolder(PACKAGE_FOLDER);
    files::setWritableFolder(m_folder);
    files::setSearchPaths({m_folder + "Resources", "Resources"});
    setenv("TZ", "UTC", 1); // where the first day begins at midnight
    tzset();
    random::seed(1);
    // Stage time is in seconds, the clock in milliseconds: after 2.5 seconds it shows `monday` +
    // 2500.
    clock::setSource([] { return monday + std::int64_t(Stage::get().time() * 1000); });
    EXPECT_TRUE(Stage::get().open({.visible = false}));
    Stage::get().replace(Scene::create());
    frames();
}

void StageTest::TearDown() { Stage::get().close(); }

StageTest::~StageTest()
{
    clock::setSource({});
    if (m_countsObjects) {
        EXPECT_EQ(Ref::alive(), m_aliveBefore) << "objects outlive the stage";
    }
}

void StageTest::frames(int count)
{
    for (int i = 0; i < count; ++i)
        Stage::get().step();
}

void StageTest::tap(Vec2 point)
{
    Stage::get().touchBegan(0, point);
    frames();
    Stage::get().touchEnded(0, point);
    frames();
}

void StageTest::tap(std::string_view name)
{
    // When nothing fits, `find` has noted the failure and no touch is made.
    if (const auto* node = find(name))
        tap(node->toStage({node->size().width / 2, node->size().height / 2}));
}

void StageTest::drag(Vec2 from, Vec2 to, int count)
{
    Stage::get().touchBegan(0, from);
    for (int i = 1; i <= count; ++i) {
        frames();
        // From 0 to 100 in 10 steps the finger is at 10, 20 and so on up to 100. It lifts right
        // after the last move, with no frame in between.
        Stage::get().touchMoved(0, from + (to - from) * (float(i) / float(count)));
    }
    Stage::get().touchEnded(0, to);
    frames();
}

void StageTest::capture(const std::string& fileName)
{
    files::createFolder("pictures");
    EXPECT_TRUE(Stage::get().capture("pictures/" + fileName));
}

} // namespace engine
