#pragma once

#include "LibZelkor/ModelBase/DataType.h"
#include "base/Value.h"

#include <string>
#include <string_view>

// A value of a condition or formula that is written as text. Whoever works one out splits it and applies one
// operator after the other.
class ConditionValue {
public:
    // A text in quotation marks, a number with a full stop, a whole number, or nothing for false. Whole
    // numbers are of type `Int` when that is asked for, else of type `Id`.
    static ConditionValue create(std::string_view text, DataType type = DataType::Id);
    static ConditionValue createByValue(DataType type, engine::Value value)
    {
        return {type, std::move(value)};
    }

    // With "+", "-", "*", "/", "^", "=", "==", "!=", ">", "<", ">=", "!<", "<=", "!>", "&&" or "||" and
    // another value on the right. Whole numbers wrap around, and divided by 0 they are 0. An unknown operator
    // gives this value back.
    ConditionValue compute(std::string_view sign, const ConditionValue& right) const;

    DataType getType() const { return m_type; }
    const engine::Value& getValue() const { return m_value; }

private:
    ConditionValue(DataType type, engine::Value value)
        : m_type(type)
        , m_value(std::move(value))
    {
    }

    DataType m_type;
    engine::Value m_value;
};

// The text of a formula beside its value, which others work out.
class Formula {
public:
    explicit Formula(std::string text = {})
        : m_text(std::move(text))
    {
    }
    const std::string& getStringValue() const { return m_text; }
    float getValue(bool recompute);
    void setValue(float value) { m_value = value; } // forgotten by the first `getValue`

private:
    std::string m_text;
    float m_value = 0;
    bool m_isComputed = false;
};
