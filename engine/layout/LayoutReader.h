#pragma once

#include "controls/Control.h"
#include "layout/Timelines.h"
#include "stage/Node.h"

#include <functional>
#include <map>
#include <string>
#include <string_view>

namespace engine {

// A node of a class that a layout names, and that wants to know when all its children have been read.
class LoadedListener {
public:
    virtual ~LoadedListener() = default;
    virtual void layoutLoaded() { }
};

// What the root of a layout file answers while the file is read. Layout base classes derive from it beside
// Node. `layoutLoaded` comes after all members are bound and the timelines are kept.
class LayoutOwner : public LoadedListener {
public:
    // Offered every member name of its own file, an embedded layout's root too. False: it is unknown.
    virtual bool bindMember(std::string_view name, Node* node) = 0;
    // A button's handler, or empty.
    virtual Control::Handler findHandler(std::string_view name) = 0;
    // What a timeline calls at a time, or empty.
    virtual std::function<void()> findCall(std::string_view name) { return {}; }
    // The file's timelines, kept by the root; called before `layoutLoaded`.
    virtual void keepTimelines(RefPtr<Timelines> timelines) = 0;
};

namespace layout {
using Create = std::function<RefPtr<Node>()>;

// Which C++ class a layout's "class" stands for; the first under a name stays.
void registerClass(std::string_view name, Create create);

// Reads "ui/ccb/NAME.ccbi" and builds its nodes; empty when the file is missing or broken. Each file is
// parsed once. Sizes may be relative to `parent`, at first the stage. A given root replaces the file's.
RefPtr<Node> read(std::string_view name, Size parent = {}, RefPtr<Node> root = {});

// Builds one part or button of styles.json, for rows and panels made in code; empty when there is none.
// A size takes the place of the style's own.
RefPtr<Node> build(std::string_view style, Size size = {});

// Collects what is wrong with layouts while a test opens them: file, line, message.
void setProblemSink(std::function<void(const std::string& problem)> sink);
void forgetFiles(); // parse again: for the test that mends them, and the gallery
} // namespace layout

} // namespace engine
