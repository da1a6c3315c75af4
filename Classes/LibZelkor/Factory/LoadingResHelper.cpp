/*
 * Loads skeletons in pairs of atlas and bones, remembers which paths are complete, and drives the
 * animation clocks by a timer that starts with the first getInstance.
 */
#include "LibZelkor/Factory/LoadingResHelper.h"

#include "LibZelkor/Factory/SpriteFactory.h"
#include "stage/Stage.h"
#include "stage/Timers.h"

namespace {

// A file N_ske.json holds data named N, and its atlas goes by the same name.
std::string_view dataName(std::string_view path) { return path.substr(path.rfind('/') + 1); }

} // namespace

LoadingResHelper* LoadingResHelper::getInstance()
{
    static RefPtr<LoadingResHelper> helper(new LoadingResHelper);
    return helper;
}

LoadingResHelper::LoadingResHelper()
{
    timers::every(this, "executeAnimation", Stage::frame,
        [](float seconds) { SpriteFactory::getInstance()->advanceClocks(seconds); });
}

bool LoadingResHelper::loadBonesAtlasData(const std::string& path)
{
    if (m_loadedBones.contains(path))
        return true;
    auto& skeletons = SkeletonFactory::get();
    // For "armature/effect/txk_2" the data name is "txk_2"; a path without a slash is used whole.
    bool hasAtlas = skeletons.loadAtlas(path + "_tex.json", dataName(path));
    bool hasSkeleton = skeletons.loadSkeleton(path + "_ske.json");
    // Only a complete pair is remembered. Half a pair is removed again, so that the next call
    // starts afresh.
    if (hasAtlas && hasSkeleton)
        m_loadedBones.insert(path);
    else if (hasAtlas)
        skeletons.removeAtlas(dataName(path));
    else if (hasSkeleton)
        skeletons.removeSkeleton(dataName(path));
    return hasAtlas && hasSkeleton;
}

void LoadingResHelper::removeBonesAtlasData(const std::string& path)
{
    // A path that was not loaded completely, or was removed before, ends here.
    if (!m_loadedBones.erase(path))
        return;
    SkeletonFactory::get().removeSkeleton(dataName(path));
    SkeletonFactory::get().removeAtlas(dataName(path));
}

void LoadingResHelper::toDestroy()
{
    // Without this, loadBonesAtlasData would answer true for the old paths and load nothing.
    m_loadedBones.clear();
    SpriteFactory::getInstance()->clear();
}
