#pragma once

#include "LibZelkor/Engine.h"
#include "base/Ref.h"

#include <string>
#include <vector>

class ModelBase;

// The records of a list field. Two lists may share their records.
template <class T> using RecordList = std::vector<RefPtr<T>>;

// A list whose element class is known by name only: stored lists and package tables.
class NamedRecordList : public RecordList<ModelBase> {
public:
    NamedRecordList() = default;
    explicit NamedRecordList(std::string elementClass)
        : m_elementClass(std::move(elementClass))
    {
    }
    NamedRecordList(const NamedRecordList&) = default;
    // Takes the records; what this list is made of stays.
    NamedRecordList& operator=(const NamedRecordList& other)
    {
        RecordList<ModelBase>::operator=(other);
        return *this;
    }

    const std::string& elementClass() const { return m_elementClass; }

private:
    std::string m_elementClass;
};
