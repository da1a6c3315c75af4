#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// The rules of all games, a tab each.
class RuleDialog : public LayoutDialog {
public:
    static RefPtr<RuleDialog> createInstance(int tab) { return {}; }
};
