/*
 * Checks how messages are packed and read: a request goes from text to `Request` fields, an answer
 * from a `Record` to the packed text and back by `unpack`. Broken input must give no request at
 * all, while single values of a wrong type are read as empty or 0.
 */
#include "Protocol.h"

#include <gtest/gtest.h>

namespace {

constexpr const char* body = R"({"cmd":"2002","timestamp":"5","data":{}})";
constexpr const char* packed =
    "H4sIAAAAAAAAA6tWH4sIAASs5NUbJSMjIwMFLSUSrJzE0tLknMLQAKmQL5KYkliUpW1bW1AG-l-84oAAAA";

std::string frame(const std::string& text) { return R"({"cmd":"2002","data":)" + text + "}"; }

// Works in both directions: the sample is read, and packing the same body must give it again
// letter by letter.
TEST(Protocol, ReadsWhatTheGameSends)
{
    auto request = readRequest(frame(packed));
    ASSERT_TRUE(request);
    EXPECT_EQ(request->command, 2002);
    EXPECT_EQ(request->timestamp, "5");
    EXPECT_EQ(pack(body), packed);
}

// Without a number at the end the message has no timestamp, and with an empty record no data
// either.
TEST(Protocol, AnswersCarryTheTimestampAndPushesNone)
{
    EXPECT_EQ(unpack(writeMessage(2000, 1, Record().set("roomCode", "47\"11").set("roomIndex", 2), "7")),
        R"({"command":"2000","timestamp":"7","code":1,"data":{"roomCode":"47\"11","roomIndex":2}})");
    EXPECT_EQ(unpack(writeMessage(2004, 1, {})), R"({"command":"2004","code":1})");
}

TEST(Protocol, RefusesBrokenFrames)
{
    // So deep a nesting would exhaust the stack of a reader that calls itself for each bracket.
    std::string deep = std::string(300000, '[');
    const std::string broken[] = {"", "{}", R"({"cmd":","data":})", R"({"cmd":"","data":})",
        R"({"cmd":"99999999999","data":})", R"({"cmd":"2002x","data":})", frame("H4sI"),
        frame(std::string(packed).substr(0, 60)), frame(pack("")), frame(pack("{\"a\":")), frame(pack(deep)),
        frame(pack("{\"a\":\"\xff\"}")), frame(pack(std::string(2 << 20, ' ') + "{}"))};
    for (const std::string& text : broken)
        EXPECT_FALSE(readRequest(text)) << text.substr(0, 60);
}

TEST(Protocol, ReadsValuesOfTheWrongTypeAsNothing)
{
    auto request = readRequest(frame(
        pack(R"({"timestamp":5,"data":{"text":7,"number":"7","list":{},"huge":99999999999,"real":1e300}})")));
    ASSERT_TRUE(request);
    Fields data = request->data();
    EXPECT_EQ(request->timestamp + data.text("text"), "");
    EXPECT_EQ(data.number("number") + data.number("huge") + data.number("real") + data.number("absent"), 0);
    EXPECT_TRUE(data.list("list").empty());
}

} // namespace
