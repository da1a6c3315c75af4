#pragma once

#include <string>

// Tells one player's device from the next, and opens the account. The first one stays, in the player's
// folder: the platform may name the device at one start and not at the next. Without a name it is a random
// text. One that can't be kept lasts until the program ends.
std::string installationId(const std::string& name = {});
bool hasInstallationId(); // from an earlier call
