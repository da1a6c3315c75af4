#pragma once

#include "LibZelkor/Factory/DynamicClass.h"
#include "LibZelkor/ModelBase/ReflectBase.h"

// Base of every record: what the player's files, the tables and the server's messages consist of. A record
// class lists its fields and can then be made by its name, read from JSON and written to it:
//
//     class RewardInfo : public ModelBase {
//         RECORD(RewardInfo)
//         FIELD(int, Id, "id", Required)              // getId, setId; absent reads -1
//         FIELD(int, Level, "level", Initially(1))    // a new record holds 1; absent reads 0
//         FIELD(RecordList<PrizeInfo>, Prizes, "prizes")
//         MEMBER(int, Shown)                          // getShown, setShown; never written
//     };
//
// Fields are int, std::int64_t, float, std::string, std::vector<std::string> and RecordList<T>;
// std::vector<int> and RefPtr<T> are read, never written. A class registers itself when included.
class ModelBase : public Ref {
public:
    static constexpr const char* CLAZZ = "ModelBase";
    static RefPtr<ModelBase> createInstance() { return makeRef<ModelBase>(); }

    virtual std::string getClassName() const { return CLAZZ; }
    virtual const ReflectBase& getReflect() const;

    std::string serialize() const;
    void serialize(field::JsonWriter& writer) const;
    // Overwrites every field, absent ones with their default; lists grow. Broken text has no members.
    void deSerialize(std::string_view text);
    void deSerialize(const field::Json& object);
    // Runs after the record was filled, from JSON or from another record.
    virtual void serializeEnd() { }

    DataType getPropertyType(std::string_view name) const;
    // A T{} when there is no such field or it holds something else; int and float convert into each other.
    template <class T> T getPropertyValue(std::string_view name) const;
    template <class T> void setPropertyValue(std::string_view name, T value);
    void setPropertyText(std::string_view name, std::string_view text); // numbers as their leading digits
    // Takes every field from the other record, which may be of another class. List elements are shared.
    void copyWithOther(const ModelBase& other);
};

template <class T> T ModelBase::getPropertyValue(std::string_view name) const
{
    const Condition* field = getReflect().getCondition(name);
    if (!field)
        return {};
    if (const T* value = field->find<T>(*this))
        return *value;
    if constexpr (std::is_same_v<T, int>) {
        if (const float* value = field->find<float>(*this))
            return field::wholePart(*value).value_or(0);
    } else if constexpr (std::is_same_v<T, float>) {
        if (const int* value = field->find<int>(*this))
            return float(*value);
    }
    return {};
}

template <class T> void ModelBase::setPropertyValue(std::string_view name, T value)
{
    const Condition* field = getReflect().getCondition(name);
    if (T* member = field ? field->find<T>(*this) : nullptr)
        *member = std::move(value);
}

// One field of the record class Record.
template <class Record, class T> class FieldOf final : public Condition {
public:
    FieldOf(std::string_view name, T Record::*member)
        : Condition(name, field::typeOf<T>)
        , m_member(member)
    {
        Record::reflect().setProperty(*this);
    }
    FieldOf(std::string_view name, T Record::*member, RequiredOption)
        : Condition(name, DataType::Id)
        , m_member(member)
    {
        static_assert(std::is_same_v<T, int>);
        Record::reflect().setProperty(*this);
    }
    template <class V>
    FieldOf(std::string_view name, T Record::*member, Initially<V>)
        : FieldOf(name, member)
    {
    }
    template <class V>
    FieldOf(std::string_view name, T Record::*member, RequiredOption, Initially<V>)
        : FieldOf(name, member, Required)
    {
    }

    void read(ModelBase& record, const field::Json* json) const override
    {
        if constexpr (std::is_same_v<T, int>)
            field::read(of(record), json, getType() == DataType::Id ? -1 : 0);
        else
            field::read(of(record), json);
    }
    void write(const ModelBase& record, field::JsonWriter& writer) const override
    {
        if constexpr (field::typeOf<T> != DataType::IntList && field::typeOf<T> != DataType::Model)
            field::write(writer, getName(), of(const_cast<ModelBase&>(record)));
    }
    void copy(ModelBase& to, const ModelBase& from) const override
    {
        if constexpr (std::is_arithmetic_v<
                          T> || std::is_same_v<T, std::string> || field::typeOf<T> == DataType::ModelList)
            of(to) = from.getPropertyValue<T>(getName());
    }

private:
    T& of(ModelBase& record) const { return static_cast<Record&>(record).*m_member; }
    void* member(ModelBase& record, const std::type_info& wanted) const override
    {
        return wanted == typeid(T) ? &of(record) : nullptr;
    }

    T Record::*m_member;
};

struct ListClassName {
    char text[64]{};

    constexpr ListClassName(const char* list, const char* element)
    {
        char* end = text;
        for (const char* part : {list, element})
            while (*part)
                *end++ = *part++;
    }
};

#define RECORD_COMMON(Class)                                                                                 \
public:                                                                                                      \
    using Self = Class;                                                                                      \
    static RefPtr<Self> createInstance() { return makeRef<Self>(); }                                         \
    static ReflectBase& reflect()                                                                            \
    {                                                                                                        \
        static ReflectBase fields;                                                                           \
        return fields;                                                                                       \
    }                                                                                                        \
    std::string getClassName() const override { return #Class; }                                             \
    const ReflectBase& getReflect() const override { return reflect(); }                                     \
                                                                                                             \
private:                                                                                                     \
    static RefPtr<Ref> createAny(const std::string&) { return createInstance(); }                            \
    inline static const DynamicClass m_classNamedc{CLAZZ, &Self::createAny};

// The head of a record class.
#define RECORD(Class)                                                                                        \
public:                                                                                                      \
    static constexpr const char* CLAZZ = #Class;                                                             \
    RECORD_COMMON(Class)

// The head of a record class template over its element class: "Class_Element". Each instance is made by name
// in a source file: `template class ArrayBaseNet<TaskNet>;`
#define RECORD_OF(Class, Element)                                                                            \
private:                                                                                                     \
    static constexpr ListClassName m_clazz{#Class "_", Element::CLAZZ};                                      \
                                                                                                             \
public:                                                                                                      \
    static constexpr const char* CLAZZ = m_clazz.text;                                                       \
    RECORD_COMMON(Class)

// A member with getName and setName that never leaves the memory.
#define MEMBER(Type, Name, ...)                                                                              \
private:                                                                                                     \
    Type m_##Name = field::initial<Type>(__VA_ARGS__);                                                       \
                                                                                                             \
public:                                                                                                      \
    field::Look<Type> get##Name() const { return m_##Name; }                                                 \
    field::Access<Type> get##Name() { return m_##Name; }                                                     \
    void set##Name(Type value) { m_##Name = std::move(value); }

// One field: a member and its JSON key.
#define FIELD(Type, Name, key, ...)                                                                          \
    MEMBER(Type, Name, __VA_ARGS__)                                                                          \
private:                                                                                                     \
    inline static const FieldOf<Self, Type> m_field##Name{key, &Self::m_##Name __VA_OPT__(, ) __VA_ARGS__};  \
                                                                                                             \
public:
