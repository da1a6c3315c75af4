/*
 * Sends a line to the engine's log with the file name cut from its path; the macro asks isShown
 * first, so a hidden message isn't formatted.
 */
#include "LibZelkor/Util/GameLog.h"

#include "LibZelkor/Util/GMConfigData.h"
#include "base/Log.h"

bool gamelog::isShown() { return GMConfigData::getIntForKey("isShowLog") == 1; }

void gamelog::write(const char* file, const char* function, int line, const std::string& message)
{
    engine::log(">>>>>%s::%s(%d):%s", StringUtil::getName(file).c_str(), function, line, message.c_str());
}
