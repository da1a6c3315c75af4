/*
 * One shared object answers each lookup with zero, an empty text or null and drops whatever it is
 * told to set or save.
 */
#pragma once

#include "LibZelkor/ModelBase/BaseDao.h"

#include <string>

class DizivadDictionary;

// Settings that nobody keeps: every value reads as 0 or "". FileDataManager has the real ones.
class DictionaryDao : public BaseDao {
public:
    static DictionaryDao* getInstance()
    {
        // The static reference keeps the object alive until the program ends, so callers may hold
        // the plain pointer.
        static RefPtr<DictionaryDao> dao = makeRef<DictionaryDao>();
        return dao;
    }

    int findIntValue(const std::string&) const { return 0; }
    std::string findStringValue(const std::string&) const { return ""; }
    float findFloatValue(const std::string&) const { return 0; }
    int findInfoIntValue(const std::string&) const { return 0; }
    std::string findInfoStringValue(const std::string&) const { return ""; }
    float findInfoFloatValue(const std::string&) const { return 0; }
    // Null for each key, so callers have to check the result before using it.
    DizivadDictionary* findDizivadDictionaryByKey(const std::string&) const { return nullptr; }

    template <class T> void setValue(const T&, const std::string&, bool) { }
    void saveOrUpdateData(DizivadDictionary*, bool) { }
};
