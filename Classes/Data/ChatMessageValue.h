#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// A line of the chat with a buddy, or a request about that chat.
class ChatMessageValue : public ModelBase {
    RECORD(ChatMessageValue)
    FIELD(int, Type, "type") // GMChatType
    FIELD(std::string, PlayerId, "playerId") // the buddy; in a conversation whoever wrote the line
    FIELD(std::string, Message, "message")
};
