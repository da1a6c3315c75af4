#include "Commands.h"

Command findCommand(int number)
{
    for (const CommandTable* table : {&accountCommands, &buddyCommands, &chatCommands, &mailCommands,
             &prizeCommands, &rankingCommands, &roomCommands, &matchCommands})
        if (auto command = table->find(number); command != table->end())
            return command->second;
    return nullptr;
}
