#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// The rankings.
class RankDialog : public LayoutDialog {
public:
    static RefPtr<RankDialog> createInstance() { return {}; }
};
