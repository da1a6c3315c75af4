#pragma once

#include "draw/Frame.h"

#include <rapidjson/document.h>

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// How the values of an animation change from one key to the next.
struct Curve {
    enum class Kind { Jump, Even, Bent } kind = Kind::Jump;
    float x1 = 0, y1 = 0, x2 = 1, y2 = 1; // a cubic from (0, 0) to (1, 1)

    float at(float fraction) const;
};

template <class T> struct Keyframe {
    float time; // in frames
    T value;
    Curve curve;
};
template <class T> using Track = std::vector<Keyframe<T>>;

// Place of a bone or picture in its parent's space. Here y points down.
struct BonePlace {
    Vec2 position;
    float turnX = 0, turnY = 0; // degrees, clockwise; equal unless skewed
    Vec2 scale{1, 1};

    Transform transform() const;
};

struct SlotColor {
    float r = 1, g = 1, b = 1, a = 1;
};

struct BoneTrack {
    int bone;
    Track<Vec2> move;
    Track<float> turn; // full turns on the way are already in the values
    Track<Vec2> scale;
};

struct SlotTrack {
    int slot;
    Track<int> display;
    Track<SlotColor> color;
};

struct AnimationData {
    struct Event {
        float time;
        std::string name;
    };
    std::string name;
    float duration = 0; // in frames
    int playTimes = 1; // 0: for ever
    float fadeInTime = 0; // seconds
    std::vector<BoneTrack> bones;
    std::vector<SlotTrack> slots;
    std::vector<Event> events; // in order of time
};

// What all armatures of one name share.
struct ArmatureData {
    struct Bone {
        std::string name;
        int parent; // -1: none
        BonePlace place;
    };
    struct Display {
        std::string picture;
        BonePlace place;
        Vec2 pivot; // fractions from the top left
    };
    struct Slot {
        std::string name;
        int bone;
        int display;
        Blend blend;
        SlotColor color;
        std::vector<Display> displays;
    };
    std::string name;
    float frameRate = 24;
    std::vector<Bone> bones;
    std::vector<Slot> slots; // in drawing order
    std::vector<AnimationData> animations;

    const AnimationData* animation(std::string_view name) const;
};

// A skeleton file.
struct SkeletonData {
    std::string name;
    std::vector<std::shared_ptr<const ArmatureData>> armatures;

    static std::shared_ptr<const SkeletonData> read(std::string_view file); // empty when missing or broken
};

} // namespace engine
