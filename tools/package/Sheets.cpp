/*
 * Builds the two kinds of atlas: a plist sheet and a skeleton's texture with its JSON. Both render
 * the drawings, pack them into one surface, save that as PNG and then describe where each picture
 * went. The descriptions pair pictures and places by index, so neither list may be reordered
 * between packing and writing.
 */
#include "Sheets.h"

#include "Atlas.h"
#include "JsonFile.h"
#include "Problem.h"

#include <pugixml.hpp>
#include <rapidjson/writer.h>
#include <set>
#include <sstream>

namespace fs = std::filesystem;

static void addKey(pugi::xml_node dictionary, const char* key)
{
    dictionary.append_child("key").text() = key;
}

// A plist dictionary is a flat run of keys, each followed by its value, so the key and the array
// have to be appended one right after the other.
template <class Numbers>
static void addNumbers(pugi::xml_node dictionary, const char* key, const Numbers& numbers)
{
    addKey(dictionary, key);
    auto list = dictionary.append_child("array");
    // The element type picks the tag: the int places become "integer", the float insets "real".
    for (auto number : numbers)
        list.append_child(std::is_integral_v<decltype(number)> ? "integer" : "real").text() = number;
}

void makeSheet(const fs::path& output, const std::vector<fs::path>& svgs, float scale)
{
    auto pictures = render(svgs, scale);
    auto atlas = pack(pictures);
    save(atlas.surface.get(), output.string() + ".png");

    pugi::xml_document document;
    auto root = document.append_child("plist").append_child("dict");
    addKey(root, "frames");
    auto frames = root.append_child("dict");
    for (std::size_t i = 0; i < pictures.size(); ++i) {
        const auto& picture = pictures[i];
        addKey(frames, (picture.name + ".png").c_str());
        auto frame = frames.append_child("dict");
        // The order is x, y, width, height: a picture of 48 by 32 placed at 50, 0 gives 50, 0, 48,
        // 32.
        addNumbers(
            frame, "rect", std::array{atlas.places[i].x, atlas.places[i].y, picture.width, picture.height});
        // Without this key a reader can tell that the drawing had no complete set of insets.
        if (picture.stretches)
            addNumbers(frame, "insets", picture.insets);
    }
    std::ostringstream text;
    document.save(text, "", pugi::format_raw);
    writeFile(output.string() + ".plist", text.str());
}

// Compares the names used in the skeleton's "display" arrays with the rendered pictures. An
// entry's "path" takes precedence over its "name"; one with neither is passed over.
static void checkParts(const JsonFile& skeleton, const std::vector<Picture>& pictures)
{
    // The views point into the pictures' names, so the pictures must stay unchanged while the set
    // is in use.
    std::set<std::string_view> parts;
    for (const auto& picture : pictures)
        parts.insert(picture.name);
    skeleton.visit([&](std::string_view key, const rapidjson::Value& value) {
        if (key != "display" || !value.IsArray())
            return;
        for (const auto& display : value.GetArray()) {
            const char* member = display.HasMember("path") ? "path" : "name";
            if (display.HasMember(member) && !parts.contains(display[member].GetString()))
                throw skeleton.problem(
                    display[member], "there is no part \"" + std::string(display[member].GetString()) + "\"");
        }
    });
}

void makeSkeleton(
    const fs::path& output, const fs::path& skeletonFile, const std::vector<fs::path>& svgs, float scale)
{
    JsonFile skeleton(skeletonFile);
    auto pictures = render(svgs, scale);
    // Checking comes before the first save, so a skeleton that names an unknown part leaves no new
    // output behind.
    checkParts(skeleton, pictures);
    auto atlas = pack(pictures);
    // Only the last part of the path goes into the JSON, so the image is named relative to the
    // JSON file next to it.
    std::string name = output.filename();
    save(atlas.surface.get(), output.string() + "_tex.png");

    rapidjson::StringBuffer text;
    rapidjson::Writer json(text);
    auto member = [&](const char* key, int value) {
        json.Key(key);
        json.Int(value);
    };
    json.StartObject();
    json.Key("name");
    json.String(name);
    json.Key("imagePath");
    json.String(name + "_tex.png");
    member("width", cairo_image_surface_get_width(atlas.surface.get()));
    member("height", cairo_image_surface_get_height(atlas.surface.get()));
    json.Key("SubTexture");
    json.StartArray();
    for (std::size_t i = 0; i < pictures.size(); ++i) {
        json.StartObject();
        json.Key("name");
        json.String(pictures[i].name);
        member("x", atlas.places[i].x);
        member("y", atlas.places[i].y);
        member("width", pictures[i].width);
        member("height", pictures[i].height);
        json.EndObject();
    }
    json.EndArray();
    json.EndObject();
    writeFile(output.string() + "_tex.json", text.GetString());
    // The skeleton's text is written out beside the texture under the same base name.
    writeFile(output.string() + "_ske.json", skeleton.text());
}
