/*
 * Moves records between memory and JSON files in the data folder. At launch the package's index is
 * read first: its tables go into memory, and player files that don't exist yet are copied over.
 * Only then are the player's files loaded, so fresh copies are picked up in the same run. A file's
 * name tells which class to create, and the same rule in reverse names the file on saving. Saves
 * requested by name can be held back and merged; the other write paths go to disk at once.
 */
#include "LibZelkor/ModelBase/FileDataManager.h"

#include "base/Log.h"
#include "files/Files.h"
#include "files/Json.h"

namespace {

constexpr std::string_view listEnding = "_List";
constexpr std::string_view fileEnding = ".json";

std::string dataFolder() { return files::writableFolder() + "data/"; }

// The file "SaveData_List.json" holds an ArrayBase of SaveData, "GDUserData.json" a GDUserData. Empty when
// the class is not registered.
RefPtr<ModelBase> createFor(std::string fileName)
{
    fileName.resize(fileName.size() - std::min(fileEnding.size(), fileName.size()));
    const bool isList = fileName.find(listEnding) != fileName.npos;
    if (isList)
        fileName.resize(fileName.size() - listEnding.size());
    // For a list this record is only a test that the element class is registered.
    auto record = ClassFactory::getInstance()->getClassByName<ModelBase>(fileName);
    if (!record)
        log("%s: no such record class", fileName.c_str());
    else if (isList)
        return makeRef<ArrayBase>(fileName);
    return record;
}

// The reverse of createFor: a list of SaveData gives "SaveData_List.json". Both have to change
// together, or saved files won't be found again.
std::string fileNameOf(const ModelBase& stored)
{
    if (auto* list = dynamic_cast<const ArrayBase*>(&stored))
        return list->getGeneric() + std::string(listEnding) + std::string(fileEnding);
    return stored.getClassName() + std::string(fileEnding);
}

bool read(ModelBase& record, std::string_view text)
{
    rapidjson::Document document;
    // Checked before the record is touched, so on false it still holds its initial values.
    if (!json::parse(document, text) || !document.IsObject())
        return false;
    record.deSerialize(document);
    return true;
}

} // namespace

void FileDataManager::initAllData()
{
    intDataInfo();
    intPlayerData();
}

void FileDataManager::intDataInfo()
{
    ArrayBase index(MyFileInfo::CLAZZ);
    index.deSerialize(files::readText("data/AllFileInfo.json"));
    for (const auto& row : index.getList()) {
        const std::string path = row->getPropertyValue<std::string>("file");
        // Tested first, because these paths contain ".json" too and would otherwise be copied as
        // player files.
        if (path.find("Info.json") != path.npos) {
            // "data/ShopInfo.json" has 18 characters, so 8 are taken from position 5: "ShopInfo".
            const std::string className = path.substr(5, path.size() - 10); // less "data/" and ".json"
            if (const std::string text = files::readText(path); !text.empty()) {
                auto table = makeRef<ArrayBase>(className);
                table->deSerialize(text);
                m_tables[className] = table;
            }
        } else if (path.find(fileEnding) != path.npos) {
            copyFileToLocal(path, path.substr(5));
        }
    }
}

void FileDataManager::intPlayerData()
{
    for (const std::string& path : files::list(dataFolder()))
        if (path.find(fileEnding, dataFolder().size()) != path.npos)
            loadPlayerFile(path, path.substr(dataFolder().size()));
}

void FileDataManager::loadPlayerFile(const std::string& path, const std::string& fileName)
{
    const std::string text = files::readText(path);
    if (text.empty())
        return;
    auto record = createFor(fileName);
    if (!record)
        return; // never loaded, so never overwritten
    if (!read(*record, text)) {
        // The new ending keeps the file out of the next load. The record with its initial values
        // is stored all the same, and its next save starts a new file.
        const std::string aside = path.substr(0, path.size() - fileEnding.size()) + ".damaged";
        log("%s can't be read and is kept as %s", path.c_str(), aside.c_str());
        files::rename(path, aside);
    }
    auto* list = dynamic_cast<ArrayBase*>(record.get());
    // A list is stored under its element class, the name that getDataList looks for. Loading again
    // replaces the entry, so pointers fetched earlier no longer lead to the stored record.
    m_stored[list ? list->getGeneric() : record->getClassName()] = record;
}

