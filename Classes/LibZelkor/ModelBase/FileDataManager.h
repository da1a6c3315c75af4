#pragma once

#include "LibZelkor/ModelBase/ArrayBase.h"
#include "LibZelkor/ModelBase/StoreRecords.h"

#include <functional>
#include <map>
#include <ranges>
#include <set>

// How a record is first stored: alone, or as an element of a list.
enum class MyDataType { Single = 1, List = 2 };

// All records that outlive a run, in memory: the tables of the package, which are only read, and the player's
// own records and lists, each under the class name of its records and in a JSON file of its own. What the
// getters hand out is the stored record itself: change it, then save its name.
class FileDataManager {
public:
    static FileDataManager* getInstance();

    void initAllData(); // once, at launch
    void intDataInfo(); // the package's tables, and the player's files that are still missing
    void intPlayerData(); // the player's files

    // Rows of a table and elements of a list, as pointers to T; none when there is no such table or list.
    template <class T> auto getInfoList() const { return view<T>(getInfoList(T::CLAZZ)); }
    template <class T> auto getDataList() const { return view<T>(getDataListByName(T::CLAZZ)); }
    template <class T> T* getData() const { return dynamic_cast<T*>(getDataByName(T::CLAZZ)); }

    const RecordList<ModelBase>* getInfoList(std::string_view className) const; // null when there is none
    const RecordList<ModelBase>* getDataListByName(std::string_view name) const; // null when it is no list
    ModelBase* getDataByName(std::string_view name) const; // a record or an ArrayBase, or null

    // Into a list: an element with the record's number takes its values, else the record is added and
    // numbered. In place of a single record: that one takes the values.
    void insertData(const std::string& name, ModelBase* record, MyDataType type, bool save);
    void deleteData(std::string_view name, const ModelBase* record, bool save); // from a list

    void saveDataToFile(std::string_view name) const;
    void saveWith(ModelBase& record) const; // in its list's file alone: the list's next save forgets it
    // While one of these lives, whatever is to be saved is written once, at its end.
    class SaveTogether {
    public:
        SaveTogether();
        ~SaveTogether();
        SaveTogether(const SaveTogether&) = delete;
    };
    void saveAllDataToFile() const;
    bool writeDataToFile(const ModelBase& object, const std::string& fileName) const;
    mutable std::function<void()> onWriteFailed; // once: the disk is full, or nothing can be written there
    bool isWritten(std::string_view name) const; // false: its last change could not be
    RefPtr<ModelBase> readDataFromFile(const std::string& fileName, const std::string& className) const;

    // Carrying the files of older versions over, before anything is loaded.
    void replaceLocalFile(
        const std::string& oldName, const std::string& newName) const; // under the new class
    void comparisonFileToLocal(const std::string& fileName); // takes the package's file instead
    void copyFileToLocal(const std::string& packageName, const std::string& fileName) const; // when missing

    // The player's settings. Reading an absent one creates it with the default and writes the file.
    RefPtr<DizivadDictionary> getDictionary(std::string_view key, std::string_view otherwise, bool save);
    std::string getStringForKey(std::string_view key, std::string_view otherwise);
    void setStringForKey(std::string_view key, std::string_view value, bool save);
    int getIntegerForKey(std::string_view key, int otherwise);
    void setIntegerForKey(std::string_view key, int value, bool save);
    long long getInteger64ForKey(std::string_view key, int otherwise);
    void setInteger64ForKey(std::string_view key, long long value, bool save);
    bool getBoolForKey(std::string_view key, bool otherwise); // an absent one is false, whatever the default
    void setBoolForKey(std::string_view key, bool value, bool save);

private:
    template <class T> static auto view(const RecordList<ModelBase>* list)
    {
        static const RecordList<ModelBase> none;
        return std::views::transform(list ? *list : none,
            [](const RefPtr<ModelBase>& record) { return static_cast<T*>(record.get()); });
    }

    static void insertIntoList(ArrayBase& list, ModelBase& record);
    void loadPlayerFile(const std::string& path, const std::string& fileName);

    template <class T> using ByName = std::map<std::string, T, std::less<>>;
    mutable std::set<std::string, std::less<>> m_toSave; // until the last `SaveTogether` ends
    int m_savesTogether = 0;
    mutable std::set<std::string, std::less<>> m_unwritten; // file names
    ByName<RefPtr<ArrayBase>> m_tables;
    ByName<RefPtr<ModelBase>> m_stored;
};
