#pragma once

#include "LibZelkor/Util/StringUtil.h"

// A line of the game's own log, with the place that wrote it. Nothing happens unless the configuration key
// "isShowLog" is 1.
#define GAME_LOG(...)                                                                                        \
    (gamelog::isShown() ? gamelog::write(__FILE__, __func__, __LINE__, StringUtil::getGString(__VA_ARGS__))  \
                        : void())

namespace gamelog {

bool isShown();
void write(const char* file, const char* function, int line, const std::string& message);

} // namespace gamelog
