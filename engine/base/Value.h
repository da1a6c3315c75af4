#pragma once

#include "base/Ref.h"

#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace engine {

// What notifications carry and property lists hold: nothing, a number, a text, a list, a map, or a record.
// Copied by value. Asking for what is not there gives the default.
class Value {
public:
    using List = std::vector<Value>;
    using Map = std::map<std::string, Value, std::less<>>;

    Value() = default;
    Value(bool value)
        : m_data(value)
    {
    }
    Value(int value)
        : m_data(std::int64_t(value))
    {
    }
    Value(std::int64_t value)
        : m_data(value)
    {
    }
    Value(double value)
        : m_data(value)
    {
    }
    Value(float value)
        : m_data(double(value))
    {
    }
    Value(const char* text)
        : m_data(std::string(text))
    {
    }
    Value(std::string text)
        : m_data(std::move(text))
    {
    }
    Value(std::string_view text)
        : m_data(std::string(text))
    {
    }
    Value(List list)
        : m_data(std::move(list))
    {
    }
    Value(Map map)
        : m_data(std::move(map))
    {
    }
    template <class T, class = std::enable_if_t<std::is_base_of_v<Ref, T>>>
    Value(T* object)
        : m_data(RefPtr<Ref>(object))
    {
    }
    template <class T>
    Value(const RefPtr<T>& object)
        : m_data(RefPtr<Ref>(object))
    {
    }

    bool isNothing() const { return std::holds_alternative<std::monostate>(m_data); }
    bool isText() const { return std::holds_alternative<std::string>(m_data); }
    bool isList() const { return std::holds_alternative<List>(m_data); }
    bool isMap() const { return std::holds_alternative<Map>(m_data); }
    bool isNumber() const
    {
        return std::holds_alternative<std::int64_t>(m_data) || std::holds_alternative<double>(m_data);
    }

    // Texts as numbers: blanks skipped, sign and leading digits, else 0. As bool "", "0", "false" are false.
    int toInt(int otherwise = 0) const;
    std::int64_t toInt64(std::int64_t otherwise = 0) const;
    double toDouble(double otherwise = 0) const;
    float toFloat(float otherwise = 0) const { return float(toDouble(otherwise)); }
    bool toBool(bool otherwise = false) const;
    // Numbers and bools as text too; the default for lists, maps, objects and nothing.
    std::string toText(std::string_view otherwise = {}) const;

    const List& list() const; // empty when this is no list
    const Map& map() const; // empty when this is no map
    const Value& operator[](std::string_view key) const; // nothing when absent
    const Value& operator[](std::size_t index) const;

    // The record that travels as payload, when it is of that class.
    template <class T> T* object() const
    {
        auto* held = std::get_if<RefPtr<Ref>>(&m_data);
        return held ? dynamic_cast<T*>(held->get()) : nullptr;
    }

private:
    std::variant<std::monostate, bool, std::int64_t, double, std::string, List, Map, RefPtr<Ref>> m_data;
};

} // namespace engine
