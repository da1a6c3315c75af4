#pragma once

#include "Options.h"

// Opens the stage, launches the game, and plays it in a window or by a script. Answers the exit status.
int runProgram(Options options);
// Its layouts, pictures and fonts.
void usePackage(const std::string& folder);
