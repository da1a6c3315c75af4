#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// The achievements.
class AchieveDialog : public LayoutDialog {
public:
    static RefPtr<AchieveDialog> createInstance(bool waitsForData) { return {}; }
};
