/*
 * Reads timelines and the moves of nodes into a `LayoutFile`. `readRootField` declares the
 * timelines with their length, loop and calls; `readAnimation` then adds tracks to them, one for
 * each animated property, so the timelines must be read before the moves of the nodes. A track
 * refers to its node by number, and `NodeBuilder` fills the list which that number indexes.
 */
#include "layout/TimelineReader.h"

#include "layout/Styles.h"

namespace engine {

using Json = rapidjson::Value;

namespace {

// Ties a property's name in the JSON to its kind and reader. Numeric values are brought to three
// floats, with 0 in the places they do not use.
struct Property {
    Animated kind;
    std::array<float, 3> (*read)(const Field& value); // none: a picture's name
};

std::array<float, 3> pair(Vec2 point) { return {point.x, point.y, 0}; }

const std::unordered_map<std::string_view, Property> properties{
    {"at", {Animated::At, [](const Field& value) { return pair(value.point()); }}},
    {"size", {Animated::Size, [](const Field& value) { return pair(value.point()); }}},
    {"scale", {Animated::Scale, [](const Field& value) { return pair(value.scale()); }}},
    {"rotation",
        {Animated::Rotation,
            [](const Field& value) {
                return std::array{value.number(), 0.0f, 0.0f};
            }}},
    {"opacity",
        {Animated::Opacity,
            [](const Field& value) {
                return std::array{value.number(), 0.0f, 0.0f};
            }}},
    {"z",
        {Animated::Z,
            [](const Field& value) {
                return std::array{value.number(), 0.0f, 0.0f};
            }}},
    {"visible",
        {Animated::Visible,
            [](const Field& value) {
                return std::array{value.flag() ? 1.0f : 0.0f, 0.0f, 0.0f};
            }}},
    {"color",
        {Animated::Color,
            [](const Field& value) {
                const Color4 color = value.color();
                // The alpha is dropped: red, green and blue fill the three places.
                return std::array{float(color.r), float(color.g), float(color.b)};
            }}},
    {"sprite", {Animated::Sprite, nullptr}},
};

// For "at", the key [0.3, [10, 20], "backOut"] gives time 0.3, value {10, 20, 0} and that ease. A
// key of the wrong shape is reported and yields one at time 0, which still joins the track.
Timeline::Key readKey(const Property& property, const Field& track, const Json& key)
{
    Timeline::Key read{0, {}, easeByName(""), {}};
    if (!key.IsArray() || key.Size() < 2 || key.Size() > 3 || !key[0].IsNumber()
        || (key.Size() == 3 && !key[2].IsString())) {
        track.problem("needs keys such as [0.3, VALUE] or [0.3, VALUE, \"backOut\"]");
        return read;
    }
    read.time = key[0].GetFloat();
    // Puts the inner value under the track's key, so the readers of `Field` apply and a problem
    // names the track and its line.
    const Field value{track.source, track.key, key[1]};
    if (property.read)
        read.value = property.read(value);
    else
        read.frame = value.text();
    if (key.Size() == 3)
        read.ease = easeByName({key[2].GetString(), key[2].GetStringLength()});
    return read;
}

// The pointer leads into a vector and holds only until another timeline is added.
Timeline* declared(LayoutFile& file, const Field& name)
{
    for (Timeline& timeline : file.timelines)
        if (timeline.name == name.name())
            return &timeline;
    name.problem("is no timeline of this file");
    return nullptr;
}

void readTracks(Timeline& timeline, int target, const Field& moves)
{
    moves.members([&](const Field& track) {
        const auto property = properties.find(track.name());
        // An unknown property is reported and skipped; the others still get their tracks.
        if (property == properties.end())
            return track.problem("can't be animated");
        if (!track.value.IsArray() || track.value.Empty())
            return track.problem("needs a list of keys");
        Timeline::Track read{target, property->second.kind, {}};
        for (const Json& key : track.value.GetArray())
            read.keys.push_back(readKey(property->second, track, key));
        timeline.tracks.push_back(std::move(read));
    });
}

void readTimeline(LayoutFile& file, const Field& field)
{
    Timeline& timeline = file.timelines.emplace_back();
    timeline.name = field.name();
    // The short form: "intro": 0.5 declares a timeline with a length and nothing else.
    if (field.value.IsNumber()) {
        timeline.length = field.number();
        return;
    }
    field.members([&](const Field& part) {
        if (part.name() == "length")
            timeline.length = part.number();
        else if (part.name() == "loop")
            timeline.loop = part.flag();
        else if (part.name() == "calls" && part.value.IsArray())
            for (const Json& call : part.value.GetArray())
                if (call.IsArray() && call.Size() == 2 && call[0].IsNumber() && call[1].IsString())
                    timeline.calls.push_back({call[0].GetFloat(), call[1].GetString()});
                else
                    part.problem("needs pairs of a time and a handler");
        else
            part.problem("is no property of a timeline");
    });
    // Stable, so calls at the same time keep the file's order: times 0.5, 0.2, 0.5 end up as
    // second, first, third.
    std::stable_sort(timeline.calls.begin(), timeline.calls.end(),
        [](const auto& a, const auto& b) { return a.time < b.time; });
}

} // namespace

void readRootField(LayoutFile& file, const Field& field)
{
    // A name other than these three passes without a report.
    if (field.name() == "timelines")
        field.members([&](const Field& timeline) { readTimeline(file, timeline); });
    else if (field.name() == "autoplay")
        file.autoplay = field.text();
    else if (field.name() == "sheets" && field.value.IsArray())
        for (const Json& sheet : field.value.GetArray())
            file.sheets.push_back(Field{field.source, field.key, sheet}.text());
}

void readAnimation(LayoutFile& file, Blueprint& node, const Field& animate)
{
    // The first animation gives the node the next free number; a node that has one keeps it and so
    // takes up a single target.
    if (node.animated < 0)
        node.animated = file.animatedNodes++;
    animate.members([&](const Field& moves) {
        Timeline* timeline = declared(file, moves);
        if (!timeline)
            return;
        if (!moves.value.IsString())
            return readTracks(*timeline, node.animated, moves);
        const Styles& styles = Styles::get();
        // The tracks of a shared move stand in styles.json, so that source must tell their lines.
        // The key lies in the layout's text and could not be located there; `find` returns only
        // objects, so `members` has no cause to report with it.
        if (const Json* shared = styles.find("moves", moves.text()))
            readTracks(*timeline, node.animated, Field{styles.source(), moves.key, *shared});
        else
            moves.problem("names no move: " + moves.text());
    });
}

} // namespace engine
