/*
 * Checks the text helpers one call at a time, with no stage: splitting, replacing, number formats,
 * names, addresses, and the packing of messages as gzip in Base64. The packing tests go both ways,
 * so a change to gzcompress needs its match in base64_decode_ungzip.
 */
#include "LibZelkor/Util/StringUtil.h"
#include "LibZelkor/Util/Base64.h"
#include "LibZelkor/Util/IconvConvert.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace testing;
using Pieces = std::vector<std::string>;

TEST(StringUtil, SplitsInTwoWays)
{
    auto split = [](std::string_view text, std::string_view separator) {
        Pieces pieces;
        StringUtil::splitString(text, separator, pieces);
        return pieces;
    };
    auto analyse = [](std::string_view text) {
        Pieces pieces;
        StringUtil::analysisStringReturnString(pieces, text, ',');
        return pieces;
    };
    // splitString keeps the empty piece after a last separator, while analysisStringReturnString
    // below drops it: "a,,b," gives a, nothing, b.
    EXPECT_EQ(split("a|##|b|##|", "|##|"), (Pieces{"a", "b", ""}));
    EXPECT_EQ(split("", ","), Pieces{""});
    EXPECT_EQ(split("abc", ""), Pieces{});
    EXPECT_EQ(analyse("a,,b,"), (Pieces{"a", "", "b"}));
    EXPECT_EQ(analyse(",a"), (Pieces{"", "a"}));
    EXPECT_EQ(analyse(""), Pieces{});

    std::vector<int> numbers{9};
    StringUtil::analysisStringReturnInt(numbers, "3,x,5", ',');
    EXPECT_THAT(numbers, ElementsAre(9, 3, 0, 5));
    EXPECT_THAT(StringUtil::analysisStringToMap("10,20"), ElementsAre(Pair(1, 10), Pair(2, 20)));
}

TEST(StringUtil, Replaces)
{
    auto replaced = [](auto replace, std::string text, std::string_view from, std::string_view to) {
        return replace(text, from, to);
    };
    // replace_all searches its own result again: aaab, aab, ab, b. Where the new text contains the
    // old one, as in the next case, that would not end, so each a is replaced once there.
    EXPECT_EQ(replaced(StringUtil::replace_all, "aaab", "ab", "b"), "b");
    EXPECT_EQ(replaced(StringUtil::replace_all, "aa", "a", "aa"), "aaaa");
    EXPECT_EQ(replaced(StringUtil::replace_all_distinct, "aaab", "ab", "b"), "aab");
    EXPECT_EQ(replaced(StringUtil::replace_all_distinct, "abc", "", "x"), "abc");
    EXPECT_EQ(StringUtil::wrapString("a+b/c+", "+", "-"), "a-b/c-");
    EXPECT_EQ(StringUtil::wrapString("a+/b", "+/", "-"), "a+/b");

    std::string text = "  \thi  ";
    // trim takes blanks alone and stops at the tab; IconvConvert::Trim takes tabs and line breaks
    // too.
    EXPECT_EQ(StringUtil::trim(text), "\thi");
    EXPECT_EQ(IconvConvert::Trim("\r\n hi \t"), "hi");
    EXPECT_EQ(IconvConvert::Trim(" \t"), "");
}

