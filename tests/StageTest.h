#pragma once

#include "TemporaryFolder.h"
#include "stage/Stage.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <string>
#include <string_view>

namespace engine {

// The engine off screen, as a player meets it on the first start: an empty writable folder, a running scene,
// a clock that moves only with the stage, and the same dice each time. Complains when an object outlives it.
class StageTest : public testing::Test {
protected:
    StageTest();
    ~StageTest() override;
    void TearDown() override; // closes the stage while the test's own members still live

    Scene& scene() const { return *Stage::get().scene(); }
    template <class T = Node> T* add(RefPtr<T> node, int z = 0) // to the running scene
    {
        scene().addChild(node, z);
        return node.get();
    }

    void frames(int count = 1);
    void step(float seconds) { frames(int(std::lround(seconds / Stage::frame))); }

    // As a finger would: down, one frame, up, one frame. By name: in the middle of the topmost shown node.
    void tap(Vec2 point);
    void tap(std::string_view name);
    void drag(Vec2 from, Vec2 to, int frames = 10);

    // The topmost shown node of that layout name; none (and a failure) when there is none of that class.
    template <class T = Node> T* find(std::string_view name) const
    {
        auto* node = dynamic_cast<T*>(Stage::get().findShown(name));
        EXPECT_TRUE(node) << "nothing shown is called " << name;
        return node;
    }

    // What the player sees, for the eye: below the folder "pictures" beside the tests.
    void capture(const std::string& fileName);

    const std::string& writableFolder() const { return m_folder; }
    // For tests of what lives as long as the process.
    void allowSurvivors() { m_countsObjects = false; }

private:
    const TemporaryFolder m_temporary;
    const std::string m_folder = m_temporary.path.string() + "/";
    long m_aliveBefore;
    bool m_countsObjects = true;
};

} // namespace engine
