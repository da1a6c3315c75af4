#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// A new level and what it brings.
class LevelUpDialog : public LayoutDialog {
public:
    static RefPtr<LevelUpDialog> createInstance(int level, int upType) { return {}; }
};
