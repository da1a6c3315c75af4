/*
 * Reads all configuration files into one shared object at the first access and answers lookups
 * from memory. Plain tables hold text, which the number getters convert at each call; the property
 * lists hold nested values, reached key by key. Building the object also switches on the ciphers
 * for pictures and maps, so that happens no sooner than the first lookup.
 */
#include "LibZelkor/Util/GMConfigData.h"

#include "LibZelkor/Util/StringUtil.h"
#include "files/Files.h"
#include "files/PropertyList.h"

namespace {

KeyValueTable readTable(std::string_view fileName)
{
    KeyValueTable table = readKeyValueFile(fileName);
    // The files hold one line per value, so a break is written as a backslash and an n, and
    // becomes a real one here.
    for (auto& [key, value] : table)
        StringUtil::replace_all_distinct(value, "\\n", "\n");
    return table;
}

std::string look(const KeyValueTable& table, std::string_view key)
{
    auto found = table.find(key);
    return found == table.end() ? "" : found->second;
}

} // namespace

GMConfigData* GMConfigData::getInstance()
{
    static GMConfigData data;
    return &data;
}

// The key names depend on "Language" in m_properties, so that member must stay declared before
// m_keyNames: members are built in the order of declaration. A missing or zero "Language" picks
// the ch file. Changing it later with setDataForKey does not load the other one.
GMConfigData::GMConfigData()
    : m_config(readPropertyList("config/GMConfig.plist"))
    , m_r(readPropertyList("config/GMR.plist"))
    , m_language(readPropertyList("config/language_en.plist"))
    , m_tex(readTable("config/GMConfig.tex"))
    , m_properties(readTable("config/GMConfig.properties"))
    , m_propertyTex(readTable("property.tex"))
    , m_keyNames(
          readTable(std::atoi(look(m_properties, "Language").c_str()) ? "config/keyname_en.properties"
                                                                      : "config/keyname_ch.properties"))
{
    // Looks into the member directly: getIntByTexKey would call getInstance while its object is
    // still being built.
    const auto asks = [this](std::string_view key) { return std::atoi(look(m_tex, key).c_str()) == 1; };
    // Or-ing can only switch a cipher on; one that is already on stays so whatever the file says.
    files::ciphers.pictures |= asks("useEncImage");
    files::ciphers.maps |= asks("useEncMap");
}

std::string GMConfigData::getDataForKey(std::string_view key)
{
    return look(getInstance()->m_properties, key);
}
// atoi takes the leading digits and gives 0 for text without any: "12px" reads 12.
int GMConfigData::getIntForKey(std::string_view key) { return std::atoi(getDataForKey(key).c_str()); }
float GMConfigData::getFloatForKey(std::string_view key)
{
    return float(std::strtod(getDataForKey(key).c_str(), nullptr));
}
// Replaces or adds the entry in memory, and the text, int and float getters above see it from the
// next call on.
void GMConfigData::setDataForKey(std::string_view key, std::string_view value)
{
    getInstance()->m_properties.insert_or_assign(std::string(key), std::string(value));
}

std::string GMConfigData::getDataByPropertyKey(std::string_view key)
{
    return look(getInstance()->m_propertyTex, key);
}
int GMConfigData::getIntByPropertyKey(std::string_view key)
{
    return std::atoi(getDataByPropertyKey(key).c_str());
}

std::string GMConfigData::getDataByTexKey(std::string_view key) { return look(getInstance()->m_tex, key); }
int GMConfigData::getIntByTexKey(std::string_view key) { return std::atoi(getDataByTexKey(key).c_str()); }

std::string GMConfigData::getLanguageByKey(std::string_view key)
{
    return look(getInstance()->m_keyNames, key);
}

std::string GMConfigData::getStringValue(std::string_view key)
{
    return getInstance()->m_config[key].toText();
}
std::string GMConfigData::getStringValue(
    std::string_view section, std::string_view entry, std::string_view field)
{
    const Value& fields = getInstance()->m_config[section][entry];
    // An entry without fields falls through to the lookup below, whose fallback is "false".
    if (field.empty() && !fields.map().empty())
        return "true";
    return fields[field].toText("false");
}
bool GMConfigData::getboolValue(std::string_view key) { return getInstance()->m_config[key].toBool(); }
bool GMConfigData::getboolValue(std::string_view section, std::string_view key)
{
    return getInstance()->m_config[section][key].toBool();
}
int GMConfigData::getIntValue(std::string_view section, std::string_view key)
{
    return getInstance()->m_config[section][key].toInt();
}
const Value::List& GMConfigData::getArrayValue(std::string_view a, std::string_view b, std::string_view c)
{
    return getInstance()->m_config[a][b][c].list();
}

std::string GMConfigData::getStringFromR(std::string_view key) { return getInstance()->m_r[key].toText(); }
std::string GMConfigData::getlanguageValue(std::string_view key)
{
    return getInstance()->m_language[key].toText();
}
