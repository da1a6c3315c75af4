/*
 * Brings the stored data of older versions up to the present one, step by step. checkUpdata
 * compares the version in the DataBase record with the range of each step, runs those that fit,
 * and saves the data and then the new version after each. The steps read the store's tables, so
 * these must be loaded before.
 */
#include "GameUI/LoginLayer/GameApp.h"

#include "Data/AchievementInfo.h"
#include "Data/CsvFileStream.h"
#include "Data/RankData.h"
#include "Data/SaveComputer.h"
#include "Data/SaveData.h"
#include "Data/SwitchData.h"
#include "Data/TaskInfo.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "LibZelkor/ModelBase/StoreRecords.h"
#include "LibZelkor/Util/StringUtil.h"

#include <set>

namespace {

FileDataManager& store() { return *FileDataManager::getInstance(); }

// Version 1 kept games, rankings and switches in text files.
void importTextFiles()
{
    for (const char* name : {SaveData::CLAZZ, SaveComputer::CLAZZ, RankData::CLAZZ, SwitchData::CLAZZ})
        for (const auto& row : CsvFileStream::getInstance()->getData(name))
            store().insertData(name, row.get(), MyDataType::List, false);
}

// Settings of version 2 with the values that they had while nothing was stored.
std::map<std::string, Value> settingsOfVersion2()
{
    // The type of each value matters as much as the value: copySettings picks the text, number or
    // boolean setter by it.
    std::map<std::string, Value> settings{{"user_level", 1}, {"nationId", 0}, {"mode", 0}, {"sound_mute", 0},
        {"effect_mute", 0}, {"headFrameId", 10001}, {"firstRound", 0}, {"CFailures", 0},
        {"completed_round", 0}, {"tremble_status", 0}, {"m_isTo_GP", 0}, {"firstInQuick", 0},
        {"buddyCount", 0}, {"name", ""}, {"fbName", ""}, {"headUrl", ""}, {"faceBookId", ""}, {"head", ""},
        {"roomCode", ""}, {"TaskTime", ""}, {"user_diveceId", ""}, {"reorder_string", ""},
        {"facebooking", false}, {"createGuest", false}};
    // One setting for each type in the tables of tasks and achievements, so a type 3 gives
    // task_type_3.
    for (const TaskInfo* task : store().getInfoList<TaskInfo>())
        settings["task_type_" + std::to_string(task->getType())] = 0;
    for (const AchievementInfo* achievement : store().getInfoList<AchievementInfo>())
        settings["achievement_type_" + std::to_string(achievement->getType())] = 0;
    return settings;
}

// What the old store lacks must not wipe out what the present one already knows.
void copySettings(const Value& oldSettings)
{
    std::set<std::string> known;
    for (DizivadDictionary* setting : store().getDataList<DizivadDictionary>())
        known.insert(setting->getKey());
    for (const auto& [key, otherwise] : settingsOfVersion2()) {
        const Value& old = oldSettings[key];
        // A setting missing from the old store keeps its present value if it has one. If it is
        // missing from both, the default is written, such as 1 for user_level.
        if (old.isNothing() && known.contains(key))
            continue;
        if (otherwise.isText())
            store().setStringForKey(key, old.toText(otherwise.toText()), false);
        else if (otherwise.isNumber())
            store().setIntegerForKey(key, old.toInt(otherwise.toInt()), false);
        else
            store().setBoolForKey(key, old.toBool(), false);
    }
}

void resetSwitches() { store().comparisonFileToLocal("SwitchData_List.json"); }

} // namespace

void GameApp::checkUpdata(const Value& oldSettings)
{
    // Without a version record no step runs.
    auto* record = store().getData<DataBase>();
    if (!record)
        return;
    struct Step {
        // Both ends of the range belong to it.
        int from, until, to; // for the versions between
        std::function<void()> run;
    };
    // The order counts, as each step leaves the version that the next one accepts. Version 1 goes
    // through all three, 1 to 2 to 3 to 4; version 2 takes the last two, version 3 only the last,
    // and version 4 none.
    const Step steps[]{{1, 1, 2, importTextFiles},
        {std::numeric_limits<int>::min(), 2, 3, [&] { copySettings(oldSettings); }},
        {std::numeric_limits<int>::min(), 3, 4, resetSwitches}};
    for (const Step& step : steps) {
        // The version is read again for each step, since the step before may have raised it.
        if (record->getVersion() < step.from || record->getVersion() > step.until)
            continue;
        step.run();
        store().saveAllDataToFile();
        record->setVersion(step.to); // last: a step cut short runs again
        store().saveDataToFile(DataBase::CLAZZ);
    }
}
