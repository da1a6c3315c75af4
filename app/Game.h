#pragma once

#include "Options.h"

// The one place where the program hands over to the game.
namespace game {

void launch(const Options& options); // the stage is open, the folders are set
void toBackground();
void toForeground();
void end(); // the stage is still open
std::string playerName();

} // namespace game
