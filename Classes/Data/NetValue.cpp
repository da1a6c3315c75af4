/*
 * Both fields share the key "value", so the full table is split by type and each object shows only
 * the part that fits its kind.
 */
#include "Data/NetValue.h"

static const DynamicClass registration(
    NetValue::CLAZZ, [](const std::string&) -> RefPtr<Ref> { return NetValue::createInstance(); });

ReflectBase& NetValue::reflect()
{
    static ReflectBase fields;
    return fields;
}

static ReflectBase fieldsOf(DataType kind)
{
    ReflectBase fields;
    for (const Condition* field : NetValue::reflect().getReflectMap())
        if (field->getType() == kind)
            fields.setProperty(*field);
    return fields;
}

const ReflectBase& NetValue::getReflect() const
{
    // Built once, on the first call, so later additions to the full table do not appear here.
    static const ReflectBase none, number = fieldsOf(DataType::Int), text = fieldsOf(DataType::String);
    return m_kind == DataType::Int ? number : m_kind == DataType::String ? text : none;
}
