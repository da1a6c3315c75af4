/*
 * Feeds whole command lines to `Options::parse`: one that uses its options together, and many that
 * are wrong in a single point and must throw.
 */
#include "Options.h"

#include <gtest/gtest.h>
#include <stdexcept>

TEST(OptionsTest, readsThemAll)
{
    // A setting is split at its first "=", so "url=a=b" keeps "a=b" as its value, and `--config`
    // may be repeated. The bare web address at the end becomes the setting "invitation". The seed
    // is the largest of 64 bits.
    auto options = Options::parse({"--headless", "--size", "1200x1600", "--home", "here", "--language", "6",
        "--seed", "18446744073709551615", "--speed", "2.5", "--day", "2026-10-05 19:59", "--config",
        "url=a=b", "--config", "empty=", "--script", "walk.txt", "https://a.example/join?roomCode=4711"});
    EXPECT_TRUE(options.headless);
    EXPECT_EQ(options.size, (engine::Size{1200, 1600}));
    EXPECT_EQ(options.home, "here");
    EXPECT_EQ(options.language, 6);
    EXPECT_EQ(options.seed, UINT64_MAX);
    EXPECT_EQ(options.speed, 2.5f);
    EXPECT_EQ(options.day->text, "2026-10-05 19:59");
    EXPECT_EQ(options.config,
        (std::map<std::string, std::string>{
            {"url", "a=b"}, {"empty", ""}, {"invitation", "https://a.example/join?roomCode=4711"}}));
    EXPECT_EQ(options.script, "walk.txt");
}

TEST(OptionsTest, refusesWhatMakesNoSense)
{
    // Among them are a value that is missing, a size too large for an int, "nan", which no plain
    // comparison with a limit catches, and a day that February does not have.
    for (const std::vector<std::string>& wrong :
        std::vector<std::vector<std::string>>{{"--hedless"}, {"walk.txt"}, {"--size"}, {"--size", "720"},
            {"--size", "720x"}, {"--size", "0x0"}, {"--size", "9999999999x1"}, {"--language", "7"},
            {"--language", "en"}, {"--speed", "0"}, {"--speed", "nan"}, {"--seed", "-1"}, {"--config", "=1"},
            {"--day", "tomorrow"}, {"--day", "2026-10-05 noon"}, {"--day", "2026-02-31"}})
        EXPECT_THROW(Options::parse(wrong), std::invalid_argument) << wrong.back();
}
