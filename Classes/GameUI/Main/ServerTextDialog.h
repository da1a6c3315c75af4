#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

#include <string>

// A notice whose words come from the server: with simple markup, and scrolled when they are many.
class ServerTextDialog : public LayoutDialog {
protected:
    static void showText(Node* area, const std::string& text);
};
