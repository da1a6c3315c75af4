#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// Edits the player's name, head, country and frame.
class GuestDialog : public LayoutDialog {
public:
    // `onLeave` hears that the player has come back to the home screen.
    static RefPtr<GuestDialog> createInstance(std::function<void()> onLeave) { return {}; }
};
