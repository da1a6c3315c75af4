/*
 * Stores the addresses of fields, not copies, so each field must outlive the list; lookup returns
 * the first match.
 */
#include "LibZelkor/ModelBase/ModelBase.h"

#include <algorithm>

void ReflectBase::setProperty(const Condition& field) { m_fields.push_back(&field); }

const Condition* ReflectBase::getCondition(std::string_view name) const
{
    auto found = std::ranges::find(m_fields, name, &Condition::getName);
    return found == m_fields.end() ? nullptr : *found;
}
