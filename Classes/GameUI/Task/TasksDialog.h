#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// The daily tasks.
class TasksDialog : public LayoutDialog {
public:
    static RefPtr<TasksDialog> createInstance(bool waitsForData) { return {}; }
};
