#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// A newer version is there.
class UpdateNoticeDialog : public LayoutDialog {
public:
    static RefPtr<UpdateNoticeDialog> createInstance(const std::string& text) { return {}; }
};
