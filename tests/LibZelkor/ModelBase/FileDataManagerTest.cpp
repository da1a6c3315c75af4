/*
 * Runs the data manager on real files. A test puts JSON into the player's folder with store or
 * into the package with ship, calls initAllData to load it, changes something and reads the result
 * back with stored. Files must therefore be in place before initAllData. The flag at the end of
 * the changing calls decides whether the file is written at once or the change stays in memory
 * until a later write.
 */
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "Data/GDUserData.h"
#include "Data/SaveData.h"
#include "Data/SwitchData.h"
#include "LibZelkor/StoreTest.h"

using namespace testing;

namespace {

class FileDataManagerTest : public StoreTest {
protected:
    FileDataManager& manager = *FileDataManager::getInstance();

    // The number 0 asks for a new one. The manager writes it into the object itself, so it is read
    // back from there.
    int insert(int id)
    {
        auto save = SaveData::createInstance();
        save->setId(id);
        manager.insertData("SaveData", save, MyDataType::List, false);
        return save->getId();
    }
};

const std::string threeSaves = R"({"count":0,"data":[{"id":1},{"id":2},{"id":3}]})";

} // namespace

TEST_F(FileDataManagerTest, NumbersNewElementsAndNeverTwice)
{
    store("data/SaveData_List.json", threeSaves);
    manager.initAllData();
    // The file says count 0 but holds numbers up to 3, so the next one is 4.
    EXPECT_EQ(insert(0), 4);
    auto saves = manager.getDataList<SaveData>();
    manager.deleteData("SaveData", saves[3], true);
    // Number 4 has just been deleted and is still not given out again.
    EXPECT_EQ(insert(0), 5);
    // The deletion wrote the file when 4 was the last number; the insertion of 5 came without a
    // write, so the file does not know of it.
    EXPECT_THAT(stored("data/SaveData_List.json"), HasSubstr(R"("count":4)"));
}

TEST_F(FileDataManagerTest, CountsOnFromImportedNumbers)
{
    store("data/SaveData_List.json", R"({"count":2,"data":[{"id":3},{"id":1}]})");
    manager.initAllData();
    // The highest number counts, neither the last in the list nor the count of 2: after 3 and 1
    // comes 4.
    EXPECT_EQ(insert(0), 4);
}

TEST_F(FileDataManagerTest, UpdatesTheElementOfTheSameNumber)
{
    store("data/SaveData_List.json", threeSaves);
    manager.initAllData();
    auto save = SaveData::createInstance();
    save->setId(2);
    save->setName("again");
    // Number 2 is taken, so the new object takes the place of the old one and the list stays three
    // long.
    manager.insertData("SaveData", save, MyDataType::Single, false);
    auto saves = manager.getDataList<SaveData>();
    ASSERT_EQ(saves.size(), 3u);
    EXPECT_EQ(saves[1]->getName(), "again");
    // Putting in an object that is already in the list must not double it either.
    manager.insertData("SaveData", saves[1], MyDataType::List, false);
    EXPECT_EQ(manager.getDataList<SaveData>().size(), 3u);
}

TEST_F(FileDataManagerTest, TellsOnceThatNothingIsKept)
{
    int told = 0;
    manager.onWriteFailed = [&] { ++told; };
    manager.setStringForKey("name", "Ann", true);
    EXPECT_EQ(told, 0);
    files::removeFolder(files::writableFolder() + "data");
    // A plain file where the folder should be makes every write below it fail, even for root, whom
    // missing permissions would not stop.
    store("data", "in the way");
    manager.setStringForKey("name", "Ravi", true);
    manager.setStringForKey("name", "Asha", true);
    // Two writes have failed, but the player is told once.
    EXPECT_EQ(told, 1);
}

