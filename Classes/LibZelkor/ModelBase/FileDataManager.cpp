/*
 * Finds, adds and removes records in memory. Tables and stored records live in two separate maps,
 * both keyed by class name, and a stored entry is either a single record or an ArrayBase. Changes
 * touch memory first and reach the file only when the caller asks for a save.
 */
#include "LibZelkor/ModelBase/FileDataManager.h"

#include <algorithm>
#include <limits>

FileDataManager* FileDataManager::getInstance()
{
    static FileDataManager manager;
    return &manager;
}

const RecordList<ModelBase>* FileDataManager::getInfoList(std::string_view className) const
{
    auto found = m_tables.find(className);
    return found == m_tables.end() ? nullptr : &found->second->getList();
}

ModelBase* FileDataManager::getDataByName(std::string_view name) const
{
    auto found = m_stored.find(name);
    return found == m_stored.end() ? nullptr : found->second.get();
}

const RecordList<ModelBase>* FileDataManager::getDataListByName(std::string_view name) const
{
    // The cast turns both a missing name and a single record into null.
    auto* list = dynamic_cast<ArrayBase*>(getDataByName(name));
    return list ? &list->getList() : nullptr;
}

void FileDataManager::insertData(const std::string& name, ModelBase* record, MyDataType type, bool save)
{
    RefPtr<ModelBase>& stored = m_stored[name];
    // What is already stored decides how the record goes in; `type` counts only for a name that
    // holds nothing yet.
    if (!stored && type == MyDataType::List)
        stored = makeRef<ArrayBase>(name);
    if (auto* list = dynamic_cast<ArrayBase*>(stored.get()))
        insertIntoList(*list, *record);
    else if (stored)
        stored->copyWithOther(*record);
    else
        stored = record;
    if (save)
        saveDataToFile(name);
}

void FileDataManager::insertIntoList(ArrayBase& list, ModelBase& record)
{
    // A record without a numeric "id" can't match by number and is known only if the very same
    // object is in the list.
    const DataType idType = record.getPropertyType("id");
    const bool numbered = idType == DataType::Id || idType == DataType::Int;
    const int id = record.getPropertyValue<int>("id");

    bool known = false;
    for (ModelBase* element : list.getList()) {
        if (element == &record) {
            known = true;
        } else if (numbered && element->getPropertyValue<int>("id") == id) {
            element->copyWithOther(record);
            known = true;
        }
    }
    if (known)
        return;

    // Imported records bring numbers of their own.
    int last = std::max(list.getCount(), int(list.getList().size()));
    if (numbered)
        for (ModelBase* element : list.getList())
            last = std::max(last, element->getPropertyValue<int>("id"));
    // At the largest int the count stays put, since adding 1 would overflow.
    list.setCount(last < std::numeric_limits<int>::max() ? last + 1 : last);
    if (id < 1)
        record.setPropertyText("id", std::to_string(list.getCount()));
    list.getList().push_back(&record);
}

void FileDataManager::deleteData(std::string_view name, const ModelBase* record, bool save)
{
    if (auto* list = dynamic_cast<ArrayBase*>(getDataByName(name))) {
        auto& elements = list->getList();
        // Compares addresses, not numbers: a copy with the same id removes nothing.
        if (auto found = std::ranges::find(elements, record, &RefPtr<ModelBase>::get);
            found != elements.end())
            elements.erase(found);
    }
    if (save)
        saveDataToFile(name);
}
