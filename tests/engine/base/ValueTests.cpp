/*
 * Pins down how a Value converts between kinds, what it answers when something is missing, and how
 * it carries objects. The conversions never fail: numbers out of range stop at the limit, and
 * texts give what their beginning holds.
 */
#include "base/Value.h"

#include <gtest/gtest.h>
#include <limits>

namespace engine {

TEST(Value, ReadsAsAnyKind)
{
    struct Case {
        Value value;
        std::int64_t integer;
        double number;
        bool yes;
        std::string text;
    };
    // "  +42 coins" shows that leading spaces and a plus are accepted and that reading stops at
    // the first character that doesn't fit. "coins" is 0 as a number and yet true, as a text need
    // not be a number to count as yes.
    const Case cases[]{
        {true, 1, 1, true, "true"},
        {-7, -7, -7, true, "-7"},
        {2.5, 2, 2.5, true, "2.5"},
        {1e300, std::numeric_limits<std::int64_t>::max(), 1e300, true, "1e+300"},
        {"  +42 coins", 42, 42, true, "  +42 coins"},
        {"-3.5", -3, -3.5, true, "-3.5"},
        {"99999999999999999999", std::numeric_limits<std::int64_t>::max(), 1e20, true,
            "99999999999999999999"},
        {"coins", 0, 0, true, "coins"},
        {"", 0, 0, false, ""},
        {"0", 0, 0, false, "0"},
        {"false", 0, 0, false, "false"},
    };
    for (const auto& [value, integer, number, yes, text] : cases) {
        SCOPED_TRACE(text);
        EXPECT_EQ(value.toInt64(), integer);
        EXPECT_DOUBLE_EQ(value.toDouble(), number);
        EXPECT_EQ(value.toBool(), yes);
        EXPECT_EQ(value.toText(), text);
    }
    // Fits 64 bits but not an int, so toInt() has to clamp instead of cutting off the upper bits.
    EXPECT_EQ(Value("99999999999").toInt(), std::numeric_limits<int>::max());
}

TEST(Value, AnswersTheDefaultForWhatIsNotThere)
{
    const Value value = Value::Map{{"list", Value::List{1, "two"}}};
    EXPECT_EQ(value["list"][1].toText(), "two");
    // An unknown key, an index past the end, a key into a list, an index into a map, and an empty
    // value.
    for (const Value& missing : {value["other"], value["list"][2], value["list"]["key"], value[0], Value()}) {
        EXPECT_EQ(missing.toInt(5), 5);
        EXPECT_EQ(missing.toText("none"), "none");
        EXPECT_TRUE(missing.toBool(true));
    }
    // The map is there but has no number to give, so the default applies as well.
    EXPECT_EQ(value.toInt(5), 5);
}

TEST(Value, CarriesRecords)
{
    struct Record : Ref { };
    struct Other : Ref { };
    const auto record = makeRef<Record>();
    const Value value = record;
    EXPECT_EQ(value.object<Record>(), record.get());
    // The type is checked on the way out: asking for another kind of Ref gives null, not a wrongly
    // cast pointer.
    EXPECT_EQ(value.object<Other>(), nullptr);
}

} // namespace engine
