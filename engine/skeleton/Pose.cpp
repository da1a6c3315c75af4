/*
 * Works out how bones and slots stand at one moment of an animation. of() starts from the rest
 * pose and lets each track overwrite its own value, so what has no track stays at rest.
 * blendFrom() mixes in an older pose, and places() chains the bones into transforms in the
 * skeleton's space. Indices are not checked: poses and data must belong to the same armature.
 */
#include "skeleton/Pose.h"

namespace engine {

namespace {
float mix(float a, float b, float f) { return a + (b - a) * f; }
Vec2 mix(Vec2 a, Vec2 b, float f) { return {mix(a.x, b.x, f), mix(a.y, b.y, f)}; }
int mix(int a, int, float) { return a; } // a picture holds until the next key
SlotColor mix(const SlotColor& a, const SlotColor& b, float f)
{
    return {mix(a.r, b.r, f), mix(a.g, b.g, f), mix(a.b, b.b, f), mix(a.a, b.a, f)};
}

template <class T> void read(const Track<T>& track, float time, T& value)
{
    if (track.empty())
        return;
    // Finds the first key after time, so of several keys at one time the last counts, and
    // next->time - key.time is never 0. Before the first key and after the last one the nearest
    // value holds.
    const auto next = std::upper_bound(
        track.begin(), track.end(), time, [](float time, const Keyframe<T>& key) { return time < key.time; });
    const Keyframe<T>& key = next == track.begin() ? *next : *std::prev(next);
    if (next == track.begin() || next == track.end())
        value = key.value;
    else
        value = mix(key.value, next->value, key.curve.at((time - key.time) / (next->time - key.time)));
}
} // namespace

Pose Pose::atRest(const ArmatureData& armature)
{
    Pose pose;
    pose.bones.resize(armature.bones.size());
    for (const auto& slot : armature.slots)
        pose.slots.push_back({slot.display, slot.color});
    return pose;
}

Pose Pose::of(const ArmatureData& armature, const AnimationData& animation, float time)
{
    Pose pose = atRest(armature);
    for (const BoneTrack& track : animation.bones) {
        Bone& bone = pose.bones[std::size_t(track.bone)];
        read(track.move, time, bone.move);
        read(track.turn, time, bone.turn);
        read(track.scale, time, bone.scale);
    }
    for (const SlotTrack& track : animation.slots) {
        Slot& slot = pose.slots[std::size_t(track.slot)];
        read(track.display, time, slot.display);
        read(track.color, time, slot.color);
    }
    return pose;
}

void Pose::blendFrom(const Pose& before, float fraction)
{
    for (std::size_t i = 0; i < bones.size(); ++i) {
        const Bone& from = before.bones[i];
        Bone& to = bones[i];
        to.move = mix(from.move, to.move, fraction);
        // Goes the short way round: from 350 to 10 the difference of -340 becomes 20, and halfway
        // is 360, not 180.
        to.turn = from.turn + std::remainder(to.turn - from.turn, 360.0f) * fraction;
        to.scale = mix(from.scale, to.scale, fraction);
    }
    // Displays are not mixed: the new animation's pictures show at once.
    for (std::size_t i = 0; i < slots.size(); ++i)
        slots[i].color = mix(before.slots[i].color, slots[i].color, fraction);
}

std::vector<Transform> Pose::places(const ArmatureData& armature) const
{
    std::vector<Transform> places;
    places.reserve(bones.size());
    for (std::size_t i = 0; i < bones.size(); ++i) {
        BonePlace place = armature.bones[i].place;
        place.position = place.position + bones[i].move;
        place.turnX += bones[i].turn;
        place.turnY += bones[i].turn;
        place.scale = {place.scale.x * bones[i].scale.x, place.scale.y * bones[i].scale.y};
        const int parent = armature.bones[i].parent; // stands before its children
        places.push_back(parent < 0 ? place.transform() : places[std::size_t(parent)] * place.transform());
    }
    return places;
}

} // namespace engine
