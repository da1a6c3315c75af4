/*
 * Reads constants from text and combines typed values by a sign that is also given as text.
 * `create` chooses a type from the form of the text; `compute` chooses one from both operands and
 * hands the raw values to `calculate` or `compare`. Its answer is again a ConditionValue and can
 * be the operand of a further step.
 */
#include "LibZelkor/ModelBase/ConditionValue.h"

#include "base/Log.h"

#include <compare>
#include <map>

using engine::Value;

ConditionValue ConditionValue::create(std::string_view text, DataType type)
{
    // Quotes are tested first, so "2.5" in quotes stays text while a bare 2.5 becomes a Float. A
    // lone quote mark gives an empty string. The `type` argument matters only for what reaches the
    // last line: 12 is an Int if that was asked for, otherwise an Id.
    if (text.starts_with('"') && text.ends_with('"'))
        return createByValue(DataType::String, text.size() > 1 ? text.substr(1, text.size() - 2) : "");
    if (text.find('.') != text.npos)
        return createByValue(DataType::Float, Value(text).toFloat());
    if (text.empty())
        return createByValue(DataType::Bool, false);
    return createByValue(type == DataType::Int ? type : DataType::Id, Value(text).toInt());
}

template <class Number> static Number calculate(char sign, Number left, Number right)
{
    switch (sign) {
    case '+':
        return left + right;
    case '-':
        return left - right;
    case '*':
        return left * right;
    default:
        return left / right;
    }
}

static Value calculate(char sign, DataType type, const Value& left, const Value& right)
{
    if (type == DataType::Float)
        return calculate(sign, left.toFloat(), right.toFloat());
    // In 64 bits even the lowest int divided by -1 has a result, which int arithmetic could not
    // hold. The cast back to int then wraps: 2147483647 + 1 gives -2147483648. Division drops the
    // fraction, so 7 / 2 is 3.
    const std::int64_t number = left.toInt(), by = right.toInt(); // no result needs more than 64 bits
    if (sign != '/' || by != 0)
        return int(calculate(sign, number, by));
    engine::log("a whole number is divided by 0");
    return 0;
}

// A partial ordering is needed for floats: with a NaN the two sides are unordered, and of all the
// comparisons only "!=" then holds.
static std::partial_ordering compare(DataType type, const Value& left, const Value& right)
{
    switch (type) {
    case DataType::Bool:
        return left.toBool() <=> right.toBool();
    case DataType::Float:
        return left.toFloat() <=> right.toFloat();
    case DataType::String:
        return left.toText() <=> right.toText();
    default:
        return left.toInt() <=> right.toInt();
    }
}

ConditionValue ConditionValue::compute(std::string_view sign, const ConditionValue& right) const
{
    using enum DataType;
    static const std::map<std::string_view, bool (*)(std::partial_ordering)> comparisons{{"=", std::is_eq},
        {"==", std::is_eq}, {"!=", std::is_neq}, {">", std::is_gt}, {"<", std::is_lt}, {">=", std::is_gteq},
        {"!<", std::is_gteq}, {"<=", std::is_lteq}, {"!>", std::is_lteq}};
    const Value &a = m_value, &b = right.m_value;
    const auto isEither = [&](DataType type) { return m_type == type || right.m_type == type; };
    const auto number = [&](DataType type) { return createByValue(type, calculate(sign[0], type, a, b)); };

    // For sums one Int is enough to make the result Int, even beside a Float; two Ids stay an Id,
    // and other pairs give a Float. Products and quotients ask for Float first, so Int 2 * Float
    // 1.5 is the Float 3.
    if (sign == "+" || sign == "-")
        return number(isEither(Int) ? Int : m_type == Id && right.m_type == Id ? Id : Float);
    if (sign == "*" || sign == "/")
        return number(isEither(Float) ? Float : isEither(Int) ? Int : Id);
    if (sign == "^")
        return createByValue(Float, float(std::pow(a.toDouble(), b.toDouble())));
    if (const auto comparison = comparisons.find(sign); comparison != comparisons.end()) {
        const bool isOrder = sign.find_first_of("<>") != sign.npos;
        // The left operand's type decides how both are read, so Float 2.5 > Int 2 compares as
        // floats. The exception is "=", "==" or "!=" with a Bool on the right, such as the one
        // `create` makes of empty text: then both sides are read as true or false.
        const DataType type = !isOrder && right.m_type == Bool ? Bool : m_type;
        return createByValue(Bool, comparison->second(compare(type, a, b)));
    }
    if (sign == "&&" || sign == "||")
        return createByValue(Bool, sign == "&&" ? a.toBool() && b.toBool() : a.toBool() || b.toBool());
    // The length is passed along because a string_view need not end in a null character. The left
    // operand is then the result.
    engine::log("Unknown sign : %.*s", int(sign.size()), sign.data());
    return *this;
}

float Formula::getValue(bool recompute)
{
    if (recompute || !m_isComputed)
        m_value = 0.1f;
    m_isComputed = true;
    return m_value;
}
