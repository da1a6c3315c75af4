#include "Service/Game/CommandHandler.h"

CommandHandler* CommandHandler::getInstance()
{
    static RefPtr<CommandHandler> handler(new CommandHandler);
    return handler;
}

bool CommandHandler::isConnected() { return false; }
bool CommandHandler::changeUrl(const std::string&, EM_URL_TYPE, EM_CHANGE_TYPE) { return false; }
void CommandHandler::addRoomCode(const std::string&) { }
void CommandHandler::updateUserData() { }
