#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// The mailbox.
class MailDialog : public LayoutDialog {
public:
    // Tab 1 is the mail.
    static RefPtr<MailDialog> createInstance(int tab) { return {}; }
};
