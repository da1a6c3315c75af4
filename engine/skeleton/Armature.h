#pragma once

#include "stage/Node.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class AnimationClock;
struct ArmatureData;

enum class AnimationEvent { Start, FadeInComplete, FadeOutComplete, LoopComplete, Complete, Frame };

// A figure of bones and pictures. Its origin is the skeleton's; it moves only while it is on a clock.
class Armature : public Node {
public:
    using Handler = std::function<void(
        AnimationEvent, Armature*, const std::string& animation, const std::string& event)>;

    Armature();
    ~Armature() override;

    const std::string& armatureName() const;
    // times: -1 the data's own count, 0 for ever. Always restarts. False and no change for an unknown name.
    bool play(std::string_view animation, int times = -1);
    void stop();
    bool isPlaying() const;
    const std::string& animation() const; // the last one played

    // May play, build, remove or free armatures, its own too.
    void onEvent(std::string_view key, Handler handler);
    void removeEvent(std::string_view key);

    AnimationClock* clock() const;
    void draw(Renderer&, const Transform& stageTransform, float opacity) override;

private:
    friend class AnimationClock;
    friend class SkeletonFactory;
    void advance(float seconds);
    struct Parts;
    std::unique_ptr<Parts> m_parts;
};

// Moves the armatures that were added to it. Adding twice and removing what is not there are harmless.
class AnimationClock : public Ref {
public:
    void add(Armature* armature);
    void remove(Armature* armature);
    bool contains(const Armature* armature) const;
    void clear();
    void advance(float seconds);
    void setTimeScale(float scale) { m_timeScale = scale; }

private:
    std::vector<WeakPtr<Armature>> m_armatures;
    float m_timeScale = 1;
};

// Skeleton data by name. Armatures share their data: removing it here only forgets it.
class SkeletonFactory {
public:
    static SkeletonFactory& get();

    bool loadSkeleton(std::string_view file); // N_ske.json, kept under the name inside it
    bool loadAtlas(std::string_view file, std::string_view name = {}); // N_tex.json; "": the name inside it
    bool hasSkeleton(std::string_view name) const;
    bool hasAtlas(std::string_view name) const;
    void removeSkeleton(std::string_view name);
    void removeAtlas(std::string_view name);
    void clear();

    // Empty when no loaded data has an armature of that name.
    RefPtr<Armature> build(std::string_view armature, std::string_view data = {}) const;

private:
    struct Parts;
    SkeletonFactory();
    ~SkeletonFactory();
    std::unique_ptr<Parts> m_parts;
};

} // namespace engine