// A counter rather than a flag, so these objects can be nested and only the last one to end
// writes.
FileDataManager::SaveTogether::SaveTogether() { ++getInstance()->m_savesTogether; }

FileDataManager::SaveTogether::~SaveTogether()
{
    FileDataManager& files = *getInstance();
    // The count has to drop before the loop below; above 0, saveDataToFile would only note the
    // names again.
    if (--files.m_savesTogether > 0)
        return;
    for (const std::string& name : std::exchange(files.m_toSave, {}))
        files.saveDataToFile(name);
}

void FileDataManager::saveDataToFile(std::string_view name) const
{
    if (m_savesTogether > 0) {
        // A set, so a name saved three times is written once.
        m_toSave.emplace(name);
        return;
    }
    if (const ModelBase* stored = getDataByName(name))
        writeDataToFile(*stored, fileNameOf(*stored));
}

void FileDataManager::saveWith(ModelBase& record) const
{
    // The stored list is copied by way of its JSON, since copyWithOther shares list elements and
    // the insertion would then change the stored ones. The given record may still receive a
    // number.
    ArrayBase list(record.getClassName());
    if (const ModelBase* stored = getDataByName(record.getClassName()))
        list.deSerialize(stored->serialize()); // records of its own
    insertIntoList(list, record);
    writeDataToFile(list, fileNameOf(list));
}

void FileDataManager::saveAllDataToFile() const
{
    for (const auto& [name, stored] : m_stored)
        writeDataToFile(*stored, fileNameOf(*stored));
}

bool FileDataManager::writeDataToFile(const ModelBase& object, const std::string& fileName) const
{
    const bool isWritten = files::write(dataFolder() + fileName, object.serialize());
    if (isWritten) {
        m_unwritten.erase(fileName);
    } else {
        m_unwritten.insert(fileName);
        // The callback is taken out before it is called, so a save inside it can't call it again.
        // It has to be set anew to hear of a later failure.
        if (const auto tell = std::exchange(onWriteFailed, {}))
            tell();
    }
    return isWritten;
}

bool FileDataManager::isWritten(std::string_view name) const
{
    const ModelBase* stored = getDataByName(name);
    return stored && !m_unwritten.contains(fileNameOf(*stored));
}

// Null when the file is missing or empty or the class is unknown; broken text gives a record with
// default values. The result isn't stored in the manager.
RefPtr<ModelBase> FileDataManager::readDataFromFile(
    const std::string& fileName, const std::string& className) const
{
    const std::string text = files::readText(dataFolder() + fileName);
    auto record = text.empty() ? nullptr : ClassFactory::getInstance()->getClassByName<ModelBase>(className);
    if (record)
        record->deSerialize(text);
    return record;
}

void FileDataManager::replaceLocalFile(const std::string& oldName, const std::string& newName) const
{
    const std::string path = dataFolder() + oldName;
    const std::string text = files::readText(path);
    auto record = text.empty() ? nullptr : createFor(newName);
    // The old file goes only after the new one was written, so a failure at any step leaves it in
    // place.
    if (record && read(*record, text) && writeDataToFile(*record, newName))
        files::removeFile(path);
}

void FileDataManager::comparisonFileToLocal(const std::string& fileName)
{
    const std::string text = files::readText("data/" + fileName);
    // Without a package file the player's own file and record stay as they are.
    if (text.empty())
        return;
    files::write(dataFolder() + fileName, text);
    loadPlayerFile(dataFolder() + fileName, fileName);
}

void FileDataManager::copyFileToLocal(const std::string& packageName, const std::string& fileName) const
{
    const std::string path = dataFolder() + fileName;
    if (files::fileExists(path))
        return;
    if (const std::string text = files::readText(packageName); !text.empty())
        files::write(path, text);
}
