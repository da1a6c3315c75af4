/*
 * Checks that saved games, switches and ranks survive in their files, above all in the CSV lists
 * of old versions. A test stores a file as text, reads it through CsvFileStream, and compares the
 * records or the file as it stands afterwards. Several rows are too short, too long or empty on
 * purpose, and the line ends differ from file to file.
 */
#include "Data/CsvFileStream.h"
#include "Data/RankData.h"
#include "Data/SaveComputer.h"
#include "Data/SaveData.h"
#include "Data/SwitchData.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "LibZelkor/StoreTest.h"

using namespace testing;

namespace {

class SavesTest : public StoreTest {
protected:
    // Null when the row is missing or of another class. The pointer does not own the record; the
    // reader's list does.
    template <class T> T* read(std::size_t index = 0)
    {
        const auto& records = CsvFileStream::getInstance()->getData(T::CLAZZ);
        return index < records.size() ? dynamic_cast<T*>(records[index].get()) : nullptr;
    }
};

} // namespace

TEST_F(SavesTest, MakesItsSeatsWhenAsked)
{
    auto save = SaveData::createInstance();
    // A save has six seats, so 7 is none of them.
    EXPECT_EQ(save->getPlayerData(7), nullptr);
    EXPECT_EQ(save->getPlayerList().size(), 6u);
    SavePlayerData* seat = save->getPlayerData(3);
    EXPECT_EQ(seat->getSavePlayerData(), "3,0,,0,0,0,0,0,0,0,0,0,0,0,0,0,0");
    seat->setPlayerCell4Index(9);
    // The index counts from 0, so the fourth cell is index 3; an index outside gives 0 instead of
    // failing.
    EXPECT_EQ(seat->getPlayerCellIndex(3), 9);
    EXPECT_EQ(seat->getPlayerCellIndex(4), 0);
    EXPECT_EQ(seat->getPlayerCellIndex(-1), 0);
    // Seats are looked up by their id and not by their place, so without its 3 this one is no
    // longer found.
    seat->setId(0);
    EXPECT_EQ(save->getPlayerData(3), nullptr);

    save->saveData();
    save->setName("later");
    save->saveData();
    // Saving the same record twice replaces it and does not add a second.
    EXPECT_EQ(FileDataManager::getInstance()->getDataList<SaveData>().size(), 1u);
    EXPECT_THAT(stored("data/SaveData_List.json"), HasSubstr("later"));
}

TEST_F(SavesTest, ReadsTheSavesOfOldVersions)
{
    // The seats differ on purpose: Ann's has 16 values, of which the last two are dropped, Bob's
    // has only 9 and is filled up with zeros to 17, the third is empty and gets its place as id.
    // The header has no playMode, which then reads as 1.
    store("Save.csv",
        "id;name;date;playerCount;totlePlayerCount;curPlayerNum;player1Data;player2Data;player3Data;"
        "player4Data;"
        "player5Data;player6Data\r\n"
        "4;Sunday;1/2;2;4;1;2,5,Ann,1,0,7,0,0,3,10,20,0,0,1,99,99;1,4,Bob,1,0,1,2,3,4;;0,0,,0;;\r\n\r\n");
    store("SaveComputer.csv", "id;typeId;playerCount;playMode;player1Data\n8;122;2;2;1,3,Me,1,0,5,0,0,0\n");
    auto* save = read<SaveData>();
    ASSERT_TRUE(save);
    EXPECT_EQ(read<SaveData>(1), nullptr);
    EXPECT_EQ(save->getName(), "Sunday");
    EXPECT_EQ(save->getPlayMode(), 1);
    const auto& seats = save->getPlayerList();
    ASSERT_EQ(seats.size(), 6u);
    EXPECT_EQ(seats[0]->getSavePlayerData(), "2,5,Ann,1,0,7,0,0,3,10,20,0,0,1,0,0,0")
        << "numbered as another seat";
    EXPECT_EQ(seats[1]->getSavePlayerData(), "1,4,Bob,1,0,1,2,3,4,0,0,0,0,0,0,0,0");
    EXPECT_EQ(seats[2]->getId(), 3);
    EXPECT_EQ(seats[3]->getId(), 0);
    EXPECT_THAT(stored("Save.csv"), Not(HasSubstr("\n")));

    ASSERT_TRUE(read<SaveComputer>());
    EXPECT_EQ(read<SaveComputer>()->getTypeId(), 122);
    EXPECT_EQ(read<SaveComputer>()->getPlayMode(), 2);
    EXPECT_EQ(read<SaveComputer>()->getPlayerData(1)->getPlayerName(), "Me");
    EXPECT_THAT(stored("SaveComputer.csv"), HasSubstr("\n8;")) << "left as it was";
}

TEST_F(SavesTest, ReadsOldListsWithGaps)
{
    // Rows are parted by \r alone. The first has a value more than the header has columns, the
    // second only an id.
    store("SwitchData.csv", "id;type;value;desc\r1;2;1;word;one too many\r3");
    store("PlayerRank.csv", "");
    store("SaveComputer.csv", "id;typeId");
    auto* reader = CsvFileStream::getInstance();
    ASSERT_EQ(reader->getData("SwitchData").size(), 2u);
    EXPECT_EQ(read<SwitchData>()->serialize(), R"({"id":1,"type":2,"value":1,"desc":"word"})");
    EXPECT_EQ(read<SwitchData>(1)->getId(), 3);
    // An empty file counts as no data, while a header without rows counts as data with an empty
    // list.
    EXPECT_FALSE(reader->isHaveData("RankData"));
    EXPECT_TRUE(reader->isHaveData("SaveComputer"));
    EXPECT_TRUE(reader->getData("SaveComputer").empty());
}

TEST_F(SavesTest, WritesRowsIntoOldFiles)
{
    store("PlayerRank.csv",
        "id;faceBookId;order;name;score;head;headUrl;isSelf\r12;f;1;Ann;5;;;0\r1;g;2;Bob;4;;;1");
    auto* reader = CsvFileStream::getInstance();
    auto* bob = read<RankData>(1);
    bob->setScore(9);
    EXPECT_TRUE(bob->saveRankData());
    EXPECT_THAT(stored("PlayerRank.csv"), EndsWith("\r12;f;1;Ann;5;;;0\r1;g;2;Bob;9;;;1"));

    auto eve = RankData::createInstance();
    eve->saveRankData();
    // The ids in the file are 12 and 1, yet the new record gets 2 and not 13.
    EXPECT_EQ(eve->getId(), 2);
    EXPECT_THAT(stored("PlayerRank.csv"), EndsWith("\r2;;0;;0;;;0"));

    // Holds the record while the reader drops it from its list, since bob alone would not keep it
    // alive.
    RefPtr<RankData> kept = bob;
    reader->deleteCsvData(*kept, "PlayerRank.csv");
    EXPECT_THAT(stored("PlayerRank.csv"), EndsWith("\r12;f;1;Ann;5;;;0\r2;;0;;0;;;0"));
    EXPECT_EQ(reader->getData("RankData").size(), 2u);
}
