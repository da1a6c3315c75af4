#pragma once

#include "Data/NetData.h"
#include "LibZelkor/ModelBase/RecordList.h"

#include <string>

// What the server has switched on for this channel, kept from the last run.
class Switches {
public:
    enum Number { otherPlaces = 0, testVersion = 29, festival = 35, notices = 36, repetition = 37 };

    static void initSwitchData();
    static void save(const RecordList<NetData>& rows);
    static bool haveCome(); // in this run
    static bool isOpenBySwitch(int id);
    static bool isShowAd(const std::string& placement);
    static bool versionToChangeUrl(); // this version plays on the test servers
};
