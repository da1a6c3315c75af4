#pragma once

#include "LibZelkor/Engine.h"
#include "LibZelkor/Util/KeyValueFile.h"
#include "base/Value.h"

// The fixed settings of the game, read once from the package's configuration files. A missing key is never an
// error: it reads "", 0 or false.
class GMConfigData {
public:
    static GMConfigData* getInstance();

    // config/GMConfig.properties
    static std::string getDataForKey(std::string_view key);
    static int getIntForKey(std::string_view key);
    static float getFloatForKey(std::string_view key);
    // For this run only: what a script or a test wants to be different.
    static void setDataForKey(std::string_view key, std::string_view value);

    // property.tex
    static std::string getDataByPropertyKey(std::string_view key);
    static int getIntByPropertyKey(std::string_view key);

    // config/GMConfig.tex
    static std::string getDataByTexKey(std::string_view key);
    static int getIntByTexKey(std::string_view key);

    // config/keyname_en.properties or keyname_ch.properties
    static std::string getLanguageByKey(std::string_view key);

    // config/GMConfig.plist. With three keys a missing text reads "false", and an empty last key asks whether
    // the entry holds anything: "true".
    static std::string getStringValue(std::string_view key);
    static std::string getStringValue(
        std::string_view section, std::string_view entry, std::string_view field);
    static bool getboolValue(std::string_view key);
    static bool getboolValue(std::string_view section, std::string_view key);
    static int getIntValue(std::string_view section, std::string_view key);
    static const Value::List& getArrayValue(std::string_view a, std::string_view b, std::string_view c);

    static std::string getStringFromR(std::string_view key); // config/GMR.plist
    static std::string getlanguageValue(std::string_view key); // config/language_en.plist

private:
    GMConfigData();

    Value m_config;
    Value m_r;
    Value m_language;
    KeyValueTable m_tex;
    KeyValueTable m_properties;
    KeyValueTable m_propertyTex;
    KeyValueTable m_keyNames;
};
