#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// What a login tells the server of this device and its player.
class UserNetData : public ModelBase {
    RECORD(UserNetData)
    FIELD(std::string, UUID, "id") // of the installation
    FIELD(std::string, AndroidId, "androidId")
    FIELD(std::string, DeviceToken, "deviceToken") // for push messages
    FIELD(int, Code, "code") // version of the app
    FIELD(std::string, FbName, "fbName")
    FIELD(std::string, Head, "head")
    FIELD(std::string, HeadUrl, "headUrl")
    FIELD(int, TrimsId, "trimsId")
    FIELD(std::string, FaceBookId, "faceBookId")
    FIELD(std::string, ChannelId, "channelId")
    FIELD(int, NationId, "nationId")
};
