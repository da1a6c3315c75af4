/*
 * Checks calls from C++ into Java: values both ways through a started machine, empty results for
 * calls that fail, and the same when no machine is up. The last test makes its calls without
 * startJava().
 */
#include "java/JavaBridge.h"

#include "JavaPart.h"
#include "base/Log.h"

#include <gmock/gmock.h>
#include <thread>

using namespace engine;

namespace {
constexpr const char* samples = "com/zelkor/service/Samples";
} // namespace

TEST(JavaBridge, carriesTextsInAllScriptsAndNumbersBothWays)
{
    startJava();
    const std::string text = emojiAndSixScripts;
    const auto roundTrip = [&] {
        EXPECT_EQ(java::callText(samples, "join", {text, -7, 0.5f, text}), text + "-7|0.5" + text);
    };
    roundTrip();
    // The same trip from a second thread, because JNI wants every native thread attached before it
    // calls.
    std::thread(roundTrip).join();
    // Java counts UTF-16 units, and this character takes a pair of them.
    EXPECT_EQ(java::callInt(samples, "length", {"🎲"}), 2);
    EXPECT_EQ(java::callBool(samples, "isEmpty", {""}), true);
    // The explicit length keeps the zero inside the text, but Java gets only "end", 3 long.
    EXPECT_EQ(java::callInt(samples, "length", {std::string("end\0 of it", 10)}), 3);
    EXPECT_EQ(java::callText(samples, "zeroInside"), "before");
    EXPECT_EQ(java::callText(samples, "nothing"), "");
}

TEST(JavaBridge, survivesExceptionsAndWhatIsMissing)
{
    startJava();
    std::string logged;
    setLogSink([&](std::string_view line) { logged += line; });
    EXPECT_EQ(java::callText(samples, "fails"), std::nullopt);
    EXPECT_THAT(logged, testing::HasSubstr("fails threw java.lang.IllegalStateException: out of dice 🎲"));
    EXPECT_EQ(java::callInt(samples, "length", {7}), std::nullopt); // there is one for texts only
    EXPECT_FALSE(java::callVoid("com/zelkor/service/Nobody", "length"));
    // A Java exception left pending would spoil this call.
    EXPECT_EQ(java::callInt(samples, "length", {"and goes on"}), 11);
    // The sink refers to a local, so it must go first.
    setLogSink({});
}

TEST(JavaBridge, answersNothingWithoutAMachine)
{
    EXPECT_FALSE(java::hasMachine());
    EXPECT_FALSE(java::callVoid(samples, "nothing"));
    EXPECT_EQ(java::callText(samples, "nothing"), std::nullopt);
}
