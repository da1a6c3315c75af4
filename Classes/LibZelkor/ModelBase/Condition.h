#pragma once

#include "LibZelkor/ModelBase/ConditionValue.h"
#include "LibZelkor/ModelBase/FieldJson.h"

#include <optional>
#include <typeinfo>

// Options of a field, behind its key.
struct RequiredOption { };
inline constexpr RequiredOption Required; // reads -1 when absent, where other integers read 0
template <class T> struct Initially { // what a new record holds; an absent member still reads 0 or ""
    explicit Initially(T value)
        : value(value)
    {
    }
    T value;
};

// The descriptor of one field of a record class: its JSON key, its type, and how to reach it in a record.
class Condition {
public:
    Condition(std::string_view name, DataType type)
        : m_name(name)
        , m_type(type)
    {
    }
    Condition(const Condition&) = delete;
    virtual ~Condition() = default;

    // A value that is no field of a record.
    static ConditionValue create(std::string_view text, DataType type)
    {
        return ConditionValue::create(text, type);
    }
    static ConditionValue createByValue(DataType type, engine::Value value)
    {
        return ConditionValue::createByValue(type, std::move(value));
    }

    std::string_view getName() const { return m_name; }
    DataType getType() const { return m_type; }

    virtual void read(ModelBase& record, const field::Json* json) const = 0;
    virtual void write(const ModelBase& record, field::JsonWriter& writer) const = 0;
    virtual void copy(ModelBase& to, const ModelBase& from) const = 0;

    // The member itself, when it is a T.
    template <class T> T* find(ModelBase& record) const { return static_cast<T*>(member(record, typeid(T))); }
    template <class T> const T* find(const ModelBase& record) const
    {
        return find<T>(const_cast<ModelBase&>(record));
    }

private:
    virtual void* member(ModelBase& record, const std::type_info& wanted) const = 0;

    std::string_view m_name;
    DataType m_type;
};

namespace field {

template <class T> inline constexpr DataType typeOf = DataType::None;
template <> inline constexpr DataType typeOf<int> = DataType::Int;
template <> inline constexpr DataType typeOf<std::int64_t> = DataType::Int64;
template <> inline constexpr DataType typeOf<float> = DataType::Float;
template <> inline constexpr DataType typeOf<std::string> = DataType::String;
template <> inline constexpr DataType typeOf<std::vector<int>> = DataType::IntList;
template <> inline constexpr DataType typeOf<std::vector<std::string>> = DataType::StringList;
template <> inline constexpr DataType typeOf<NamedRecordList> = DataType::ModelList;
template <class T> inline constexpr DataType typeOf<RecordList<T>> = DataType::ModelList;
template <class T> inline constexpr DataType typeOf<RefPtr<T>> = DataType::Model;

template <class T> T initial() { return {}; }
template <class T> T initial(RequiredOption) { return {}; }
template <class T, class V> T initial(Initially<V> start) { return T(start.value); }
template <class T, class V> T initial(RequiredOption, Initially<V> start) { return T(start.value); }

// What a getter answers: numbers and pointers by value, all else as the member itself.
template <class T> using Look = std::conditional_t<std::is_scalar_v<T>, T, const T&>;
template <class T>
using Access =
    std::conditional_t<typeOf<T> == DataType::ModelList || typeOf<T> == DataType::Model, T&, Look<T>>;

} // namespace field
