/*
 * Gathers the files that ship, checks them, and copies them to the output folder. References
 * collects the names that the sources offer, and Checker looks up in it what each layout uses,
 * counting mistakes instead of stopping at the first. copyContents() leads through this: it maps
 * each place in the package to its source, has all sources checked, and touches the output only if
 * there was no mistake. A list of the copied files stays there, by which the next run finds what
 * to remove.
 */
#include "Contents.h"

#include "Folders.h"
#include "JsonFile.h"

#include <iostream>
#include <map>
#include <pugixml.hpp>
#include <set>
#include <sstream>

namespace fs = std::filesystem;
using rapidjson::Value;

namespace {

// Looks up the names that layouts use among the sources of the package.
class References {
public:
    References(const fs::path& package, const fs::path& art)
        : m_package(package)
        , m_art(art)
    {
        // A sheet is named after the folder that holds its drawings: sheets/Common/Coin.svg gives
        // the sheet "Common" and the frame "Coin.png".
        for (const auto& svg : filesBelow(art / "sheets", ".svg")) {
            m_sheets.insert(svg.parent_path().filename());
            m_frames.insert(svg.stem().string() + ".png");
        }
        for (const auto& sound : filesBelow(art / "sounds", ".txt"))
            m_sounds.insert(sound.stem());
        // A text file that can't be parsed throws from here, outside the Checker, and so ends the
        // run at once.
        for (const auto& path : filesBelow(package / "texts", ".json"))
            if (JsonFile file(path); file.root().IsObject())
                for (const auto& member : file.root().GetObject())
                    m_texts.insert(member.name.GetString());
    }

    // What is wrong with a member of a layout, or "".
    std::string check(std::string_view key, std::string_view name) const
    {
        // The members whose value is the name of a picture. The answers below end in a space, as
        // the caller puts the quoted name behind them.
        static const std::set<std::string_view> pictures{
            "sprite", "slice", "normal", "pressed", "chosen", "disabled"};
        // An empty name refers to nothing and is no mistake.
        if (name.empty())
            return {};
        if (key == "sheets" && !m_sheets.contains(name))
            return "there is no sheet ";
        if (pictures.contains(key) && !hasPicture(name))
            return "there is no picture ";
        // Layouts leave out both ends of the name: "Coin" means Icon_Coin.png.
        if (key == "icon" && !hasPicture("Icon_" + std::string(name) + ".png"))
            return "there is no icon ";
        if (key == "sound" && !m_sounds.contains(name))
            return "there is no sound ";
        // Other members have nothing to do with texts. The key is looked up with its "Text_".
        if (key == "member" && name.starts_with("Text_") && !m_texts.contains(name))
            return "there is no text for ";
        if (key == "cell" && !fs::exists(m_package / "Resources/ui/ccb" / (std::string(name) + ".ccbi")))
            return "there is no layout ";
        // Any folder in front of the name is ignored.
        if (key == "particles" && !fs::exists(m_art / "particles" / fs::path(name).filename()))
            return "there are no particles ";
        return {};
    }

private:
    bool hasPicture(std::string_view name) const
    {
        // A picture may be a frame of a sheet or a drawing of its own, the latter also in the
        // folder "ui".
        return m_frames.contains(name) || hasDrawing(name) || hasDrawing("ui/" + std::string(name));
    }

    bool hasDrawing(std::string_view name) const
    {
        auto drawing = m_art / "pictures" / name;
        // "Coin.png" is found as Coin.png.svg or Coin.svg. The first form also serves names
        // without an ending that contain a dot, which replace_extension() would cut short.
        return fs::exists(drawing.string() + ".svg")
            || fs::exists(fs::path(drawing).replace_extension(".svg"));
    }

