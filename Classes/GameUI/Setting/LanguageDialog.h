#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// Chooses the language.
class LanguageDialog : public LayoutDialog {
public:
    static RefPtr<LanguageDialog> createInstance() { return {}; }
};
