#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// The avatar frames: what there is, and what the player wears.
class TrimsDialog : public LayoutDialog {
public:
    static RefPtr<TrimsDialog> createInstance(std::function<void()> onClose) { return {}; }
};
