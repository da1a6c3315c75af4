/*
 * Builds JSON as plain text: each set appends one finished member to a string, and the braces come
 * only when the text is read. A nested record is copied in as it is at that moment, so later
 * changes to it do not show. No key is looked up, so setting one twice writes it twice.
 */
#include "Record.h"

#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

Record& Record::set(std::string_view key, const std::vector<Record>& values)
{
    // Even an empty record adds "{}", so the list is empty only before the first value; no values
    // give "[]".
    std::string list;
    for (const Record& value : values)
        list += (list.empty() ? "" : ",") + value.text();
    return raw(key, "[" + list + "]");
}

std::string Record::quoted(std::string_view text)
{
    rapidjson::StringBuffer buffer;
    rapidjson::Writer<rapidjson::StringBuffer> writer(buffer);
    writer.String(text.data(), rapidjson::SizeType(text.size()));
    return {buffer.GetString(), buffer.GetSize()};
}

// The value goes in unchanged and must be valid JSON already; only the key is escaped here.
Record& Record::raw(std::string_view key, std::string_view json)
{
    if (!members.empty())
        members += ',';
    members.append(quoted(key)).append(":").append(json);
    return *this;
}

Record numberRecord(int64_t value, int type) { return Record().set("type", type).set("value", value); }

Record listRecord(int type, const std::vector<Record>& values)
{
    return Record().set("type", type).set("count", values.size()).set("value", values);
}

std::vector<Record> idRecords(const std::set<int>& ids)
{
    std::vector<Record> records;
    for (int id : ids)
        records.push_back(Record().set("id", id));
    return records;
}
