#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// Leave the running game?
class ExitDialog : public LayoutDialog {
public:
    static RefPtr<ExitDialog> createInstance() { return {}; }
};
