#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// Asks to rate the game, offers coins for a video, or to remove the advertisements.
class ReminderDialog : public LayoutDialog {
public:
    static RefPtr<ReminderDialog> createInstance(int type) { return {}; }
};
