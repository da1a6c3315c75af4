#pragma once

#include <string>

// Tells one player's device from the next where the platform has no name for it: a random text, made once and
// kept in the player's folder. One that can't be kept lasts until the program ends.
std::string installationId();
