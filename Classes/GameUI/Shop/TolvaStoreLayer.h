#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// The coin shop of a distribution channel that has its own.
class TolvaStoreLayer : public LayoutDialog {
public:
    static RefPtr<TolvaStoreLayer> createInstance() { return {}; }
};
