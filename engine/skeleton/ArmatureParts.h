#pragma once

#include "skeleton/Armature.h"
#include "skeleton/Pose.h"

namespace engine {

// A picture of an atlas. The empty edges that were cut off count for its place.
struct SkeletonPicture {
    RefPtr<Frame> frame;
    Vec2 offset; // of what is left, from the top left
    Size whole;
};

// One as it lies on the stage.
struct PlacedPicture {
    const SkeletonPicture* picture;
    Rect place;
    Transform toStage;
    Color4 color;
    Blend blend;

    bool looksLike(const PlacedPicture& other, Vec2 pixelsPerUnit) const; // nobody sees a difference
};

struct Armature::Parts {
    struct Happened {
        AnimationEvent event;
        const AnimationData* animation;
        std::string name;
    };
    struct Listener {
        std::string key;
        std::shared_ptr<Handler> handler;
    };

    std::shared_ptr<const ArmatureData> data;
    std::vector<std::vector<SkeletonPicture>> pictures; // by slot and display
    std::vector<PlacedPicture> drawn; // the last time
    std::vector<Listener> handlers;
    WeakPtr<AnimationClock> clock;

    const AnimationData* animation = nullptr;
    const AnimationData* fadedOut = nullptr; // still to be told
    Pose before; // what the animation is blended in from
    float fadeTime = 0, fadePassed = 0; // seconds
    float time = 0; // frames since the start of this play
    int playsLeft = 0;
    int run = 0; // counts the calls of play and stop
    bool forever = false;
    bool playing = false;
    bool starting = false;
    bool fading = false;
    bool atLoopStart = false; // events at time 0 are due

    std::vector<Happened> advance(float seconds);
    Pose pose() const;
    std::vector<PlacedPicture> placed(const Transform& stageTransform, Color3 tint, float opacity) const;
};

} // namespace engine
