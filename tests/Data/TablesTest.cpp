/*
 * Checks the game's real tables and not the code alone: that each table of the index loads
 * completely, that translations match the English text, and that goals, rewards and stakes make
 * sense together. StoredDataTest loads the tables before each test, and rows() hands them out by
 * type. A failure here may well mean that a table was edited wrongly, so most checks name the row
 * or table.
 */
#include "Data/AchievementInfo.h"
#include "Data/ActivityInfo.h"
#include "Data/CountryInfo.h"
#include "Data/GuideInfo.h"
#include "Data/LanguageInfo.h"
#include "Data/RoomInfo.h"
#include "Data/StoredDataTest.h"
#include "Data/TaskInfo.h"
#include "Data/TrimsInfo.h"
#include "files/Files.h"
#include "files/Json.h"

#include <set>

namespace {

class TablesTest : public StoredDataTest {
protected:
    template <class T> static auto rows() { return FileDataManager::getInstance()->getInfoList<T>(); }
};

int valuesIn(const std::string& text)
{
    int count = 0;
    // Counts the places for values: "%d of %s, 5%" gives 2, as the last sign has no letter behind
    // it.
    for (auto at = text.find('%'); at != text.npos; at = text.find('%', at + 1))
        count += text.substr(at, 2) == "%d" || text.substr(at, 2) == "%s";
    return count;
}

TEST_F(TablesTest, EveryTableOfTheIndexLoadsWithAllItsRows)
{
    rapidjson::Document index;
    ASSERT_TRUE(json::parse(index, files::readText("data/AllFileInfo.json")));
    for (const auto& row : index["data"].GetArray()) {
        std::string file = row["file"].GetString();
        ASSERT_TRUE(!files::find(file).empty()) << file;
        if (!file.ends_with("Info.json"))
            continue;
        // Cuts off "data/" in front and ".json" behind, five characters each: "data/TaskInfo.json"
        // has 18, and the 8 from position 5 are "TaskInfo".
        std::string name = file.substr(5, file.size() - 10);
        const auto* loaded = FileDataManager::getInstance()->getInfoList(name);
        ASSERT_TRUE(loaded) << name;
        EXPECT_GT(loaded->size(), 0u) << name;
        rapidjson::Document table;
        ASSERT_TRUE(json::parse(table, files::readText(file)));
        // The table states its own number of rows, so a row that was skipped in loading shows.
        EXPECT_EQ(int(loaded->size()), json::getInt(table, "count")) << name;
    }
}

// A row with an English text has it in every language, and each takes the same values.
TEST_F(TablesTest, EveryTextStandsInSixLanguages)
{
    // First the column of the English text, then what follows a language's name in the other
    // columns: "Name" makes "HindiName", and the empty one makes "Hindi".
    const std::map<std::string, std::pair<std::string, std::string>> columns{
        {AchievementInfo::CLAZZ, {"name", "Name"}},
        {ActivityInfo::CLAZZ, {"name", "Name"}},
        {CountryInfo::CLAZZ, {"name", "Name"}},
        {GuideInfo::CLAZZ, {"talkText", "talkText"}},
        {LanguageInfo::CLAZZ, {"English", ""}},
        {TaskInfo::CLAZZ, {"name", "Name"}},
        {TrimsInfo::CLAZZ, {"desc", "Desc"}},
    };
    for (const auto& [table, column] : columns) {
        for (const auto& row : *FileDataManager::getInstance()->getInfoList(table)) {
            auto english = row->getPropertyValue<std::string>(column.first);
            for (std::string language : {"Indonesian", "Marathi", "Hindi", "Gujarati", "Tamil"}) {
                auto text = row->getPropertyValue<std::string>(language + column.second);
                EXPECT_EQ(text.empty(), english.empty()) << table << ' ' << language << ": " << english;
                // A translation with fewer or more places than the English text would not fit the
                // values put into it.
                EXPECT_EQ(valuesIn(text), valuesIn(english)) << table << ' ' << language << ": " << text;
            }
        }
    }
}

TEST_F(TablesTest, AchievementsRiseFromStageToStageAndGiveFramesThatExist)
{
    std::set<int> frames;
    for (auto* frame : rows<TrimsInfo>())
        frames.insert(frame->getId());
    std::map<int, int> targets;
    for (auto* stage : rows<AchievementInfo>()) {
        // A type not met before starts at 0 in the map, so its first target must be above 0. Rows
        // of one type must stand in rising order.
        EXPECT_GT(stage->getTargetValue(), targets[stage->getType()]) << stage->getId();
        targets[stage->getType()] = stage->getTargetValue();
        EXPECT_TRUE(frames.contains(stage->getReward2())) << stage->getId();
    }
    EXPECT_EQ(targets.size(), 15u);
}

TEST_F(TablesTest, TheDaysPointsCanBeReachedWithoutVideos)
{
    int points = 0;
    for (auto* task : rows<TaskInfo>()) {
        EXPECT_EQ(task->getId(), task->getType());
        // These two tasks are left out of the sum; the others must reach 150 by themselves.
        if (task->getId() != 12 && task->getId() != 13)
            points += task->getReward2();
    }
    EXPECT_GE(points, 150);
}

TEST_F(TablesTest, EveryTableOfPlayersHasNineStakesThatPayMoreThanTheyCost)
{
    std::map<int, int> levels;
    for (auto* room : rows<RoomInfo>()) {
        // Counts up separately for each number of players, so indices must run from 1 without
        // gaps, in the order of the rows.
        EXPECT_EQ(room->getIndex(), ++levels[room->getPlayerCount()]);
        // The gain must exceed the cost even after five percent are taken off: at a cost of 100,
        // 105 gives 99.75 and fails, 106 gives 100.7 and passes.
        EXPECT_GT(room->getAdd() * 0.95, room->getCost()) << room->getId();
    }
    EXPECT_EQ(levels, (std::map<int, int>{{2, 9}, {3, 9}, {4, 9}}));
}

TEST_F(TablesTest, NamesFollowTheLanguageAndNeverFallBack)
{
    CountryInfo country;
    country.setName("India");
    country.setTamilName("இந்தியா");
    auto show = [&](int language) {
        FileDataManager::getInstance()->setIntegerForKey("local_language", language, false);
        return country.getNewName();
    };
    EXPECT_EQ(show(1), "India");
    EXPECT_EQ(show(6), "இந்தியா");
    // A language whose name was not set shows an empty text and not the English one; 7, which
    // stands for no language here, does show English.
    EXPECT_EQ(show(4), "");
    EXPECT_EQ(show(7), "India");
}

} // namespace
