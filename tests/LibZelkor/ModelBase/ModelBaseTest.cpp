/*
 * Checks how records made of declared fields are read from JSON, written back, copied from one
 * another and reached by field name. Text goes through a cart and the whole written string is
 * compared, so the order of the fields and what is left out count too. Numbers, stops and wheels
 * are written even when empty or zero, an empty name is not, and marks and spare occur in none of
 * the expected strings. The last test does the same for an array that makes its elements from a
 * class name.
 */
#include "LibZelkor/ModelBase/ArrayBase.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <limits>

using namespace testing;

namespace {

class Wheel : public ModelBase {
    // The required id is written even for a wheel that was read from null, as -1, while an empty
    // name is left out.
    RECORD(Wheel)
    FIELD(int, Id, "id", Required)
    FIELD(std::string, Name, "name")
};

// Every kind of field.
class Cart : public ModelBase {
    RECORD(Cart)
    FIELD(int, Id, "id", Required)
    FIELD(int, Age, "age", Initially(3))
    FIELD(float, Speed, "speed")
    FIELD(std::int64_t, Price, "price")
    FIELD(std::string, Name, "name")
    FIELD(std::vector<std::string>, Stops, "stops")
    FIELD(RecordList<Wheel>, Wheels, "wheels")
    FIELD(std::vector<int>, Marks, "marks")
    FIELD(RefPtr<Wheel>, Spare, "spare")

public:
    // Counts finished fillings: one read adds one, and so does a copy from another record.
    void serializeEnd() override { ++m_ends; }
    int m_ends = 0;
};

// Shares some names with the cart, not their types.
class Boat : public ModelBase {
    RECORD(Boat)
    FIELD(float, Id, "id")
    FIELD(std::string, Price, "price")
    FIELD(std::string, Name, "name")
};

std::string readAndWrite(std::string_view json)
{
    // A new cart for each text, since reading into the same one again would add to its lists.
    auto cart = Cart::createInstance();
    cart->deSerialize(json);
    return cart->serialize();
}

// Differs from an untouched cart, which writes id 0 and age 3: reading sets a missing required id
// to -1 and a missing age to 0, so the initial value does not outlive a read.
const std::string nothing = R"({"id":-1,"age":0,"speed":0.0,"price":0,"stops":[],"wheels":[]})";

} // namespace

TEST(ModelBase, ReadsWhatItWrote)
{
    // The speed is 0.1 held as a float and written with the digits of a double; the price needs
    // more than 32 bits; the empty stop must keep its place.
    const std::string full =
        R"({"id":7,"age":-3,"speed":0.10000000149011612,"price":9000000000,"name":"\"ü\"\n",)"
        R"("stops":["a","","b"],"wheels":[{"id":1,"name":"left"},{"id":2}]})";
    EXPECT_EQ(readAndWrite(full), full);
    EXPECT_EQ(Cart::createInstance()->serialize(),
        R"({"id":0,"age":3,"speed":0.0,"price":0,"stops":[],"wheels":[]})");
}

TEST(ModelBase, ReadsAnythingWithoutTrust)
{
    // Broken text, text after the end and a root that is no object all read as empty. A value of
    // the wrong type counts as missing, but in a list it keeps its place: [1,null,"x"] gives two
    // empty strings and x. Fractions are cut towards zero, 2.9 to 2 and -2.9 to -2, and a number
    // too big for its field counts as missing, so 3000000000 leaves the id at -1. Strings end at
    // their first zero character.
    const std::pair<const char*, std::string> cases[] = {
        {"", nothing},
        {"{", nothing},
        {"{} x", nothing},
        {"[1]", nothing},
        {R"({"unknown":1,"id":null,"age":"12","speed":true,"price":[1],"name":5,"stops":{},"wheels":"x"})",
            nothing},
        {R"({"wheels":[null,5],"stops":[1,null,"x"]})",
            R"({"id":-1,"age":0,"speed":0.0,"price":0,"stops":["","","x"],"wheels":[{"id":-1},{"id":-1}]})"},
        {R"({"id":2.9,"age":-2.9,"speed":7,"price":1e3})",
            R"({"id":2,"age":-2,"speed":7.0,"price":1000,"stops":[],"wheels":[]})"},
        {R"({"id":3000000000,"age":1e30,"speed":1e300,"price":1e30})", nothing},
        {R"({"name":"before\u0000behind","stops":["a\u0000b"]})",
            R"({"id":-1,"age":0,"speed":0.0,"price":0,"name":"before","stops":["a"],"wheels":[]})"},
    };
    for (const auto& [json, written] : cases)
        EXPECT_EQ(readAndWrite(json), written) << json;
    // A reader that calls itself for each bracket would run out of stack here.
    EXPECT_EQ(readAndWrite(std::string(1'000'000, '[')), nothing);
}

