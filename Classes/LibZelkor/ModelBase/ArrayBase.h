#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// A list of records as it is stored: what the tables of the package and the player's lists consist of.
class ArrayBase : public ModelBase {
    RECORD(ArrayBase)
    FIELD(int, Type, "type")
    FIELD(int, Count, "count") // the last id that an element was given
    FIELD(NamedRecordList, List, "data")

public:
    ArrayBase() = default;
    explicit ArrayBase(std::string elementClass)
        : m_List(std::move(elementClass))
    {
    }

    const std::string& getGeneric() const { return m_List.elementClass(); }
};
