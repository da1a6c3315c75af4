/*
 * These tests write small files into the writable folder and check how names are looked up,
 * replaced, listed and removed. Others hand texts and bytes straight to the readers of property
 * lists, JSON and packed data. Throughout, broken or missing input is expected to give a plain
 * answer, such as an empty path, an empty map, a default value or a result code. The file fixture
 * points the package and the search paths into the writable folder, so the lookups meet files the
 * tests have put there.
 */
#include "StageTest.h"

#include "files/Compression.h"
#include "files/Files.h"
#include "files/Json.h"
#include "files/PropertyList.h"

namespace engine {

class FilesTest : public StageTest {
protected:
    FilesTest()
    {
        files::setPackageFolder(writableFolder() + "package");
        // The first path is complete and comes before the package. The second is relative and is
        // looked up inside the package folder.
        files::setSearchPaths({writableFolder() + "Resources", "Resources"});
    }
    std::string put(const std::string& name) // a file that holds its own name
    {
        // As the content is the name, reading a file tells which of several candidates was found.
        EXPECT_TRUE(files::write(writableFolder() + name, name));
        return writableFolder() + name;
    }
};

TEST_F(FilesTest, LooksUpInTheSearchPathsThenInThePackage)
{
    const auto both = put("Resources/a.json");
    // Has the same name as the file above but stands later in the search, so it must stay hidden.
    put("package/Resources/a.json");
    const auto shipped = put("package/Resources/b.json");
    const auto root = put("package/config/c.json");

    EXPECT_EQ(files::readText("a.json"), "Resources/a.json");
    EXPECT_EQ(files::find("b.json"), shipped);
    // This one lies in no search path and is found from the package's own folder.
    EXPECT_EQ(files::find("config/c.json"), root);
    EXPECT_EQ(files::find(both), both);
    // An empty name and a folder are no files, and a leading slash makes a full path that is not
    // joined to the search paths.
    for (const char* missing : {"d.json", "", "config", "/a.json"})
        EXPECT_EQ(files::find(missing), "") << missing;
}

TEST_F(FilesTest, ReplacesWholeFilesAndLeavesNoOthers)
{
    const std::string folder = writableFolder() + "saves";
    const std::string path = folder + "/game.json";
    // The length keeps the zero byte, at which a plain literal would end.
    const std::string bytes("a\0b\n", 4);
    // The longer text comes first, so that a rest of it would show if the file were only written
    // over.
    EXPECT_TRUE(files::write(path, "a longer text than the next one"));
    EXPECT_TRUE(files::write(path, bytes));
    EXPECT_EQ(files::readText(path), bytes);
    // A helper file left beside the target would appear in this list.
    EXPECT_EQ(files::list(folder), std::vector{path});

    // A folder stands in the way: the failure is told, and nothing is left behind.
    files::createFolder(folder + "/taken/inside");
    // The folder is not empty, so it can't be replaced by a file.
    EXPECT_FALSE(files::write(folder + "/taken", "x"));
    EXPECT_EQ(files::list(folder), std::vector{path});
}

TEST_F(FilesTest, ListsAndRemoves)
{
    for (const char* name : {"x/b", "x/a", "x/inside/c"})
        put(name);
    const std::string folder = writableFolder() + "x";
    // The names come back sorted, although b was written first, and the folder inside is left out.
    EXPECT_EQ(files::list(folder), (std::vector{folder + "/a", folder + "/b"}));
    EXPECT_EQ(files::list(folder + "/"), (std::vector{folder + "/a", folder + "/b"}));
    // A folder is refused here. removeFolder takes it with what is still in it, and returns false
    // once it is gone.
    EXPECT_FALSE(files::removeFile(folder));
    EXPECT_TRUE(files::removeFile(folder + "/a"));
    EXPECT_TRUE(files::removeFolder(folder));
    EXPECT_FALSE(files::folderExists(folder));
    EXPECT_FALSE(files::removeFolder(folder));
}

TEST(PropertyLists, ReadEveryKindAndSurviveBrokenOnes)
{
    const Value value = parsePropertyList(R"(<?xml version="1.0"?><plist version="1.0"><dict>
        <key>text</key><string>a &amp; b</string>
        <key>whole</key><integer>-12</integer>
        <key>real</key><real>1.5</real>
        <key>yes</key><true/>
        <key>empty</key><string></string>
        <key>list</key><array><integer>1</integer><dict><key>deep</key><string>x</string></dict></array>
        </dict></plist>)");
    EXPECT_EQ(value["text"].toText(), "a & b");
    EXPECT_EQ(value["whole"].toInt(), -12);
    EXPECT_EQ(value["real"].toDouble(), 1.5);
    EXPECT_TRUE(value["yes"].toBool());
    // An empty string is still a text, and so differs from a key that is missing.
    EXPECT_TRUE(value["empty"].isText());
    EXPECT_EQ(value["list"].list().size(), 2u);
    EXPECT_EQ(value["list"][1]["deep"].toText(), "x");

    for (const char* broken : {"", "no list", "<plist><dict><key>a</key>", "<plist></plist>"}) {
        // Callers always get a map, so they can look up keys without asking first whether reading
        // went well.
        EXPECT_TRUE(parsePropertyList(broken).isMap()) << broken;
        EXPECT_TRUE(parsePropertyList(broken).map().empty()) << broken;
    }
    EXPECT_TRUE(readPropertyList("nowhere.plist").isMap());
}

TEST(Json, StandsDeepNestingAndRefusesWhatIsBroken)
{
    rapidjson::Document document;
    // A parser that calls itself for each bracket would run out of stack at such a depth.
    constexpr std::size_t depth = 1'000'000;
    EXPECT_TRUE(json::parse(document, std::string(depth, '[') + std::string(depth, ']')));
    // Something after the first value and a comma before a closing bracket count as broken too.
    for (const char* broken : {"", "{", "{} {}", "{\"a\":}", "[1,]"})
        EXPECT_FALSE(json::parse(document, broken)) << broken;
}

TEST(Json, AnswersTheDefaultForAnotherType)
{
    rapidjson::Document document;
    ASSERT_TRUE(json::parse(document, R"({"i":7,"big":5000000000,"f":0.1,"t":"x","n":null,"b":true})"));
    EXPECT_EQ(json::getInt(document, "i"), 7);
    // 5,000,000,000 is more than an int holds, 2,147,483,647 at 32 bits. The default comes back
    // instead of a number cut short.
    EXPECT_EQ(json::getInt(document, "big", -1), -1);
    EXPECT_EQ(json::getInt64(document, "big"), 5'000'000'000);
    // A whole number is accepted where a float is asked for, but a text is not accepted as a
    // number below.
    EXPECT_FLOAT_EQ(json::getFloat(document, "i"), 7);
    EXPECT_EQ(json::getText(document, "t"), "x");
    EXPECT_TRUE(json::getBool(document, "b"));
    for (const char* name : {"t", "n", "missing"})
        EXPECT_EQ(json::getInt(document, name, 3), 3) << name;
    EXPECT_EQ(json::getInt(document["i"], "i", 3), 3); // no object at all
    // Names keep their order, and 0.1 comes out as short as it went in.
    EXPECT_EQ(json::write(document), R"({"i":7,"big":5000000000,"f":0.1,"t":"x","n":null,"b":true})");
}

TEST(Compression, ReadsBackAndTellsWhatIsWrong)
{
    const std::string text = std::string(100'000, 'a') + "end";
    const std::string packed = gzip(text);
    std::string flipped = packed;
    // A gzip archive ends with four bytes of checksum and four of length, so the eighth byte from
    // the end is the checksum's first.
    flipped[packed.size() - 8] ^= 1; // the checksum
    // The other header that servers send.
    const std::string zlib("\x78\x9c\x4b\x04\x00\x00\x62\x00\x62", 9);

    struct Case {
        std::string_view name, bytes;
        std::size_t limit;
        InflateResult result;
        std::string_view output;
    };
    // A limit of exactly the text's size is enough, and one byte less is too little. Cutting off
    // 10 bytes takes the 8 at the end and 2 of the packed data, which counts as incomplete and not
    // as damaged.
    for (const auto& [name, bytes, limit, result, output] : {
             Case{"whole", packed, text.size(), InflateResult::Done, text},
             Case{"zlib", zlib, 10, InflateResult::Done, "a"},
             Case{"one byte too much", packed, text.size() - 1, InflateResult::TooLarge, ""},
             Case{"cut off", std::string_view(packed).substr(0, packed.size() - 10), 1 << 20,
                 InflateResult::Incomplete, ""},
             Case{"damaged", flipped, 1 << 20, InflateResult::Damaged, ""},
             Case{"no archive", "plain text", 1 << 20, InflateResult::Damaged, ""},
             Case{"nothing", "", 1 << 20, InflateResult::Incomplete, ""},
         }) {
        // Filled beforehand, so that a failure has to empty the output and not just leave it
        // alone.
        std::string read = "left over";
        EXPECT_EQ(inflate(bytes, read, limit), result) << name;
        // Compared as a truth value, because EXPECT_EQ would print 100,003 characters when it
        // fails.
        EXPECT_TRUE(read == output) << name;
    }
}

} // namespace engine
