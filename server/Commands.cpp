/*
 * Finds the function for a command number; the tables are asked in turn, the first match wins, and
 * nullptr means none has it.
 */
#include "Commands.h"

Command findCommand(int number)
{
    for (const CommandTable* table :
        {&accountCommands, &buddyCommands, &chatCommands, &festivalCommands, &mailCommands, &prizeCommands,
            &rankingCommands, &roomCommands, &matchCommands, &shopCommands, &taskCommands})
        if (auto command = table->find(number); command != table->end())
            return command->second;
    return nullptr;
}
