#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// The Christmas tasks and what their gingerbread buys.
class XmasTasksDialog : public LayoutDialog {
public:
    static RefPtr<XmasTasksDialog> createInstance(bool waitsForData) { return {}; }
};