    fs::path m_package;
    fs::path m_art;
    // std::less<> lets the sets be searched with a string_view, without making a string.
    std::set<std::string, std::less<>> m_sheets;
    std::set<std::string, std::less<>> m_frames;
    std::set<std::string, std::less<>> m_sounds;
    std::set<std::string, std::less<>> m_texts;
};

// A name stands alone or in a list; timelines switch a property with keys [time, value].
void visitNames(const Value& value, const std::function<void(const Value&)>& visitor)
{
    // "Common", ["Common", "Icons"] and [[0, "a.png"], [1, "b.png"]] all give their names.
    // Numbers, false and objects are passed over.
    if (value.IsString())
        visitor(value);
    else if (value.IsArray())
        for (const Value& part : value.GetArray())
            if (const Value& name = part.IsArray() && part.Size() > 1 ? part[1] : part; name.IsString())
                visitor(name);
}

// Counts the mistakes of all files given to one object. It keeps only a reference to the names,
// which must outlive it.
class Checker {
public:
    explicit Checker(const References& references)
        : m_references(references)
    {
    }

    void check(const fs::path& file)
    {
        // A broken file throws, and is caught here so that the files after it are still checked.
        try {
            // Only layouts and styles.json have their names looked up. Other JSON is just parsed,
            // and files of other kinds pass unread.
            if (file.extension() == ".plist")
                checkPropertyList(file);
            else if (file.extension() == ".ccbi" || file.filename() == "styles.json")
                checkLayout(JsonFile(file));
            else if (file.extension() == ".json")
                JsonFile{file};
        } catch (const Problem& problem) {
            report(problem);
        }
    }

    int mistakes() const { return m_mistakes; }

private:
    void report(const Problem& problem)
    {
        std::cerr << problem.what() << '\n';
        ++m_mistakes;
    }

    static void checkPropertyList(const fs::path& file)
    {
        pugi::xml_document document;
        // The parser gives an offset in bytes, so the file is read again to turn it into a line.
        if (auto result = document.load_file(file.c_str()); !result)
            throw Problem(file, lineAt(readFile(file), std::size_t(result.offset)), result.description());
    }

    void checkLayout(const JsonFile& layout)
    {
        // Reports without throwing, so that one layout can show several mistakes.
        layout.visit([&](std::string_view key, const Value& value) {
            visitNames(value, [&](const Value& name) {
                if (auto fault = m_references.check(key, name.GetString()); !fault.empty())
                    report(layout.problem(name, fault + '"' + name.GetString() + '"'));
            });
        });
    }

    const References& m_references;
    int m_mistakes = 0;
};

} // namespace

void copyContents(const fs::path& output, const fs::path& package, const fs::path& art)
{
    // Sorted by place. If two sources have the same place, the one entered later wins.
    std::map<fs::path, fs::path> files; // place in the package to source
    // Texts are left out here, though layouts are checked against them.
    for (const auto& file : filesBelow(package))
        if (auto place = file.lexically_relative(package); *place.begin() != "texts" && place != "README.md")
            files[place] = file;
    for (const auto& file : filesBelow(art / "particles", ".plist"))
        files["Resources/particle" / file.lexically_relative(art / "particles")] = file;
    for (const auto& file : filesBelow(art / "skeletons", ".plist"))
        files["Resources/armature" / file.lexically_relative(art / "skeletons")] = file;

    References references(package, art);
    Checker checker(references);
    for (const auto& [place, file] : files)
        checker.check(file);
    // Nothing has been written or removed so far, so a package with mistakes leaves the earlier
    // output as it was.
    if (checker.mistakes())
        throw std::runtime_error(std::to_string(checker.mistakes()) + " mistakes in the package");

    auto listFile = output / "contents.txt";
    // Read in full before the new list replaces it. The first run has none and removes nothing.
    std::istringstream earlier(fs::exists(listFile) ? readFile(listFile) : "");
    for (std::string place; std::getline(earlier, place);)
        if (!files.contains(place))
            fs::remove(output / place);
    std::string list;
    // Every file is written anew, and its place noted on a line of its own, as the loop above
    // reads it.
    for (const auto& [place, file] : files) {
        writeFile(output / place, readFile(file));
        list += place.string() + '\n';
    }
    writeFile(listFile, list);
}
