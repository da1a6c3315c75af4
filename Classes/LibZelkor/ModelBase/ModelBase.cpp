/*
 * Drives reading, writing and copying of any record through the field list its class supplies.
 * Each function walks that list or looks up one field by name, and the field object does the typed
 * work. Filling a record, from JSON or from another record, ends with serializeEnd, so overrides
 * see all fields in place.
 */
#include "LibZelkor/ModelBase/ModelBase.h"

#include "LibZelkor/ModelBase/JsonWriter.h"
#include "files/Json.h"

namespace {

// ModelBase doesn't use the RECORD macro, so it registers itself here.
const DynamicClass registration(
    ModelBase::CLAZZ, [](const std::string&) -> RefPtr<Ref> { return ModelBase::createInstance(); });

// Finds the members of an object. Written ones keep the order of the fields: the first look mostly hits.
class MemberFinder {
public:
    explicit MemberFinder(const field::Json& object)
    {
        // For anything but an object the iterators stay equal, and each search ends at once with
        // null.
        if (object.IsObject()) {
            m_begin = m_next = object.MemberBegin();
            m_end = object.MemberEnd();
        }
    }

    const field::Json* find(std::string_view name)
    {
        // One full round at most, starting behind the last hit. With members id, level, prizes,
        // finding "id" leaves the search at "level", the next field asked for. A missing name ends
        // where it began.
        for (auto left = m_end - m_begin; left > 0; --left) {
            const auto& member = *m_next;
            if (++m_next == m_end)
                m_next = m_begin;
            if (std::string_view(member.name.GetString(), member.name.GetStringLength()) == name)
                return &member.value;
        }
        return nullptr;
    }

private:
    field::Json::ConstMemberIterator m_begin, m_end, m_next;
};

} // namespace

const ReflectBase& ModelBase::getReflect() const
{
    static const ReflectBase none;
    return none;
}

std::string ModelBase::serialize() const
{
    rapidjson::StringBuffer buffer;
    field::JsonWriter writer(buffer);
    serialize(writer);
    return {buffer.GetString(), buffer.GetSize()};
}

void ModelBase::serialize(field::JsonWriter& writer) const
{
    writer.StartObject();
    for (const Condition* field : getReflect().getReflectMap())
        field->write(*this, writer);
    writer.EndObject();
}

void ModelBase::deSerialize(std::string_view text)
{
    rapidjson::Document document;
    // A failed parse becomes null, which has no members, so the fields get their values for absent
    // ones.
    if (!json::parse(document, text))
        document.SetNull();
    deSerialize(document);
}

void ModelBase::deSerialize(const field::Json& object)
{
    MemberFinder members(object);
    for (const Condition* field : getReflect().getReflectMap())
        field->read(*this, members.find(field->getName()));
    serializeEnd();
}

DataType ModelBase::getPropertyType(std::string_view name) const
{
    const Condition* field = getReflect().getCondition(name);
    return field ? field->getType() : DataType::None;
}

void ModelBase::setPropertyText(std::string_view name, std::string_view text)
{
    // The copy supplies the closing zero byte that strtod and strtol need and a string_view may
    // lack.
    const std::string value(text);
    if (getPropertyType(name) == DataType::Float)
        setPropertyValue(name, float(std::strtod(value.c_str(), nullptr)));
    else if (getPropertyType(name) == DataType::String)
        setPropertyValue(name, value);
    else
        setPropertyValue(name, int(std::strtol(value.c_str(), nullptr, 10)));
}

void ModelBase::copyWithOther(const ModelBase& other)
{
    if (this == &other)
        return;
    // Goes by this record's fields and matches them by name. A copied number that the other record
    // lacks becomes 0.
    for (const Condition* field : getReflect().getReflectMap())
        field->copy(*this, other);
    serializeEnd();
}
