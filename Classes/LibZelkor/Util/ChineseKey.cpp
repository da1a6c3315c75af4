/*
 * Looks texts up in a property list that is read once, at the first getInstance.
 */
#include "LibZelkor/Util/ChineseKey.h"

#include "files/PropertyList.h"

ChineseKey* ChineseKey::getInstance()
{
    static ChineseKey keys;
    return &keys;
}

ChineseKey::ChineseKey()
    : m_keys(readPropertyList("config/keyname.plist"))
{
}

std::string ChineseKey::valueForKey(std::string_view key) const { return m_keys[key].toText(); }

const Value::List& ChineseKey::arrayForKey(std::string_view key) const { return m_keys[key].list(); }

std::string ChineseKey::valueForKeyAndIndex(std::string_view key, int index) const
{
    // A negative index is caught before the cast, which would make a huge one of it.
    return index < 0 ? "" : m_keys[key][std::size_t(index)].toText();
}
