#pragma once

#include "LibZelkor/ModelBase/DataType.h"
#include "LibZelkor/ModelBase/RecordList.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <rapidjson/fwd.h>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

// How each kind of field is read from JSON, written to it and set from text. A field is added to the record
// model by adding its overloads here.
namespace field {

using Json = rapidjson::Value;
class JsonWriter;

// `json` is null for an absent member. Lists grow by what is read; everything else is overwritten.
void read(int& value, const Json* json, int absent);
void read(std::int64_t& value, const Json* json);
void read(float& value, const Json* json);
void read(std::string& value, const Json* json);
void read(std::vector<int>& value, const Json* json);
void read(std::vector<std::string>& value, const Json* json);
void read(NamedRecordList& value, const Json* json);
void readRecord(ModelBase& record, const Json& json);
void forEachElement(const Json* json, const std::function<void(const Json&)>& visit);

std::optional<std::int64_t> wholePart(double value); // none when no integer of 64 bits holds it

template <class T> void read(RecordList<T>& value, const Json* json)
{
    forEachElement(json, [&](const Json& element) {
        value.push_back(T::createInstance());
        readRecord(*value.back(), element);
    });
}

template <class T> void read(RefPtr<T>& value, const Json* json)
{
    if (!json)
        return;
    if (!value)
        value = T::createInstance();
    readRecord(*value, *json);
}

void write(JsonWriter& writer, std::string_view name, int value);
void write(JsonWriter& writer, std::string_view name, std::int64_t value);
void write(JsonWriter& writer, std::string_view name, float value);
void write(JsonWriter& writer, std::string_view name, const std::string& value);
void write(JsonWriter& writer, std::string_view name, const std::vector<std::string>& value);
void writeRecords(JsonWriter& writer, std::string_view name, std::size_t count,
    const std::function<const ModelBase*(std::size_t)>& record);

template <class T> void write(JsonWriter& writer, std::string_view name, const RecordList<T>& value)
{
    writeRecords(writer, name, value.size(), [&](std::size_t i) { return value[i].get(); });
}

} // namespace field