TEST_F(FileDataManagerTest, LoadsTablesAndFillsInMissingPlayerFiles)
{
    // The names decide how a file is loaded: those ending in Info are tables, those ending in
    // _List are the player's lists, and GDUserData is a single record.
    ship("data/AllFileInfo.json",
        R"({"data":[{"file":"data/DizivadDictionaryInfo.json"},{"file":"data/SwitchData_List.json"},)"
        R"({"file":"data/GDUserData.json"},{"file":"data/MissingInfo.json"},{"file":"data/Missing_List.json"}]})");
    ship("data/DizivadDictionaryInfo.json", R"({"data":[{"id":1,"key":"a"},{"id":2,"key":"b"}]})");
    ship("data/SwitchData_List.json", R"({"data":[{"id":35,"value":1}]})");
    ship("data/GDUserData.json", R"({"gold":1})");
    // The player's own file wins over the shipped one with gold 1. The switches have no such file
    // and are taken from the package. The amount is beyond 32 bits, so a narrower number on the
    // way would show.
    store("data/GDUserData.json", R"({"gold":5000000000})");
    manager.initAllData();

    EXPECT_EQ(manager.getInfoList<DizivadDictionaryInfo>()[1]->getKey(), "b");
    EXPECT_EQ(manager.getInfoList("MissingInfo"), nullptr);
    EXPECT_EQ(manager.getDataList<SwitchData>()[0]->getId(), 35);
    EXPECT_EQ(manager.getData<GDUserData>()->getGold(), 5'000'000'000);
    EXPECT_EQ(manager.getDataListByName("GDUserData"), nullptr);
    // A file listed but found in neither place is not made up as an empty one.
    EXPECT_FALSE(files::fileExists(files::writableFolder() + "data/Missing_List.json"));
}

TEST_F(FileDataManagerTest, KeepsWhatItCannotRead)
{
    // Each file is unusable in its own way: a missing brace, an array where an object belongs,
    // classes nobody knows, and no content at all.
    store("data/GDUserData.json", R"({"gold":50)");
    store("data/SaveData_List.json", "[]");
    store("data/FromTheFuture.json", R"({"id":1})");
    store("data/FromTheFuture_List.json", R"({"data":[]})");
    store("data/SwitchData_List.json", "");
    manager.initAllData();
    // The damaged record is replaced by a fresh one, so the game can go on with gold 0.
    EXPECT_EQ(manager.getData<GDUserData>()->getGold(), 0);
    manager.saveAllDataToFile();

    // The old text was set aside under another name before the fresh record was saved; otherwise
    // that save would have wiped out the 50 coins.
    EXPECT_EQ(stored("data/GDUserData.damaged"), R"({"gold":50)");
    EXPECT_EQ(stored("data/SaveData_List.damaged"), "[]");
    // Files of unknown classes keep their name and content, and a save passes them by.
    EXPECT_EQ(stored("data/FromTheFuture.json"), R"({"id":1})");
    EXPECT_EQ(stored("data/FromTheFuture_List.json"), R"({"data":[]})");
    EXPECT_THAT(stored("data/GDUserData.json"), HasSubstr(R"("gold":0)"));
}

// Nobody may read it, or the disk fails: the player's coins are still in there.
TEST_F(FileDataManagerTest, LeavesAFileAloneThatCannotBeRead)
{
    const std::string file = files::writableFolder() + "data/GDUserData.json";
    files::createFolder(files::writableFolder() + "data");
    std::filesystem::create_symlink(
        "/proc/self/mem", file); // whoever reads its start gets an error, root too
    manager.initAllData();
    EXPECT_TRUE(files::hasUnreadable());
    const auto newcomer = GDUserData::createInstance();
    // Asks for a write at once. An empty newcomer must not replace a file whose content is merely
    // out of reach.
    manager.insertData("GDUserData", newcomer, MyDataType::Single, true);
    manager.saveAllDataToFile();
    // Any write that replaced the file would have left a plain one in place of the link.
    EXPECT_TRUE(std::filesystem::is_symlink(file));
}

TEST_F(FileDataManagerTest, CarriesOldFilesOver)
{
    // No field takes "gone"; such a key must not keep the rest from being loaded.
    store("data/UserData.json", R"({"gold":7,"gone":1})");
    store("data/DictionaryData_List.json", R"({"count":1,"data":[{"id":1,"key":"mode","value":"2"}]})");
    store("data/Broken.json", "{");
    manager.replaceLocalFile("UserData.json", "GDUserData.json");
    manager.replaceLocalFile("DictionaryData_List.json", "DizivadDictionary_List.json");
    manager.replaceLocalFile("Broken.json", "DataBase.json");
    // Nothing is left under the old name once the content has moved. The broken file stays as it
    // was, and nothing is made from it.
    EXPECT_EQ(stored("data/UserData.json"), "");
    EXPECT_EQ(stored("data/Broken.json"), "{");
    EXPECT_EQ(stored("data/DataBase.json"), "");
    store("data/Broken.json", "");
    manager.initAllData();
    EXPECT_EQ(manager.getData<GDUserData>()->getGold(), 7);
    // The setting is found again after its list has changed its name, and its text "2" is read as
    // a number.
    EXPECT_EQ(manager.getIntegerForKey("mode", 1), 2);
}

TEST_F(FileDataManagerTest, TakesThePackagesFileOnlyWhenThereIsOne)
{
    store("data/SwitchData_List.json", "old");
    manager.comparisonFileToLocal("SwitchData_List.json");
    EXPECT_EQ(stored("data/SwitchData_List.json"), "old");
    ship("data/SwitchData_List.json", R"({"data":[{"id":7}]})");
    // This call only fills a gap: the player has a file already, so it stays. The call after it
    // does replace the file, and reloads the list in memory.
    manager.copyFileToLocal("data/SwitchData_List.json", "SwitchData_List.json");
    EXPECT_EQ(stored("data/SwitchData_List.json"), "old");
    manager.comparisonFileToLocal("SwitchData_List.json");
    EXPECT_EQ(stored("data/SwitchData_List.json"), R"({"data":[{"id":7}]})");
    EXPECT_EQ(manager.getDataListByName("SwitchData")->size(), 1u) << "what is in use is the file's, too";
}

TEST_F(FileDataManagerTest, RemembersSettings)
{
    // Asking for an unknown number keeps the default and writes it at once, as the file shows in
    // the next check.
    EXPECT_EQ(manager.getIntegerForKey("user_level", 1), 1);
    EXPECT_EQ(stored("data/DizivadDictionary_List.json"),
        R"({"type":0,"count":1,"data":[{"id":1,"value":"1","key":"user_level"}]})");

    EXPECT_FALSE(manager.getBoolForKey("createGuest", true));
    manager.setBoolForKey("createGuest", true, true);
    EXPECT_TRUE(manager.getBoolForKey("createGuest", false));

    manager.setStringForKey("roomCode", "12ab", false);
    // The text is read as a number up to the first letter, so "12ab" gives 12.
    EXPECT_EQ(manager.getIntegerForKey("roomCode", 0), 12);
    EXPECT_THAT(stored("data/DizivadDictionary_List.json"), Not(HasSubstr("12ab")));
    manager.setInteger64ForKey("big", 5'000'000'000, true);
    EXPECT_EQ(manager.getInteger64ForKey("big", 0), 5'000'000'000);
    // A write takes the whole list, so the text that was held back earlier goes out with this one.
    EXPECT_THAT(stored("data/DizivadDictionary_List.json"), HasSubstr("12ab"));
}

// Others take the values of what has their number.
TEST_F(FileDataManagerTest, GivesANewSettingAPlaceOfItsOwn)
{
    store("data/DizivadDictionary_List.json", R"({"data":[{"id":0,"key":"a","value":"1"},{"key":"b"}]})");
    manager.initAllData();
    // One entry has the number 0 and the other none at all. If the new setting ended up with the
    // number of "a", its "2" would overwrite the "1".
    manager.setStringForKey("c", "2", true);
    EXPECT_EQ(manager.getStringForKey("a", ""), "1");
    EXPECT_EQ(manager.getStringForKey("c", ""), "2");
}

TEST_F(FileDataManagerTest, ReadsAPlayersFolderGivenFromHere)
{
    store("data/GDUserData.json", R"({"gold":7})");
    // The same folder as a path relative to the working directory; loading must cope with it.
    files::setWritableFolder(std::filesystem::relative(files::writableFolder()).string());
    manager.initAllData();
    ASSERT_TRUE(manager.getData<GDUserData>());
    EXPECT_EQ(manager.getData<GDUserData>()->getGold(), 7);
}

TEST_F(FileDataManagerTest, WritesOnceWhatIsSavedTogether)
{
    const std::string file = "data/DizivadDictionary_List.json";
    {
        // Holds writes back until the block ends. Both calls ask for an immediate write, yet no
        // file exists inside the block, and afterwards one file has both values.
        const FileDataManager::SaveTogether once;
        manager.setStringForKey("a", "1", true);
        manager.setStringForKey("b", "2", true);
        EXPECT_FALSE(files::fileExists(files::writableFolder() + file));
    }
    EXPECT_THAT(stored(file), AllOf(HasSubstr(R"("1")"), HasSubstr(R"("2")")));
}
