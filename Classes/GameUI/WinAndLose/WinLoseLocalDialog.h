#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// The result of a Ludo game on one device: the points of this game and of the whole series.
class WinLoseLocalDialog : public LayoutDialog {
public:
    static RefPtr<WinLoseLocalDialog> createInstance();
};
