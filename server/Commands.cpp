#include "Commands.h"

Command findCommand(int number)
{
    for (const CommandTable* table :
        {&accountCommands, &buddyCommands, &rankingCommands, &roomCommands, &matchCommands})
        if (auto command = table->find(number); command != table->end())
            return command->second;
    return nullptr;
}
