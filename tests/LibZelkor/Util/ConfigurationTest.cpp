/*
 * Checks the readers of the game's settings and texts, and the switch for its log. Each test ships
 * small files into an empty package and asks for their values through the static functions or
 * shared instances. Missing keys must give harmless answers, such as an empty text, 0 or "false".
 */
#include "LibZelkor/StoreTest.h"
#include "LibZelkor/Util/ChineseKey.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "LibZelkor/Util/GameLog.h"
#include "LibZelkor/Util/PropertiesService.h"
#include "base/Log.h"

namespace {

constexpr std::string_view plistHead = "<plist version=\"1.0\">";

class ConfigurationTest : public StoreTest { };

} // namespace

TEST_F(ConfigurationTest, ReadsKeysAsTheyStand)
{
    // Lines may end in \r, \n or both. Blanks around the equals sign belong to key and value, #
    // cuts off the rest of a line, and only the first equals sign divides, so "two=1=2" gives
    // "1=2". The first of two equal keys wins. The very long key must not stop the line after it
    // from being read.
    ship("config/GMConfig.properties",
        "# a comment\r\n\r\na = b\nlink=https://x/y#anchor\ntwo=1=2\n=nothing\nword\ntwo=3\r"
        "lines=a\\nb\nnumber=12abc\nhalf=0.5\nLanguage=2\n"
            + std::string(20'000, 'x') + "=long\nlast=1");
    ship("config/keyname_en.properties", "share=English");
    ship("config/keyname_ch.properties", "share=Chinese");
    for (auto [key, value] : {std::pair("a ", " b"), {"link", "https://x/y"}, {"two", "1=2"}, {"word", ""},
             {"lines", "a\nb"}, {"last", "1"}, {"", ""}, {"absent", ""}})
        EXPECT_EQ(GMConfigData::getDataForKey(key), value) << key;
    EXPECT_EQ(GMConfigData::getIntForKey("number"), 12);
    EXPECT_EQ(GMConfigData::getIntForKey("word"), 0);
    EXPECT_EQ(GMConfigData::getFloatForKey("half"), 0.5f);
    // Language=2 in the file above selects the English texts.
    EXPECT_EQ(GMConfigData::getLanguageByKey("share"), "English");
    // A value set at run time replaces the one from the file.
    GMConfigData::setDataForKey("number", "13");
    EXPECT_EQ(GMConfigData::getIntForKey("number"), 13);
}

TEST_F(ConfigurationTest, LooksIntoPropertyLists)
{
    ship("config/GMConfig.plist",
        std::string(plistHead)
            + "<dict><key>Channel</key><dict><key>shop</key><dict><key>channelId</key><string>7</string></"
              "dict></dict>"
              "<key>on</key><string>true</string></dict></plist>");
    EXPECT_EQ(GMConfigData::getStringValue("Channel", "shop", "channelId"), "7");
    // With an empty last key the question is only whether "shop" is there.
    EXPECT_EQ(GMConfigData::getStringValue("Channel", "shop", ""), "true");
    EXPECT_EQ(GMConfigData::getStringValue("Channel", "shop", "absent"), "false");
    EXPECT_EQ(GMConfigData::getStringValue("Channel", "absent", "channelId"), "false");
    EXPECT_TRUE(GMConfigData::getboolValue("on"));
    EXPECT_EQ(GMConfigData::getIntValue("absent", "absent"), 0);
}

TEST_F(ConfigurationTest, AnswersForAbsentKeysInTheSmallReaders)
{
    ship("property_game.tex", "a=1\\n");
    ship("config/keyname.plist",
        std::string(plistHead) + "<dict><key>a</key><array><string>x</string><dict/></array></dict></plist>");
    // This reader leaves the backslash and the n as two characters, where GMConfigData makes a
    // line break.
    EXPECT_EQ(PropertiesService::getInstance()->getDataForKey("a"), "1\\n");
    EXPECT_EQ(PropertiesService::getInstance()->getIntDataForKey("b"), 0);
    EXPECT_EQ(ChineseKey::getInstance()->valueForKeyAndIndex("a", 0), "x");
    // Before the list, on an entry that is no string, and behind the end.
    for (int index : {-1, 1, 2})
        EXPECT_EQ(ChineseKey::getInstance()->valueForKeyAndIndex("a", index), "");
}

TEST_F(ConfigurationTest, DecidesWhetherTheGameLogs)
{
    std::vector<std::string> lines;
    setLogSink([&](std::string_view line) { lines.emplace_back(line); });
    // Only "1" turns the log on; with "2" the line for 4 pawns must not appear.
    GMConfigData::setDataForKey("isShowLog", "2");
    GAME_LOG("%d pawns", 4);
    GMConfigData::setDataForKey("isShowLog", "1");
    GAME_LOG("%d pawns", 5);
    // Taken back before the list it writes to is gone.
    setLogSink({});
    EXPECT_THAT(lines,
        testing::ElementsAre(testing::MatchesRegex(">>>>>ConfigurationTest::TestBody.[0-9]+.:5 pawns")));
}
