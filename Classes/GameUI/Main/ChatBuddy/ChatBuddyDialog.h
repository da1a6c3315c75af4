#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

class FriendsNet;

// The chat with one buddy.
class ChatBuddyDialog : public LayoutDialog {
public:
    static RefPtr<ChatBuddyDialog> createInstance(FriendsNet* buddy) { return {}; }
};
