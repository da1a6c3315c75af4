#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// Which build asks for news.
class VersionData : public ModelBase {
    RECORD(VersionData)
    FIELD(int, Code, "code")
    FIELD(std::string, ChannelId, "channelId")
};
