/*
 * Supplies the root and the fixture that the layout tests share. A test writes JSON into the
 * writable folder and reads it by name; the reader creates a TestRoot for the class of that name
 * and hands it members, handlers, calls and timelines. The root turns these into plain strings, in
 * the shared story while loading and in its own list for what happens later.
 */
#pragma once

#include "StageTest.h"

#include "files/Files.h"
#include "layout/LayoutReader.h"

namespace engine {

// The root of a layout that takes whatever its file offers, and remembers the order.
class TestRoot : public Layer, public LayoutOwner {
public:
    static RefPtr<TestRoot> create() { return createObject<TestRoot>(); }

    bool bindMember(std::string_view name, Node* node) override
    {
        story.push_back("member " + std::string(name));
        members[std::string(name)] = node;
        return true;
    }
    Control::Handler findHandler(std::string_view name) override
    {
        // The name is copied because the view need not outlive this call. The root is held by a
        // bare pointer, so the handler does not keep it alive.
        return [this, name = std::string(name)](Ref*, ControlEvent) { happen("handler " + name); };
    }
    std::function<void()> findCall(std::string_view name) override
    {
        return [this, name = std::string(name)] { happen("call " + name); };
    }
    void layoutLoaded() override { story.push_back("loaded " + name()); }
    void keepTimelines(RefPtr<Timelines> kept) override
    {
        timelines = std::move(kept);
        timelines->onEnd([this](const std::string& name) { happen("end " + name); });
    }

    void happen(const std::string& event)
    {
        // onEvent may drop the last other reference to this root, which would destroy the function
        // while it runs.
        RefPtr<TestRoot> self(this);
        happened.push_back(event);
        if (onEvent)
            onEvent(event);
    }

    std::map<std::string, Node*> members;
    RefPtr<Timelines> timelines;
    std::vector<std::string> happened;
    std::function<void(const std::string&)> onEvent;
    // Static, so it outlives the roots and must be cleared for each test.
    inline static std::vector<std::string> story; // of all roots
};

// Reads layouts that the test writes into the player's folder, and collects what is wrong with them.
class LayoutTest : public StageTest {
protected:
    LayoutTest()
    {
        layout::registerClass("TestRoot", [] { return TestRoot::create(); });
        layout::forgetFiles();
        layout::setProblemSink([this](const std::string& problem) { problems.push_back(problem); });
        TestRoot::story.clear();
    }
    // The sink writes into this fixture and must not outlive it.
    ~LayoutTest() override { layout::setProblemSink({}); }

    void write(const std::string& name, std::string_view json)
    {
        EXPECT_TRUE(files::write(writableFolder() + "Resources/ui/ccb/" + name, json));
    }
    template <class T = TestRoot> RefPtr<T> read(std::string_view name, Size parent = {})
    {
        // Gives null if reading fails or the root is not a T, so a layout without the class
        // TestRoot needs read<Node>.
        const auto root = layout::read(name, parent);
        return RefPtr<T>(dynamic_cast<T*>(root.get()));
    }
    template <class T = TestRoot> RefPtr<T> read(const std::string& name, std::string_view json)
    {
        write(name + ".ccbi", json);
        return read<T>(name);
    }

    std::vector<std::string> problems;
};

} // namespace engine
