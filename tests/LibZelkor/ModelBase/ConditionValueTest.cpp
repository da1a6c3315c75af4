/*
 * Two tables pin down how a text becomes a typed value and which type and result each operator
 * yields. Results are compared as text, together with their type, so a 3 of type Int and a 3 of
 * type Float stay apart.
 */
#include "LibZelkor/ModelBase/ConditionValue.h"

#include "base/Log.h"

#include <gtest/gtest.h>

using enum DataType;

TEST(ConditionValue, ReadsLiterals)
{
    // The type asked for settles only whole numbers: "2.50" becomes a Float even when Id is asked
    // for. Reading stops at the first wrong character, so "4x" gives 4, and a lone quote gives an
    // empty String.
    const struct {
        const char* text;
        DataType asked, type;
        const char* value;
    } cases[]{{"\"abc\"", Id, String, "abc"}, {"\"", Id, String, ""}, {"2.50", Id, Float, "2.5"},
        {"42", Id, Id, "42"}, {"42", Int, Int, "42"}, {"4x", Id, Id, "4"}, {"", Id, Bool, "false"}};
    for (const auto& [text, asked, type, value] : cases) {
        const ConditionValue read = ConditionValue::create(text, asked);
        EXPECT_EQ(read.getType(), type) << text;
        EXPECT_EQ(read.getValue().toText(), value) << text;
    }
}

TEST(ConditionValue, AppliesOperators)
{
    // Whole numbers are written "7" for type `Int` and "7i" for type `Id`.
    const auto value = [](std::string_view text) {
        // The trailing 'i' only picks the type; reading stops before it.
        return ConditionValue::create(text, text.ends_with('i') ? Id : Int);
    };
    // An Int on the right can cut the result: 1.5 + 2 gives 3, while 1.5 + 2i stays 3.5. Comparing
    // 3 with 3.5 finds them equal. Sums beyond 32 bits wrap round.
    const struct {
        const char *left, *sign, *right;
        DataType type;
        const char* result;
    } cases[]{{"7", "/", "2", Int, "3"}, {"-7", "/", "2", Int, "-3"}, {"7", "/", "2.0", Float, "3.5"},
        {"7i", "+", "2i", Id, "9"}, {"1.5", "+", "2", Int, "3"}, {"1.5", "+", "2i", Float, "3.5"},
        {"1.5", "*", "2", Float, "3"}, {"2", "^", "10", Float, "1024"}, {"7", "/", "0", Int, "0"},
        {"-2147483648", "/", "-1", Int, "-2147483648"}, {"2147483647", "+", "1", Int, "-2147483648"},
        {"\"ab\"", "==", "\"ab\"", Bool, "true"}, {"\"ab\"", "<", "\"abc\"", Bool, "true"},
        {"\"b\"", ">", "\"abc\"", Bool, "true"}, {"3", "!<", "3", Bool, "true"},
        {"3", "!=", "3.5", Bool, "false"}, {"5", "=", "", Bool, "false"}, {"5", ">", "", Bool, "true"},
        {"5", "&&", "", Bool, "false"}, {"5", "||", "", Bool, "true"}, {"5", "%", "2", Int, "5"}};
    int lines = 0;
    engine::setLogSink([&](std::string_view) { ++lines; });
    for (const auto& [left, sign, right, type, result] : cases) {
        const ConditionValue made = value(left).compute(sign, value(right));
        EXPECT_EQ(made.getType(), type) << left << sign << right;
        EXPECT_EQ(made.getValue().toText(), result) << left << sign << right;
    }
    // The sink refers to the local counter, so it has to go before the test ends.
    engine::setLogSink({});
    EXPECT_EQ(lines, 2) << "the division by 0 and the unknown operator";
}