TEST(StringUtil, WritesNumbersAsPlayersReadThem)
{
    for (auto [value, text] :
        {std::pair(999, "999"), {1000, "1,000"}, {25'000, "25,000"}, {10'000'000, "10,000,000"}})
        EXPECT_EQ(StringUtil::formatIntComma(value), text);
    EXPECT_EQ(StringUtil::thousandsSeparators(-1234), "1,234");

    // Two decimals, cut towards the lower number: 2.999 gives 2.99 and -1.234 gives -1.24. As
    // binary fractions 1.13 and 4.99f lie slightly below what is written, and yet they must not
    // drop to 1.12 and 4.98.
    for (auto [value, text] : {std::pair(12., "12"), {12.5, "12.50"}, {2.999, "2.99"}, {-1.234, "-1.24"},
             {1.13, "1.13"}, {4.99f, "4.99"}})
        EXPECT_EQ(StringUtil::formatFloat(value), text);
    EXPECT_EQ(StringUtil::formatFloatComma(1234567.5), "1,234,567.50");

    // Three digits, cut and not rounded, so 999,999 stays 999K. T is the last unit, hence 5000T.
    for (auto [amount, text] : {std::pair(999ll, "999 "), {1000, "1.00K"}, {1130, "1.13K"}, {1234, "1.23K"},
             {12'345, "12.3K"}, {999'999, "999K"}, {1'234'567, "1.23M"}, {999'999'999, "999M"},
             {99'999'999'999, "99.9B"}, {5'000'000'000'000'000, "5000T"}})
        EXPECT_EQ(StringUtil::formatInt(amount, 3, "%s%c"), text);

    // k stands where the decimal point would, in units of 10,000 or, for the last case, of
    // 100,000,000: 123,456 is 12.3456 units and gives 12k3.
    for (auto [value, text] :
        {std::pair(123'456, "12k3"), {1'234'567, "123"}, {5000, "0k50"}, {100'000'000, "1k00"}})
        EXPECT_EQ(StringUtil::getSubString(0, 0, value, 'k'), text);
}

TEST(StringUtil, NamesAndAddresses)
{
    EXPECT_EQ(StringUtil::getName("Classes/Net.d/NetService.cpp"), "NetService");
    EXPECT_EQ(StringUtil::getName("c:\\a/b\\NetService"), "NetService");
    EXPECT_EQ(StringUtil::getName("plain"), "plain");
    EXPECT_EQ(StringUtil::UrlEncode("a b/\xE4"), "a%20b%2F%E4");
    // Not every code is decoded: %41 and %2F stay, %20 and %e4 turn into their bytes. What is no
    // code, %zz or a lone %, stays too.
    EXPECT_EQ(StringUtil::UrlDecode("%41+%20%2F%e4%zz%"), "%41  %2F\xE4%zz%");
    EXPECT_EQ(StringUtil::getGString("%s", std::string(200'000, 'x').c_str()).size(), 200'000u);
}

TEST(StringUtil, PacksServerMessages)
{
    for (auto [text, body] : {std::pair("abc", "H4sIAAAAAAAAA0tMSgYAwkEkNQMAAAA="),
             {"[1,2]", "H4sIAAAAAAAAA4s21DGKBQC_UIsIBQAAAA=="}}) {
        EXPECT_EQ(StringUtil::gzcompress(text), body);
        EXPECT_EQ(StringUtil::base64_decode_ungzip(body), text);
    }
    EXPECT_EQ(StringUtil::gzcompress(""), "");

    std::string large;
    for (int i = 0; i < 200'000; ++i)
        large += std::to_string(i);
    const std::string body = StringUtil::gzcompress(large);
    EXPECT_EQ(StringUtil::base64_decode_ungzip(body), large);
    EXPECT_EQ(StringUtil::base64_decode_ungzip(body.substr(0, body.size() - 40)), "") << "cut short";
    EXPECT_EQ(StringUtil::ungzip("{\"never\":\"compressed\"}"), "");
    EXPECT_EQ(StringUtil::ungzip(""), "");
    // 17 << 20 is 17,825,792 blanks, which pack small; unpacking gives up on them, though the
    // 1,088,890 digits above come through.
    EXPECT_EQ(StringUtil::base64_decode_ungzip(StringUtil::gzcompress(std::string(17 << 20, ' '))), "")
        << "a bomb";
}

TEST(Base64, DecodesUpToTheFirstForeignCharacter)
{
    for (auto [text, bytes] :
        {std::pair("QUJD", "ABC"), {"QUI", "AB"}, {"QQ", "A"}, {"Q", ""}, {"QUJD=QUJD", "ABC"}})
        EXPECT_EQ(base64_decode(text), bytes);
    const std::string bytes = "\xfb\xff\xfe";
    // The bits fall into 62, 63, 63, 62, the two places where the alphabets differ: - and _ here,
    // + and / in the saved data.
    EXPECT_EQ(base64_encode(bytes), "-__-");
    EXPECT_EQ(veskSaveData(bytes), "+//+");
    EXPECT_EQ(veskParseData("+//+"), bytes);
}
