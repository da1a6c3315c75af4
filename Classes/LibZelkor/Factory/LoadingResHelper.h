#pragma once

#include "LibZelkor/Engine.h"
#include "base/Ref.h"

#include <set>
#include <string>
#include <string_view>

// Loads each skeleton once, and moves the animation clocks in whole steps whatever the frame time.
class LoadingResHelper : public Ref {
public:
    static LoadingResHelper* getInstance();

    // "armature/effect/txk_2" stands for the pair "txk_2_ske.json" and "txk_2_tex.json". False when one is
    // missing: the next call tries again.
    bool loadBonesAtlasData(const std::string& path);
    void removeBonesAtlasData(const std::string& path);
    void toDestroy(); // the end of a game: everything is loaded again when it is needed

private:
    LoadingResHelper();
    std::set<std::string> m_loadedBones;
};
