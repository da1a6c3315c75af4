#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

enum EM_TALK_MODE { Phrases = 0, OwnWords = 1 };

// The chat at the table. Friends write to each other, others choose among phrases.
class ChatListDialog : public LayoutDialog {
public:
    static RefPtr<ChatListDialog> createInstance(EM_TALK_MODE mode) { return {}; }
};
