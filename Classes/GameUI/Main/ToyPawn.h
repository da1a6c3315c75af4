#pragma once

#include "LibZelkor/Engine.h"
#include "layout/LayoutReader.h"
#include "skeleton/Armature.h"

// A pawn off the board that takes part in events. Its tag in a layout is its colour; it stands on its place.
class ToyPawn : public Node, public LoadedListener {
public:
    void layoutLoaded() override;
    void onEnter() override;

    void look(); // at the player
    void lookUp();
    void cheer(); // until it is to look again

private:
    void play(int status);

    RefPtr<Armature> m_figure;
};
