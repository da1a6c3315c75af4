#pragma once

#include "LibZelkor/ModelBase/Condition.h"

// The fields of one record class, in the order of their declaration.
class ReflectBase {
public:
    void setProperty(const Condition& field);
    const Condition* getCondition(std::string_view name) const; // null when there is none
    const std::vector<const Condition*>& getReflectMap() const { return m_fields; }

private:
    std::vector<const Condition*> m_fields;
};
