#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// The settings.
class SettingDialog : public LayoutDialog {
public:
    static RefPtr<SettingDialog> createInstance() { return {}; }
};
