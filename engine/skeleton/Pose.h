#pragma once

#include "skeleton/SkeletonData.h"

namespace engine {

// How a skeleton stands at one moment: what differs from rest for each bone, what each slot shows.
struct Pose {
    struct Bone {
        Vec2 move;
        float turn = 0;
        Vec2 scale{1, 1};
    };
    struct Slot {
        int display;
        SlotColor color;
    };
    std::vector<Bone> bones;
    std::vector<Slot> slots;

    static Pose atRest(const ArmatureData& armature);
    static Pose of(const ArmatureData& armature, const AnimationData& animation, float time); // in frames
    // Moves this pose away from another one; 1 leaves it as it is.
    void blendFrom(const Pose& before, float fraction);

    // From each bone's space to the skeleton's.
    std::vector<Transform> places(const ArmatureData& armature) const;
};

} // namespace engine
