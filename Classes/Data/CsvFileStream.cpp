/*
 * Loads old text files into lists of records by class name, and changes both list and file when a
 * record is added or deleted. The first getInstance call builds the object and reads four files:
 * each is split into rows, a row becomes a map from column to text, and the map fills a record
 * made by its class name. Writing and deleting read the file again and edit its text in place,
 * finding the row by its id.
 */
#include "Data/CsvFileStream.h"

#include "Data/RankData.h"
#include "Data/SaveComputer.h"
#include "Data/SaveData.h"
#include "Data/SwitchData.h"
#include "LibZelkor/Util/StringUtil.h"
#include "files/Files.h"

#include <algorithm>

namespace {

using Fields = std::vector<std::string>;
using Row = std::map<std::string, std::string>; // by column

Fields split(std::string_view text, std::string_view separator)
{
    Fields pieces;
    StringUtil::splitString(text, separator, pieces);
    return pieces;
}

// Rows end with a carriage return. Files that were edited may have line feeds too, or nothing else.
std::string readRows(const std::string& path)
{
    std::string text = files::readText(path);
    // findRow expects the id right behind the carriage return, so "\r\n7;" would not match. Mixed
    // files are therefore written back without their line feeds.
    if (text.find('\r') == text.npos)
        std::ranges::replace(text, '\n', '\r');
    else if (std::erase(text, '\n') > 0)
        files::write(path, text);
    return text;
}

// The oldest saves have no column for the rules: they were all played by the classic ones.
void addPlayMode(Fields& fields, std::string_view value)
{
    // Header and rows are widened at the same place and so stay aligned: 10 fields become 11, with
    // the new one seventh. Other lengths are left alone.
    if (fields.size() == 12 || fields.size() == 10)
        fields.insert(fields.begin() + 6, std::string(value));
}

template <class Save> void readSeats(Save& save, const Row& row)
{
    std::vector<SavePlayerData*> seats; // all of them first: what is read may change their numbers
    // Seats count from 1, and the first number without a seat ends the search. Seat 1 then reads
    // "player1Data"; a seat whose column is missing is left as it is.
    while (auto* seat = save.getPlayerData(int(seats.size()) + 1))
        seats.push_back(seat);
    for (std::size_t i = 0; i < seats.size(); ++i)
        if (auto column = row.find(StringUtil::getGString("player%zuData", i + 1)); column != row.end())
            seats[i]->setSavePlayerData(column->second);
}

RefPtr<ModelBase> toRecord(const Row& row, const std::string& className)
{
    auto record = ClassFactory::getInstance()->getClassByName<ModelBase>(className);
    // The map hands out columns in alphabetical order, not in that of the file, so no property may
    // rely on its place in the row.
    for (const auto& [column, text] : row)
        record->setPropertyText(column, text);
    if (auto* save = dynamic_cast<SaveData*>(record.get()))
        readSeats(*save, row);
    else if (auto* save = dynamic_cast<SaveComputer*>(record.get()))
        readSeats(*save, row);
    return record;
}

struct RowPlace {
    std::size_t begin, fields, end; // of the row with its carriage return, and of what follows the id
};

RowPlace findRow(const std::string& text, const ModelBase& record)
{
    // The carriage return and the semicolon keep id 1 from matching 11 or 12. In
    // "id;name\r1;a\r2;b", id 1 gives begin 7, fields 10 and end 11.
    const std::string tag = StringUtil::getGString("\r%d;", record.getPropertyValue<int>("id"));
    std::size_t begin = text.find(tag);
    // All three at the text's end mean "not found": WriteCsvData then appends a row, and
    // deleteCsvData erases nothing.
    if (begin == text.npos)
        return {text.size(), text.size(), text.size()};
    return {begin, begin + tag.size(), std::min(text.find('\r', begin + tag.size()), text.size())};
}

} // namespace

CsvFileStream* CsvFileStream::getInstance()
{
    static CsvFileStream stream;
    return &stream;
}

CsvFileStream::CsvFileStream()
{
    readCsvData("Save.csv", SaveData::CLAZZ);
    readCsvData("SwitchData.csv", SwitchData::CLAZZ);
    readCsvData("PlayerRank.csv", RankData::CLAZZ);
    readCsvData("SaveComputer.csv", SaveComputer::CLAZZ);
}

void CsvFileStream::readCsvData(const std::string& fileName, const std::string& className)
{
    const Fields rows = split(readRows(files::writableFolder() + fileName), "\r");
    // Returning before the list is created keeps isHaveData false for this class; a header without
    // rows makes it true with an empty list.
    if (rows.front().empty())
        return;
    const bool isSave = fileName.starts_with("Save");
    Fields columns = split(rows.front(), ";");
    if (isSave)
        addPlayMode(columns, "playMode");

    auto& records = m_records[className];
    for (std::size_t i = 1; i < rows.size(); ++i) {
        if (rows[i].empty())
            continue;
        Fields fields = split(rows[i], ";");
        if (isSave)
            addPlayMode(fields, "1");
        Row row;
        // Fields beyond the header are dropped, and columns that a short row lacks stay out of the
        // map, so their properties are not set.
        for (std::size_t k = 0; k < std::min(fields.size(), columns.size()); ++k)
            row.emplace(columns[k], fields[k]);
        records.push_back(toRecord(row, className));
    }
}

bool CsvFileStream::isHaveData(std::string_view className) const { return m_records.contains(className); }

const RecordList<ModelBase>& CsvFileStream::getData(std::string_view className) const
{
    static const RecordList<ModelBase> none;
    auto found = m_records.find(className);
    return found == m_records.end() ? none : found->second;
}

bool CsvFileStream::isFileExist(const std::string& fileName) const
{
    return files::fileExists(files::writableFolder() + fileName);
}

void CsvFileStream::recoverFile(const std::string& fileName, const std::string& packageName) const
{
    std::string text;
    if (!isFileExist(fileName) && files::readText("data/" + packageName, text))
        files::write(files::writableFolder() + fileName, text);
}

bool CsvFileStream::WriteCsvData(ModelBase& record, const std::string& line, const std::string& fileName)
{
    const std::string path = files::writableFolder() + fileName;
    std::string text = files::readText(path);
    // Only the text behind the id is replaced, so the row keeps its place and number.
    if (RowPlace row = findRow(text, record); row.begin < text.size()) {
        text.replace(row.fields, row.end - row.fields, line);
    } else {
        const auto& known = getData(record.getClassName());
        // The last record must hold the highest id, or numbers repeat: after 7 comes 8, and an
        // empty list starts at 1.
        const int id = known.empty() ? 1 : known.back()->getPropertyValue<int>("id") + 1;
        if (auto found = m_records.find(record.getClassName()); found != m_records.end()) {
            record.setPropertyValue("id", id);
            found->second.push_back(&record);
        }
        text += StringUtil::getGString("\r%d;", id) + line;
    }
    return files::write(path, text);
}

bool CsvFileStream::deleteCsvData(const ModelBase& record, const std::string& fileName)
{
    const std::string path = files::writableFolder() + fileName;
    std::string text = files::readText(path);
    RowPlace row = findRow(text, record);
    text.erase(row.begin, row.end - row.begin);
    const bool written = files::write(path, text);
    // Goes by address, not by id: another object with the same id stays in the list. This happens
    // even when writing failed, as the result tells only of the file.
    if (auto found = m_records.find(record.getClassName()); found != m_records.end())
        std::erase_if(found->second, [&](const auto& known) { return known == &record; });
    return written;
}
