/*
 * Finds layouts and styles by name, caches them and has them built. `read` and `build` parse at
 * first use and hand the result to a fresh `NodeBuilder`, which comes back here for registered
 * classes and embedded layouts. Problems met on the way go through `reportLayoutProblem`, which
 * drops repeats.
 */
#include "layout/LayoutReader.h"

#include "base/Log.h"
#include "layout/BlueprintReader.h"
#include "layout/NodeBuilder.h"
#include "layout/NodeClasses.h"
#include "layout/Styles.h"
#include "stage/Stage.h"

#include <set>

namespace engine {

namespace {

template <class T> using ByName = std::map<std::string, T, std::less<>>;

// Classes register themselves during static initialisation, in any link order.
ByName<layout::Create>& classes()
{
    static ByName<layout::Create> classes;
    return classes;
}

ByName<std::shared_ptr<const LayoutFile>> s_files; // empty entries: missing or broken, reported once
ByName<std::shared_ptr<const LayoutFile>> s_parts;
std::set<std::string> s_reported;
std::function<void(const std::string&)> s_problemSink;

std::shared_ptr<const LayoutFile> findFile(std::string_view name)
{
    if (const auto known = s_files.find(name); known != s_files.end())
        return known->second;
    // "shop" becomes "ui/ccb/shop.ccbi"; a name that already ends in .ccbi gets no second ending.
    const bool complete = name.ends_with(".ccbi");
    std::shared_ptr<const LayoutFile> file =
        readLayoutFile("ui/ccb/" + std::string(name) + (complete ? "" : ".ccbi"));
    // An empty result is kept too, so a broken file is not read again until `forgetFiles`.
    return s_files.emplace(name, std::move(file)).first->second;
}

std::shared_ptr<const LayoutFile> findPart(std::string_view style)
{
    if (const auto known = s_parts.find(style); known != s_parts.end())
        return known->second;
    std::shared_ptr<const LayoutFile> part = readPartStyle(style);
    return s_parts.emplace(style, std::move(part)).first->second;
}

} // namespace

const layout::Create* findNodeClass(std::string_view name)
{
    const auto found = classes().find(name);
    return found == classes().end() ? nullptr : &found->second;
}

void reportLayoutProblem(const std::string& file, int line, const std::string& message)
{
    const std::string problem = file + ":" + std::to_string(line) + ": " + message;
    if (!s_reported.insert(problem).second)
        return;
    if (s_problemSink)
        s_problemSink(problem);
    else
        log("%s", problem.c_str());
}

namespace layout {

void registerClass(std::string_view name, Create create) { classes().emplace(name, std::move(create)); }

RefPtr<Node> read(std::string_view name, Size parent, RefPtr<Node> root)
{
    const auto file = findFile(name);
    if (!file)
        return {};
    // A zero size means that no parent was given; relative sizes then refer to the stage.
    return NodeBuilder(file).build(parent == Size{} ? Stage::get().designSize() : parent, std::move(root));
}

RefPtr<Node> build(std::string_view style, Size size)
{
    const auto part = findPart(style);
    return part ? NodeBuilder(part).build(Stage::get().designSize(), {}, size) : RefPtr<Node>();
}

void setProblemSink(std::function<void(const std::string&)> sink)
{
    s_problemSink = std::move(sink);
    // The new sink hears again of problems that were reported before, should they recur.
    s_reported.clear();
}

void forgetFiles()
{
    // Timelines of nodes already built share ownership of their file, so clearing the maps does
    // not free it under them.
    s_files.clear();
    s_parts.clear();
    s_reported.clear();
    Styles::forget();
}

} // namespace layout

} // namespace engine
