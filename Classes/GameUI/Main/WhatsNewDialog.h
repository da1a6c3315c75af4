#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// News of the game.
class WhatsNewDialog : public LayoutDialog {
public:
    static RefPtr<WhatsNewDialog> createInstance(const std::string& text) { return {}; }
};
