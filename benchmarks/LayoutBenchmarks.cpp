/*
 * Compares reading the package's largest layout with only parsing the same JSON. LabelessLayouts
 * writes a copy of each layout without its labels into a temporary folder, puts that folder first
 * in the search paths and remembers the largest copy. readLayout reads that one by name through
 * the layout reader, parseJson takes its text from memory. Both need the LabelessLayouts object to
 * live as long as they measure.
 */
#include "Comparison.h"

#include "TemporaryFolder.h"
#include "files/Files.h"
#include "files/Json.h"
#include "layout/LayoutReader.h"
#include "stage/Stage.h"

#include <filesystem>

using namespace engine;
namespace fs = std::filesystem;

namespace {

// Takes what makes texts out of a branch: their letters would be measured, not the reader.
void leaveOutLabels(rapidjson::Value& node)
{
    node.RemoveMember("title");
    if (const auto found = node.FindMember("children"); found != node.MemberEnd()) {
        auto& children = found->value;
        // Only the branch that keeps a child moves on: Erase already returns the one after it. A
        // child with a label goes with all that is below it.
        for (auto child = children.Begin(); child != children.End();)
            if (child->HasMember("label"))
                child = children.Erase(child);
            else
                leaveOutLabels(*child++);
    }
}

// The package's layouts without their labels, in a folder that wins over the package.
class LabelessLayouts {
public:
    LabelessLayouts()
    {
        files::setPackageFolder(PACKAGE_FOLDER);
        const std::string own = m_folder.path / "Resources/ui/ccb/";
        const std::string all = files::packageFolder() + "Resources/ui/ccb/";
        for (const auto& file : fs::recursive_directory_iterator(all)) {
            rapidjson::Document layout;
            // The extension is tested first, so other files are not even read. A layout that does
            // not parse is left out.
            if (file.path().extension() != ".ccbi"
                || !json::parse(layout, files::readText(file.path().string())))
                continue;
            leaveOutLabels(layout);
            const std::string text = json::write(layout);
            // Relative to the layouts' folder, so the copy has the same subfolder and name and is
            // found in place of the original.
            const std::string name = file.path().lexically_relative(all).string();
            files::write(own + name, text);
            // Sizes are compared after the labels are gone; of two equal ones the first found
            // stays.
            if (text.size() > largest.size()) {
                largest = text;
                largestName = name;
            }
        }
        files::setSearchPaths({m_folder.path / "Resources", "Resources"});
    }

    std::string largest;
    std::string largestName;

private:
    TemporaryFolder m_folder;
};

void readLayout(benchmark::State& state)
{
    Stage::get().open({.visible = false});
    const LabelessLayouts layouts;
    layout::forgetFiles();
    layout::setProblemSink([](const std::string&) {});
    // Parses it, and keeps its pictures loaded.
    const auto first = layout::read(layouts.largestName, {}, Layer::create());
    for (auto _ : state)
        measure(
            state, [&] { benchmark::DoNotOptimize(layout::read(layouts.largestName, {}, Layer::create())); });
    state.SetLabel(layouts.largestName);
    Stage::get().close();
}

void parseJson(benchmark::State& state)
{
    const LabelessLayouts layouts;
    for (auto _ : state)
        measure(state, [&] {
            rapidjson::Document document;
            document.Parse(layouts.largest.data(), layouts.largest.size());
            // Using the result keeps the compiler from dropping the parse. The document is also
            // destroyed within the measured time.
            benchmark::DoNotOptimize(document.MemberCount());
        });
}

const Comparison reading("reading the largest layout / parsing its JSON", 8, readLayout, parseJson);

} // namespace
