#pragma once

#include "Options.h"

#include <functional>

// Opens the stage, launches the game, and plays it in a window or by a script. Answers the exit status.
// `frame` lets one frame pass off screen, for a program that does not keep its time alone.
int runProgram(Options options, const std::function<void()>& frame = {});
// Its layouts, pictures and fonts.
void usePackage(const std::string& folder);
