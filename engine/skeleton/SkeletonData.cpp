/*
 * Turns a skeleton's JSON file into data that armatures share, and holds the small calculations on
 * it. SkeletonData::read() parses the file, and readArmature() goes through bones, slots, skins
 * and animations in that order, because the later parts look up the earlier ones by name. A slot
 * or track that names an unknown bone or slot is left out, so the stored indices can be used
 * without a check. Missing lists count as empty and missing values get defaults.
 */
#include "skeleton/SkeletonData.h"

#include "base/Log.h"
#include "files/Files.h"
#include "files/Json.h"

#include <numbers>

namespace engine {

float Curve::at(float fraction) const
{
    // Jump gives 0: the key's value holds until the next key.
    if (kind != Kind::Bent)
        return kind == Kind::Even ? fraction : 0;
    const auto cubic = [](float a, float b, float t) {
        return 3 * (1 - t) * (1 - t) * t * a + 3 * (1 - t) * t * t * b + t * t * t;
    };
    // Halves the range 12 times to find the t at which x equals fraction, then gives y there; t is
    // off by at most 1/8192. With x1 and x2 both 1 and a fraction of 0.5, x at t 0.5 is 0.875, so
    // the search goes on at 0.25.
    float from = 0, to = 1, t = fraction;
    for (int step = 0; step < 12; ++step) { // x only grows along the curve
        (cubic(x1, x2, t) < fraction ? from : to) = t;
        t = (from + to) / 2;
    }
    return cubic(y1, y2, t);
}

Transform BonePlace::transform() const
{
    // turnY turns the x axis and turnX the y axis. With both at 90 and a scale of 1 the x axis
    // goes to (0, 1), which is down here, so positive turns are clockwise.
    constexpr float degree = std::numbers::pi_v<float> / 180;
    return {std::cos(turnY * degree) * scale.x, std::sin(turnY * degree) * scale.x,
        -std::sin(turnX * degree) * scale.y, std::cos(turnX * degree) * scale.y, position.x, position.y};
}

const AnimationData* ArmatureData::animation(std::string_view name) const
{
    // The pointer leads into the vector and holds only as long as the armature data does. Of equal
    // names the first is found.
    const auto found = std::find_if(
        animations.begin(), animations.end(), [&](const AnimationData& data) { return data.name == name; });
    return found == animations.end() ? nullptr : &*found;
}

namespace {
using Json = rapidjson::Value;

template <class Read> void each(const Json& object, std::string_view name, Read read)
{
    const Json* list = json::member(object, name);
    if (list && list->IsArray())
        for (const Json& item : list->GetArray())
            read(item);
}

template <class List> int indexOf(const List& list, std::string_view name)
{
    const auto found =
        std::find_if(list.begin(), list.end(), [&](const auto& item) { return item.name == name; });
    return found == list.end() ? -1 : int(found - list.begin());
}

Vec2 readVec(const Json& object, float otherwise)
{
    return {json::getFloat(object, "x", otherwise), json::getFloat(object, "y", otherwise)};
}

BonePlace readPlace(const Json& object)
{
    const Json* place = json::member(object, "transform");
    if (!place)
        return {};
    return {readVec(*place, 0), json::getFloat(*place, "skX"), json::getFloat(*place, "skY"),
        {json::getFloat(*place, "scX", 1), json::getFloat(*place, "scY", 1)}};
}

SlotColor readColor(const Json* color)
{
    if (!color)
        return {};
    // Parts are percentages: 50 becomes 0.5, and a missing one counts as 100.
    const auto part = [&](const char* name) { return json::getFloat(*color, name, 100) / 100; };
    return {part("rM"), part("gM"), part("bM"), part("aM")};
}

Curve readCurve(const Json& key)
{
    // Four curve entries win over tweenEasing. Of the easing only its being a number counts, not
    // its value; with neither, the value jumps.
    if (const Json* curve = json::member(key, "curve"); curve && curve->IsArray() && curve->Size() >= 4) {
        const auto at = [&](unsigned i) { return (*curve)[i].IsNumber() ? (*curve)[i].GetFloat() : 0; };
        return {Curve::Kind::Bent, at(0), at(1), at(2), at(3)};
    }
    const Json* easing = json::member(key, "tweenEasing");
    return {easing && easing->IsNumber() ? Curve::Kind::Even : Curve::Kind::Jump};
}

// Keys stand one after another, each with the frames to the next one.
template <class Read> auto readTrack(const Json& object, std::string_view name, Read read)
{
    Track<decltype(read(object))> track;
    float time = 0;
    each(object, name, [&](const Json& key) {
        track.push_back({time, read(key), readCurve(key)});
        // A negative duration counts as 0, as the search in Pose needs times that never fall.
        // Durations 5, 3 and 2 put the keys at 0, 5 and 8.
        time += std::max(json::getFloat(key, "duration", 1), 0.0f);
    });
    return track;
}

// Each turn goes the short way from the one before, and as many full turns further as that key asks for.
Track<float> readTurns(const Json& object)
{
    std::vector<float> fullTurns;
    auto track = readTrack(object, "rotateFrame", [&](const Json& key) {
        fullTurns.push_back(json::getFloat(key, "clockwise"));
        return json::getFloat(key, "rotate");
    });
    // Works from the value already corrected: 170 followed by -170 becomes 190, so the bone passes
    // through 180 and not back through 0. Values may grow past 360.
    for (std::size_t i = 1; i < track.size(); ++i)
        track[i].value = track[i - 1].value + std::remainder(track[i].value - track[i - 1].value, 360.0f)
            + 360 * fullTurns[i - 1];
    return track;
}

AnimationData readAnimation(const Json& object, const ArmatureData& armature)
{
    AnimationData animation{json::getText(object, "name"), json::getFloat(object, "duration", 1),
        json::getInt(object, "playTimes", 1), json::getFloat(object, "fadeInTime"), {}, {}, {}};
    each(object, "bone", [&](const Json& item) {
        const int bone = indexOf(armature.bones, json::getText(item, "name"));
        if (bone >= 0)
            animation.bones.push_back(
                {bone, readTrack(item, "translateFrame", [](const Json& key) { return readVec(key, 0); }),
                    readTurns(item),
                    readTrack(item, "scaleFrame", [](const Json& key) { return readVec(key, 1); })});
    });
    each(object, "slot", [&](const Json& item) {
        const int slot = indexOf(armature.slots, json::getText(item, "name"));
        if (slot >= 0)
            animation.slots.push_back({slot,
                readTrack(item, "displayFrame", [](const Json& key) { return json::getInt(key, "value"); }),
                readTrack(item, "colorFrame",
                    [](const Json& key) { return readColor(json::member(key, "value")); })});
    });
    float time = 0;
    each(object, "frame", [&](const Json& key) {
        // Both forms of event on one key get the key's start time, so the list comes out in order
        // of time.
        if (const auto event = json::getText(key, "event"); !event.empty())
            animation.events.push_back({time, event});
        each(key, "events", [&](const Json& event) {
            animation.events.push_back({time, json::getText(event, "name")});
        });
        time += std::max(json::getFloat(key, "duration", 1), 0.0f);
    });
    return animation;
}

void readSkin(const Json& skin, ArmatureData& armature)
{
    each(skin, "slot", [&](const Json& item) {
        const int slot = indexOf(armature.slots, json::getText(item, "name"));
        if (slot < 0)
            return;
        auto& displays = armature.slots[std::size_t(slot)].displays;
        // A later skin replaces the displays of the slots it names and leaves the others alone.
        displays.clear();
        each(item, "display", [&](const Json& display) {
            const Json* pivot = json::member(display, "pivot");
            const bool isPicture = json::getText(display, "type", "image") == "image";
            // Displays that are no images stay in with an empty picture name, since slots and keys
            // refer to displays by position.
            displays.push_back(
                {isPicture ? json::getText(display, "path", json::getText(display, "name")) : "",
                    readPlace(display), pivot ? readVec(*pivot, 0.5f) : Vec2{0.5f, 0.5f}});
        });
    });
}

std::shared_ptr<const ArmatureData> readArmature(const Json& object, float frameRate)
{
    auto armature = std::make_shared<ArmatureData>();
    armature->name = json::getText(object, "name");
    // A rate of 0 would stop every animation.
    armature->frameRate = std::max(json::getFloat(object, "frameRate", frameRate), 1.0f);
    each(object, "bone", [&](const Json& bone) {
        // The parent is sought only among the bones read so far, so its index is smaller than the
        // new bone's and Pose::places() needs just one pass. A parent that is not found gives -1,
        // which makes the bone a root.
        armature->bones.push_back({json::getText(bone, "name"),
            indexOf(armature->bones, json::getText(bone, "parent")), readPlace(bone)});
    });
    each(object, "slot", [&](const Json& slot) {
        const int bone = indexOf(armature->bones, json::getText(slot, "parent"));
        if (bone >= 0)
            armature->slots.push_back({json::getText(slot, "name"), bone, json::getInt(slot, "displayIndex"),
                json::getText(slot, "blendMode") == "add" ? Blend::Add : Blend::Normal,
                readColor(json::member(slot, "color")), {}});
    });
    each(object, "skin", [&](const Json& skin) { readSkin(skin, *armature); });
    each(object, "animation",
        [&](const Json& animation) { armature->animations.push_back(readAnimation(animation, *armature)); });
    return armature;
}
} // namespace

std::shared_ptr<const SkeletonData> SkeletonData::read(std::string_view file)
{
    rapidjson::Document document;
    std::string text;
    if (!files::readText(file, text) || !json::parse(document, text) || !document.IsObject()) {
        log("the skeleton %.*s is missing or broken", int(file.size()), file.data());
        return {};
    }
    auto skeleton = std::make_shared<SkeletonData>();
    skeleton->name = json::getText(document, "name");
    const float frameRate = json::getFloat(document, "frameRate", 24);
    each(document, "armature",
        [&](const Json& armature) { skeleton->armatures.push_back(readArmature(armature, frameRate)); });
    return skeleton;
}

} // namespace engine
