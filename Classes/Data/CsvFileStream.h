#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

#include <map>

// The saves, switches and rankings that old versions kept as text files. The launch reads them once.
class CsvFileStream {
public:
    static CsvFileStream* getInstance();
    CsvFileStream(); // reads what lies in the writable folder

    bool isHaveData(std::string_view className) const;
    const RecordList<ModelBase>& getData(std::string_view className) const; // empty when there is none

    bool isFileExist(const std::string& fileName) const;
    void recoverFile(const std::string& fileName, const std::string& packageName) const; // when missing

    // One row of a file; `line` is what follows the record's id. A new record gets the next id.
    bool WriteCsvData(ModelBase& record, const std::string& line, const std::string& fileName);
    bool deleteCsvData(const ModelBase& record, const std::string& fileName);

private:
    void readCsvData(const std::string& fileName, const std::string& className);

    std::map<std::string, RecordList<ModelBase>, std::less<>> m_records;
};
