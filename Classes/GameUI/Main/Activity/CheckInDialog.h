/*
 * Hands back an empty RefPtr whatever askedFor says, so no dialog is built here.
 */
#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// The seven-day check-in.
class CheckInDialog : public LayoutDialog {
public:
    static RefPtr<CheckInDialog> createInstance(bool askedFor) { return {}; }
};