TEST(ModelBase, ReadsMembersInAnyOrderAndNestedRecords)
{
    auto cart = Cart::createInstance();
    cart->deSerialize(R"({"spare":{"name":"s","id":4},"marks":[1,2.5,"x"],"price":5,"id":1})");
    EXPECT_EQ(cart->getId(), 1);
    EXPECT_EQ(cart->getPrice(), 5);
    EXPECT_THAT(cart->getMarks(), ElementsAre(1, 2, 0));
    ASSERT_TRUE(cart->getSpare());
    EXPECT_EQ(cart->getSpare()->getName(), "s");
    EXPECT_EQ(cart->m_ends, 1);

    cart->deSerialize(R"({"wheels":[{}]})");
    cart->deSerialize(R"({"wheels":[{}]})");
    EXPECT_EQ(cart->getWheels().size(), 2u) << "lists grow";
}

TEST(ModelBase, WritesNumbersThatJsonCannotHoldAsZero)
{
    auto cart = Cart::createInstance();
    cart->setSpeed(std::numeric_limits<float>::infinity());
    EXPECT_THAT(cart->serialize(), HasSubstr(R"("speed":0.0)"));
}

TEST(ModelBase, ReachesFieldsByName)
{
    auto cart = Cart::createInstance();
    cart->setSpeed(-2.9f);
    // Numbers convert between each other, cut towards zero, but a number asked for as a string
    // gives an empty one.
    EXPECT_EQ(cart->getPropertyValue<int>("speed"), -2);
    EXPECT_EQ(cart->getPropertyValue<float>("age"), 3.f);
    EXPECT_EQ(cart->getPropertyValue<std::string>("age"), "");
    EXPECT_EQ(cart->getPropertyType("nothing"), DataType::None);

    cart->setPropertyValue("price", 5); // an int is no 64-bit integer
    EXPECT_EQ(cart->getPrice(), 0);

    // Leading blanks are skipped and reading stops at the first character that fits no number.
    for (auto [text, number] : {std::pair("12abc", 12), {"abc", 0}, {" -5", -5}}) {
        cart->setPropertyText("id", text);
        EXPECT_EQ(cart->getId(), number) << text;
    }
    cart->setPropertyText("speed", "3.5e1");
    cart->setPropertyText("price", "8");
    cart->setPropertyText("name", "3 carts");
    EXPECT_EQ(cart->getSpeed(), 35.f);
    // Text does not reach the 64-bit field, so "8" leaves it at 0.
    EXPECT_EQ(cart->getPrice(), 0);
    EXPECT_EQ(cart->getName(), "3 carts");
}

TEST(ModelBase, TakesTheValuesOfAnotherRecord)
{
    auto from = Cart::createInstance();
    from->deSerialize(R"({"id":1,"age":2,"name":"n","stops":["a"],"wheels":[{"id":5}]})");
    auto to = Cart::createInstance();
    to->deSerialize(R"({"stops":["mine"],"wheels":[{"id":8},{"id":9}]})");
    // The strings of the target stay, while its wheels 8 and 9 give way to wheel 5. Copying onto
    // itself must neither empty a list nor count as a filling.
    to->copyWithOther(*from);
    to->copyWithOther(*to);
    EXPECT_EQ(to->serialize(),
        R"({"id":1,"age":2,"speed":0.0,"price":0,"name":"n","stops":["mine"],"wheels":[{"id":5}]})");
    EXPECT_EQ(to->getWheels()[0], from->getWheels()[0]) << "elements are shared";
    EXPECT_EQ(to->m_ends, 2);

    auto boat = Boat::createInstance();
    boat->deSerialize(R"({"id":6.5,"price":"a lot","name":"b"})");
    // Fields are matched by name and converted: 6.5 becomes 6, and "a lot" is no number and gives
    // 0. What the boat lacks is reset, the age to 0 and the wheels to none, but the stops stay.
    to->copyWithOther(*boat);
    EXPECT_EQ(
        to->serialize(), R"({"id":6,"age":0,"speed":0.0,"price":0,"name":"b","stops":["mine"],"wheels":[]})");
}

TEST(ArrayBase, MakesItsElementsByName)
{
    ArrayBase wheels(Wheel::CLAZZ);
    // The count is taken from the text, not from the one element in data.
    wheels.deSerialize(R"({"count":4,"data":[{"id":4,"name":"x"}]})");
    EXPECT_EQ(wheels.serialize(), R"({"type":0,"count":4,"data":[{"id":4,"name":"x"}]})");

    ArrayBase strangers("NoSuchClass");
    // Without a known class the count is still read, but no element can be made.
    strangers.deSerialize(R"({"count":4,"data":[{"id":4}]})");
    EXPECT_EQ(strangers.getCount(), 4);
    EXPECT_TRUE(strangers.getList().empty());
}
